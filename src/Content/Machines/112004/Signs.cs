/*
 * Builds the jackpot plates, the logo and the two hanging signs. Counter and Sum both start from
 * Hanging, which ties the board to its hook and gives it the drop and the idle swing; each then
 * adds its own "Win". Jackpots is a template by itself, while Reels puts the other three into its
 * panel.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.ThreeRoofs;

/// <summary>What hangs round the wolf: the jackpots, and the logo or a sign of the house game in its place.</summary>
static class Signs
{
    const string Board = "CCNode";
    /// <summary>
    /// Hanging adds the number it is given to the board, so both callers must name their text
    /// "WinLabel" for this path to hold.
    /// </summary>
    const string Number = "CCNode/WinLabel";
    const string ExtraSpins = "ExtraSpins";
    const float SwingTime = 3;
    /// <summary>
    /// Shared by the light and the roof, so that they pulse in step.
    /// </summary>
    const float BlinkTime = .6f;
    const float CountTime = 2;
    const float PlateWidth = 220;
    const float PlateHeight = 99;

    static readonly Box LogoBox = Box.Around(384, 158, 520, 163);

    /// <summary>Where the ropes of a sign are tied.</summary>
    static readonly Box Hook = Box.Around(384, 78, 0, 0);

    /// <summary>The game hangs the jackpots here.</summary>
    static readonly Box JackpotNode = Box.Around(384, 260, 0, 0);

    /// <summary>
    /// The order sets the level: mini comes first and gets "jackpotLevel1", grand comes last and
    /// gets "jackpotLevel4". Reordering the rows would put amounts on the wrong plates.
    /// </summary>
    static readonly (string Name, Box Plate)[] Plates =
    [
        ("mini", Box.Around(646, 376, PlateWidth, PlateHeight)),
        ("minor", Box.Around(122, 376, PlateWidth, PlateHeight)),
        ("major", Box.Around(646, 276, PlateWidth, PlateHeight)),
        ("grand", Box.Around(122, 276, PlateWidth, PlateHeight)),
    ];

    /// <summary>
    /// Plates and node are given in the same coordinates, and the boxes are then placed within the
    /// node: the middle of mini lies 262 to the right of it and 116 below.
    /// </summary>
    public static Node Jackpots() => Staged("Slot_112004_Jackpot", Orders.Backdrop, Plates.SelectMany((jackpot, level) => new[]
    {
        Plate(jackpot.Name).Place(jackpot.Plate, within: JackpotNode),
        Text($"jackpotLevel{level + 1}", "0", Styles.Gold(26)).Place(jackpot.Plate.Resized(184, 36).Moved(down: 19), within: JackpotNode),
    }));

    /// <summary>A plate that lights up when a house has hidden its jackpot.</summary>
    static Node Plate(string name) => Area(name,
        Image("Light", Effects.Halo, 380, 240).Tinted(Effects.Gold).Hidden(),
        Image("Roof", $"{Sprites.Panel}jackpot-{name}", PlateWidth, PlateHeight),
        Effects.Glitter("Sparks", PlateWidth, PlateHeight, rate: 10).Hidden())
        .Plays(
            Once("Normal"),
            Loop("Win",
                Show("Light"),
                Show("Sparks"),
                Through("Light", Channel.Alpha, BlinkTime, 1, .4f, 1),
                Pulse("Roof", to: 1.08f, BlinkTime)));

    public static Node Logo() =>
        Image("Slot_112004_flogo", Sprites.Panel + "logo").Place(LogoBox, portrait: true).Shining().OnStage(Orders.Sign);

    public static Node Counter()
    {
        // Placed over the glass of the reels and not on the sign, since the words are to be read
        // across the whole window.
        var words = Area(ExtraSpins,
            Effects.Burst("Burst", radius: 340, count: 24).Tinted(Effects.Gold),
            Area("Words",
                Text("Count", "+0", Styles.Gold(130), width: 300).At(0, 110),
                Image("Extra", Sprites.Feature + "word-extra", width: 660)))
            .Place(Reels.Glass, portrait: true)
            .Hidden();
        // The words are added beside the board and not inside it, so the board can rock in "Win"
        // without shaking them. They grow in and start to fade at 1.3 seconds.
        return Hanging("Slot_112004_Respin", "counter", Text("WinLabel", "0", Styles.Gold(56), width: 90).At(116, -80))
            .With(words.DrawnAt(0, Layers.LocalFx))
            .AlsoPlays(Once("Win",
                Bump(Number, to: 1.7f, time: .6f),
                Through(Board, Channel.Rotation, 1.5f, 0, 4, -3, 2, 0),
                Show(ExtraSpins),
                Grow(ExtraSpins + "/Words"),
                FadeOut(ExtraSpins + "/Words", at: 1.3f)));
    }

    /// <summary>
    /// Width and height beat with the same time and count, three times in two seconds, so the
    /// number swells as one, though more in height. Then the sign goes back to its swing.
    /// </summary>
    public static Node Sum() => Hanging("Slot_112004_LinkCollect", "collect", Text("WinLabel", "0", Styles.Gold(44), width: 420).At(0, -89))
        .AlsoPlays(Then("Win", next: "Normal",
            Beats(Number, Channel.ScaleX, CountTime, count: 3, to: 1.08f, rest: 1),
            Beats(Number, Channel.ScaleY, CountTime, count: 3, to: 1.16f, rest: 1)));

    /// <summary>A sign that drops in when it is shown, and then swings a little.</summary>
    static Node Hanging(string name, string sprite, Node number) => Area(name,
        Area(Board, Image("Sign", Sprites.Panel + sprite), number).Place(Hook, portrait: true))
        .Plays(
            Then("Drop", next: "Normal",
                Move(Board, Channel.Y, new Key(0, 160), new Key(.4f, 0, KeyCurve.Back)),
                Through(Board, Channel.Rotation, 1.2f, 0, 3, -2, 0)),
            Loop("Normal", Through(Board, Channel.Rotation, SwingTime, 0, .7f, -.7f, 0)))
        .Hidden()
        .OnStage(Orders.Sign);
}
