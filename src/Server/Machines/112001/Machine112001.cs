/*
 * Plays spins whose coins can start respins on one or two panels. Paid and free spins share Spin
 * and differ in their strips and in the callback that runs when scatters win. Each respin fills
 * open cells by chance and may add respins through a pick; CollectBonus pays the held coins, and
 * Describe computes the amounts that the client shows. Whether a game has two panels is not stored
 * but read from the columns of the held coins.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Coinscale.State, Parlune.Server.Machines.Coinscale.Extra>;

namespace Parlune.Server.Machines.Coinscale;

/// <summary>
/// Coinscale. Scatters win free spins. Coins start a fixed number of respins, at higher bets on two panels. Every coin pays
/// its sum or its jackpot at the end, twice on a full panel.
/// </summary>
sealed class Machine112001 : LineMachine<State, Extra, Odds>
{
    const int respinGame = 1;
    const int coinSymbol = 1000;
    const int paidStrips = 0, freeStrips = 1;
    const int numbersInPick = 3;

    public Machine112001() : base(112001) => Outcomes = Coinscale.Outcomes.All(odds);

    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; }
    protected override long[] UnlockTotalBets => [odds.DoublePowerBet];

    protected override string BonusName(int type) => "respins";

    protected override void PlayPaidSpin(Step step) => Spin(step, paidStrips, coins =>
    {
        step.StartFreeSpins(odds.FreeSpins.Won);
        // Comes after the start, because it replaces the run that StartFreeSpins has set up.
        step.FreeSpins = step.FreeSpins.WithTriggerValues(coins);
    });

    protected override void PlayFreeSpin(Step step) => Spin(step, freeStrips, _ => step.AddFreeSpins(odds.FreeSpins.Added));

    protected override void PlayBonus(Step step)
    {
        int[] rows = Board.RowsOf(step.Bonus);
        double landing = odds.CoinsAt(step.TotalBet).Landing;
        // A forced outcome may decide a cell either way; where it answers null, chance decides.
        var landed = LandCoins(step, step.Bonus.OpenCells(rows)
            .Where(cell => Coinscale.Outcomes.Lands(step.Force, cell) ?? step.Chance.Happens(landing)));

        // Counted before Respun, while the landed coins are not yet among the locked ones. On one
        // panel, 14 held and 1 landed make 15, so no pick is offered for a board with no open cell
        // left.
        bool hasRoom = step.Bonus.Locked!.Length + landed.Length < rows.Sum();
        step.Bonus = step.Bonus.Respun(landed, resets: false, cells: rows.Sum(), added: hasRoom ? OfferPick(step) : 0);
        // One grid for each panel.
        step.Show(GridBehindCoins(step.Chance));
        step.Show(GridBehindCoins(step.Chance));
    }

    protected override void CollectBonus(Step step)
    {
        foreach (var panel in Board.ByPanel(step.Bonus.Locked!))
            foreach (var coin in panel)
                for (int times = Board.FactorOf(panel); times > 0; times--)
                    step.WinPrize(coin.Param);
    }

    protected override void Describe(State state, Extra extra)
    {
        if (state.Bonus is not { } respins)
            return;
        extra.IsTriggerDoublePanel = Board.IsDouble(respins);
        if (respins.Stage != RunStage.Award)
            return;

        long Chips(LockedCell coin) => Jackpot.ChipsOf(coin.Param, state.JackpotValue, respins.TotalBet);
        // Doubles the chips by the same factor for each panel with which CollectBonus repeats the
        // prizes, so the two must change together.
        extra.LinkRewardInfos = Array.ConvertAll(Board.ByPanel(respins.Locked!), panel =>
            Array.ConvertAll(panel, coin => new CellReward(coin.Col, coin.Row, Chips(coin) * Board.FactorOf(panel))));
        extra.LinkTotalWinChips = extra.LinkRewardInfos.SelectMany(panel => panel).Sum(reward => reward.WinChips);
    }

    protected override void DescribeEntry(State state, Extra extra) =>
        extra.CurrentLinkInfos = state.Bonus?.Locked is { } held ? Board.ByPanel(held) : null;

    void Spin(Step step, int set, Action<LockedCell[]> winFreeSpins)
    {
        int[][] grid = strips.Spin(set, step.Chance);
        step.HelpBigWin(grid, wilds: level => level - 1);
        bool scattersWin = grid.CountOf(Symbol.Scatter) >= odds.FreeSpins.Scatters;
        // Dragons are not even rolled for when scatters win. Such a spin can still start respins,
        // but only with coins from the strips.
        if (!scattersWin && step.Chance.Happens(odds.CoinsAt(step.TotalBet).Dragons))
            WakeDragons(step, grid);
        // Follows the dragons, so that the coins they lay are on the grid that is shown and paid.
        ShowAndPay(step, grid);

        var coins = LandCoins(step, grid.CellsOf(coinSymbol));
        if (scattersWin)
        {
            step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
            winFreeSpins(coins);
        }
        if (coins.Length < odds.Respins.Coins)
            return;
        // The threshold above counts the coins of the main panel alone. Copies keep their values
        // and move five columns on: 6 coins become 12, and one in column 2 appears again in column
        // 7.
        var held = odds.HasDoublePower(step.TotalBet) ? coins.Concat(Board.Copied(coins)) : coins;
        step.StartRespins(respinGame, odds.Respins.Count, held);
    }

    void WakeDragons(Step step, int[][] grid)
    {
        step.Extra.IsHitSpecialFeature = true;
        // Tops the coins up to the number that starts respins: with 6 needed and 4 present it asks
        // for 2. If there are enough already, it still asks for 1.
        grid.Lay(coinSymbol, Math.Max(1, odds.Respins.Coins - grid.CountOf(coinSymbol)), step.Chance);
    }

    LockedCell[] LandCoins(Step step, IEnumerable<Cell> cells)
    {
        // Called once for each coin, so each gets a value of its own.
        double Value() => Coinscale.Outcomes.CoinValue(step.Force, step.Chance) ?? step.Chance.Pick(odds.CoinValues);
        LockedCell[] coins = [.. cells.Select(cell => new LockedCell(cell.Col, cell.Row, coinSymbol, Value()))];
        step.Extra.NewLinkInfos = coins.Length > 0 ? Board.ByPanel(coins) : null;
        return coins;
    }

    /// <summary>The respins that a pick adds, or 0. Only the last of the respins that were won at the start can bring one.</summary>
    int OfferPick(Step step)
    {
        var rules = odds.Respins;
        // Runs before the respin is booked, so Left is still 1 during the last one. A total above
        // the starting count means that a pick has already been won, which limits a run to one.
        if (step.Bonus.Left > 1 || step.Bonus.Total > rules.Count || !step.Chance.Happens(rules.PickChance))
            return 0;

        int won = step.Chance.Pick(rules.Picks);
        // Leaves out the number that is won, so it is not offered twice: if the picks were 1, 2, 3
        // and 5 and 2 is won, the others come from 1, 3 and 5.
        var others = rules.Picks.Select(pick => pick.Value).Where(respins => respins != won);
        step.Extra.ExtraRespinTimes = won;
        step.Extra.ExtraRespinTimesList = [won, .. step.Chance.Take(others, numbersInPick - 1)];
        return won;
    }

    /// <summary>It is seen once the respins are over, so it must not look like a win: neighbouring reels share no symbol.</summary>
    int[][] GridBehindCoins(Chance chance) =>
        [.. Enumerable.Range(0, Board.Reels).Select(reel => chance.Take(odds.Pays.Keys.Where(id => id % 2 == reel % 2), Board.Rows))];
}
