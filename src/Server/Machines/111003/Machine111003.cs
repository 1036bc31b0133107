/*
 * Ties the reels to two features: free spins won by suns and the chili bonus, which ChiliBonus
 * plays. Paid and free spins both go through Spin, which shows and pays the grid, starts the bonus
 * itself and reports suns back to the caller to turn into free spins. Suns and Staked in the state
 * build up over paid spins and are cleared only when a super series is collected.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.PepperNoon.State, Parlune.Server.Machines.PepperNoon.Extra>;

namespace Parlune.Server.Machines.PepperNoon;

/// <summary>
/// Pepper Noon. Seven chilis start respins, which end in picks and a jackpot from the ladder. Three suns win free spins,
/// and every tenth time super free spins.
/// </summary>
sealed class Machine111003 : LineMachine<State, Extra, Odds>
{
    public const int Chili = 1000;
    public const int SuperSeries = 2;
    public const int SunsForSuper = 10;
    const int sunsForFreeSpins = 3;
    const int baseStrips = 0, freeStrips = 1, superStrips = 2;

    readonly ChiliBonus bonus;

    /// <summary>
    /// The base constructor runs first, so odds and strips are there to hand on.
    /// </summary>
    public Machine111003() : base(111003) => bonus = new ChiliBonus(odds, strips.Rows);

    public override IReadOnlyDictionary<string, Force[]> Outcomes => PepperNoon.Outcomes.All;

    protected override string FreeSpinsName(int type) => type == SuperSeries ? "super free spins" : "free spins";

    protected override string BonusName(int type) => "chili bonus";

    protected override IReadOnlyList<Choice> Choices(State state) => ChiliBonus.Choices(state);

    protected override void PlayPaidSpin(Step step)
    {
        // Below this bet suns still win free spins but aren't collected; an extra chance of a
        // chili bonus takes the place of collecting.
        bool collects = step.TotalBet >= odds.UnlockTotalBets[0];
        if (step.Force?.Hint == PepperNoon.Outcomes.LastSun)
        {
            collects = true;
            // Nine suns at the current bet make the next one the tenth, and the stakes then add up
            // to ten such bets.
            step.State = step.State with { Suns = SunsForSuper - 1, Staked = (SunsForSuper - 1) * step.TotalBet };
        }

        bool lucky = !collects && step.Chance.Happens(odds.Respins.ExtraChanceWithoutSuns);
        // Null means no free spins, though the chili bonus may have started.
        if (Spin(step, baseStrips, leastChilis: lucky ? ChiliBonus.LowestRung : 0) is not { } extraSuns)
            return;

        if (collects)
            CollectSun(step, odds.FreeSpins.Won[extraSuns]);
        else
            step.StartFreeSpins(odds.FreeSpins.Won[extraSuns]);
    }

    protected override void PlayFreeSpin(Step step)
    {
        // Suns that land here add spins and leave the collection as it is.
        if (Spin(step, step.FreeSpins.Type == SuperSeries ? superStrips : freeStrips) is { } extraSuns)
            step.AddFreeSpins(odds.FreeSpins.Added[extraSuns]);
    }

    protected override void CollectFreeSpins(Step step)
    {
        if (step.FreeSpins.Type == SuperSeries)
            step.State = step.State with { Suns = 0, Staked = 0 };
    }

    protected override void PlayBonus(Step step) => bonus.Play(step);

    protected override void CollectBonus(Step step) => ChiliBonus.Collect(step);

    protected override void Describe(State state, Extra extra)
    {
        extra.FreeSpinCount = state.Suns;
        bonus.Describe(state, extra);
    }

    protected override void DescribeEntry(State state, Extra extra)
    {
        // Without a bonus the whole chain yields null.
        extra.LinkSymbolInfos = state.Bonus?.Locked!.Select(cell => new Cell(cell.Col, cell.Row)).ToArray();
        extra.PickLinkInfo = state.Picks?.Last;
    }

    /// <summary>Spins the reels. Where suns win free spins, returns how many more than three there are.</summary>
    int? Spin(Step step, int set, int leastChilis = 0)
    {
        if (step.Force?.Hint == PepperNoon.Outcomes.Chilis)
            leastChilis = step.Force.Amount;

        int[][] grid;
        int suns, chilis;
        // One spin starts one feature at most.
        do
        {
            grid = strips.Spin(set, step.Chance);
            step.HelpBigWin(grid, wilds: level => level);
            // Lays only what is missing: if 7 are wanted and 2 landed, 5 are added. The counts are
            // taken afterwards so that they match the grid shown.
            grid.Lay(Chili, Math.Max(0, leastChilis - grid.CountOf(Chili)), step.Chance);
            (suns, chilis) = (grid.CountOf(Symbol.Scatter), grid.CountOf(Chili));
        }
        while (suns >= sunsForFreeSpins && chilis >= ChiliBonus.LowestRung);

        ShowAndPay(step, grid);
        if (chilis >= ChiliBonus.LowestRung)
            bonus.Start(step, grid.CellsOf(Chili));
        if (suns < sunsForFreeSpins)
            return null;

        step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
        // Three suns give 0, the first entry of the Won and Added tables.
        return suns - sunsForFreeSpins;
    }

    static void CollectSun(Step step, int spins)
    {
        // The current bet joins the sum before the average is taken, so ten suns are matched by
        // ten bets. Suns stays at 10 while the super series runs.
        var state = step.State = step.State with { Suns = step.State.Suns + 1, Staked = step.State.Staked + step.TotalBet };
        if (state.Suns < SunsForSuper)
            step.StartFreeSpins(spins);
        else
            step.StartFreeSpins(spins, SuperSeries, totalBet: Paylines.AverageBet(state.Staked, state.Suns));
    }
}
