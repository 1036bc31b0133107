using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Pearldeep.State, Parlune.Server.Slots.RespinExtra>;

namespace Parlune.Server.Machines.Pearldeep;

/// <summary>
/// Pearldeep. Scatters win free spins. Pearls start respins on reels of three to seven rows, where every pearl pays its
/// value, and each full reel but the first its jackpot.
/// </summary>
sealed class Machine112002 : LineMachine<State, RespinExtra, Odds>
{
    public const int Respins = 1;
    public const int Pearl = 1000;

    const int paidStrips = 0, freeStrips = 1;

    readonly int[] respinRows;

    /// <summary>What the empty cells of a respin stop on.</summary>
    readonly int[] fillers;

    public Machine112002() : base(112002)
    {
        respinRows = file.Panels[1].Rows;
        fillers = [Symbol.Wild, .. odds.Pays.Keys];
        Outcomes = Pearldeep.Outcomes.All(odds);
    }

    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    public static int ReelOf(int jackpotLevel) => jackpotLevel + 1;

    public override long JackpotBet(int level) => odds.UnlockTotalBets[level];

    protected override string BonusName(int type) => "respins";

    protected override void PlayPaidSpin(Step step)
    {
        if (Spin(step, paidStrips))
        {
            step.StartFreeSpins(odds.FreeSpins.Won);
            step.FreeSpins = step.FreeSpins.WithTriggerValues(step.Extra.NewLinkInfos ?? []);
        }
        StartRespinsIfWon(step);
    }

    protected override void PlayFreeSpin(Step step)
    {
        if (Spin(step, freeStrips))
            step.AddFreeSpins(odds.FreeSpins.Added);
        StartRespinsIfWon(step);
    }

    protected override void PlayBonus(Step step)
    {
        var open = step.Bonus.OpenCells(respinRows);
        var landed = LandPearls(step, open.GroupBy(cell => cell.Col).SelectMany(reel => DrawLandings(step, reel)));
        step.Bonus = step.Bonus.Respun(landed, resets: true, cells: respinRows.Sum());
        step.Show(RespinGrid(step));
        WinFilledReels(step, landed);
    }

    protected override void CollectBonus(Step step) => step.Win(CellReward.Of(step.Bonus).Sum(reward => reward.WinChips));

    protected override void Describe(State state, RespinExtra extra) =>
        extra.LinkRewardInfos = state.Bonus is { Stage: RunStage.Award } respins ? CellReward.Of(respins) : null;

    protected override void DescribeEntry(State state, RespinExtra extra) => extra.CurrentLinkInfos = state.Bonus?.Locked;

    /// <summary>Spins the main reels; true when their scatters win free spins.</summary>
    bool Spin(Step step, int set)
    {
        int[][] grid = strips.Spin(set, step.Chance);
        step.HelpBigWin(grid, wilds: level => level - 1);
        ShowAndPay(step, grid);
        LandPearls(step, grid.CellsOf(Pearl));
        if (grid.CountOf(Symbol.Scatter) < odds.FreeSpins.Scatters)
            return false;
        step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
        return true;
    }

    void StartRespinsIfWon(Step step)
    {
        if (step.Extra.NewLinkInfos is { } pearls && pearls.Length >= odds.Respins.Pearls)
            step.StartRespins(Respins, odds.Respins.Count, pearls);
    }

    LockedCell[] LandPearls(Step step, IEnumerable<Cell> cells)
    {
        LockedCell[] pearls = [.. cells.Select(cell => new LockedCell(cell.Col, cell.Row, Pearl, step.Chance.Pick(odds.PearlValues)))];
        step.Extra.NewLinkInfos = pearls.NullIfEmpty();
        return pearls;
    }

    /// <summary>The empty cells of one reel that get a pearl. They are drawn in random order, so that any may be the last.</summary>
    List<Cell> DrawLandings(Step step, IEnumerable<Cell> emptyCells)
    {
        var empty = step.Chance.Shuffled(emptyCells);
        var landings = new List<Cell>();
        foreach (var cell in empty)
        {
            bool fillsReel = landings.Count == empty.Length - 1;
            if (Pearldeep.Outcomes.Lands(step.Force, cell.Col, fillsReel)
                ?? step.Chance.Happens(odds.LandingChance(step.TotalBet, cell.Col, fillsReel)))
                landings.Add(cell);
        }
        return landings;
    }

    int[][] RespinGrid(Step step)
    {
        int[][] grid = step.Bonus.LockedGrid(respinRows, Symbol.Blank);
        foreach (var (col, row) in grid.CellsOf(Symbol.Blank))
            grid[col][row] = step.Chance.OneOf(fillers);
        return grid;
    }

    /// <summary>A jackpot is won with the respin that fills its reel, not at the award: the client adds it up at once.</summary>
    void WinFilledReels(Step step, LockedCell[] landed)
    {
        bool Filled(int reel) =>
            landed.Any(pearl => pearl.Col == reel) && step.Bonus.Locked!.Count(pearl => pearl.Col == reel) == respinRows[reel];
        JackpotWin[] won =
        [
            .. Enumerable.Range(0, odds.UnlockTotalBets.Length)
                .Where(level => Filled(ReelOf(level)) && step.TotalBet >= JackpotBet(level))
                .Select(level => step.WinJackpot(level)),
        ];
        step.Extra.JackpotWinInfos = won.NullIfEmpty();
    }
}
