/*
 * Runs the rules that link the main reels, the free-spin series and the star bonus. Paid and free
 * spins both go through Spin, which draws the reels, shows them, starts a star bonus if stars
 * landed and reports gems back to its caller. Only a paid spin then starts a series and lights a
 * mark; a free spin just lengthens the running one. PlayBonus uses up the star spins that
 * StartSuperBonus saved, and the Collect methods clear what a finished feature leaves in the
 * state.
 */
using System.Text.Json.Nodes;
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.SevensAglow.State, Parlune.Server.Machines.SevensAglow.Extra>;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>
/// Sevens Aglow. Five reels with stacked symbols; rapid hits anywhere pay jackpots; three gems win free spins, and
/// every tenth series of them is a super one; stars win spins on a small classic machine with jackpots of its own.
/// </summary>
sealed class Machine111001 : LineMachine<State, Extra, Odds>
{
    public const int SuperSeries = 2;
    public const int SuperBonus = 1;

    const int marksForSuper = 10;

    readonly ClassicReels classic;

    public Machine111001() : base(111001)
    {
        Reels = new Reels(odds, strips, paylines);
        classic = new ClassicReels(odds);
    }

    public Reels Reels { get; }

    public override IReadOnlyDictionary<string, Force[]> Outcomes => SevensAglow.Outcomes.All;
    protected override Action<JsonObject>[] Upgrades => [State.FromVersion0];

    public override long JackpotBet(int level) => odds.JackpotBet(level);

    protected override string FreeSpinsName(int type) => type == SuperSeries ? "super free spins" : "free spins";
    protected override string BonusName(int type) => "super bonus";

    protected override void PlayPaidSpin(Step step)
    {
        // One short of the goal, so the mark that StartFreeSpins adds makes this series the super
        // one. The class name is qualified because the Outcomes property hides it here.
        if (step.Force?.Hint == SevensAglow.Outcomes.LastMark)
            step.State = step.State with { Marks = marksForSuper - 1 };
        // The result is an index, not a number of gems: three gems give 0 and five give 2. Null
        // means no free spins, which differs from 0.
        if (Spin(step, ReelSet.Base) is { } extraGems)
            StartFreeSpins(step, odds.FreeSpins.Won[extraGems]);
    }

    protected override void PlayFreeSpin(Step step)
    {
        if (Spin(step, step.FreeSpins.Type == SuperSeries ? ReelSet.Super : ReelSet.Free) is { } extraGems)
            step.AddFreeSpins(odds.FreeSpins.Added[extraGems]);
    }

    protected override void CollectFreeSpins(Step step)
    {
        // The ten marks stay lit while the super series runs and go out only here. The bets behind
        // them were already reset when it started.
        if (step.FreeSpins.Type == SuperSeries)
            step.State = step.State with { Marks = 0 };
    }

    /// <summary>One spin on the small machine. Kinds of stars are played one after the other.</summary>
    protected override void PlayBonus(Step step)
    {
        // A copy is changed, so the array held by the earlier state keeps its values. At least one
        // kind must have a spin left, or FindIndex gives -1 and the next index throws.
        int[] left = [.. step.State.StarSpins!];
        int kind = Array.FindIndex(left, spins => spins > 0);
        left[kind]--;
        step.State = step.State with { StarSpins = left };
        step.Bonus = step.Bonus.Played();

        step.Show(step.Bonus.Trigger);
        bool forced = step.Force?.Hint == SevensAglow.Outcomes.StarJackpot;
        if (forced || classic.HitsJackpot(kind, step.TotalBet, step.JackpotValue, step.Chance))
        {
            var won = step.WinJackpot(Odds.StarLevel(kind), "star jackpot");
            step.Show(ClassicReels.JackpotGrid(kind, step.Chance), ClassicReels.JackpotLine(won, step.TotalBet), won);
            return;
        }
        // A bonus with no spins left and no win so far hands LastSpinDraws to the small machine in
        // place of 1. This must come after Played, which replaces the bonus being tested.
        int draws = step.Bonus is { Left: 0, Win: 0 } ? odds.SuperBonus.LastSpinDraws : 1;
        var (grid, lines) = classic.Spin(kind, step.TotalBet, draws, step.Chance);
        step.Show(grid, lines);
    }

    protected override void CollectBonus(Step step) => step.State = step.State with { StarSpins = null };

    protected override void Describe(State state, Extra extra)
    {
        extra.FreeSpinCount = state.Marks;
        extra.GameInGameStatus = state.Bonus?.Stage ?? RunStage.None;
        extra.FreeSpinAverageBet = state.FreeSpins is { Type: SuperSeries, Stage: not RunStage.Finished } run ? run.TotalBet : null;
    }

    protected override void DescribeEntry(State state, Extra extra) =>
        extra.GameInGameResult = state.StarSpins is { } spins ? ByStar(spins, count => count > 0) : null;

    /// <summary>Spins the main reels. Where gems win free spins, returns how many more than three there are.</summary>
    int? Spin(Step step, ReelSet set)
    {
        var wish = SevensAglow.Outcomes.WishOf(step.Force, step.Chance);
        var reels = Reels.Draw(set, step.TotalBet, step.JackpotValue, step.Chance, wish);
        step.Show(reels.Grid, reels.Lines, reels.JackpotLevel is { } level ? step.WinJackpot(level, "rapid hit") : null);
        step.Extra.SpecialSymbolId = reels.Stacked;
        step.Extra.JackpotPositions = reels.RapidHits.NullIfEmpty();
        // Stars and free spins can't both be won in one spin, because Reels.Draw lays stars only
        // when there are fewer than three gems.
        if (reels.Stars is { } stars)
            StartSuperBonus(step, stars);
        if (reels.Gems < Reels.GemsForFreeSpins)
            return null;
        step.Extra.Scatters = reels.Grid.CellsOf(Symbol.Scatter);
        return reels.Gems - Reels.GemsForFreeSpins;
    }

    static void StartFreeSpins(Step step, int spins)
    {
        var state = step.State;
        // The current bet is counted before the test, so the tenth series includes its own bet in
        // the average.
        state = state with { Marks = state.Marks + 1, Spins = state.Spins + 1, Staked = state.Staked + step.TotalBet };
        if (state.Marks < marksForSuper)
        {
            step.State = state;
            step.StartFreeSpins(spins);
            return;
        }
        // Dividing by Spins and not by ten matters when a forced outcome raised the marks: they
        // then exceed the bets really counted, and ten would make the average too low.
        long average = Paylines.AverageBet(state.Staked, state.Spins);
        step.State = state with { Spins = 0, Staked = 0 };
        step.StartFreeSpins(spins, SuperSeries, average);
    }

    static void StartSuperBonus(Step step, Cell[][] stars)
    {
        // One spin for each star. PlayBonus takes one off these counts each time, so their sum
        // must equal the number given to StartBonus.
        int[] spins = [.. stars.Select(cells => cells.Length)];
        step.State = step.State with { StarSpins = spins };
        step.StartBonus(SuperBonus, spins.Sum());
        step.Extra.BonusGameResult = ByStar(stars, cells => cells.Length > 0);
    }

    /// <summary>
    /// Keys are symbol ids and kinds that fail the test are left out: counts [0, 2, 0, 0, 1] become
    /// 2002 with 2 and 2005 with 1.
    /// </summary>
    static Dictionary<string, T> ByStar<T>(T[] values, Func<T, bool> counts) => values.Index()
        .Where(star => counts(star.Item)).ToDictionary(star => (Reels.FirstStar + star.Index).ToString(), star => star.Item);
}
