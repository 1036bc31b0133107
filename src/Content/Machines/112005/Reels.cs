/*
 * Builds the machine's main panel and the frames that light up on it. Panel collects the parts
 * that other classes build, namely wheel, jackpots, title and tally, and adds reels, frame and tap
 * boxes; its clips switch between the day and night look. Sheet is the shared base for the
 * portrait parts and undoes the panel's low origin, so their boxes can use plain screen
 * coordinates. Window holds the geometry of the reels and gives the frames the size of a cell.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;
using static Parlune.Content.Machines.Hornwind.Sprites;

namespace Parlune.Content.Machines.Hornwind;

/// <summary>The panel: the reels in their frame, and the places of wheel, jackpots and title.</summary>
static class Reels
{
    /// <summary>How far the light of a glowing frame reaches beyond what it surrounds.</summary>
    const float Glow = 20;

    /// <summary>The game puts the panel's origin so far below the middle of the screen.</summary>
    const float Lowered = 240;

    /// <summary>
    /// The opening of the reels, centred on x = 384. Backing and frame are grown from this box, so
    /// they follow when it changes.
    /// </summary>
    static readonly Box Glass = new(31.5f, 600, 705, 500);
    static readonly Box Logo = Box.Around(384, 236, 370, 116);
    static readonly Box LeftGrass = new(0, 480, 112, 104);
    static readonly Box RightGrass = new(600, 494, 96, 90);
    /// <summary>
    /// Has to stay below Glass, because static fields are set in the order of the text and Window
    /// would otherwise get an empty box.
    /// </summary>
    static readonly ReelWindow Window = new(Glass, Box.Portrait.Moved(down: Lowered), rows: [4, 4, 4, 4, 4]);

    public static IEnumerable<Node> All => [Panel(), WinFrame(), AnticipationFrame(), Overlay()];

    /// <summary>A piece of the panel whose children are placed as on the portrait screen.</summary>
    public static Node Sheet(string name, int order, params IEnumerable<Node> children) =>
        Area(name, children).At(0, Lowered).OnStage(order);

    static Node Panel()
    {
        // Spots are placed in units and sheets in pixels, which is why the wheel's resting place
        // is given in units. Title, tally and night reels start hidden.
        var ui = Spot("UI",
            Spot("circleWheel", PrizeWheel.Wheel()).At(PrizeWheel.Rest.X, PrizeWheel.Rest.Y).Scaled(PrizeWheel.RestScale),
            Spot("wheel",
                Backing(),
                Window.Look("Day", OnPanel + "reel-normal"),
                Window.Look("Night", OnPanel + "reel-free").Hidden()),
            Spot("frame", Frame()),
            Spot("jackpot", Jackpots.Plates()),
            Spot("freeTitle", FreeTitle.Title()).Hidden(),
            Spot("bonusPanel", PrizeWheel.Tally()).Hidden());
        return Spot("Slot_112005_Wheel_0", ui, TapBox("allScreenTipBox"), TapBox("allScreenBox"))
            .With(Window.Nodes(Window.LinkLayer()))
            .Plays(
                Once("Normal"),
                Once("Free", Hide("UI/wheel/Day"), Show("UI/wheel/Night")),
                Then("FreeToNormal", "Normal", Show("UI/wheel/Night"), FadeOut("UI/wheel/Night", time: Savanna.ChangeTime)));
    }

    static Node Backing() =>
        Sheet("Backing", Orders.Cabinet, Image("Dark", OnPanel + "reel-normal").Place(Glass.Grown(12), portrait: true).Tinted("#402018"));

    /// <summary>
    /// The two tufts of grass sway at different speeds, so they don't move as one.
    /// </summary>
    static Node Frame() => Sheet("Wood", Orders.Board,
        Image("LeftGrass", OnPanel + "grass").Place(LeftGrass, portrait: true).Swaying(degrees: 4, time: 2.3f),
        Image("RightGrass", OnPanel + "grass").Place(RightGrass, portrait: true).Swaying(degrees: 4, time: 2.9f),
        Image("Frame", OnPanel + "frame").Place(Glass.Grown(26), portrait: true),
        Image("Logo", OnPanel + "logo").Place(Logo, portrait: true).Shining());

    /// <summary>
    /// Raised like a sheet, but in units, so that the box covers the whole portrait screen. It
    /// starts hidden and takes no taps until it is shown.
    /// </summary>
    static Node TapBox(string name) =>
        Spot(name).At(0, Units(Lowered)).With(new HitBox { Size = new(Units(Screen.Short), Units(Screen.Long)) }).Hidden();

    static Node Overlay() => Spot("Slot_112005_SelectView", View("SelectCanvas").With(new Canvas()));

    static Node WinFrame() => Spot("Slot_112005_Frame",
        Image("Glow", OnPanel + "blaze", Window.Cell.X + Glow, Window.Cell.Y + Glow)
            .BordersScaled(.5f)
            .Twinkling(WinMoves.Time, dimmest: .6f)
            .OnStage(layer: Layers.SlotSymbol));

    /// <summary>
    /// Surrounds a whole reel, as wide as a cell and as high as the glass. Twice Glow is added, 20
    /// on each side, which makes it 540 high.
    /// </summary>
    static Node AnticipationFrame() => Window.AnticipationFrame("Slot_112005_0_DrumMode",
        Image("Glow", OnPanel + "blaze", Window.Cell.X + 2 * Glow, Glass.Height + 2 * Glow), sparks: 12);
}
