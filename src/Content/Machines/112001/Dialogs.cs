/*
 * Builds the dialogs that open and close the machine's features, along with the notice of extra
 * spins. A dialog joins a node name, a colour style, a heading and a list of content nodes, which
 * the shared FeatureDialogs helpers turn into a template. Machine112001 collects the result
 * through All, which makes new nodes whenever it is read. Texts that quote the double power bet
 * take it from PayTable, so they follow the odds.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.Coinscale;

/// <summary>The machine's dialogs: purple for free spins, red for respins and jackpots, green for double power.</summary>
static class Dialogs
{
    static readonly DialogStyle Purple = Style("purple"), Red = Style("red"), Green = Style("green");
    /// <summary>
    /// Copies Red and swaps only the crest, keeping its board and head box. Static fields are set
    /// from top to bottom, so this must stay below the line that sets Red.
    /// </summary>
    static readonly DialogStyle Jackpot = Red with { Head = Sprites.Feature + "crest-jackpot" };
    static readonly Box Medal = Line(y: 64, height: 340, width: 340);

    public static IEnumerable<Node> All =>
    [
        Make("Slot_112001_FreeBegin", Purple, "FREE SPINS", [Inlay(), .. Won(), Start()]),
        Notice("Slot_112001_FreeExtraspins", Purple, "EXTRA SPINS", [Inlay(), .. WonMore()]),
        Make("Slot_112001_FreeEnd", Purple, "TOTAL WIN", [Inlay(), .. Sum(), .. InSpins(), Collect()]),
        Loss("Slot_112001_FreeNext", Purple, Inlay(), "THE FREE SPINS ARE OVER"),

        RespinsWon("Slot_112001_BonusBegin", "WITH DOUBLE POWER"),
        RespinsWon("Slot_112001_BonusBeginPower", $"BET {PayTable.DoublePowerBet} OR MORE FOR DOUBLE POWER"),
        Make("Slot_112001_Power", Green, "DOUBLE POWER",
            Inlay(),
            Text("Both", "BOTH PANELS RESPIN!", Styles.White(52)).Place(Line(y: 440, height: 110)),
            Note("EVERY COIN ON THEM PAYS")),
        Make("Slot_112001_JackpotEnd", Jackpot, "JACKPOT",
        [
            Inlay(),
            Image("bg", Sprites.Feature + "Slot_112001_jackpot_grandbg").Place(Medal),
            Image("Grand", Sprites.Feature + "Slot_112001_jackpotend_grand").Place(Medal.Resized(287, 88)),
            .. Sum(),
            Text("Doubled", "DOUBLED BY THE FULL PANEL", Styles.White(26)).Place(Line(y: 534, height: 36)),
            Collect(),
        ]),
        Make("Slot_112001_BonusEnd", Red, "TOTAL WIN", [Inlay(), .. Sum(), Note("IN THE RESPINS"), Collect()]),
    ];

    /// <summary>
    /// The colour is a part of two sprite names, so a new one needs both a crest and a board in the
    /// atlases.
    /// </summary>
    static DialogStyle Style(string color) =>
        new($"{Sprites.Feature}crest-{color}", $"{Sprites.Panel}board-{color}") { HeadBox = new(330, -8, 720, 330) };

    static Node Inlay() => Image("Inlay", Sprites.Feature + "inlay").Place(Line(y: 460, height: 260, width: 600));

    /// <summary>
    /// Both respin dialogs share this layout and differ only in name and note. The one whose name
    /// ends in Power tells the bet that double power takes; the other announces it. BonusNumTxt is
    /// built empty because the number of respins is not fixed in the template.
    /// </summary>
    static Node RespinsWon(string name, string note) => Make(name, Red, "RESPINS",
        Inlay(),
        Text("Won", "YOU HAVE WON", Styles.Gold(26)).Place(Line(y: 368, height: 36)),
        Text("BonusNumTxt", "", Styles.White(120)).Place(Line(y: 450, height: 150)),
        Note(note),
        Start());
}
