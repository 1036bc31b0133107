/*
 * Builds the dialogs that open and close the free spins, the super free spins and the bonus. The
 * shared helpers supply frames, buttons and sums, and this class adds the colours, the emblems,
 * Pepe and the two rows of the bonus result. Several pieces come as arrays, which are spread into
 * a dialog's list. Texts that start empty are amounts, and their node names are the handles for
 * filling them.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.PepperNoon;

/// <summary>The machine's dialogs: cyan for free spins, purple for super free spins, red for the bonus.</summary>
static class Dialogs
{
    const string Chili = Sprites.Feature + "chili";

    static readonly string Sun = Symbols.SpriteOf(Symbols.Sun);
    static readonly DialogStyle Free = Style("cyan");
    static readonly DialogStyle Super = Style("purple");
    static readonly DialogStyle Bonus = Style("red");

    /// <summary>
    /// Has the size of the box in which Reels draws Pepe, 192 by 272, so he keeps his proportions
    /// before he is scaled.
    /// </summary>
    static readonly Box PepeBox = Box.Around(1130, 470, 192, 272);
    static readonly Box PotsRow = Line(y: 372, height: 54, width: 520);
    /// <summary>
    /// Derived from the row above it, so it must be declared later. Rows 54 high and 58 apart leave
    /// a gap of 4.
    /// </summary>
    static readonly Box JackpotRow = PotsRow.Moved(down: 58);

    /// <summary>
    /// The names begin with Slots_ for the free spins and with Slot_ for the bonus. Nodes are known
    /// by these names, so keep the difference.
    /// </summary>
    public static IEnumerable<Node> All =>
    [
        Make("Slots_111003_PanelFree", Free, "FREE SPINS", [Pepe(), Emblem(Sun), .. Won(), Start()]),
        Make("Slots_111003_PanelSuperBonus", Super, "SUPER FREE SPINS", [Pepe(), Emblem(Sun), .. Won(), Start()]),
        Make("Slots_111003_PanelFreeRetrigger", Free, "EXTRA FREE SPINS", [Pepe(), Emblem(Sun), .. WonMore("FreeGameNumberTxt"), Start()]),
        Make("Slots_111003_PanelFreeResult", Free, "TOTAL WIN", Result()),
        Make("Slots_111003_PanelSuperBonusResult", Super, "SUPER WIN", Result()),
        BetterNextTime(),
        BonusNotice(),
        BonusResult(),
    ];

    static DialogStyle Style(string color) =>
        new($"{Sprites.Feature}pepper-head-{color}", Sprites.Feature + "pepper-board") { CloseState = "Finish" };

    static Node Pepe() => Reels.Pepe().Place(PepeBox).Scaled(1.4f);

    static Node[] Result() => [Pepe(), Coins(), Emblem(Sun), .. Sum(), .. InSpins(), Collect()];

    /// <summary>It goes by itself.</summary>
    static Node BetterNextTime() =>
        Loss("Slots_111003_PanelBetterNextTime", Free, Emblem(Sun), "THE FREE SPINS ARE OVER").Without("UI/CollectBtn");

    static Node BonusNotice() => Notice("Slot_111003_PanelBonus", Bonus, "CHILI BONUS",
        Pepe(),
        Emblem(Chili),
        Text("Respins", $"{PayTable.Respins} RESPINS", Styles.White(84)).Place(Line(y: 430, height: 118)),
        Note("MORE CHILIS, MORE PICKS"));

    /// <summary>
    /// The sum goes into the lower box, because the two rows take up the space above it.
    /// </summary>
    static Node BonusResult() => Make("Slot_111003_PanelBonusResult", Bonus, "BONUS WIN",
    [
        Pepe(),
        Coins(),
        Emblem(Chili),
        .. Row(PotsRow, Image("Pot", Sprites.Feature + "pot"), "POTS", "PickTxt"),
        .. Row(JackpotRow, Image("ChiliNumImg", Sprites.Panel + "lajiao_7"), "JACKPOT", "JackpotTxt"),
        .. Sum(box: LowSum),
        Collect(),
    ]);

    /// <summary>
    /// The icon is a square as high as the row. In a row 520 wide, the caption runs from 66 to 226
    /// and the amount from 230 to the right end, so longer captions have only 4 to spare. The
    /// caption also serves as its node's name.
    /// </summary>
    static Node[] Row(Box row, Node icon, string caption, string amount) =>
    [
        icon.Place(row with { Width = row.Height }),
        Text(caption, caption, Styles.White(32), align: Align.Start).Place(row with { X = row.X + 66, Width = 160 }),
        Text(amount, "", Styles.Gold(38), align: Align.End).Place(row with { X = row.Right - 290, Width = 290 }),
    ];
}
