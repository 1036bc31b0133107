/*
 * Draws the garden behind the reels, by day and by night, and the tree above them with its sign,
 * logo and effects. Reels places the tree, and PickGame reuses the night garden and a simpler
 * night tree. The tree's look depends on its animation state: asleep it shows a green crown and
 * the bet on its sign, and in the other looping state it shows flowers and the words IN BLOOM.
 * Boxes are in portrait screen coordinates, and tracks find nodes by name, so names of nodes and
 * tracks must change together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>The floating garden by day and by night, and the tree that sends the bubbles.</summary>
static class Garden
{
    /// <summary>
    /// Reels uses it too, so the garden, the look of the reels and the crown of the tree change
    /// over the same time. A day look has to stay for this long, or the night look would fade in
    /// over nothing.
    /// </summary>
    public const float DuskTime = Scenery.ChangeTime;
    /// <summary>
    /// These must match the names of the tree's children, because Reels looks each one up to draw
    /// it above the bubbles.
    /// </summary>
    public static readonly string[] SignParts = ["Sign", "Word", "Bet", "InBloom"];

    /// <summary>
    /// Serves both as the length of the blossom's turn and as the time for which the sleeping crown
    /// stays in the state Free.
    /// </summary>
    const float BloomTime = 1;
    const float WakeTime = .6f;

    static readonly Box Logo = Box.Around(384, 156, 520, 163);
    static readonly Box TreeBox = new(42, 186, 684, 396);
    static readonly Box SignBox = new(276, 510, 216, 68);
    /// <summary>
    /// Word and bet share the middle of the sign: this box spans 311 to 375 and the next one 376 to
    /// 460, so a wider text in either runs into the other.
    /// </summary>
    static readonly Box SignWord = Box.Around(343, 544, 64, 40);
    static readonly Box SignBet = Box.Around(418, 544, 84, 40);
    static readonly Box SignText = Box.Around(384, 544, 170, 40);
    static readonly Box Blossom = Box.Around(384, 270, 300, 300);
    static readonly Box UnderCrown = new(90, 300, 588, 120);
    static readonly Box Sky = new(10, 200, 748, 360);
    static readonly Box Cloud = Box.Around(60, 190, 192, 80);
    static readonly Box LeftIsland = Box.Around(58, 262, 100, 100);
    static readonly Box RightIsland = Box.Around(716, 236, 84, 84);

    static readonly Box[] Buds =
    [
        Box.Around(205, 285, 40, 48),
        Box.Around(400, 268, 40, 48),
        Box.Around(572, 280, 40, 48),
        Box.Around(305, 408, 40, 48),
        Box.Around(470, 412, 40, 48),
    ];

    /// <summary>The sign names the tree bet only to a player who doesn't bet it yet.</summary>
    static readonly Track[] SignAwake = [.. Hide("Word"), .. Hide("Bet"), .. Show("InBloom")];
    /// <summary>
    /// Has to stay below SignAwake, because static fields are set in the order in which they are
    /// written and this one copies the other's tracks.
    /// </summary>
    static readonly Track[] Awake = [.. Show("Awake"), .. Hide("Asleep"), .. SignAwake];

    /// <summary>
    /// On the way back to day the night look stays shown only while it fades out, and the state
    /// Normal follows. The tracks rely on the name Free that is given to Night here.
    /// </summary>
    public static Node Background() => Scenery.Background("Slot_112007_BackGround", Day(), Night("Free"))
        .AlsoPlays(Then("FreeToNormal", next: "Normal", Show("Free", until: DuskTime), FadeOut("Free", time: DuskTime)));

    /// <summary>For a night look that comes over the day's.</summary>
    public static Node FadingIn(this Node look) => look.Plays(Once("Dusk", FadeIn(time: DuskTime)));

    /// <summary>
    /// The name is a parameter because the background's tracks need Free, while the pick screen has
    /// its own scene around it.
    /// </summary>
    public static Node Night(string name) => Area(name,
        Piece("Garden", "background-free", Box.Portrait),
        Scenery.Drift("Fireflies", Sprites.Panel + "firefly", Sky, angle: 90, speed: 18, rate: 3, portrait: true));

    /// <summary>The tree in its night colours, for the pick screen.</summary>
    public static Node NightTree() => Area("Tree",
        Piece("Trunk", "tree-trunk", TreeBox),
        Piece("Crown", "tree-crown-free", TreeBox),
        Petals());

    /// <summary>Green while it sleeps, in flower from the tree bet on.</summary>
    public static Node Tree()
    {
        // Unlike Awake, this doesn't hide the sleeping crown. It must remain under the flowers
        // while they fade in for .6 seconds, and the state Free drops it only after a full second.
        Track[] flowering = [.. Show("Awake"), .. Show("Shower"), .. SignAwake];
        // Later children lie over earlier ones, so the flowering crown covers the sleeping one and
        // the texts lie on the sign. Reels reaches the day and night crowns by the path from this
        // name through Awake, so moving them breaks its state Free.
        return Area("Slot_112007_tree",
            Piece("Trunk", "tree-trunk", TreeBox),
            Piece("Asleep", "tree-crown-asleep", TreeBox),
            Area("Awake",
                Piece("Day", "tree-crown", TreeBox),
                Piece("Night", "tree-crown-free", TreeBox).FadingIn().Hidden(),
                Area("Buds", [.. Buds.Select(Bud)]),
                Petals())
                .Swaying(degrees: .8f, time: 5)
                .Hidden(),
            Piece("Sign", "tree-sign", SignBox),
            Text("Word", "BET", Styles.White(28)).Place(SignWord, portrait: true),
            Text("Bet", "", Styles.White(34)).Place(SignBet, portrait: true),
            Text("InBloom", "IN BLOOM", Styles.White(27), width: 170).Place(SignText, portrait: true).Hidden(),
            Piece("Logo", "logo", Logo).Shining(),
            Piece("Bloom", "bloom", Blossom).Hidden(),
            Effects.Burst("Shower", radius: 300, count: 30).Tinted("#ffd0f0").Place(Blossom, portrait: true).Hidden())
            .Plays(
                Once("Asleep"),
                Loop("Loop", Awake, Pulse("InBloom", 1.08f, time: 1.6f)),
                Once("Free", flowering, FadeIn("Awake", time: WakeTime), Bump("Sign"), Show("Asleep", until: BloomTime)),
                Once("Out", Show("Awake", until: WakeTime), FadeOut("Awake", time: WakeTime)),
                Blooms("SmallOpen", size: .6f),
                Blooms("BigOpen", size: 1.1f));
    }

    /// <summary>
    /// The blossom springs from a tenth to its full size in the first half second, turns a quarter
    /// round in one second, and begins to fade at .8. Awake comes first so that the tree is in
    /// flower whatever state it was in.
    /// </summary>
    static AnimatorState Blooms(string name, float size) => Once(name,
        Awake,
        Show("Shower"),
        Show("Bloom"),
        Scale("Bloom", new Key(0, .1f), new Key(BloomTime / 2, size, KeyCurve.Back)),
        Move("Bloom", Channel.Rotation, new Key(0, 0), new Key(BloomTime, -90, KeyCurve.Out)),
        FadeOut("Bloom", at: BloomTime - .2f));

    static Node Day() => Area("Normal",
        Piece("Garden", "background-normal", Box.Portrait),
        Piece("Cloud", "cloud", Cloud).Crossing(right: 660, down: 0, time: 40),
        Piece("LeftIsland", "island", LeftIsland).Floating(height: 10, time: 4.2f),
        Piece("RightIsland", "island", RightIsland).Floating(height: 8, time: 3.4f),
        Scenery.Drift("Bubbles", Sprites.Panel + "bubble", Sky, angle: 90, speed: 24, rate: .8f, portrait: true));

    static Node Bud(Box box, int index)
    {
        // Gives 2, 2.3, 2.6, 2.9 and 3.2 seconds, so the buds swell out of step. Pulse and swing
        // of one bud share its time and so repeat together.
        float time = 2 + .3f * index;
        return Piece($"Bud{index}", "bud", box).Plays(Loop("Swell", Pulse(to: 1.25f, time: time), Swing(degrees: 12, time: time)));
    }

    /// <summary>
    /// Angles run anticlockwise from the right, so 250 is downward and a little to the left.
    /// </summary>
    static Node Petals() =>
        Scenery.Drift("Petals", Sprites.Panel + "petal-pink", UnderCrown, angle: 250, speed: 50, rate: 4, portrait: true);

    static Node Piece(string name, string sprite, Box box) => Image(name, Sprites.Panel + sprite).Place(box, portrait: true);
}
