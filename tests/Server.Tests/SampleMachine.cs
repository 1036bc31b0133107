/*
 * Implements a slot machine for tests by overriding the steps of the Machine base class. Each
 * override reads and changes the Step it is given: state, chance, bonus and shown panel. Choices
 * tells from the state what may be picked, and PlayBonus or Redeem carries out the pick. Spin and
 * Land are the shared helpers: one draws and shows a grid, the other turns cells into locked
 * coins, which CollectBonus pays at the end.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Tests.SampleMachine.State, Parlune.Server.Tests.SampleMachine.Extra>;

namespace Parlune.Server.Tests;

/// <summary>
/// A small machine with one of everything. Three coins offer a choice of free spins or respins; in free spins they start
/// respins at once. Every paid spin earns a token, and tokens buy a gift between rounds.
/// </summary>
sealed class SampleMachine : Machine<SampleMachine.State, SampleMachine.Extra>
{
    public const int TokensForGift = 20;
    public const long Gift = 1000;

    /// <summary>
    /// The strips hold the placeholder where Spin supplies a filling, one cherry or lemon drawn per
    /// spin.
    /// </summary>
    const int coin = 1000, cherry = 1001, lemon = 1002, placeholder = -1;
    const int respinGame = 2, grand = 0;

    /// <summary>
    /// Three columns of 1, 2 and 3 rows make six cells. The paylines run along the top row and
    /// through the last cell of each column. Each strip holds a single coin, so three coins need
    /// one in every column.
    /// </summary>
    static readonly MachineFile file = new()
    {
        Panels = [new PanelShape(3, [1, 2, 3], 0)],
        WinLines = [[new Payline([0, 0, 0]), new Payline([0, 1, 2])]],
        ReelSymbolSeq = [[[[coin, cherry, placeholder], [coin, cherry, lemon, placeholder, Symbol.Wild], [coin, lemon, cherry, placeholder]]]],
    };

    static readonly Choice[] freeSpinsOrRespins = [new("free_spins", new { choose = 1 }), new("respins", new { choose = 2 })];
    /// <summary>
    /// Each entry is a value and its weight. The weights add up to 10, so the mean is 0.5 * 0.6 + 2
    /// * 0.3 + 10 * 0.1 = 1.9.
    /// </summary>
    static readonly Weighted<double>[] coinValues = [new(0.5, 6), new(2, 3), new(10, 1)];

    readonly Strips strips = new(file, panel: 0, group: 0);
    readonly Paylines paylines = new(file, panel: 0, new Dictionary<int, int[]> { [cherry] = [100], [lemon] = [50] });

    public sealed record State : MachineState
    {
        public int Tokens { get; init; }
    }

    /// <summary>
    /// Land fills NewLinkInfos during play; DescribeEntry fills CurrentLinkInfos from the saved
    /// bonus.
    /// </summary>
    public sealed class Extra : ExtraInfo
    {
        public LockedCell[]? NewLinkInfos { get; set; }
        public LockedCell[]? CurrentLinkInfos { get; set; }
    }

    public override int SubjectId => 1;
    public override Jackpot Jackpot { get; } = new() { BaseValue = 100, MaxValue = 150, JackpotLevelRatios = [1] };
    protected override long[] UnlockTotalBets { get; } = [10_000];

    /// <summary>
    /// A gift is recognised by a payout of exactly Gift, and a new coin by the cells that Land put
    /// into the extra info. A respin without a coin leaves an empty array there and does not match.
    /// </summary>
    public override IReadOnlyDictionary<string, Force[]> Outcomes { get; } = new Dictionary<string, Force[]>
    {
        ["choice"] = [Force.Bonus(FeatureRun.WaitingChoice)],
        ["respins_in_free_spins"] = [Force.Bonus(respinGame) with { When = SpinKind.Free }],
        ["gift"] = [new(SpinKind.Redeem, turn => turn.Paid == Gift)],
        ["new_coin"] = [new(SpinKind.Bonus, turn => turn.Panel.ExtraInfo is Extra { NewLinkInfos: not [] }) { BonusType = respinGame }],
    };

    public override long JackpotBet(int level) => UnlockTotalBets[level];

    protected override string BonusName(int type) => "respins";

    /// <summary>
    /// A waiting bonus comes first. The gift needs 20 tokens and neither a bonus nor free spins
    /// under way, so it cannot interrupt a round.
    /// </summary>
    protected override IReadOnlyList<Choice> Choices(State state) => state switch
    {
        { Bonus.Type: FeatureRun.WaitingChoice } => freeSpinsOrRespins,
        { Bonus: null, FreeSpins: null, Tokens: >= TokensForGift } => [new Choice("gift", new { giftIndex = 0 })],
        _ => [],
    };

    protected override void PlayPaidSpin(Step step)
    {
        // The state is a record and is replaced, not changed in place. The token counts whatever
        // the spin then shows.
        step.State = step.State with { Tokens = step.State.Tokens + 1 };
        if (Spin(step).CountOf(coin) >= 3)
            step.StartBonus(FeatureRun.WaitingChoice);
    }

    protected override void PlayFreeSpin(Step step)
    {
        int[][] grid = Spin(step);
        if (grid.CountOf(coin) >= 3)
            step.StartRespins(respinGame, 3, Land(step, grid.CellsOf(coin)));
    }

    /// <summary>
    /// A respin comes without a choice and falls to the default case.
    /// </summary>
    protected override void PlayBonus(Step step)
    {
        switch (step.Choice?.Name)
        {
            case "free_spins":
                step.StartFreeSpins(5);
                // Without this the bonus would keep waiting and Choices would offer the same pick
                // again.
                step.Bonus = null;
                break;
            case "respins":
                // The coins that triggered the bonus are locked first, so respins begin with at
                // least three.
                step.StartRespins(respinGame, 3, Land(step, step.Bonus.Trigger.CellsOf(coin)));
                break;
            default:
                // Every open cell gets a coin with chance 0.1. The filter is lazy and draws as it
                // is read; Land reads it once, so each cell is decided once.
                var landed = Land(step, step.Bonus.OpenCells(strips.Rows).Where(_ => step.Chance.Happens(0.1)));
                step.Bonus = step.Bonus.Respun(landed, resets: true, cells: strips.Rows.Sum());
                step.Show(step.Bonus.LockedGrid(strips.Rows, Symbol.Blank));
                break;
        }
    }

    protected override void CollectBonus(Step step)
    {
        step.Win(step.Bonus.Locked!.Sum(cell => cell.Chips(step.TotalBet)));
        // The jackpot needs all six cells locked and a total bet of at least 10,000, the value of
        // JackpotBet(0).
        if (step.Bonus.OpenCells(strips.Rows).Count == 0 && step.TotalBet >= JackpotBet(grand))
            step.WinJackpot(grand);
        step.Show(step.Bonus.Trigger);
    }

    protected override void Redeem(Step step)
    {
        // Choices offers the gift only from 20 tokens up, so the count stays at zero or above: 23
        // becomes 3.
        step.State = step.State with { Tokens = step.State.Tokens - TokensForGift };
        step.Win(Gift);
    }

    protected override void DescribeEntry(State state, Extra extra) => extra.CurrentLinkInfos = state.Bonus?.Locked;

    int[][] Spin(Step step)
    {
        int[][] grid = strips.Spin(set: 0, step.Chance, filling: step.Chance.OneOf([cherry, lemon]));
        step.Show(grid, paylines.Evaluate(grid, step.TotalBet));
        return grid;
    }

    /// <summary>
    /// The assignment is also the result, so the client is shown the same array that the bonus
    /// locks. One value is drawn per cell.
    /// </summary>
    static LockedCell[] Land(Step step, IEnumerable<Cell> cells) =>
        step.Extra.NewLinkInfos = [.. cells.Select(cell => new LockedCell(cell.Col, cell.Row, coin, step.Chance.Pick(coinValues)))];
}
