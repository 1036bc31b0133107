/*
 * Plays the paid spins and the house game, which runs as respins whose locked cells are the
 * houses: SymbolId is the house's type and Param its hidden prize. PlayPaidSpin builds the first
 * houses, PlayBonus improves them through Land and Build, and CollectBonus pays them when the game
 * ends. Both kinds of spin go through Spin, which returns the scatters that drive all this.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.ThreeRoofs.State, Parlune.Server.Machines.ThreeRoofs.Extra>;

namespace Parlune.Server.Machines.ThreeRoofs;

/// <summary>
/// Three Roofs. Three scatters start the house game: free spins in which every scatter builds a house of straw on its
/// cell, or turns straw into wood and wood into brick. At the end each house pays the prize or the jackpot that it hides.
/// </summary>
sealed class Machine112004() : LineMachine<State, Extra, Odds>(112004)
{
    public const int HouseGame = 1;

    const int paidStrips = 0;
    const int houseStrips = 2;

    public override IReadOnlyDictionary<string, Force[]> Outcomes => ThreeRoofs.Outcomes.All;

    protected override string BonusName(int type) => "house game";

    protected override void PlayPaidSpin(Step step)
    {
        var (scatters, lineWin) = Spin(step, paidStrips);
        // Indexed by the number of scatters, so the table needs an entry for each possible count;
        // 0 means no house game.
        int spins = odds.SpinsWon[scatters.Length];
        // At a LeastWin of 10 and a total bet of 200, lines must pay 2000 for the howl. Without
        // scatters or such a win, its chance is not even drawn.
        bool special = spins > 0 || lineWin >= odds.Warning.LeastWin * step.TotalBet;
        step.Extra.TriggerSpecialFeature = special && step.Chance.Happens(odds.Warning.Chance);
        if (spins == 0)
            return;
        step.Extra.Scatters = scatters;
        step.StartRespins(HouseGame, spins, scatters.Select(cell => Build(step, cell, House.Straw)));
    }

    /// <summary>
    /// Pays the house game's line wins and scatters on brick at once; the houses wait for
    /// CollectBonus.
    /// </summary>
    protected override void PlayBonus(Step step)
    {
        var (scatters, _) = Spin(step, houseStrips);
        // Made into an array before Respun, because Land has to see the houses as they stood
        // before this spin, and must pay each scatter on brick just once.
        House[] changes = [.. scatters.Select(cell => Land(step, cell))];
        LockedCell[] built =
            [.. changes.Where(house => house.Type != House.Coins).Select(house => Build(step, new Cell(house.Col, house.Row), house.Type))];
        // Only new or improved houses are passed on; a brick one that paid coins keeps its prize.
        // Scatters do not reset the spins left but add to them by their number.
        step.Bonus = step.Bonus.Respun(built, resets: false, added: odds.SpinsAdded[scatters.Length]);
        step.Extra.ChangeHouses = changes.NullIfEmpty();
    }

    protected override void CollectBonus(Step step)
    {
        foreach (var house in step.Bonus.Locked!)
            step.WinPrize(house.Param, "houses");
        step.Show(step.Bonus.Trigger);
    }

    protected override void Describe(State state, Extra extra)
    {
        // Kept back until the award, so that the prizes stay hidden while houses can still change.
        if (state.Bonus is { Stage: RunStage.Award } run)
            extra.LinkRewardInfos = [.. run.Locked!.Select(house => Reward(house, run.TotalBet, state.JackpotValue))];
    }

    protected override void DescribeEntry(State state, Extra extra) =>
        extra.CurrentLockHouseStatus = state.Bonus?.Locked!.Select(house => new House(house.Col, house.Row, house.SymbolId)).ToArray();

    (Cell[] Scatters, long LineWin) Spin(Step step, int set)
    {
        int[] stops = strips.DrawStops(set, step.Chance);
        int[] stacks = step.Extra.SpecialSymbolIds = DrawStacks(step.Chance);
        // Stops are moved before the strips are read, and scatters laid before the lines are
        // evaluated, so that the wins match the grid shown.
        ThreeRoofs.Outcomes.MoveStops(step.Force, stops, step.Chance);
        int[][] grid = strips.Show(set, stops, stacks);
        ThreeRoofs.Outcomes.LayScatters(step.Force, grid);
        var lines = paylines.Evaluate(grid, step.TotalBet);
        step.Show(grid, lines);
        return (grid.CellsOf(Symbol.Scatter), lines.Chips);
    }

    int[] DrawStacks(Chance chance)
    {
        var stacks = new int[strips.Rows.Length];
        // Drawn once for all reels: when it happens, every reel copies the first one's symbol,
        // otherwise each draws its own.
        bool same = chance.Happens(odds.Stacks.SameChance);
        for (int reel = 0; reel < stacks.Length; reel++)
            stacks[reel] = same && reel > 0 ? stacks[0] : Symbol.FirstOrdinary + chance.Pick(odds.Stacks.Symbols);
        return stacks;
    }

    /// <summary>What a scatter makes of its cell: the next better house, or coins where a brick one stands.</summary>
    House Land(Step step, Cell cell)
    {
        // An empty cell counts as 0, so a scatter makes 1, straw; 1 becomes 2 and 2 becomes 3,
        // brick. On 3 it pays coins and the house stays.
        int standing = Array.Find(step.Bonus.Locked!, house => house.Col == cell.Col && house.Row == cell.Row)?.SymbolId ?? 0;
        if (standing < House.Brick)
            return new House(cell.Col, cell.Row, standing + 1);
        long coins = Prize.Chips(step.Chance.Pick(odds.BrickCoins), step.TotalBet);
        step.Win(coins, "scatters on brick");
        return new House(cell.Col, cell.Row, House.Coins, coins);
    }

    /// <summary>
    /// Each better house draws a new prize from its own table: straw uses index 0, brick index 2.
    /// </summary>
    LockedCell Build(Step step, Cell cell, int type) => new(cell.Col, cell.Row, type,
        ThreeRoofs.Outcomes.PrizeOf(step.Force, cell) ?? step.Chance.Pick(odds.HousePrizes[type - House.Straw]));

    HouseReward Reward(LockedCell house, long totalBet, double jackpotValue)
    {
        // Param holds either a jackpot's level or a value in total bets. The rate is worked back
        // from the chips, and the cast comes before the division to keep fractions: 300 chips at a
        // bet of 200 give 1.5.
        JackpotWin? jackpot = Prize.JackpotLevel(house.Param) is { } level ? Jackpot.Win(level, jackpotValue, totalBet) : null;
        long chips = jackpot?.WinChips ?? house.Chips(totalBet);
        return new HouseReward(house.Col, house.Row, (float)chips / totalBet, chips, jackpot);
    }
}
