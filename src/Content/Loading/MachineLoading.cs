/*
 * Builds one full-screen view per machine id, to cover the screen while that machine loads.
 * Landscape, Stars and Portrait compose the art from sprites of the id's own atlas and hand it to
 * Cover, which puts the background before it and adds twinkles, bar, back button and tips. Art is
 * placed by upper-left coordinates on a drawing of the whole screen, whereas what Cover adds is
 * placed from the middle, with y going up. The builder chosen in All must agree with
 * MachineFiles.IsPortrait for the same id, because Cover asks that on its own.
 */
using Parlune.Content.Machines;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Loading;

/// <summary>The title pictures that cover the way into a machine, each with an atlas of its own.</summary>
static class MachineLoading
{
    /// <summary>
    /// Width of the back button and the emblem; their heights follow from the pictures'
    /// proportions.
    /// </summary>
    const float CornerSize = 76;

    /// <summary>A portrait machine's title is as wide as the screen, so what stands in the corners is lifted by so much.</summary>
    const float AboveTitle = 66;

    /// <summary>
    /// Builds all the trees anew each time it is read. The parts of a portrait entry become
    /// children in the order listed, and Portrait adds the logo after them.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Stars(), Landscape(111002), Landscape(111003), Landscape(111004), Landscape(111006), Landscape(111007), Landscape(111008),
        Portrait(112001, Key(112001, 104, 390, 560), Part(112001, "front", 0, 850, 768, 420)),
        Portrait(112002, Part(112002, "shadow", 130, 950, 508, 80), Key(112002, 114, 460, 540)),
        Portrait(112003, Cord(), Key(112003, 124, 410, 520)),
        Portrait(112004, Key(112004, 124, 360, 520), Part(112004, "shadow", 20, 1016, 728, 100), Part(112004, "straw", 30, 816, 240, 240),
            Part(112004, "brick", 498, 806, 250, 250), Part(112004, "wood", 254, 836, 260, 260)),
        Portrait(112005, Key(112005, 84, 380, 600), Part(112005, "front", 0, 830, 768, 420)),
        Portrait(112006, Part(112006, "shadow", 150, 970, 468, 60), Key(112006, 94, 434, 580)),
        Portrait(112007, Part(112007, "shadow", 100, 1010, 568, 80), Part(112007, "tree-trunk", -36, 560, 840, 486),
            Part(112007, "tree-crown", -36, 560, 840, 486), Key(112007, 204, 440, 360)),
    ];

    /// <summary>
    /// The three pieces share the middle x 690, as in 340 + 700 / 2 and 505 + 370 / 2; resizing one
    /// means shifting its x to keep that.
    /// </summary>
    static Node Landscape(int id) => Cover(id,
        Rays(id).Place(340, -123, 700, 700),
        Image("Key", $"Loading_{id}/key").Place(505, 40, 370, 370).Plays(Loop("Breathe", Pulse(to: 1.03f, time: 2.4f))),
        Image("Logo", $"Loading_{id}/logo").Place(380, 384, 620, 289).Plays(Once("Appear", Grow(from: .6f, time: .35f))));

    /// <summary>
    /// The stars stand in mirrored pairs about x 690: star-mini has its middle at 118 + 75 = 193
    /// and star-major at 1112 + 75 = 1187, both 497 away, with turns of 14 and -14.
    /// </summary>
    static Node Stars()
    {
        Node Fruit(string sprite, float x, float y, float size, float turn = 0) =>
            Image(sprite, $"Loading_111001/{sprite}").Place(x, y, size, size).Turned(turn);
        return Cover(111001,
            Rays(111001).Place(90, -260, 1200, 1200),
            Image("Stage", "Loading_111001/stage").Place(40, 196, 1300, 470),
            Fruit("star-mini", 118, 206, 150, 14), Fruit("star-minor", 252, 92, 150, 8),
            Fruit("star-maxi", 978, 92, 150, -8), Fruit("star-major", 1112, 206, 150, -14),
            Fruit("key", 535, 2, 310).Plays(Loop("Breathe", Pulse(to: 1.03f, time: 2.4f))),
            Fruit("bell", 160, 436, 190, 10), Fruit("grapes", 1030, 436, 190, -8),
            Image("Logo", "Loading_111001/logo").Place(275, 198, 830, 361).Plays(Once("Appear", Grow(from: .6f, time: .35f))),
            Fruit("cherries", 310, 498, 150), Fruit("lemon", 920, 498, 150),
            Fruit("scatter", 462, 524, 130), Fruit("rapid", 790, 524, 130), Fruit("slot", 617, 522, 146));
    }

    /// <summary>
    /// Both logo boxes have their middle at x 384: 114 + 540 / 2 and 24 + 720 / 2. The one of
    /// 112003 ends at y 90 + 169 = 259, so it overlaps the top of the cord, which starts at 236.
    /// </summary>
    static Node Portrait(int id, params IEnumerable<Node> parts) => Cover(id, parts.Append(id == 112003
        ? Part(id, "logo", 114, 90, 540, 169)
        : Part(id, "logo", 24, 80, 720, 225)));

    static Node Part(int id, string sprite, float x, float y, float width, float height) =>
        Image(sprite, $"Loading_{id}/{sprite}").Place(x, y, width, height, portrait: true);

    /// <summary>
    /// Is largest after 1.2 seconds and back at its own size after 2.4, so the loop restarts
    /// without a jump.
    /// </summary>
    static Node Key(int id, float x, float y, float size) =>
        Part(id, "key", x, y, size, size).Plays(Loop("Breathe", Pulse(to: 1.02f, time: 2.4f)));

    /// <summary>The lantern of 112003 hangs from the logo.</summary>
    static Node Cord() => new Node("Cord").With(new Picture()).Tinted("#2a0616").Place(380, 236, 8, 210, portrait: true);

    /// <summary>
    /// Has the sprite's own size until the caller places it. Placing it afterwards doesn't disturb
    /// the clip, which only adds to the rotation.
    /// </summary>
    static Node Rays(int id) => Image("Rays", $"Loading_{id}/glow").Tinted("#aaffffff").Plays(Loop("Turn", Turn()));

    /// <summary>What all of them have: the game fills the bar, and moves the way back and the tip to the upper corners.</summary>
    static Node Cover(int id, params IEnumerable<Node> art)
    {
        bool portrait = MachineFiles.IsPortrait(id);
        return View($"MachineLoadingView_{id}",
            Area("body", art.Prepend(Image("Background", $"Loading_{id}/background").Blocking())),
            CoinBurst.Twinkles("Twinkles", 700, 600, rate: 8),
            View("UI",
                Bar("LoadingBar", Paint.Green, 500).At(0, portrait ? -474 : -334),
                Back(portrait).At(590, 320),
                Tips(portrait).At(-590, 320)));
    }

    static Node Back(bool portrait)
    {
        var button = IconButton("Button", "round-back", CornerSize);
        return Area("Back", portrait ? button.At(CornerSize / 2, AboveTitle) : button);
    }

    static Node Tips(bool portrait)
    {
        const float textWidth = 160;
        var emblem = Image("Emblem", "emblem", CornerSize);
        var wish = Image("Plate", "toast", textWidth + 30, 36)
            .With(Text("Text", "GOOD LUCK!", Styles.Gold(Styles.SmallestInPortrait), textWidth));
        // In portrait the emblem's right edge and the text's left edge meet at x 0 (-38 + 38 and
        // 80 - 160 / 2), given centred pivots. In landscape the wish hangs 76 * .7 = 53.2 below
        // the emblem's middle.
        return portrait
            ? Area("tips", emblem.At(-CornerSize / 2, AboveTitle), wish.At(textWidth / 2, AboveTitle))
            : Area("tips", emblem, wish.At(0, -CornerSize * .7f));
    }
}
