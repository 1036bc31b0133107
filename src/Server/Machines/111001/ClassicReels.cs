using Parlune.Server.Slots;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>The small three-reel machine of the super bonus. Each kind of star has its own wilds.</summary>
sealed class ClassicReels(Odds odds)
{
    const int reels = 3;
    const int redSeven = 1000, blueSeven = 1001, greenSeven = 1010;
    const int tripleBar = 1003, doubleBar = 1004, singleBar = 1005;
    const int doubleWild = 1101, tripleWild = 1102, fivefoldWild = 1103;

    // Places in the machine file's list of special prizes.
    const int noPrize = -1, redSevens = 0, blueSevens = 1, anySevens = 2;
    const int tripleBars = 3, doubleBars = 4, singleBars = 5, anyBars = 6, jackpotPrize = 7;

    static readonly int[] symbols = [redSeven, blueSeven, greenSeven, tripleBar, doubleBar, singleBar];
    static readonly int[][] wilds = [[Symbol.Wild], [doubleWild], [tripleWild], [fivefoldWild], [doubleWild, tripleWild, fivefoldWild]];

    /// <summary>The more a jackpot pays, the rarer it is, so that it returns its share whatever the ticker shows.</summary>
    public bool HitsJackpot(int kind, long totalBet, double jackpotValue, Chance chance)
    {
        int level = Odds.StarLevel(kind);
        return totalBet >= odds.JackpotBet(level)
            && chance.Happens(odds.SuperBonus.JackpotReturn / odds.Jackpot.Rate(level, jackpotValue));
    }

    public static int[][] JackpotGrid(int kind, Chance chance) =>
        Grids.Classic([.. Enumerable.Range(0, reels).Select(_ => chance.OneOf(wilds[kind]))]);

    /// <summary>The line that lights up for a jackpot. Its chips are the jackpot's, so it has none of its own.</summary>
    public static LineWins JackpotLine(JackpotWin won, long totalBet) => new(Line(jackpotPrize, (double)won.WinChips / totalBet), 0);

    /// <summary>A spin without a jackpot: the first of so many draws that wins, or else the last.</summary>
    public (int[][] Grid, LineWins Lines) Spin(int kind, long totalBet, int draws, Chance chance)
    {
        int[] line = DrawLine(kind, chance);
        while (--draws > 0 && Prize(line) == noPrize)
            line = DrawLine(kind, chance);
        int prize = Prize(line);
        if (prize == noPrize)
            return (Grids.Classic(line), default);
        double rate = line.Aggregate(odds.SuperBonus.Prizes[prize], (product, symbol) => product * Multiplier(symbol));
        return (Grids.Classic(line), new LineWins(Line(prize, rate), (long)(rate * totalBet)));
    }

    int[] DrawLine(int kind, Chance chance)
    {
        var line = new int[reels];
        do
        {
            for (int reel = 0; reel < reels; reel++)
            {
                int drawn = chance.Pick(odds.SuperBonus.Symbols);
                line[reel] = drawn < symbols.Length ? symbols[drawn] : chance.OneOf(wilds[kind]);
            }
        }
        while (line.All(Symbol.IsWild));
        return line;
    }

    /// <summary>On this panel the client reads a line's length as the number of its prize.</summary>
    static WinLine[] Line(int prize, double rate) => [new WinLine(0, prize, rate, (1 << reels) - 1)];

    /// <summary>The best prize of a line that is not all wild, as its place in the list of special prizes; -1 for none.</summary>
    public static int Prize(ReadOnlySpan<int> line)
    {
        int first = 0;
        bool same = true, sevens = true, bars = true;
        foreach (int symbol in line)
        {
            if (Symbol.IsWild(symbol))
                continue;
            if (first == 0)
                first = symbol;
            same &= symbol == first;
            bool seven = symbol is redSeven or blueSeven or greenSeven;
            sevens &= seven;
            bars &= !seven;
        }
        return (same, first) switch
        {
            (true, redSeven) => redSevens,
            (true, blueSeven) => blueSevens,
            (true, tripleBar) => tripleBars,
            (true, doubleBar) => doubleBars,
            (true, singleBar) => singleBars,
            _ => sevens ? anySevens : bars ? anyBars : noPrize,
        };
    }

    static int Multiplier(int symbol) => symbol switch { doubleWild => 2, tripleWild => 3, fivefoldWild => 5, _ => 1 };
}
