/*
 * Plays one spin of a three-reel side game. Draw first settles whether the jackpot falls; if so,
 * Jackpot builds a grid of three wilds, otherwise Draw fills a line and hands it to Evaluate.
 * Evaluate gets the matching prize from Prize and scales its rate by the wilds on the line. The
 * kind of star, 0 to 4, selects both the jackpot level and the wilds that can appear.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The small three-reel machine of the super bonus. Every kind of star dresses it with its own wild.</summary>
sealed class ClassicReels111001(Odds111001 odds)
{
    const int reels = 3;

    /// <summary>Where the machine file's list of special prizes has three wilds.</summary>
    const int jackpotPrize = 7;

    /// <summary>
    /// An index drawn from the Symbols weights points into this list; one past its end, 6 or more,
    /// means a wild.
    /// </summary>
    static readonly int[] symbols = [1000, 1001, 1010, 1003, 1004, 1005];
    static readonly int[][] wilds = [[1], [1101], [1102], [1103], [1101, 1102, 1103]];

    public ClassicSpin111001 Draw(int kind, long totalBet, double jackpotValue, bool jackpotUnlocked, Chance chance, bool wantsJackpot)
    {
        int level = Reels111001.StarRatio(kind);
        double jackpotPay = odds.Jackpot.JackpotLevelRatios[level] * jackpotValue;
        // The chance is the intended return divided by the pay, so it shrinks as the ticker grows:
        // a return of 0.5 against a pay of 100 gives 0.005. Since && binds tighter than ||, a
        // wanted jackpot needs neither luck nor an unlocking bet.
        if (wantsJackpot || jackpotUnlocked && chance.Happens(odds.SuperBonus.JackpotReturn / jackpotPay))
            return Jackpot(kind, level, odds.Jackpot.Amount(level, jackpotValue, totalBet), totalBet, chance);

        var line = new int[reels];
        // Three wilds are the picture of the jackpot, so an all-wild line is drawn again; Prize
        // counts on that too.
        do
        {
            for (int reel = 0; reel < reels; reel++)
            {
                int drawn = chance.Pick(odds.SuperBonus.Symbols);
                line[reel] = drawn < symbols.Length ? symbols[drawn] : DrawWild(kind, chance);
            }
        }
        while (line.All(Symbol.IsWild));
        return Evaluate(line, totalBet);
    }

    static ClassicSpin111001 Jackpot(int kind, int level, long win, long totalBet, Chance chance) => new()
    {
        Grid = Grid([DrawWild(kind, chance), DrawWild(kind, chance), DrawWild(kind, chance)]),
        WinLines = [new WinLine(0, jackpotPrize, (double)win / totalBet, 0b111)],
        JackpotLevel = level,
        JackpotWin = win,
    };

    ClassicSpin111001 Evaluate(int[] line, long totalBet)
    {
        int prize = Prize(line);
        if (prize < 0)
            return new ClassicSpin111001 { Grid = Grid(line) };
        double rate = odds.SuperBonus.Prizes[prize];
        // Multipliers compound: 1102 and 1103 beside a 1000 give prize 0 times 3 times 5.
        foreach (int symbol in line)
            rate *= Multiplier(symbol);
        return new ClassicSpin111001
        {
            Grid = Grid(line),
            WinLines = [new WinLine(0, prize, rate, 0b111)],
            LineWin = (long)(rate * totalBet),
        };
    }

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
            bool seven = symbol is 1000 or 1001 or 1010;
            sevens &= seven;
            bars &= !seven;
        }
        // Three 1010 have no arm of their own and fall to the sevens, 2. A 1003, a wild and a 1004
        // differ but hold no seven, which gives 6. A 1000 beside a 1003 clears both flags and
        // gives -1.
        return (same, first) switch
        {
            (true, 1000) => 0,
            (true, 1001) => 1,
            (true, 1003) => 3,
            (true, 1004) => 4,
            (true, 1005) => 5,
            _ => sevens ? 2 : bars ? 6 : -1,
        };
    }

    static int DrawWild(int kind, Chance chance) => wilds[kind][chance.Below(wilds[kind].Length)];

    static int Multiplier(int symbol) => symbol switch { 1101 => 2, 1102 => 3, 1103 => 5, _ => 1 };

    /// <summary>The line's symbols between blank stops.</summary>
    static int[][] Grid(int[] line) => [.. line.Select(symbol => new[] { Symbol.Blank, symbol, Symbol.Blank })];
}

sealed class ClassicSpin111001
{
    public required int[][] Grid { get; init; }
    public WinLine[]? WinLines { get; init; }
    public long LineWin { get; init; }
    public int JackpotLevel { get; init; }
    public long JackpotWin { get; init; }
    public long Win => LineWin + JackpotWin;
}
