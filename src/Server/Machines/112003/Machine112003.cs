/*
 * Plays each kind of Jadelight round: it draws symbols or cards, reports them in step.Extra, and
 * keeps what later rounds need in step.State and step.Bonus. A paid spin may start the choice or
 * the pick game, and PlayBonus then acts on step.Choice. OfferChoice stores the bronze coins in
 * State.Coins, from which gold gets its value in both free spins and respins. Respins pay their
 * locked cells in CollectBonus, whereas the pick game pays within TurnCard. Describe and
 * DescribeEntry only report from the saved state and pay nothing.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Jadelight.State, Parlune.Server.Machines.Jadelight.Extra>;

namespace Parlune.Server.Machines.Jadelight;

/// <summary>
/// Jadelight. Bronze coins offer a choice: free spins, in which each gold ingot pays the coins' sum at once, or respins, in
/// which gold takes that sum and jade the sum of all. Wilds fly into a pot that opens a pick game for the jackpots.
/// </summary>
sealed class Machine112003 : LineMachine<State, Extra, Odds>
{
    public const int Picks = 1, Respins = 2;
    public const int Bronze = 1000, Gold = 1012, Jade = 1013, Pagoda = 1014, Drum = 1015;
    public const int Grand = 3;

    const int paidStrips = 0, freeStrips = 1;
    /// <summary>
    /// The draw that leaves an open cell empty; DrawLandings drops it before Respin sees it.
    /// </summary>
    const int nothing = 0;

    static readonly Choice freeSpins = new("free_spins", new { choose = 1 });
    static readonly Choice respins = new("respins", new { choose = 2 });

    readonly int[] ordinary;

    public Machine112003() : base(112003)
    {
        ordinary = [.. odds.Pays.Keys];
        Outcomes = Jadelight.Outcomes.All(odds);
    }

    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    protected override string BonusName(int type) => type == Picks ? "picks" : "respins";

    /// <summary>
    /// Respins fall to the empty list: they go on without a choice, which is how PlayBonus tells
    /// them apart.
    /// </summary>
    protected override IReadOnlyList<Choice> Choices(State state) => state.Bonus?.Type switch
    {
        FeatureRun.WaitingChoice => [freeSpins, respins],
        Picks => Cards.Choices(state.Cards),
        _ => [],
    };

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid = Spin(step, paidStrips);
        ShowAndPay(step, grid);
        LockedCell[] coins =
            [.. grid.CellsOf(Bronze).Select(cell => new LockedCell(cell.Col, cell.Row, Bronze, step.Chance.Pick(odds.CoinValues)))];
        Land(step, coins.Select(LinkItem.Of));

        // The pot takes the wilds even when the coins win the choice. The choice is tested first,
        // so one spin starts at most one of the two games. Otherwise each wild is its own try, up
        // to the first that opens the pot: at a chance of .1, two wilds open it with 1 - .9 * .9 =
        // .19.
        var wilds = FillPot(step, grid);
        if (coins.Length >= odds.CoinsForChoice)
            OfferChoice(step, coins);
        else if (wilds.Any(_ => step.Force?.Hint == Jadelight.Outcomes.OpenPot || step.Chance.Happens(odds.Pot.Opens)))
            OpenPot(step);
    }

    protected override void PlayFreeSpin(Step step)
    {
        int[][] grid = Spin(step, freeStrips);
        bool grand = step.Force?.Hint == Jadelight.Outcomes.LandPagoda || step.Chance.Happens(odds.FreeSpins.Grand);
        // The pagoda has to be on the grid before ShowAndPay, or the jackpot would be won without
        // its symbol being shown.
        var pagodas = grid.Lay(Pagoda, grand ? 1 : 0, step.Chance);
        ShowAndPay(step, grid);
        FillPot(step, grid);

        // Every ingot is worth the whole sum, not a share: coins of 1, 2.5 and .5 make each ingot
        // worth 4 total bets, so two ingots pay 8.
        LockedCell[] ingots = [.. grid.CellsOf(Gold).Select(cell => new LockedCell(cell.Col, cell.Row, Gold, Sum(step.State.Coins)))];
        long won = ingots.Sum(ingot => ingot.Chips(step.TotalBet));
        step.Win(won);
        var jackpot = step.Extra.JackpotWinInfo = grand ? step.WinJackpot(Grand) : null;
        // Only a running total for DescribeEntry; the chips themselves were won by the two calls
        // above.
        step.State = step.State with { FortuneWin = step.State.FortuneWin + won + (jackpot?.WinChips ?? 0) };
        Land(step, [.. ingots.Select(LinkItem.Of), .. pagodas.Select(cell => new LinkItem(cell.Col, cell.Row, Pagoda, 0, 0, jackpot))]);
        if (ingots.Length >= odds.FreeSpins.IngotsForMore)
            step.AddFreeSpins(odds.FreeSpins.Added);
    }

    protected override void PlayBonus(Step step)
    {
        // The two fixed choices must be tested before the pattern below, which takes any other
        // choice for a card and would use its index as a position.
        if (step.Choice == freeSpins)
        {
            step.StartFreeSpins(odds.FreeSpins.Won);
            step.Bonus = null;
        }
        else if (step.Choice == respins)
        {
            // The coins are locked from the start, so they are paid again in CollectBonus with all
            // that lands later.
            step.StartRespins(Respins, odds.Respins.Count, step.State.Coins);
            Land(step, step.State.Coins.Select(LinkItem.Of));
        }
        else if (step.Choice is { } card)
        {
            TurnCard(step, card.Index);
        }
        else
        {
            Respin(step);
        }
    }

    protected override void CollectBonus(Step step)
    {
        // A pagoda is locked with the value 0 and adds nothing to this sum; its jackpot is won
        // separately.
        step.Win(step.Bonus.Locked!.Sum(cell => cell.Chips(step.TotalBet)));
        if (HoldsPagoda(step.Bonus.Locked!))
            step.WinJackpot(Grand);
    }

    protected override void Describe(State state, Extra extra)
    {
        // Counts the levels reached: with levels of 5, 10 and 20, 12 wilds give 2.
        extra.CollectLevel = odds.Pot.Levels.Count(wilds => state.Wilds >= wilds);
        // The bonus goes before the free spins when both are there. A pick game has no use for the
        // coins' sum, and State.Coins may still hold those of an earlier choice.
        if ((state.Bonus ?? state.FreeSpins) is not { } run || state.Bonus?.Type == Picks)
            return;

        extra.BaseLinkWinChips = state.Coins.Sum(coin => coin.Chips(run.TotalBet));
        if (state.Bonus?.Type == FeatureRun.WaitingChoice)
            extra.TriggerFreeSpinTimes = odds.FreeSpins.Won;
        // Tells the jackpot when the award is due; it is won only in CollectBonus.
        if (run is { Stage: RunStage.Award, Locked: { } held } && HoldsPagoda(held))
            extra.JackpotWinInfo = Jackpot.Win(Grand, state.JackpotValue, run.TotalBet);
    }

    protected override void DescribeEntry(State state, Extra extra)
    {
        extra.CurrentLinkInfos = state.Bonus?.Locked;
        if (state.FreeSpins is not null)
            extra.StarBonusWinChips = state.FortuneWin;
        if (state.Bonus?.Type == Picks)
            extra.HasPickInfos = state.Cards.Index().ToDictionary(card => $"{card.Index}", card => card.Item);
    }

    int[][] Spin(Step step, int set)
    {
        // One symbol is drawn for the whole spin, so all placeholders on all reels show the same.
        int special = step.Chance.OneOf(ordinary);
        step.Extra.SpecialSymbolId = special;
        int[][] grid = strips.Spin(set, step.Chance, special);
        step.HelpBigWin(grid, wilds: level => level - 1);
        return grid;
    }

    /// <summary>Returns the wilds that have flown into it.</summary>
    Cell[] FillPot(Step step, int[][] grid)
    {
        var wilds = grid.CellsOf(Symbol.Wild);
        step.Extra.WildPositions = wilds.NullIfEmpty();
        // Capped at the last level, which therefore has to be the highest. A full pot does not
        // open by itself; that is left to the chance in PlayPaidSpin.
        step.State = step.State with { Wilds = Math.Min(step.State.Wilds + wilds.Length, odds.Pot.Levels[^1]) };
        return wilds;
    }

    static void OfferChoice(Step step, LockedCell[] coins)
    {
        step.StartBonus(FeatureRun.WaitingChoice);
        step.Bonus = step.Bonus.WithTriggerValues(coins);
        // Both later games read these coins, so they have to be saved before the player chooses.
        // FortuneWin restarts here for the free spins that may follow.
        step.State = step.State with { Coins = coins, FortuneWin = 0 };
        step.Extra.IsTriggerSpecialGame = true;
    }

    void OpenPot(Step step)
    {
        step.StartBonus(Picks);
        // Reads what Land has reported for this spin, so Land has to run first.
        step.Bonus = step.Bonus.WithTriggerExtra(new { newLinkInfos = step.Extra.NewLinkInfos ?? [] });
        // The winning level is settled here; the cards only lead up to it, whichever positions the
        // player turns.
        step.State = step.State with { Cards = Cards.Hidden(), CardsJackpot = step.Chance.Pick(odds.Pot.Jackpots) };
    }

    /// <summary>The client sends no request to collect, so the third card of a kind settles the game.</summary>
    static void TurnCard(Step step, int position)
    {
        // Turned on a copy, so that the array in the earlier state stays as it was.
        int[] cards = [.. step.State.Cards];
        // The weights are the cards left of each level. If level 2 is to win and 0, 0, 2, 2 lie
        // open, they are 0, 2, 1, 2: level 0 cannot get its third card. The game thus ends by the
        // ninth card at the latest.
        int level = cards[position] = Cards.Draw(cards, step.State.CardsJackpot, step.Chance);
        bool matched = cards.Count(card => card == level) == Cards.OfEachKind;
        // The pot is emptied by the third card, not on opening, so it still looks filled while
        // cards are turned.
        step.State = step.State with { Cards = cards, Wilds = matched ? 0 : step.State.Wilds };
        (step.Extra.PickValue, step.Extra.PickIsFinish) = (level, matched);
        if (!matched)
            return;

        step.Extra.JackpotWinInfo = step.WinJackpot(level, "picks");
        step.Bonus = step.Bonus.Finished();
    }

    void Respin(Step step)
    {
        // Grows within the respin, so the order of landings matters. With coins of 3 held, a gold
        // takes 3 and makes 6; a jade after it takes 6 and makes 12; a second jade takes 12.
        List<LockedCell> held = [.. step.Bonus.Locked!];
        var landed = new List<LinkItem>();
        foreach (var (cell, symbol) in DrawLandings(step))
        {
            // The board holds one pagoda at most; a further one is dropped and its cell stays
            // open.
            if (symbol == Pagoda && HoldsPagoda(held))
                continue;
            double value = symbol switch { Gold => Sum(step.State.Coins), Jade => Sum(held), _ => 0 };
            // A drum adds a respin without a draw, a pagoda never does, and gold and jade leave it
            // to chance.
            bool adds = symbol == Drum || symbol != Pagoda && step.Chance.Happens(odds.Respins.AddsRespin);
            landed.Add(new LinkItem(cell.Col, cell.Row, symbol, value, adds ? 1 : 0));
            // A drum is reported but not locked, so its cell is open again in the next respin.
            if (symbol != Drum)
                held.Add(landed[^1].Locked());
        }

        Land(step, landed);
        step.Bonus = step.Bonus.Respun(held, resets: false, cells: strips.Rows.Sum(), added: landed.Sum(item => item.AddTimes));

        // The reels are covered during respins; without coins on them they show no anticipation.
        step.Show([.. strips.Rows.Select(rows => step.Chance.Take(ordinary, rows))]);
    }

    /// <summary>In the order in which the client adds them up: gold before jade, each from the left and from the top.</summary>
    IEnumerable<(Cell Cell, int Symbol)> DrawLandings(Step step) => step.Chance.Shuffled(step.Bonus.OpenCells(strips.Rows))
        .Select((cell, index) =>
            (Cell: cell, Symbol: Jadelight.Outcomes.Landing(step.Force, index) ?? step.Chance.Pick(odds.Respins.Landings)))
        .Where(landing => landing.Symbol != nothing)
        .OrderBy(landing => landing.Symbol).ThenBy(landing => landing.Cell.Col).ThenByDescending(landing => landing.Cell.Row);

    /// <summary>
    /// Replaces what was reported before in the same step; no items give null, not an empty array.
    /// </summary>
    static void Land(Step step, IEnumerable<LinkItem> items) => step.Extra.NewLinkInfos = items.ToArray().NullIfEmpty();

    static bool HoldsPagoda(IEnumerable<LockedCell> held) => held.Any(cell => cell.SymbolId == Pagoda);

    /// <summary>In decimals, so that tenths stay whole.</summary>
    static double Sum(IEnumerable<LockedCell> cells) => (double)cells.Sum(cell => (decimal)cell.Param);
}
