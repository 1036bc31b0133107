/*
 * Runs a bonus in two stages on a single run: respins that lock more chilis, then picks among the
 * locked cells. State.Picks tells the stages apart, being null during the respins and set from
 * their end until Collect. Start comes first, Play handles one respin or one pick, and Collect
 * pays once the picks are used up. Describe copies the progress and, after the last pick, the
 * winnings into the answer, so it has to see the state before Collect clears it.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.PepperNoon.State, Parlune.Server.Machines.PepperNoon.Extra>;

namespace Parlune.Server.Machines.PepperNoon;

/// <summary>
/// The chilis that start the bonus mark a rung of the jackpot ladder. Respins add more of them; then each becomes a pot,
/// and the player opens half of the pots. He wins their coins and the marked jackpot.
/// </summary>
sealed class ChiliBonus(Odds odds, int[] rows)
{
    public const int Type = 1;
    public const int LowestRung = 7;
    public const int HighestRung = 14;

    /// <summary>What the reels stop on behind the open cells.</summary>
    const int filler = 1010;

    /// <summary>
    /// Pots are numbered before the opened ones are filtered out, so an index still points into
    /// Locked when Pick uses it. With pot 0 of seven open, the choices are 1 to 6.
    /// </summary>
    public static IReadOnlyList<Choice> Choices(State state) => state is { Picks: { } picks, Bonus: { Stage: RunStage.Running } run }
        ? [.. run.Locked!.Index().Where(pot => !picks.Has(pot.Item)).Select(pot => ChoiceOf(pot.Item, pot.Index))]
        : [];

    /// <summary>
    /// Rounds up: 7 pots give 4 picks, 8 also give 4 and 9 give 5.
    /// </summary>
    public static int PicksFor(int pots) => (pots + 1) / 2;

    public void Start(Step step, Cell[] chilis)
    {
        step.StartRespins(Type, odds.Respins.Count, Lock(step, chilis));
        // The rung comes from the starting chilis alone; those that land in respins add pots but
        // don't raise it. Sixteen chilis would still mark rung 14.
        step.State = step.State with { Rung = Math.Min(chilis.Length, HighestRung) };
    }

    public void Play(Step step)
    {
        if (step.State.Picks is { } picks)
            Pick(step, picks);
        else
            Respin(step);
    }

    public static void Collect(Step step)
    {
        step.Win(step.State.Picks!.Chips(step.TotalBet), "pots");
        // Jackpot levels count from 0, so rung 7 is level 0 and rung 14 is level 7.
        step.WinJackpot(step.State.Rung - LowestRung, $"jackpot {step.State.Rung}");
        step.State = step.State with { Picks = null, Rung = 0 };
    }

    public void Describe(State state, Extra extra)
    {
        extra.JackpotCount = state.Rung;
        if (state is not { Picks: { } picks, Bonus: { } run })
            return;

        extra.LeftPickTimes = run.Left;
        extra.HasPickSymbolInfo = picks.Picked;
        if (run.Stage == RunStage.Running)
        {
            extra.LinkBonus = extra.LinkBonus! with { Status = LinkBonus.Pick };
            return;
        }

        extra.UnPickCoinList = picks.Unpicked;
        extra.JackpotWinChips = odds.Jackpot.Win(state.Rung - LowestRung, state.JackpotValue, run.TotalBet).WinChips;
        extra.LinkTotalWinChips = extra.JackpotWinChips + picks.Chips(run.TotalBet);
    }

    void Respin(Step step)
    {
        bool fills = step.Force?.Hint == Outcomes.FullBoard;
        // The full-board hint makes every open cell land, without drawing for them.
        Cell[] landed = [.. step.Bonus.OpenCells(rows).Where(_ => fills || step.Chance.Happens(odds.Respins.Landing))];
        step.Bonus = step.Bonus.Respun(Lock(step, landed), resets: true, cells: rows.Sum());
        step.Show(step.Bonus.LockedGrid(rows, filler));
        if (step.Bonus.Stage != RunStage.Award)
            return;

        // The run goes on with picks as its turns. The empty but non-null Picks below is what
        // sends Play to Pick from now on.
        step.Bonus = step.Bonus.Extended(PicksFor(step.Bonus.Locked!.Length));
        step.State = step.State with { Picks = new Picks([]) };
    }

    void Pick(Step step, Picks picks)
    {
        var pot = Draw(step.Chance);
        // An extra that could do nothing is turned into a plain coin pot, which keeps its coins.
        if (!HasEffect(pot, step.State, picks))
            pot = pot with { Type = PickType.Coin, Param = 0 };

        var cell = step.Bonus.Locked![step.Choice!.Index];
        double boost = pot.Type == PickType.PrizeBoost ? pot.Param : 0;
        // A boost raises the pots opened earlier, not the one that holds it: with a boost of 2,
        // coins of 1 and 2.5 become 3 and 4.5.
        var boosted = picks.Picked.Select(old => old with { CoinMulti = old.CoinMulti + boost });
        picks = picks with
        {
            Picked = [.. boosted, new(cell.Col, cell.Row, pot.CoinMulti)],
            Last = pot,
            Multiplied = picks.Multiplied || pot.Type == PickType.JackpotMultiplier,
        };
        step.Bonus = step.Bonus.Played(added: pot.Type == PickType.AddPicks ? (int)pot.Param : 0);
        // The pot just opened is already in picks, so it is left out here. These draws are for
        // show and pay nothing.
        if (step.Bonus.Stage == RunStage.Award)
            picks = picks with { Unpicked = [.. step.Bonus.Locked!.Where(other => !picks.Has(other)).Select(_ => Draw(step.Chance))] };

        step.Extra.PickLinkInfo = pot;
        step.State = pot.Type switch
        {
            PickType.MoveUp => step.State with { Picks = picks, Rung = step.State.Rung + 1 },
            PickType.JackpotMultiplier => step.State with { Picks = picks, JackpotValue = step.State.JackpotValue * pot.Param },
            _ => step.State with { Picks = picks },
        };
    }

    Pot Draw(Chance chance) => chance.Pick(odds.Picks.Extras) with { CoinMulti = chance.Pick(odds.Picks.Coins) };

    static bool HasEffect(Pot pot, State state, Picks picks) => pot.Type switch
    {
        PickType.PrizeBoost => picks.Picked.Length > 0,
        PickType.AddPicks => picks.Picked.Length + state.Bonus!.Left + pot.Param <= state.Bonus.Locked!.Length,
        PickType.MoveUp => state.Rung < HighestRung,
        PickType.JackpotMultiplier => !picks.Multiplied,
        _ => true,
    };

    static LockedCell[] Lock(Step step, Cell[] cells)
    {
        // Null rather than an empty array marks a respin in which nothing landed; Outcomes tests
        // for that.
        step.Extra.NewLinkInfos = cells.NullIfEmpty();
        return [.. cells.Select(cell => new LockedCell(cell.Col, cell.Row, Machine111003.Chili))];
    }

    static Choice ChoiceOf(LockedCell cell, int index) => new("pot", new { pos = new Cell(cell.Col, cell.Row) }, index);
}
