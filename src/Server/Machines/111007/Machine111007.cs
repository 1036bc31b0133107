/*
 * Runs a slot machine whose meter and pick game are handled by Map and PickGame, while this class
 * spins the reels and passes turns to them. A paid spin pays its lines, may start free spins and
 * then hands its slippers to the map. Free spins keep their gold clocks in State.Gold, which Gild
 * extends and CollectFreeSpins empties. Describe turns the saved state into what the client shows.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.ElevenChimes.State, Parlune.Server.Machines.ElevenChimes.Extra>;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>
/// Eleven Chimes. Slippers fill a meter that moves a coach along a map, to coins or to a pick game. Clocks win free spins,
/// in which they turn to gold and stay as wilds.
/// </summary>
sealed class Machine111007 : LineMachine<State, Extra, Odds>
{
    public const int Slipper = 4, GoldClock = 9, SilverClock = 10;
    const int baseStrips = 0, freeStrips = 1;

    readonly Map map;
    readonly PickGame picks;

    public Machine111007() : base(111007)
    {
        // The odds come from the base class, so both helpers are built here, after its constructor
        // has run.
        map = new Map(odds.Map);
        picks = new PickGame(odds.Picks);
    }

    public override IReadOnlyDictionary<string, Force[]> Outcomes => ElevenChimes.Outcomes.All;

    protected override string BonusName(int type) => type == Map.Heart ? "heart" : "pick game";

    protected override IReadOnlyList<Choice> Choices(State state) => picks.Choices(state.Board);

    protected override void PlayPaidSpin(Step step)
    {
        var grid = Spin(step, baseStrips);
        ShowAndPay(step, grid);

        // Only reels from the left without a gap count: with clocks on reels 0, 1 and 3, the one
        // on reel 3 is left out.
        int reels = grid.TakeWhile(reel => reel.Contains(Symbol.Scatter)).Count();
        var clocks = grid[..reels].CellsOf(Symbol.Scatter);
        if (clocks.Length >= odds.FreeSpins.Clocks)
        {
            step.StartFreeSpins(odds.FreeSpins.Won);
            Gild(step, clocks);
        }
        map.Collect(step, grid.CellsOf(Slipper));
    }

    protected override void PlayFreeSpin(Step step)
    {
        var grid = Spin(step, freeStrips);
        var withWilds = grid.Copy();
        withWilds.Fill(step.State.Gold, Symbol.Wild);
        // Gold is laid over whatever landed, so a silver clock under it isn't counted below and
        // Gold gets no cell twice.
        grid.Fill(step.State.Gold, GoldClock);
        step.Show(grid, paylines.Evaluate(withWilds, step.TotalBet));

        var clocks = grid.CellsOf(SilverClock);
        if (clocks.Length < odds.FreeSpins.ClocksForMore)
            return;
        step.AddFreeSpins(odds.FreeSpins.Added);
        // These clocks are wild from the next spin on, as this one has already been paid.
        Gild(step, clocks);
    }

    protected override void CollectFreeSpins(Step step) => step.State = step.State with { Gold = [] };

    protected override void PlayBonus(Step step)
    {
        if (step.Bonus.Type == Map.Heart)
            map.PayHeart(step);
        else
            picks.Play(step);
    }

    protected override void CollectBonus(Step step)
    {
        PickGame.Collect(step);
        // A position equal to Map.Length goes back to 0; one short of it stays.
        step.State = step.State with { Position = step.State.Position % Map.Length };
    }

    protected override void Describe(State state, Extra extra)
    {
        var phase = state.Bonus switch
        {
            null => Phase.None,
            { Type: Map.Heart, Stage: var stage } => stage == RunStage.Finished ? Phase.CoinFinish : Phase.CoinReward,
            _ => state.Board?.Phase ?? Phase.Finish,
        };
        int full = odds.Map.Slippers;
        // In these two phases the meter is shown full, whatever Slippers holds.
        var meter = new LinkInfo(phase, full, phase is Phase.CoinReward or Phase.Start ? full : state.Slippers);
        extra.LinkInfo = state.Board is { } board ? PickGame.Describe(board, meter) : meter;
        extra.MapInfo = new MapInfo(state.Position);
        // Gild has set this if clocks turned gold in this spin; otherwise none are reported as
        // new.
        extra.FixedSymbols ??= new FixedSymbols(state.Gold, []);
    }

    int[][] Spin(Step step, int set)
    {
        var grid = strips.Spin(set, step.Chance);
        step.HelpBigWin(grid, wilds: level => level + grid.Length / 2);
        ElevenChimes.Outcomes.LayClocks(step.Force, grid);
        return grid;
    }

    static void Gild(Step step, Cell[] clocks)
    {
        step.State = step.State with { Gold = [.. step.State.Gold, .. clocks] };
        step.Extra.Scatters = clocks;
        step.Extra.FixedSymbols = new FixedSymbols(step.State.Gold, clocks);
    }
}
