namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>
/// The values on the wheel, as the server sends them: from 1 up chips in total bets, -1 to -4 the jackpots, -10 one more fight,
/// -110 to -410 a jackpot and one more fight. All negative ones are two rows tall.
/// </summary>
public static class WheelValues
{
    public const int Fight = -10;
    public const int ChipsSymbol = 2000;
    public const int Rows = 7, CentreRow = 3;

    static readonly Dictionary<int, int> FightSymbolIds = new()
    {
        [-1] = 2001, [-2] = 2002, [-3] = 2003, [-4] = 2004,
        [Fight] = 3001,
        [-110] = 4001, [-210] = 4002, [-310] = 4003, [-410] = 4004,
    };

    public static int SymbolOf(int value) => value >= 0 ? ChipsSymbol : FightSymbolIds[value];

    /// <summary>The value of a symbol that doesn't show chips.</summary>
    public static int ValueOf(int symbolId) => FightSymbolIds.First(entry => entry.Value == symbolId).Key;

    public static bool IsJackpot(int value) => value is < 0 and not Fight;

    /// <summary>0 for the mini, 3 for the grand.</summary>
    public static int JackpotLevel(int value) => (value < Fight ? -value / 100 : -value) - 1;

    /// <summary>The values in the rows of the wheel, from the bottom up, when it rests on this place of its ring.</summary>
    public static List<int> Column(IReadOnlyList<int> ring, int index)
    {
        IEnumerable<int> RowsFrom(int first, int direction) => Enumerable.Range(0, Rows)
            .Select(step => ring[(first + direction * step + Rows * ring.Count) % ring.Count])
            .SelectMany(value => Enumerable.Repeat(value, value < 0 ? 2 : 1));

        return [.. RowsFrom(index, -1).Take(CentreRow + 1).Reverse(), .. RowsFrom(index + 1, 1).Take(Rows - CentreRow - 1)];
    }
}
