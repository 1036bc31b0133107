/*
 * Plays a slot machine whose paid and free spins both go through Spin, which draws a wide reel,
 * pays the lines and may start gem respins. Enough scatters on a paid spin open a choice, which
 * PlayBonus answers by starting free spins with the chosen symbol. During respins each PlayBonus
 * request either collects one full tower or turns the reels once. What must last between requests,
 * such as gems, collected towers, the random offer and the free symbol, lives in State, and
 * Describe turns it into the client's keys.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Stonehiss.State, Parlune.Server.Machines.Stonehiss.Extra>;

namespace Parlune.Server.Machines.Stonehiss;

/// <summary>
/// Stonehiss. On every spin two to five reels turn as one. Scatters offer a choice of free spins with a stacked symbol; bonus
/// symbols start respins in which each reel gathers gems for its own jackpot.
/// </summary>
sealed class Machine112006 : LineMachine<State, Extra, Odds>
{
    public const int Respins = 1;
    /// <summary>
    /// Gem ids follow the reels, 1101 for reel 0 up to 1105 for reel 4, and NoGem is the next id
    /// after them.
    /// </summary>
    public const int Bonus = 0, Wild = 1000, FirstGem = 1101, NoGem = 1106;

    const int paidStrips = 0, freeStrips = 1;
    const int narrowest = 2;

    /// <summary>
    /// The position is the index that comes back with a choice, so the order must match
    /// odds.Offers, with the random one after the last of them.
    /// </summary>
    static readonly string[] offerNames = ["medusa", "andromeda", "perseus", "soldier", "random"];
    static readonly Choice[] choices = [.. offerNames.Select((name, index) => new Choice(name, new { index }, index))];

    readonly Offer[] offers;

    public Machine112006() : base(112006)
    {
        offers = [.. odds.Offers.Select(offer => new Offer(offer.SymbolId, offer.SpinCount))];
        Outcomes = Stonehiss.Outcomes.All(odds);
    }

    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    protected override string BonusName(int type) => "gem respins";

    protected override IReadOnlyList<Choice> Choices(State state) => state.Bonus?.Type == FeatureRun.WaitingChoice ? choices : [];

    protected override void PlayPaidSpin(Step step)
    {
        var scatters = Spin(step, paidStrips, odds.PaidAreas).CellsOf(Symbol.Scatter);
        if (scatters.Length < odds.SymbolsForFeature)
            return;
        step.Extra.Scatters = scatters;
        step.StartBonus(FeatureRun.WaitingChoice);
        // Drawn before the player chooses, because Describe shows it beside the fixed offers and
        // Choose must grant that same offer.
        step.State = step.State with { RandomOffer = step.Chance.Pick(odds.RandomOffers) };
    }

    protected override void PlayFreeSpin(Step step) => Spin(step, freeStrips, odds.FreeAreas);

    protected override void PlayBonus(Step step)
    {
        if (step.Choice is { } choice)
        {
            // The index of the random offer lies past the end of the fixed ones, so the lookup
            // gives null and the stored draw is used.
            Choose(step, offers.ElementAtOrDefault(choice.Index) ?? step.State.RandomOffer!);
            return;
        }
        // The client adds a jackpot to its win when the player collects it, also after coming back: so it is won only then.
        if (WaitingJackpot(step.State) is { } level)
        {
            step.WinJackpot(level);
            step.State = step.State with { Collected = [.. step.State.Collected, level] };
        }
        else
        {
            Respin(step);
        }
        // A tower filled by the last respin leaves Left at 0 while its jackpot waits. The run then
        // goes on, one request for each waiting jackpot, and ends with the request that collects
        // the last.
        if (WaitingJackpot(step.State) is null && (step.Bonus.Left == 0 || step.State.Collected.Length == odds.Towers.Length))
            step.Bonus = step.Bonus.Ended();
    }

    protected override void CollectBonus(Step step) => step.Show(step.Bonus.Trigger);

    protected override void CollectFreeSpins(Step step) => step.Show(step.FreeSpins.Trigger);

    protected override void Describe(State state, Extra extra)
    {
        // Choose sets FreeSymbol and nothing here clears it afterwards, so FreeSpins decides
        // whether it is told.
        if (state.FreeSpins is not null)
            extra.FreeSpinSymbolId = state.FreeSymbol;
        if (state.Bonus?.Type == FeatureRun.WaitingChoice)
        {
            extra.LinkStatus = LinkStatus.Choice;
            extra.FreeSpinDefaultChooseList = offers;
            extra.FreeSpinRandomChoose = state.RandomOffer;
        }
        else if (state.Bonus is { } respins)
        {
            DescribeRespins(state, respins, extra);
        }
    }

    /// <summary>Respins won in the last free spin come first: told of the free spins' award, a client would collect it at once.</summary>
    protected override RoomEntry Enter(State state) => base.Enter(state is { Bonus: not null, FreeSpins: { } freeSpins }
        ? state with { FreeSpins = freeSpins with { Stage = RunStage.Running } }
        : state);

    int[][] Spin(Step step, int set, Weighted<int[]>[] areas)
    {
        int[] area = step.Extra.CurrentSelectedArea = step.Chance.Pick(areas);
        var (first, width) = (area[0], area[1]);
        int[][] grid = strips.Spin(set, step.Chance, step.State.FreeSymbol);
        int[] wide = DrawWideReel(step, set, first, width);
        // The joined reels share one array: area [1, 3] replaces reels 1, 2 and 3. A later write
        // to one of them would change the others too.
        Array.Fill(grid, wide, first, width);

        var lines = paylines.Evaluate(WithCommonWilds(grid), step.TotalBet);
        step.Show(grid, lines);
        // A wide reel of a single symbol is one big picture. With first at 2, a line whose Num is
        // 3 reaches it and one of 2 doesn't.
        if (!wide.AsSpan().ContainsAnyExcept(wide[0]))
            step.Extra.HitSpecialFeatureStatus = new BigSymbol(lines.Lines?.Any(line => line.Num > first) == true, wide[0], first, width);

        // Counted on the finished grid, so a bonus symbol on a wide reel of three counts three
        // times. The surplus is the index into odds.Respins: exactly enough symbols read entry 0.
        int extraSymbols = grid.CountOf(Bonus) - odds.SymbolsForFeature;
        if (extraSymbols >= 0)
        {
            step.Extra.BonusList = grid.CellsOf(Bonus);
            step.StartRespins(Respins, odds.Respins[extraSymbols], locked: []);
            step.State = step.State with { Gems = new int[odds.Towers.Length], Collected = [] };
        }
        return grid;
    }

    /// <summary>It runs on the strip of its first reel.</summary>
    int[] DrawWideReel(Step step, int set, int first, int width)
    {
        int chosen = step.State.FreeSymbol;
        // First throws when no fixed offer has the chosen symbol, so the symbols of RandomOffers
        // must occur in Offers too.
        if (set == freeStrips && step.Chance.Happens(odds.Offers.First(offer => offer.SymbolId == chosen).Fills))
            return [.. Enumerable.Repeat(chosen, strips.Rows[first])];
        // One scatter or bonus symbol here is multiplied by the width, so a reel with any is drawn
        // again unless the chance for its width lets it stay. Width 2 reads entry 0 and width 5
        // entry 3.
        while (true)
        {
            int[] reel = strips.Spin(set, step.Chance, chosen)[first];
            if (!reel.AsSpan().ContainsAny(Symbol.Scatter, Bonus) || step.Chance.Happens(odds.FeatureSymbolStays[width - narrowest]))
                return reel;
        }
    }

    /// <summary>This machine's wild has an id that is an ordinary symbol's elsewhere.</summary>
    static int[][] WithCommonWilds(int[][] grid) =>
        Array.ConvertAll(grid, reel => Array.ConvertAll(reel, id => id == Wild ? Symbol.Wild : id));

    static void Choose(Step step, Offer offer)
    {
        step.StartFreeSpins(offer.SpinCount);
        step.State = step.State with { Bonus = null, RandomOffer = null, FreeSymbol = offer.SymbolId };
    }

    void Respin(Step step)
    {
        // A copy, because the array belongs to the state before this respin.
        int[] gems = [.. step.State.Gems];
        int[][] grid = step.Bonus.LockedGrid(strips.Rows, open: NoGem);
        // A tower may need fewer gems than its reel has open cells. In a fixed order the last gems
        // would favour the cells that come first.
        foreach (var (reel, row) in step.Chance.Shuffled(Grids.Cells(strips.Rows)))
        {
            var tower = odds.Towers[reel];
            // The cap is tested first, so even a forced gem can't overfill a tower; FullTowers
            // compares for equality and relies on that. A forced answer, true or false, replaces
            // the draw.
            if (gems[reel] < tower.Gems && (Stonehiss.Outcomes.LandsGem(step.Force, reel) ?? step.Chance.Happens(tower.Chance)))
            {
                grid[reel][row] = FirstGem + reel;
                gems[reel]++;
            }
        }
        step.Show(grid);
        // The game isn't over with its last respin while a jackpot waits.
        step.State = step.State with { Gems = gems, Bonus = step.Bonus with { Left = step.Bonus.Left - 1 } };
    }

    /// <summary>
    /// Levels come in ascending order, and a state without gems yields none.
    /// </summary>
    IEnumerable<int> FullTowers(State state) =>
        Enumerable.Range(0, state.Gems.Length).Where(level => state.Gems[level] == odds.Towers[level].Gems);

    /// <summary>The lowest full tower that has not been collected.</summary>
    int? WaitingJackpot(State state) => FullTowers(state).Except(state.Collected).Cast<int?>().FirstOrDefault();

    void DescribeRespins(State state, FeatureRun run, Extra extra)
    {
        // Cast to nullable before the first is taken, so that null means no jackpot and 0 stays
        // the lowest tower.
        int? waiting = WaitingJackpot(state);
        extra.LinkStatus = run.Stage switch
        {
            RunStage.Triggered => LinkStatus.Start,
            RunStage.Running => waiting is null ? LinkStatus.Running : LinkStatus.Jackpot,
            RunStage.Award => LinkStatus.Award,
            _ => LinkStatus.Finish,
        };
        int[] locked = waiting is null ? state.Collected : [.. state.Collected, waiting.Value];
        // Only quotes the waiting jackpot; it is paid when PlayBonus collects it.
        long chips = waiting is null ? 0 : Jackpot.Win(waiting.Value, state.JackpotValue, run.TotalBet).WinChips;
        extra.LinkInfo = new LinkInfo(run.Total, run.Total - run.Left, state.Gems, locked, run.Win, chips, waiting ?? 0);
    }
}
