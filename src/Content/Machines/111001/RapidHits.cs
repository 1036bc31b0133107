/*
 * Lays out the board at the left of the screen: prize rows for 5 to 9 hits and, under them, ten
 * marks. Rows are numbered from the lowest; Hits turns a row into the number that names its nodes
 * and states, and Up into its place. The animations are separate: Unlocked uncovers rows, HitRows
 * blinks the one that was won, and Mark lights a single mark.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The board of the rapid hits, with the marks on the way to the super free spins.</summary>
static class RapidHits
{
    public const int FewestHits = 5;
    const int Rows = 5;
    const float RowPitch = 49;
    /// <summary>
    /// Fills two rows of MarksInRow. PayTable speaks of every tenth round in plain words, so the
    /// two have to agree.
    /// </summary>
    const int Marks = 10;
    const int MarksInRow = 5;
    const float MarkPitchAcross = 42.5f;
    const float MarkPitchDown = 43;

    static readonly Box Cabinet = new(2, 214, 258, 440);
    static readonly Box Sign = new(6, 166, 250, 106);
    static readonly Box LowestRow = new(20, 468, 222, 48);
    static readonly Box LowestDigit = LowestRow with { Width = 46 };
    static readonly Box LowestPrize = LowestRow with { X = 69, Width = 160 };
    static readonly Box Goal = Box.Around(131, 533, 210, 26);
    static readonly Box FirstMark = new(26, 548, 40, 40);

    /// <summary>From the lowest row, which pays for the fewest hits.</summary>
    static IEnumerable<int> EachRow => Enumerable.Range(0, Rows);

    /// <summary>
    /// Later nodes lie over earlier ones: a locked row hides the prize beneath it, while the digits
    /// come after it and stay readable. The states run from Win0 to Win5, one more than there are
    /// rows.
    /// </summary>
    public static Node Board() => Staged("Slot_111001_Jackpot", Orders.Sign,
    [
        Image("Cabinet", Sprites.Panel + "cabinet-blue").BordersScaled(.5f).Place(Cabinet),
        Image("Sign", Sprites.Panel + "rapid-sign").Place(Sign),
        .. EachRow.Select(row => Image($"Row{Hits(row)}", Sprites.Panel + "row-open").Place(Up(LowestRow, row))),
        HitRows(),
        .. EachRow.Select(row => Text($"jackpotLevel{row + 1}", "", Styles.Gold(28)).Place(Up(LowestPrize, row))),
        .. EachRow.Select(LockedRow),
        .. EachRow.Select(row => Text($"Digit{Hits(row)}", $"{Hits(row)}", Styles.White(34)).Place(Up(LowestDigit, row))),
        Text("Goal", "SUPER FREE SPINS", Styles.White(21)).Place(Goal),
        Area("UpLightObject", Enumerable.Range(0, Marks).Select(Mark)),
    ]).Plays(Enumerable.Range(0, Rows + 1).Select(Unlocked));

    static int Hits(int row) => FewestHits + row;

    static Box Up(Box lowest, int row) => lowest.Moved(down: -row * RowPitch);

    /// <summary>Covers a prize for which the bet is too low, and names the bet that it needs.</summary>
    static Node LockedRow(int row) => Image($"Bet{Hits(row)}", Sprites.Panel + "row-locked")
        .Place(Up(LowestRow, row))
        .With(Text("text_bet", "", Styles.White(24)).Place(LowestPrize, within: LowestRow));

    /// <summary>
    /// Win3 uncovers the rows for 5, 6 and 7 hits; Win0 hides nothing and leaves the five rows
    /// locked.
    /// </summary>
    static AnimatorState Unlocked(int rows) => Once($"Win{rows}", EachRow.Take(rows).Select(row => Hide($"Bet{Hits(row)}")));

    /// <summary>The row that was won blinks for two seconds.</summary>
    static Node HitRows()
    {
        const int blinks = 5;
        const float beat = .2f;
        // The keys fall at 0, .2 and so on up to 1.8 seconds, with values 1, 0, 1, 0. The step
        // curve makes them jump, as a node is either active or not. The key added at 2 seconds
        // gives the last dark beat its full length.
        Key[] onAndOff = [.. Enumerable.Range(0, 2 * blinks).Select(i => new Key(i * beat, 1 - i % 2, KeyCurve.Step))];
        Node Row(int row) => Image($"Hit{Hits(row)}", Sprites.Panel + "row-hit").Place(Up(LowestRow, row)).Hidden();
        AnimatorState Won(int row) =>
            Once($"Jackpot_{Hits(row)}", Move($"Hit{Hits(row)}", Channel.Active, [.. onAndOff, new Key(2 * blinks * beat, 0)]));
        return Area("JackpotEffect", EachRow.Select(Row)).Plays([Once("Rest"), .. EachRow.Select(Won)]);
    }

    /// <summary>
    /// The integer division finds the row before the pitch is applied: index 7 becomes UpLight8, in
    /// column 2 of row 1 counted from 0, at 111, 591.
    /// </summary>
    static Node Mark(int index) => Area($"UpLight{index + 1}",
        Image("Off", Sprites.Panel + "gem-off", FirstMark.Width),
        Image("Flash", "glow", width: 90).Hidden(),
        Image("On", Sprites.Panel + "gem-on", FirstMark.Width).Hidden())
        .Place(FirstMark.Moved(index % MarksInRow * MarkPitchAcross, index / MarksInRow * MarkPitchDown))
        .Plays(
            Once("Default"),
            Once("Normal", Show("On")),
            Once("Open", Show("On"), Grow("On", from: 2.4f, time: .5f), Flare("Flash", to: 2, time: 1)));
}
