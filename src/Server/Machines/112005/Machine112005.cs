/*
 * Plays the paid spin, the rolls of the wheel and the free spins. Enough scatters on a paid spin
 * put free spins at stake and start the wheel; PlayBonus adds up gold rhinos roll by roll until
 * one roll ends the game and StartFreeSpins begins the run. The album's two types of free spins
 * start through the same method. PlayFreeSpin then works from the GoldRhinos and MaxMultiplier in
 * the state. The play methods replace step.State with changed copies, so later lines have to read
 * it afresh.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Hornwind.State, Parlune.Server.Machines.Hornwind.Extra>;

namespace Parlune.Server.Machines.Hornwind;

/// <summary>
/// Hornwind. Three scatters start a wheel of up to five rolls, which ends in free spins. There wilds multiply, and gold rhinos
/// turn one animal after another into rhinos. Badges on the card ranks buy the cards of an album.
/// </summary>
sealed partial class Machine112005() : LineMachine<State, Extra, Odds>(112005)
{
    public const int WheelGame = 1;

    /// <summary>The types of free spins. Each has the set of strips with its number.</summary>
    public const int WheelSpins = 1, BonusSpins = 2, SuperSpins = 3;
    /// <summary>
    /// The order of the numbers counts: Rhino to Zebra, 1001 to 1005, is the range that
    /// PlayFreeSpin turns into rhinos, and DropBadges takes the symbols between Zebra and Drum for
    /// card ranks.
    /// </summary>
    public const int GoldRhino = 1000, Rhino = 1001, Zebra = 1005, Drum = 1012;
    public const int MajorSector = -1, GrandSector = -2, FreeSpinsSector = -3;

    /// <summary>A sector with gold rhinos has this number less their count.</summary>
    const int noRhinosSector = -10;

    const int paidStrips = 0;

    /// <summary>More could complete two levels in one spin, which the title can't show.</summary>
    const int mostGoldRhinos = 2;

    public override IReadOnlyDictionary<string, Force[]> Outcomes => Hornwind.Outcomes.All;

    protected override string BonusName(int type) => "wheel";

    protected override string FreeSpinsName(int type) => type switch
    {
        BonusSpins => "album bonus spins",
        SuperSpins => "album super spins",
        _ => "free spins",
    };

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid = strips.Spin(paidStrips, step.Chance);
        Hornwind.Outcomes.LayRhinos(step.Force, grid, step.Chance);
        ShowAndPay(step, grid);
        // Renewed comes before the badges are added, so a finished album begins again with the
        // next paid spin and that spin's answer carries the new pages.
        DropBadges(step, grid, Hornwind.Outcomes.FillAlbum(step, CardPrice).Renewed());

        var scatters = grid.CellsOf(Symbol.Scatter);
        int spins = odds.SpinsWon[scatters.Length];
        if (spins == 0)
            return;
        (step.Extra.Scatters, step.Extra.NewFreeCount) = (scatters, spins);
        step.State = step.State with { SpinsAtStake = spins, GoldRhinos = 0 };
        step.StartBonus(WheelGame, odds.Wheel.Length);
    }

    protected override void PlayBonus(Step step)
    {
        int sector = step.Chance.Pick(odds.SectorWeights);
        // The row depends on the rolls already done, so it is read before Played counts this one.
        int prize = odds.Wheel[RollsDone(step.Bonus)][sector];
        // A prize of -12 gives -10 + 12 = 2 rhinos. FreeSpinsSector gives -7, and coins give less
        // still, which Max turns into 0.
        int rhinos = Math.Max(0, noRhinosSector - prize);
        long coins = Math.Max(0, prize) * step.TotalBet;
        JackpotWin? jackpot = prize is MajorSector or GrandSector ? step.WinJackpot(Prize.JackpotLevel(prize)!.Value) : null;
        step.Win(coins);
        step.Bonus = step.Bonus.Played();
        step.State = step.State with { GoldRhinos = step.State.GoldRhinos + rhinos };

        bool ends = prize == FreeSpinsSector || step.Bonus.Left == 0;
        step.Extra.WheelRewardInfo = new WheelReward(sector, prize, jackpot, rhinos, ends, jackpot?.WinChips ?? coins);
        step.Extra.CollectExtraInfo = InfoOf(step.State.Album);
        if (!ends)
            return;
        StartFreeSpins(step, WheelSpins, step.State.SpinsAtStake, step.TotalBet, step.State.GoldRhinos, odds.WheelMultiplier);
        step.Bonus = null;
    }

    protected override void PlayFreeSpin(Step step)
    {
        int[][] grid = strips.Spin(step.FreeSpins.Type, step.Chance);
        Hornwind.Outcomes.LayRhinos(step.Force, grid, step.Chance);
        // Level -1 gives 1006, above Zebra, so nothing turns; level 0 turns 1005 alone, and level
        // 2 turns 1003 to 1005. The count is the one before this spin, so rhinos that land now
        // take effect on the next.
        int lowestTurned = Zebra - odds.LevelOf(step.State.GoldRhinos).Level;
        grid.Fill(grid.CellsOf(symbol => symbol >= lowestTurned && symbol <= Zebra), Rhino);

        // A gold rhino pays as a rhino, and those that can't be collected land as such.
        var gold = grid.CellsOf(GoldRhino);
        grid.Fill(gold, Rhino);
        var lines = EvaluateWithMultipliers(step, grid);
        // No more are collected than the levels still need: with three landed and one missing, one
        // is shown as gold and two as rhinos. The lines are evaluated before this, while all of
        // them count as rhinos.
        gold = [.. gold.Take(Math.Min(mostGoldRhinos, odds.RhinosPerLevel.Sum() - step.State.GoldRhinos))];
        grid.Fill(gold, GoldRhino);
        step.Show(grid, lines);

        long badges = step.State.FreeSpinBadges + DropBadges(step, grid, step.State.Album);
        // DropBadges has stored the album in step.State, so this copy has to start from the state
        // after that call.
        step.State = step.State with { GoldRhinos = step.State.GoldRhinos + gold.Length, FreeSpinBadges = badges };
        step.Extra.RefitRhinoInfo = Rhinos(step.State, gold);
        if (odds.SpinsAdded[grid.CountOf(Drum)] is > 0 and var added)
            step.AddFreeSpins(added);
    }

    protected override void Describe(State state, Extra extra)
    {
        if (state.FreeSpins is not { } run)
            return;
        extra.TotalCollectItemCount = state.FreeSpinBadges;
        extra.MaxWildMulti = run.Type == BonusSpins ? state.MaxMultiplier : null;
    }

    protected override void DescribeEntry(State state, Extra extra)
    {
        extra.CollectExtraInfo = InfoOf(state.Album, withPages: true);
        if (state.Bonus is { } wheel)
            extra.FreeWheelInfo = new WheelProgress(RollsDone(wheel), state.GoldRhinos);
        if (state.FreeSpins is not null)
            extra.CollectGoldRhinoInfo = Rhinos(state, []);
    }

    static int RollsDone(FeatureRun wheel) => wheel.Total - wheel.Left;

    void StartFreeSpins(Step step, int type, int spins, long totalBet, int rhinos, int maxMultiplier)
    {
        step.State = step.State with { SpinsAtStake = 0, GoldRhinos = rhinos, MaxMultiplier = maxMultiplier, FreeSpinBadges = 0 };
        step.StartFreeSpins(spins, type, totalBet);
        step.Extra.RefitRhinoInfo = Rhinos(step.State, []);
    }

    /// <summary>Only the wilds on won lines get a multiplier: revealing one takes the game two seconds.</summary>
    LineWins EvaluateWithMultipliers(Step step, int[][] grid)
    {
        var table = Array.FindAll(odds.Multipliers, entry => entry.Value <= step.State.MaxMultiplier);
        // A wild that lies on several lines can be asked for more than once; the dictionary keeps
        // its first draw, so the lines and the answer agree.
        var drawn = new Dictionary<Cell, int>();
        var lines = paylines.Evaluate(grid, step.TotalBet, cell =>
        {
            if (grid[cell.Col][cell.Row] != Symbol.Wild)
                return 1;
            return drawn.TryGetValue(cell, out int multiplier) ? multiplier : drawn[cell] = step.Chance.Pick(table);
        });
        var wilds = drawn.Select(wild => new WildPosition(wild.Key.Col, wild.Key.Row, wild.Value));
        step.Extra.WildPositions = wilds.OrderBy(wild => wild.Col).ToArray().NullIfEmpty();
        return lines;
    }

    RhinoInfo Rhinos(State state, Cell[] landed)
    {
        var (level, needed) = odds.LevelOf(state.GoldRhinos);
        return new RhinoInfo(state.GoldRhinos, level, needed, landed, state.FreeSpinBadges);
    }
}
