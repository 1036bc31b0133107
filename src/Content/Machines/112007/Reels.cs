/*
 * Builds the main view of the machine: reel window, frame, tree and jackpot plates, along with the
 * frames that mark wins and anticipation. Positions are given in portrait screen coordinates and
 * placed within Panel, which makes up for the panel's shift. Drawing order is set by layer and not
 * by place in the tree of nodes, so the tree stands behind the cabinet while its sign and the
 * jackpots come out above the bubbles. The state Free turns the reels and the tree's crown to
 * night in step with the garden.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Driftbloom;

/// <summary>The reels in their frame, with the tree and the jackpots above them.</summary>
static class Reels
{
    /// <summary>In the layer SlotSymbol: over the symbols.</summary>
    const int FrameOrder = ReelWindow.CoverOrder + 10;

    /// <summary>In the layer LocalUI: over the bubbles of the reels, and under the pick screen.</summary>
    const int AboveBubbles = 100;

    /// <summary>How much larger a glowing frame is than what it surrounds.</summary>
    const float Glow = 32;

    /// <summary>The game puts the panel's middle 90 pixels below the screen's.</summary>
    static readonly Box Panel = Box.Portrait.Moved(down: 90);
    /// <summary>
    /// The visible opening of the reels. The window, its dark backing, the sparks and the
    /// anticipation frame take their size from it.
    /// </summary>
    static readonly Box Glass = new(32, 600, 704, 508);
    /// <summary>
    /// Reaches 26 beyond the glass on each side, so move or resize the two together.
    /// </summary>
    static readonly Box Frame = new(6, 574, 756, 560);
    /// <summary>
    /// Has to stay below Glass and Panel, since static fields are set in written order. The five
    /// entries are the rows of the five reels.
    /// </summary>
    static readonly ReelWindow Window = new(Glass, Panel, rows: [6, 6, 6, 6, 6]);

    /// <summary>
    /// The order is the jackpot's level: Mini gets effect 0 and text jackpotLevel1, Grand gets
    /// effect 3 and text jackpotLevel4. Sorting the list by position would pair names with the
    /// wrong amounts.
    /// </summary>
    static readonly (string Name, Box Plate)[] Plates =
    [
        ("Mini", Box.Around(654, 538, 220, 77)),
        ("Minor", Box.Around(114, 538, 220, 77)),
        ("Major", Box.Around(654, 464, 220, 77)),
        ("Grand", Box.Around(114, 464, 220, 77)),
    ];

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    /// <summary>
    /// In Free the day look and day crown stay until DuskTime, because the night versions fade in
    /// over them; hiding them at once would let the background through. The backing is 12 larger
    /// than the glass, so that its dark rim shows round the reels.
    /// </summary>
    static Node Wheel() => Spot("Slot_112007_Wheel_0",
        Tree(),
        Image("Backing", Sprites.Panel + "reel-normal").Place(Glass.Grown(12), within: Panel).Tinted("#404040").OnStage(Orders.Cabinet),
        Window.Look("NormalLook", Sprites.Panel + "reel-normal"),
        Window.Look("FreeLook", Sprites.Panel + "reel-free").FadingIn().Hidden(),
        Image("Frame", Sprites.Panel + "frame").Place(Frame, within: Panel).OnStage(FrameOrder, Layers.SlotSymbol),
        Jackpots(),
        BurstEffect())
        .With(Window.Nodes())
        .Plays(
            Once("Normal"),
            Once("Free",
                Show("NormalLook", until: Garden.DuskTime),
                Show("FreeLook"),
                Show("Slot_112007_tree/Awake/Day", until: Garden.DuskTime),
                Show("Slot_112007_tree/Awake/Night")));

    /// <summary>
    /// The whole tree goes behind the cabinet first, then the sign's parts are lifted one by one.
    /// They have to be named singly, because the trunk, crown and logo stay behind.
    /// </summary>
    static Node Tree()
    {
        var tree = Garden.Tree().Place(Box.Portrait, within: Panel).OnStage(Orders.BehindCabinet);
        foreach (string part in Garden.SignParts)
            tree.Find(part)!.DrawnAt(AboveBubbles, Layers.LocalUI);
        return tree;
    }

    /// <summary>
    /// Each level yields three nodes: the plate, a hidden effect over it and the amount, 11 below
    /// the middle. The light's alpha starts and ends at .1, so its loop has no jump. The effect's
    /// state bears the jackpot's name, such as Mini.
    /// </summary>
    static Node Jackpots() => Staged("Slot_112007_Jackpot", AboveBubbles, Plates.SelectMany((jackpot, level) => new[]
    {
        Image(jackpot.Name, $"{Sprites.Panel}plate-{jackpot.Name.ToLowerInvariant()}").Place(jackpot.Plate, within: Panel),
        Area($"Slot_112007_JackpotEffetcs{level}",
            Image("Light", Effects.Halo, 300, 130).Tinted(Effects.Gold),
            Effects.Glitter("Sparks", jackpot.Plate.Width, jackpot.Plate.Height, rate: 10))
            .Place(jackpot.Plate, within: Panel)
            .Plays(Loop(jackpot.Name, Through("Light", Channel.Alpha, .7f, .1f, .7f, .1f)))
            .Hidden(),
        Text($"jackpotLevel{level + 1}", "0", Styles.Gold(24)).Place(jackpot.Plate.Resized(180, 34).Moved(down: 11), within: Panel),
    })).DrawnAt(AboveBubbles, Layers.LocalUI);

    /// <summary>Sparks over the whole window while bubbles swell and burst.</summary>
    static Node BurstEffect() => Area("Slot_112007_WheelEffetcs", Effects.Glitter("Sparks", Glass.Width, Glass.Height, rate: 16))
        .Place(Glass, within: Panel)
        .Plays(Once("Default", Show("Sparks", until: 2.4f), FadeOut("Sparks", at: 2, time: .4f)))
        .Hidden()
        .OnStage(layer: Layers.LocalFx);

    /// <summary>
    /// Surrounds a single cell, in the layer of the symbols.
    /// </summary>
    static Node WinFrame() => Spot("Slot_112007_Frame",
        Outline(Window.Cell.X, Window.Cell.Y).Twinkling(WinMoves.Time, dimmest: .55f).OnStage(layer: Layers.SlotSymbol));

    /// <summary>
    /// One cell wide and as high as the glass, so it surrounds a whole reel.
    /// </summary>
    static Node AnticipationFrame() =>
        Window.AnticipationFrame("Slot_112007_0_DrumMode", Outline(Window.Cell.X, Glass.Height), sparks: 12);

    /// <summary>
    /// Adding Glow to both sizes makes the frame stand out by 16 on each side.
    /// </summary>
    static Node Outline(float width, float height) =>
        Image("Glow", Sprites.Panel + "glow-frame", width + Glow, height + Glow).BordersScaled(.5f);
}
