using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The five main reels: how they stop, what is laid over them, and what they pay.</summary>
sealed class Reels111001(Odds111001 odds, MachineFile file)
{
    public const int RapidHitInFreeSpins = 1201;
    public const int FirstStar = 2001;
    public const int StarKinds = 5;

    public const int GemsForFreeSpins = 3;

    const int leastRapidHits = 5;

    readonly Paylines lines = new(file, panel: 0, odds.Pays);

    public Strips Strips { get; } = new(file, panel: 0, group: 0);

    public StoppedReels111001 Draw(ReelSet111001 set, long totalBet, double jackpotValue, int unlockedLevel, Chance chance, Wish111001 wish)
    {
        int special = Symbol.FirstOrdinary + (wish.Stacked ? chance.Below(3) : chance.Pick(StackWeights(set)));
        int[] stops = Strips.DrawStops((int)set, chance);
        if (wish.Stacked)
            Array.Clear(stops, 0, 3 + chance.Below(3));

        var reels = new StoppedReels111001 { Stops = stops, Grid = Strips.Show((int)set, stops, special), Special = special };
        reels.Gems = reels.Count(Symbol.Scatter);
        reels.RapidHits = LayRapidHits(reels.Grid, set, wish.RapidHits ?? DrawRapidHits(jackpotValue, unlockedLevel, chance), chance);
        if (!reels.WinFreeSpins && (wish.Stars is not null || chance.Happens(StarChance(set))))
            reels.Stars = LayStars(reels.Grid, wish.Stars ?? DrawStars(chance), chance);
        Evaluate(reels, totalBet, jackpotValue);
        return reels;
    }

    /// <summary>Finds the won lines and jackpots of reels at rest.</summary>
    public void Evaluate(StoppedReels111001 reels, long totalBet, double jackpotValue)
    {
        reels.WinLines = lines.Evaluate(reels.Grid, totalBet, out long win);
        reels.LineWin = win;
        if (reels.RapidHits?.Length >= leastRapidHits)
        {
            reels.JackpotLevel = RapidHitRatio(reels.RapidHits.Length - leastRapidHits);
            reels.JackpotWin = odds.Jackpot.Amount(reels.JackpotLevel, jackpotValue, totalBet);
        }
    }

    /// <summary>Rapid hits and stars share one list of jackpots and take turns in it.</summary>
    static int RapidHitRatio(int level) => 2 * level;

    public static int StarRatio(int kind) => 2 * kind + 1;

    int[] StackWeights(ReelSet111001 set) => set switch
    {
        ReelSet111001.Base => odds.Stacks.Base,
        ReelSet111001.Free => odds.Stacks.Free,
        _ => odds.Stacks.Super,
    };

    double StarChance(ReelSet111001 set) => set == ReelSet111001.Base ? odds.SuperBonus.Chance : odds.SuperBonus.ChanceInFreeSpins;

    /// <summary>
    /// A jackpot is the rarer the more it pays, so that each returns its share whatever the ticker shows. What is still
    /// locked at this bet returns through the highest one that is open.
    /// </summary>
    int DrawRapidHits(double jackpotValue, int unlockedLevel, Chance chance)
    {
        double drawn = chance.Unit();
        double locked = 0;
        for (int level = odds.RapidHit.Returns.Length - 1; level >= 0; level--)
        {
            double share = odds.RapidHit.Returns[level] + locked;
            if (level > unlockedLevel)
            {
                locked = share;
                continue;
            }
            locked = 0;
            drawn -= share / (odds.Jackpot.JackpotLevelRatios[RapidHitRatio(level)] * jackpotValue);
            if (drawn < 0)
                return leastRapidHits + level;
        }
        return chance.Pick(odds.RapidHit.Idle);
    }

    static Cell[]? LayRapidHits(int[][] grid, ReelSet111001 set, int count, Chance chance)
    {
        if (count == 0)
            return null;
        var cells = new Cell[count];
        for (int i = 0; i < count; i++)
            cells[i] = Lay(grid, set == ReelSet111001.Base ? Symbol.Jackpot : RapidHitInFreeSpins, chance);
        return cells;
    }

    int[] DrawStars(Chance chance)
    {
        var kinds = new int[1 + chance.Pick(odds.SuperBonus.Stars)];
        for (int i = 0; i < kinds.Length; i++)
            kinds[i] = chance.Pick(odds.SuperBonus.Kinds);
        return kinds;
    }

    static Cell[][] LayStars(int[][] grid, int[] kinds, Chance chance)
    {
        var cells = new Cell[StarKinds][];
        for (int kind = 0; kind < StarKinds; kind++)
        {
            cells[kind] = new Cell[kinds.Count(k => k == kind)];
            for (int i = 0; i < cells[kind].Length; i++)
                cells[kind][i] = Lay(grid, FirstStar + kind, chance);
        }
        return cells;
    }

    /// <summary>Puts a symbol over a random one that is part of no feature.</summary>
    static Cell Lay(int[][] grid, int symbol, Chance chance)
    {
        while (true)
        {
            int column = chance.Below(grid.Length);
            int row = chance.Below(grid[column].Length);
            if (!Symbol.IsOrdinary(grid[column][row]) && !Symbol.IsWild(grid[column][row]))
                continue;
            grid[column][row] = symbol;
            return new Cell(column, row);
        }
    }
}

/// <summary>The reel strips of the machine file.</summary>
enum ReelSet111001
{
    Base,
    Free,
    Super,
}

/// <summary>What shall be on the reels, where something is forced.</summary>
readonly record struct Wish111001(int? RapidHits = null, int[]? Stars = null, bool Stacked = false);
