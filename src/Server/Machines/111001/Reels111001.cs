using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The five main reels: how they stop, what is laid over them, and what their lines pay.</summary>
sealed class Reels111001(Odds111001 odds, MachineFile file)
{
    public const int Columns = 5;
    public const int Rows = 3;
    public const int Wild = 1;
    public const int Gem = 2;
    public const int RapidHit = 6;
    public const int RapidHitInFreeSpins = 1201;
    public const int FirstStar = 2001;
    public const int StarKinds = 5;

    /// <summary>Pays are given in fiftieths of the total bet.</summary>
    public const int BetUnits = 50;

    const int firstOrdinary = 1000;
    const int leastInLine = 3;
    const int leastRapidHits = 5;

    readonly int[][] lines = [.. file.WinLines[file.Panels[0].WinLineIndex].Select(line => line.Rows)];
    readonly int[][] pays = [.. Enumerable.Range(firstOrdinary, 10).Select(id => odds.Pays[id])];
    readonly int[][][] strips = file.ReelSymbolSeq[0];

    public int StopCount(ReelSet set, int column) => strips[(int)set][column].Length;

    public Reels Draw(ReelSet set, long totalBet, double jackpotValue, int unlockedLevel, Chance chance, Wish wish)
    {
        int special = firstOrdinary + (wish.Stacked ? chance.Below(3) : chance.Pick(StackWeights(set)));
        var grid = new int[Columns][];
        var stops = new int[Columns];
        int gems = 0;
        for (int column = 0; column < Columns; column++)
        {
            int[] strip = strips[(int)set][column];
            int stop = stops[column] = wish.Stacked && column < 3 + chance.Below(3) ? 0 : chance.Below(strip.Length);
            int[] window = grid[column] = new int[Rows];
            for (int row = 0; row < Rows; row++)
            {
                int symbol = strip[(stop + row) % strip.Length];
                window[row] = symbol < 0 ? special : symbol;
                if (symbol == Gem)
                    gems++;
            }
        }

        var reels = new Reels { Stops = stops, Grid = grid, Special = special, Gems = gems };
        reels.RapidHits = LayRapidHits(reels, set, jackpotValue, unlockedLevel, chance, wish);
        if (gems < 3 && (wish.Stars is not null || chance.Happens(StarChance(set))))
            reels.Stars = LayStars(reels, wish.Stars ?? DrawStars(chance), chance);
        Evaluate(reels, totalBet, jackpotValue);
        return reels;
    }

    int[] StackWeights(ReelSet set) => set switch
    {
        ReelSet.Base => odds.Stacks.Base,
        ReelSet.Free => odds.Stacks.Free,
        _ => odds.Stacks.Super,
    };

    double StarChance(ReelSet set) => set == ReelSet.Base ? odds.SuperBonus.Chance : odds.SuperBonus.ChanceInFreeSpins;

    Cell[]? LayRapidHits(Reels reels, ReelSet set, double jackpotValue, int unlockedLevel, Chance chance, Wish wish)
    {
        int count = wish.RapidHits ?? DrawRapidHits(jackpotValue, unlockedLevel, chance);
        if (count == 0)
            return null;
        int symbol = set == ReelSet.Base ? RapidHit : RapidHitInFreeSpins;
        var cells = new Cell[count];
        for (int i = 0; i < count; i++)
            cells[i] = Lay(reels.Grid, symbol, chance);
        return cells;
    }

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

    int[] DrawStars(Chance chance)
    {
        var kinds = new int[1 + chance.Pick(odds.SuperBonus.Stars)];
        for (int i = 0; i < kinds.Length; i++)
            kinds[i] = chance.Pick(odds.SuperBonus.Kinds);
        return kinds;
    }

    static Cell[][] LayStars(Reels reels, int[] kinds, Chance chance)
    {
        var cells = new Cell[StarKinds][];
        for (int kind = 0; kind < StarKinds; kind++)
        {
            cells[kind] = new Cell[kinds.Count(k => k == kind)];
            for (int i = 0; i < cells[kind].Length; i++)
                cells[kind][i] = Lay(reels.Grid, FirstStar + kind, chance);
        }
        return cells;
    }

    /// <summary>Puts a symbol over a random line symbol.</summary>
    static Cell Lay(int[][] grid, int symbol, Chance chance)
    {
        while (true)
        {
            int place = chance.Below(Columns * Rows);
            var cell = new Cell(place / Rows, place % Rows);
            if (!IsLineSymbol(grid[cell.Col][cell.Row]))
                continue;
            grid[cell.Col][cell.Row] = symbol;
            return cell;
        }
    }

    static bool IsLineSymbol(int symbol) => symbol is Wild or (>= firstOrdinary and < firstOrdinary + 10);

    /// <summary>Finds the won lines and jackpots of reels at rest.</summary>
    public void Evaluate(Reels reels, long totalBet, double jackpotValue)
    {
        List<WinLine>? won = null;
        long unit = totalBet / BetUnits;
        for (int line = 0; line < lines.Length; line++)
        {
            int pay = LinePay(reels.Grid, lines[line], out int length);
            if (pay == 0)
                continue;
            (won ??= []).Add(new WinLine(line, length, (double)pay / BetUnits, (1 << length) - 1));
            reels.LineWin += pay * unit;
        }
        reels.WinLines = won?.ToArray();

        if (reels.RapidHits?.Length >= leastRapidHits)
        {
            reels.JackpotLevel = RapidHitRatio(reels.RapidHits.Length - leastRapidHits);
            reels.JackpotWin = odds.Jackpot.Amount(reels.JackpotLevel, jackpotValue, totalBet);
        }
    }

    int LinePay(int[][] grid, int[] rows, out int length)
    {
        int symbol = Wild;
        for (length = 0; length < Columns; length++)
        {
            int next = grid[length][rows[length]];
            if (next == Wild)
                continue;
            if (symbol == Wild && IsLineSymbol(next))
                symbol = next;
            else if (next != symbol)
                break;
        }
        return length < leastInLine || symbol == Wild ? 0 : pays[symbol - firstOrdinary][length - leastInLine];
    }

    /// <summary>Rapid hits and stars share one list of jackpots and take turns in it.</summary>
    static int RapidHitRatio(int level) => 2 * level;

    public static int StarRatio(int kind) => 2 * kind + 1;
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
    public int Special { get; init; }
    public int Gems { get; init; }
    public Cell[]? RapidHits { get; set; }

    /// <summary>Cells of each kind of star; null when none landed.</summary>
    public Cell[][]? Stars { get; set; }
    public WinLine[]? WinLines { get; set; }
    public long LineWin { get; set; }
    public int JackpotLevel { get; set; }
    public long JackpotWin { get; set; }
    public long Win => LineWin + JackpotWin;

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
