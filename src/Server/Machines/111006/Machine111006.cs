/*
 * Plays a slot machine in which Spin carries a cycle of frames from one spin to the next, with a
 * cycle kept for each total bet and a separate one for free spins. When a cycle ends, SpinFrames
 * turns its frames into wilds and link rubies, and LandRubies records the rubies in
 * step.Extra.NewLinkInfos. StartRespinsIfWon reads that value, so it has to run after Spin.
 * PlayBonus then lands more rubies on the open cells, and CollectBonus pays what is locked.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.EmberRoost.State, Parlune.Server.Machines.EmberRoost.Extra>;

namespace Parlune.Server.Machines.EmberRoost;

/// <summary>
/// Ember Roost. Rubies leave frames through a cycle of ten spins, at whose end the frames turn into wilds or into link rubies,
/// which start respins. Scatters win a free cycle, and every tenth of those is a super one.
/// </summary>
sealed class Machine111006() : LineMachine<State, Extra, Odds>(111006)
{
    public const int Respins = 1, SuperFreeSpins = 2;
    public const int Ruby = 1000, LinkRuby = 1013;
    public const int Grand = 3;
    /// <summary>
    /// Five reels of four rows. A frame's index is col * rows + row, so column 2, row 3 is 11;
    /// SpinFrames turns it back by division and remainder.
    /// </summary>
    public const int Cells = 20;
    const int rows = 4;
    const int paidStrips = 0, freeStrips = 1;

    public override IReadOnlyDictionary<string, Force[]> Outcomes => EmberRoost.Outcomes.All;

    protected override string FreeSpinsName(int type) => type == SuperFreeSpins ? "super free spins" : "free spins";
    protected override string BonusName(int type) => "respins";

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid = strips.Spin(paidStrips, step.Chance);
        var cycle = Spin(step, grid, step.State.Cycles.GetValueOrDefault(step.TotalBet, Cycle.Fresh), odds.Phoenix.Paid);
        step.State = step.State.WithCycle(step.TotalBet, cycle);
        if (grid.CountOf(Symbol.Scatter) >= odds.FreeSpins.Scatters)
        {
            step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
            StartFreeSpins(step);
        }
        StartRespinsIfWon(step);
    }

    protected override void PlayFreeSpin(Step step)
    {
        // StartFreeSpins sets FreeCycle and it stays until CollectFreeSpins, so it isn't null
        // here.
        var cycle = Spin(step, strips.Spin(freeStrips, step.Chance), step.State.FreeCycle!, odds.Phoenix.Free);
        step.State = step.State with { FreeCycle = cycle };
        StartRespinsIfWon(step);
    }

    protected override void CollectFreeSpins(Step step)
    {
        step.State = step.State with { FreeCycle = null };
        // Marks and stakes are kept through a super run and start again at its end; an ordinary
        // run leaves them to add up.
        if (step.FreeSpins.Type == SuperFreeSpins)
            step.State = step.State with { Marks = 0, Staked = 0 };
    }

    protected override void PlayBonus(Step step)
    {
        var open = step.Chance.Shuffled(step.Bonus.OpenCells(strips.Rows));
        bool fills = step.Force?.Hint == EmberRoost.Outcomes.FillBoard;
        var landings = new List<Cell>();
        foreach (var cell in open)
        {
            // True only when each cell before this one has landed, so LastCell decides whether the
            // board fills. With three open cells, the third uses it only if the first two landed.
            bool last = landings.Count == open.Length - 1;
            if (fills || step.Chance.Happens(last ? odds.Respins.LastCell : odds.Respins.Landing))
                landings.Add(cell);
        }
        step.Bonus = step.Bonus.Respun(LandRubies(step, landings), resets: true, Cells);
        // The main reels turn under the small ones, and stand as before when those are gone.
        step.Show(step.Bonus.Trigger);
    }

    protected override void CollectBonus(Step step)
    {
        foreach (var ruby in step.Bonus.Locked!)
            step.WinPrize(ruby.Param);
        // The grand comes on top of the prizes of the twenty rubies.
        if (step.Bonus.Locked.Length == Cells)
            step.WinJackpot(Grand);
    }

    protected override void Describe(State state, Extra extra)
    {
        extra.TriggerTotalBet = state.FreeSpins?.Type == SuperFreeSpins ? state.TriggerBet : null;
        if (state.Bonus is not { Stage: RunStage.Award, Locked: { } rubies, TotalBet: var bet })
            return;
        long Chips(LockedCell ruby) => Jackpot.ChipsOf(ruby.Param, state.JackpotValue, bet);
        extra.LinkRewardInfos = [.. rubies.Select(ruby => new CellReward(ruby.Col, ruby.Row, Chips(ruby)))];
        extra.GrandJackpotRewardInfo = rubies.Length == Cells ? Jackpot.Win(Grand, state.JackpotValue, bet) : null;
    }

    protected override void DescribeEntry(State state, Extra extra)
    {
        extra.FreeSpinCount = state.Marks;
        extra.LockRubyFrameState = state.Cycles;
        extra.FreeLockRubyFrameMap = state.FreeCycle;
        extra.CurrentLinkInfos = state.Bonus?.Locked;
    }

    static IEnumerable<int> CellsWithout(IEnumerable<int> frames) => Enumerable.Range(0, Cells).Except(frames);

    /// <summary>Plays one spin of a cycle, and returns the cycle after it.</summary>
    Cycle Spin(Step step, int[][] grid, Cycle cycle, double phoenixChance)
    {
        step.HelpBigWin(grid, wilds: level => 5 * (level - 4));
        int wanted = EmberRoost.Outcomes.FramesToEndWith(step.Force);
        // The tenth spin ends the cycle, as SpinCount is 9 before it; a forced amount ends it at
        // once.
        bool ends = cycle.SpinCount + 1 == Cycle.Spins || wanted > 0;

        int[] landed = [.. grid.CellsOf(Ruby).Select(cell => cell.Col * rows + cell.Row).Except(cycle.LockFrameIndexes)];
        int[] frames = [.. cycle.LockFrameIndexes, .. landed];
        // A cycle that would end without a frame gets the phoenix whatever the draw says.
        bool phoenixComes = step.Chance.Happens(phoenixChance) || (ends && frames.Length == 0);
        // A forced end tops up the frames: 7 wanted and 3 present give at least 4 drops. With
        // nothing wanted the second value is zero or less, and the pick stands.
        int drops = Math.Max(phoenixComes ? step.Chance.Pick(odds.Phoenix.Rubies) : 0, wanted - frames.Length);
        int[] dropped = drops > 0 ? step.Chance.Take(CellsWithout(frames), drops) : [];
        frames = [.. frames, .. dropped];

        step.Extra.NewLockFrameIndexes = landed.NullIfEmpty();
        step.Extra.TipOutRubyPosIndexes = dropped.NullIfEmpty();
        // The grid is shown without the wilds that frames turn into, while the lines are paid with
        // them.
        step.Show(grid, paylines.Evaluate(ends ? SpinFrames(step, grid, frames) : grid, step.TotalBet));
        return ends ? Cycle.Fresh : new Cycle(cycle.SpinCount + 1, frames);
    }

    /// <summary>Turns each frame into a wild or a link ruby, and returns the grid with those wilds.</summary>
    int[][] SpinFrames(Step step, int[][] grid, int[] frames)
    {
        // Shuffling makes the first cells, which become the rubies, a random choice among the
        // frames.
        var cells = step.Chance.Shuffled(frames.Select(index => new Cell(index / rows, index % rows)));
        int rubies = 0;
        // Once the draw succeeds, Respins.Rubies frames turn for certain and each further one by
        // its own chance. If that number were 6, eight frames would give 6 to 8 rubies.
        if (cells.Length >= odds.Respins.Rubies && step.Chance.Happens(odds.Respins.Chance))
            rubies = odds.Respins.Rubies + cells.Skip(odds.Respins.Rubies).Count(_ => step.Chance.Happens(odds.Respins.More));

        LandRubies(step, cells[..rubies]);
        step.Extra.LockFrameShowList =
            [.. cells.Select((cell, i) => new FrameResult(cell.Col, cell.Row, i < rubies ? FrameResult.Link : FrameResult.Wild))];
        int[][] withWilds = grid.Copy();
        withWilds.Fill(cells[rubies..], Symbol.Wild);
        return withWilds;
    }

    LockedCell[] LandRubies(Step step, IEnumerable<Cell> cells)
    {
        // The value is drawn as the ruby lands and kept in Param, from which CollectBonus pays it.
        LockedCell[] rubies = [.. cells.Select(cell => new LockedCell(cell.Col, cell.Row, LinkRuby, step.Chance.Pick(odds.RubyValues)))];
        step.Extra.NewLinkInfos = rubies.NullIfEmpty();
        return rubies;
    }

    void StartRespinsIfWon(Step step)
    {
        if (step.Extra.NewLinkInfos is { } rubies)
            step.StartRespins(Respins, odds.Respins.Count, rubies);
    }

    void StartFreeSpins(Step step)
    {
        // The hint adds the marks that are missing, each staked at this bet so that sum and count
        // still match for the average: with 10 needed and 3 held, 7 are added.
        int marks = step.Force?.Hint == EmberRoost.Outcomes.LastMark ? odds.FreeSpins.MarksForSuper - step.State.Marks : 1;
        var state = step.State with { Marks = step.State.Marks + marks, Staked = step.State.Staked + marks * step.TotalBet };
        bool isSuper = state.Marks >= odds.FreeSpins.MarksForSuper;
        int[] frames = step.Chance.Take(CellsWithout([]), isSuper ? odds.FreeSpins.SuperFrames : odds.FreeSpins.Frames);

        step.Extra.FreeInintLockFrameIndexes = frames;
        step.State = state with { FreeCycle = new Cycle(0, frames), TriggerBet = step.TotalBet };
        if (isSuper)
            step.StartFreeSpins(Cycle.Spins, SuperFreeSpins, Paylines.AverageBet(state.Staked, state.Marks));
        else
            step.StartFreeSpins(Cycle.Spins);
    }
}
