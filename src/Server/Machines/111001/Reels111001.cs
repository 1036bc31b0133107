using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The five main reels: how they stop, what is laid over them, and what they pay.</summary>
sealed class Reels111001(Odds111001 odds, MachineFile file)
{
    public const int RapidHitInFreeSpins = 1201;
    public const int FirstStar = 2001;
    public const int StarKinds = 5;

    const int leastRapidHits = 5;

    readonly Paylines lines = new(file, panel: 0, odds.Pays);

    public Strips Strips { get; } = new(file, panel: 0, group: 0);

    public Reels Draw(ReelSet set, long totalBet, double jackpotValue, int unlockedLevel, Chance chance, Wish wish)
    {
        int special = Symbol.FirstOrdinary + (wish.Stacked ? chance.Below(3) : chance.Pick(StackWeights(set)));
        int[] stops = Strips.DrawStops((int)set, chance);
        if (wish.Stacked)
            Array.Clear(stops, 0, 3 + chance.Below(3));

        var reels = new Reels { Stops = stops, Grid = Strips.Show((int)set, stops, special), Special = special };
        reels.Gems = reels.Count(Symbol.Scatter);
        reels.RapidHits = LayRapidHits(reels.Grid, set, wish.RapidHits ?? DrawRapidHits(jackpotValue, unlockedLevel, chance), chance);
        if (reels.Gems < 3 && (wish.Stars is not null || chance.Happens(StarChance(set))))
            reels.Stars = LayStars(reels.Grid, wish.Stars ?? DrawStars(chance), chance);
        Evaluate(reels, totalBet, jackpotValue);
        return reels;
    }

    /// <summary>Finds the won lines and jackpots of reels at rest.</summary>
    public void Evaluate(Reels reels, long totalBet, double jackpotValue)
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

    int[] StackWeights(ReelSet set) => set switch
    {
        ReelSet.Base => odds.Stacks.Base,
        ReelSet.Free => odds.Stacks.Free,
        _ => odds.Stacks.Super,
    };

    double StarChance(ReelSet set) => set == ReelSet.Base ? odds.SuperBonus.Chance : odds.SuperBonus.ChanceInFreeSpins;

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

    static Cell[]? LayRapidHits(int[][] grid, ReelSet set, int count, Chance chance)
    {
        if (count == 0)
            return null;
        var cells = new Cell[count];
        for (int i = 0; i < count; i++)
            cells[i] = Lay(grid, set == ReelSet.Base ? Symbol.Jackpot : RapidHitInFreeSpins, chance);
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
enum ReelSet
{
    Base,
    Free,
    Super,
}

/// <summary>What shall be on the reels, where something is forced.</summary>
readonly record struct Wish(int? RapidHits = null, int[]? Stars = null, bool Stacked = false);

/// <summary>The reels at rest.</summary>
sealed class Reels
{
    /// <summary>Where on its strip each reel has stopped.</summary>
    public int[] Stops { get; init; } = [];

    public required int[][] Grid { get; init; }

    /// <summary>What fills the open places of the strips.</summary>
    public int Special { get; init; }
    public int Gems { get; set; }
    public Cell[]? RapidHits { get; set; }

    /// <summary>Cells of each kind of star; null when none landed.</summary>
    public Cell[][]? Stars { get; set; }
    public WinLine[]? WinLines { get; set; }
    public long LineWin { get; set; }
    public int JackpotLevel { get; set; }
    public long JackpotWin { get; set; }
    public long Win => LineWin + JackpotWin;

    public int Count(int symbol)
    {
        int count = 0;
        foreach (int[] reel in Grid)
            foreach (int shown in reel)
                if (shown == symbol)
                    count++;
        return count;
    }

    public Cell[] CellsOf(int symbol)
    {
        var cells = new List<Cell>();
        for (int column = 0; column < Grid.Length; column++)
            for (int row = 0; row < Grid[column].Length; row++)
                if (Grid[column][row] == symbol)
                    cells.Add(new Cell(column, row));
        return [.. cells];
    }
}
