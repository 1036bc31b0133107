/*
 * Builds the main panel and the two frames that mark wins and anticipation. Boxes are written in
 * screen coordinates and placed against Origin, so they hold only as long as the game stands the
 * panel there. Clips switch the panel between its day, sunset and respin looks, and the shaking
 * ones return to the look they came from. Respins builds the upper panel from the same Window,
 * Frame, WithCells, HideSymbols and ShowLayer, so a change to these reaches both panels.
 */
using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The main panel: its reels, the dragons behind them, and the double power sign.</summary>
static class Reels
{
    /// <summary>
    /// Added on both sides, so the frame is 52 wider and higher than the window it surrounds.
    /// </summary>
    const float FrameWidth = 26;
    const float DragonScale = .9f;

    /// <summary>The game stands the panel with its origin on the middle of this box.</summary>
    static readonly Box Origin = Box.Portrait.Moved(down: 310);
    /// <summary>
    /// Leaves 32 on either side of a screen 768 wide.
    /// </summary>
    static readonly Box Opening = new(32, 652, 704, 448);
    /// <summary>
    /// The feet stand at y = 655, just below the upper edge of the opening at 652, so the dragons
    /// seem to rise from behind the panel.
    /// </summary>
    static readonly Box LeftFoot = Box.Around(150, 655, 100, 100), RightFoot = Box.Around(618, 655, 100, 100);
    static readonly Box LeftCloud = Box.Around(110, 625, 200, 100), RightCloud = Box.Around(658, 625, 200, 100);
    static readonly Box Pearl = Box.Around(384, 470, 90, 81);
    /// <summary>
    /// The width also sets the padlock, which hangs on the sign's left edge at -125.
    /// </summary>
    static readonly Box Sign = Box.Around(384, 606, 250, 80);

    /// <summary>
    /// Must stay below Opening and Origin, as static fields are set from top to bottom. Respins
    /// copies it with another height.
    /// </summary>
    public static readonly ReelWindow Window = new(Opening, Origin, rows: [3, 3, 3, 3, 3]);

    public static IEnumerable<Node> All => [Wheel(), WinFrame(), AnticipationFrame()];

    public static Node Frame(ReelWindow window) =>
        Image("Frame", Sprites.Panel + "frame", window.Width + 2 * FrameWidth, window.Height + 2 * FrameWidth).At(window.X, window.Y);

    /// <summary>The cells of the respins. They cover the reels, whose symbols need not be drawn then.</summary>
    public static Node[] WithCells(ReelWindow window, string cell) => window.Nodes(window.LinkLayer(
        Image("Cell", Sprites.Panel + cell, window.Cell.X, window.Cell.Y).OnStage(ReelWindow.LinkCellBackOrder, Layers.CellSymbol)));

    /// <summary>
    /// The path starts at the panel that plays the clip, so the same tracks serve both panels.
    /// </summary>
    public static Track[] HideSymbols() => Hide("PanelReelContainer/ReelLayer");

    /// <summary>Where the game puts the show for a full panel.</summary>
    public static Node ShowLayer() => Spot("UICanvas", Spot("ConentLayer"));

    /// <summary>
    /// SunsetLook starts hidden, and FreeShake repeats the Sunset tracks since it is a clip of its
    /// own and would otherwise shake the day look. Respin hides GameObject, the area with the
    /// standing dragons, pearl and clouds, while the upper panel has dragons of its own.
    /// </summary>
    static Node Wheel() => Spot("Slot_112001_Wheel_0",
        Guardians().OnStage(Orders.BehindCabinet),
        Window.Look("DayLook", Sprites.Panel + "reel-normal"),
        Window.Look("SunsetLook", Sprites.Panel + "reel-free").Hidden(),
        Frame(Window).OnStage(ReelWindow.ShadeOrder + 1, Layers.SlotSymbol),
        PowerSign().Place(Sign, Origin).OnStage(ReelWindow.ShadeOrder + 2, Layers.SlotSymbol),
        ShowLayer())
        .With(WithCells(Window, "cell"))
        .Plays(
            Once("Normal"),
            Once("Free", Sunset),
            Once("Respin", HideSymbols(), Hide("GameObject")),
            Then("NormalShake", "Normal", Sky.Shake("", Units(5))),
            Then("FreeShake", "Free", Sunset, Sky.Shake("", Units(5))));

    static Track[] Sunset => [.. Hide("DayLook"), .. Show("SunsetLook")];

    /// <summary>
    /// The blue dragon is the red one's mirror image, by a negative width. Breaths of 3 and 3.5
    /// seconds keep the two from moving in step.
    /// </summary>
    static Node Guardians() => Area("GameObject",
        Image("Pearl", Sprites.Panel + "pearl").Place(Pearl, Origin).Floating(height: 18, time: 2.8f),
        Dragons.Figure("Slot_112001_Long1", "red", breath: 3).Place(LeftFoot, Origin).Scaled(DragonScale),
        Dragons.Figure("Slot_112001_Long2", "blue", breath: 3.5f).Place(RightFoot, Origin).Scaled(-DragonScale, DragonScale),
        Image("LeftCloud", Sprites.Panel + "cloud").Place(LeftCloud, Origin),
        Image("RightCloud", Sprites.Panel + "cloud").Place(RightCloud, Origin));

    /// <summary>
    /// Starts in the locked state, with Image hidden and Image2 and Padlock in view. Lock only
    /// rattles the padlock for half a second; Open swaps the two images and removes it.
    /// </summary>
    static Node PowerSign() => Area("Slot_112001_Logo",
        Area("UI",
            Image("Image", Sprites.Panel + "power-on").Hidden().Shining(pause: 3),
            Image("Image2", Sprites.Panel + "power-off"),
            Image("Padlock", Sprites.Panel + "lock").At(-Sign.Width / 2, 0),
            Effects.Burst("Sparks", radius: 170, count: 20).Tinted(Effects.PaleGold).Hidden()))
        .Plays(
            Once("Lock", Through("UI/Padlock", Channel.Rotation, .5f, 0, 18, -14, 8, 0)),
            Once("Open", Show("UI/Image"), Hide("UI/Image2"), Hide("UI/Padlock"), Bump("UI"), Show("UI/Sparks", until: Effects.BurstTime)));

    static Node WinFrame() => Spot("Slot_112001_Frame",
        Rim(Window.Cell).Twinkling(time: .42f, dimmest: .6f).OnStage(layer: Layers.SlotSymbol));

    /// <summary>
    /// One size is taken from reel 0 for the whole template, which fits since the five reels have
    /// three rows each.
    /// </summary>
    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_112001_0_DrumMode",
        Rim(Window.ReelSize(0)), sparks: 16);

    /// <summary>The panel's frame in small.</summary>
    static Node Rim(Vector2 size) => Image("Rim", Sprites.Panel + "frame", size.X + 10, size.Y + 10).BordersScaled(.36f);
}
