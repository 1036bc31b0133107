/*
 * Builds the dialogs of machine 111008 for the free spins, the respins and the grand jackpot.
 * Small helpers make the recurring parts, such as head, crest, caption and sum, and each dialog
 * joins those it needs. Two styles share the same sprites but differ in where the button is held,
 * so the style and the button's name must be chosen together.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Boltbelly;

/// <summary>The machine's dialogs. Their heads have the titles drawn in.</summary>
static class Dialogs
{
    /// <summary>
    /// The pitch is 24 more than the size, which leaves that gap between neighbouring robots.
    /// </summary>
    const float RobotSize = 116, RobotPitch = 140;

    static readonly Box Robots = Line(y: 458, height: RobotSize);
    static readonly Box Prize = Line(y: 464, height: 100, width: 540);

    /// <summary>
    /// The title text is passed empty in these dialogs, as the head sprite already shows it.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Make("Slot_111008_FreeSpinBeginDialog", Style("free"), "", [Crest("free"), .. Won(), LockedWilds(), Start()]),
        Make("Slot_111008_FreeSpinEndDialog", Style("free"), "", [Crest("free"), .. Paid("WinNumTxt"), .. InSpins(), Collect()]),
        NothingWon(),
        RespinsBegin(),
        Award("Slot_111008_LinkEndDialog", "link", "IN THE RESPINS"),
        Award("Slot_111008_FreeSpinGrandDialog", "grand", "WITH A ROBOT IN EVERY CELL"),
    ];

    /// <summary>
    /// The word picks the sprite of the head; Crest takes the same word for the emblem, so a new
    /// kind of dialog needs both pictures.
    /// </summary>
    static DialogStyle Style(string head) => new($"{Sprites.Feature}head-{head}", Sprites.Board);

    /// <summary>For the dialogs whose code looks for its button at the root.</summary>
    static DialogStyle Flat(string head) => Style(head) with { Holder = "" };

    static Node Crest(string head) => Emblem($"{Sprites.Feature}emblem-{head}");

    /// <summary>
    /// The name of the number differs between dialogs, "WinNumTxt" for the free spins and "numTxt"
    /// for the awards, so it is left to the caller.
    /// </summary>
    static Node[] Paid(string number) => [SmallLine("Caption", "YOU HAVE WON", y: 388), .. Sum(number, Prize)];

    static Node LockedWilds() => SmallLine("Wilds", "WITH LOCKED WILDS", y: 550);

    /// <summary>
    /// Goes with the flat style, and so names its button "collectBtn", where the end of the free
    /// spins keeps the default name.
    /// </summary>
    static Node Award(string name, string head, string note) =>
        Make(name, Flat(head), "", [Crest(head), .. Paid("numTxt"), Note(note), Collect("collectBtn")]);

    /// <summary>
    /// The number of respins is read from the odds, so the text follows them. The row of robots
    /// gets one picture for each entry of Respins.Kinds.
    /// </summary>
    static Node RespinsBegin() => Make("Slot_111008_LinkBeginDialog", Flat("link"), "",
        Crest("link"),
        Text("Count", $"YOU HAVE WON {PayTable.Odds.At<int>("robots/respins")} RESPINS", Styles.Gold(38)).Place(Line(y: 374, height: 50)),
        Area("Robots", Respins.Kinds.Select(Robot)).Place(Robots),
        Text("Promise", "EVERY ROBOT SPINS ITS OWN SLOT", Styles.White(28)).Place(Line(y: 542, height: 38)),
        Start("startBtn"));

    /// <summary>
    /// The kinds must stand in the order of their symbol ids, since the index is added to
    /// FirstRobot. Subtracting 1 centres a row of three at -140, 0 and 140. The sway takes 1, 1.15
    /// and 1.3 seconds, so the robots do not move in step.
    /// </summary>
    static Node Robot(string kind, int index) => Image(kind, Symbols.SpriteOf(Symbols.FirstRobot + index), RobotSize)
        .At((index - 1) * RobotPitch, 0)
        .Swaying(degrees: 7, time: 1 + index * .15f);

    /// <summary>
    /// Loss is given no title to leave empty, so the Title node is taken out afterwards; otherwise
    /// it would stand beside the one drawn in the head.
    /// </summary>
    static Node NothingWon() =>
        Loss("Slot_111008_FreeSpinNextDialog", Flat("free"), Crest("free"), "THE FREE SPINS PAID NOTHING").Without("Title");
}
