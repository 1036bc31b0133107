/*
 * Builds one node for each big symbol, holding a hidden picture for every width of the wide reel,
 * and a wreath for the card ranks. The state "4X" with a width shows the one picture that fits,
 * animates it and fades it out. Picture, Figure and Win are tied by node names such as
 * "Wide3/Figure/Art", so a rename in one has to be made in the others.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Stonehiss;

/// <summary>A symbol that fills the wide reel, in each of its widths.</summary>
static class BigSymbols
{
    /// <summary>In the layer SlotSymbol: over the win frames.</summary>
    const int Order = 510;
    /// <summary>
    /// Narrower pictures leave the columns out and give the figure the room.
    /// </summary>
    const int NarrowestWithColumns = 4;
    const float ColumnInset = 70;

    /// <summary>
    /// The order is that of the symbol ids: the place in this list is added to Symbols.Medusa, so
    /// the first rank gets Medusa + 4. A kind inserted in the middle would shift the ids of those
    /// after it.
    /// </summary>
    static readonly (string Name, string Back)[] Kinds =
    [
        ("M1medusa", "green"), ("M2andromeda", "cyan"), ("M3perseus", "red"), ("M4soldier", "blue"),
        ("R1a", "purple"), ("R2k", "purple"), ("R3q", "purple"), ("R4j", "purple"), ("R5ten", "purple"),
    ];

    static float Height => Reels.Window.Height;

    public static IEnumerable<Node> All => [.. Kinds.Select((kind, i) => Make(kind.Name, kind.Back, Symbols.Medusa + i)), Border()];

    /// <summary>
    /// "Hidden" has no tracks, because the pictures are already built hidden.
    /// </summary>
    static Node Make(string name, string back, int id) =>
        Spot($"Slot_112006_{name}Big", Reels.Widths.Select(reels => Picture(id, back, reels).Hidden().OnStage(Order, Layers.SlotSymbol)))
            .Plays([Once("Hidden"), .. Reels.Widths.Select(reels => Win(id, reels))]);

    static Node Picture(int id, string back, int reels)
    {
        // The width follows the number of reels, and so does the rate of the sparks below, which
        // keeps them equally dense at any width.
        float width = reels * Reels.Window.Cell.X;
        int[] sides = reels >= NarrowestWithColumns ? [-1, 1] : [];
        return Area($"Wide{reels}",
        [
            Image("Back", $"{Sprites.Feature}big-back-{back}", width, Height),
            .. sides.Select(side => Image($"Column{side}", Sprites.Feature + "column").At(side * (width / 2 - ColumnInset), 0)),
            Figure(id, reels),
            Image("Frame", Sprites.Feature + "big-frame", width, Height),
            Effects.Glitter("Sparks", width, Height, rate: 4 * reels),
        ]);
    }

    /// <summary>Busts stand on the lower edge, and grow from it.</summary>
    static Node Figure(int id, int reels)
    {
        // The shine is added here because Win moves it across this image by the path "Figure/Art".
        var art = Image("Art", $"{Sprites.Feature}big-{id}");
        art.Get<Picture>()!.Shine = new Shine();
        if (id >= Symbols.FirstRank)
            return Area("Figure", art).Scaled(Math.Min(.45f * reels, 1.4f));
        // Raising the image by half its height puts the figure's origin at the feet, so scaling
        // leaves them in place. Ranks stay centred instead and grow with the reel up to a limit:
        // .9 for two reels, 1.35 for three, 1.4 from four on.
        return Area("Figure", art.At(0, art.Layout!.Size.Y / 2)).At(0, 6 - Height / 2).Scaled(reels == Reels.Widths[0] ? .86f : .97f);
    }

    static AnimatorState Win(int id, int reels)
    {
        // The last scale key is at 1.35 seconds and the shine ends at 1.2, so the movement is over
        // before the fade of .15 seconds closes the state.
        const float time = 1.7f;
        string picture = $"Wide{reels}", figure = $"{picture}/Figure";
        float swell = id >= Symbols.FirstRank ? 1.1f : 1.03f;
        return Once($"4X{reels}",
            Show(picture),
            FadeInAndOut(picture, time, fadeOut: .15f),
            Scale(figure,
                new Key(0, .6f),
                new Key(.35f, 1, KeyCurve.Back),
                new Key(.85f, swell, KeyCurve.InOut),
                new Key(1.35f, 1, KeyCurve.InOut)),
            Move($"{figure}/Art", Channel.Shine, new Key(.4f, 0), new Key(1.2f, 1)));
    }

    /// <summary>A wreath of leaves that flies apart round a big card rank. It suits every width.</summary>
    static Node Border() => Spot("Slot_112006_WinBigBorder",
        CutScenes.Scatter("Leaves", "leaf", new(120, 200), count: 22, speed: 300).OnStage(Order + 1, Layers.SlotSymbol));
}
