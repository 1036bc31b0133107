using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Plumepaw.State, Parlune.Server.Machines.Plumepaw.Extra>;

namespace Parlune.Server.Machines.Plumepaw;

/// <summary>
/// Plumepaw. The cavalier together with VS symbols starts a duel on the wheel. Three seals start a battle: free spins
/// that go on until the queue of enemies is empty or the cavalier is defeated.
/// </summary>
sealed class Machine111002 : LineMachine<State, Extra, Odds>
{
    public const int Cavalier = 1000;
    const int sealsForBattle = 3;
    const int baseStrips = 0, freeStrips = 1;

    readonly Duel duel;
    readonly Battle battle;

    public Machine111002() : base(111002)
    {
        duel = new Duel(odds);
        battle = new Battle(odds.Battle);
    }

    public override IReadOnlyDictionary<string, Force[]> Outcomes => Plumepaw.Outcomes.All;

    public override long JackpotBet(int level) => level == 0 ? 0 : odds.UnlockTotalBets[level - 1];

    protected override string FreeSpinsName(int type) => "battle";

    protected override string BonusName(int type) => "duel";

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid;
        int seals;
        Enemy[] challengers;
        // One spin starts one feature at most.
        do
        {
            grid = Spin(step, baseStrips);
            seals = grid.CountOf(Symbol.Scatter);
            challengers = grid.CountOf(Cavalier) > 0 ? Enemy.On(grid, Duel.FirstChallenger) : [];
        }
        while (seals >= sealsForBattle && challengers.Length > 0);

        ShowAndPay(step, grid);
        if (challengers.Length > 0)
        {
            Duel.Start(step, grid.CellsOf(Cavalier), challengers);
        }
        else if (seals >= sealsForBattle)
        {
            step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
            battle.Start(step, extraSeals: seals - sealsForBattle);
        }
    }

    protected override void PlayFreeSpin(Step step)
    {
        int[][] grid = Spin(step, freeStrips);
        ShowAndPay(step, grid);
        battle.Play(step, grid.CellsOf(Cavalier), Enemy.On(grid, Battle.FirstEnemy));
    }

    protected override void CollectFreeSpins(Step step) => step.State = step.State with { Queue = [], BattleEnd = BattleEnd.None };

    protected override void PlayBonus(Step step) => duel.Fight(step);

    protected override void Describe(State state, Extra extra) => extra.FreeGameFinishType = (int)state.BattleEnd;

    protected override void DescribeEntry(State state, Extra extra) => extra.InitKillList = state.FreeSpins is null ? null : state.Queue;

    /// <summary>The client goes back into a duel only if that counts as running, even before its first fight.</summary>
    protected override RoomEntry Enter(State state)
    {
        var entry = base.Enter(state);
        return entry.StepSpinInfo is { } info ? entry with { StepSpinInfo = info with { IsStepSpin = true } } : entry;
    }

    int[][] Spin(Step step, int set)
    {
        int[][] grid = strips.Spin(set, step.Chance);
        step.HelpBigWin(grid, wilds: level => level);
        return grid;
    }
}
