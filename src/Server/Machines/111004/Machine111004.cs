using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.QueenNereb.State, Parlune.Server.Machines.QueenNereb.Extra>;

namespace Parlune.Server.Machines.QueenNereb;

/// <summary>
/// Queen Nereb. Three pyramids offer a choice of free spins, in which tall wilds fill their reels, or respins, in which
/// masks lock and merge into blocks that each pay a prize. Enough masks start the respins without a choice.
/// </summary>
sealed class Machine111004() : LineMachine<State, Extra, Odds>(111004)
{
    public const int Mask = 1000, TallWild = 1101;
    public const int RespinsFromMasks = 1, RespinsFromChoice = 2;
    const int paidStrips = 0, freeStrips = 1, respinStrips = 2;
    const int pyramidsForChoice = 3;

    static readonly Choice freeSpinsChoice = new("free_spins", new { choose = 1 });
    static readonly Choice respinsChoice = new("respins", new { choose = 2 });

    public override IReadOnlyDictionary<string, Force[]> Outcomes => QueenNereb.Outcomes.All;

    protected override string BonusName(int type) => type == RespinsFromMasks ? "respins from masks" : "chosen respins";

    protected override IReadOnlyList<Choice> Choices(State state) =>
        state.Bonus?.Type == FeatureRun.WaitingChoice ? [freeSpinsChoice, respinsChoice] : [];

    protected override void PlayPaidSpin(Step step)
    {
        int[][] grid;
        bool choice, respins;
        // A round has room for one feature only.
        do
        {
            grid = strips.Spin(paidStrips, step.Chance);
            step.HelpBigWin(grid, wilds: level => level - 2);
            QueenNereb.Outcomes.LayBlock(grid, step.Force);
            choice = grid.CountOf(Symbol.Scatter) >= pyramidsForChoice;
            respins = grid.CountOf(Mask) >= odds.Respins.Masks;
        }
        while (choice && respins);

        var wins = paylines.Evaluate(grid, step.TotalBet);
        step.Show(grid, wins);
        if (respins)
        {
            StartRespins(step, RespinsFromMasks, grid.CellsOf(Mask));
        }
        else if (choice)
        {
            step.Extra.Scatters = grid.CellsOf(Symbol.Scatter);
            step.StartBonus(FeatureRun.WaitingChoice);
        }
        else if (wins.Lines is { } lines)
        {
            step.Extra.PileSymbolPosMap = Piles(grid, reels: lines.Max(line => line.Num));
        }
    }

    /// <summary>
    /// Wilds that lie on each other join into one queen. That pays nothing and takes a second, so it is shown only on the
    /// reels that a win reaches.
    /// </summary>
    public static Dictionary<int, int[]>? Piles(int[][] grid, int reels)
    {
        Dictionary<int, int[]>? piles = null;
        for (int col = 0; col < reels; col++)
        {
            int[]? rows = grid[col] switch
            {
                [Symbol.Wild, Symbol.Wild, Symbol.Wild] => [0, 1, 2],
                [Symbol.Wild, Symbol.Wild, _] => [0, 1],
                [_, Symbol.Wild, Symbol.Wild] => [1, 2],
                _ => null,
            };
            if (rows is not null)
                (piles ??= [])[col] = rows;
        }
        return piles;
    }

    /// <summary>The client is sent the reels as they stop and nudges the wilds itself; lines count as they are after that.</summary>
    protected override void PlayFreeSpin(Step step)
    {
        int[][] grid = strips.Spin(freeStrips, step.Chance);
        int[][] nudged = Array.ConvertAll(grid, reel => reel.Contains(TallWild) ? [TallWild, TallWild, TallWild] : reel);
        step.Show(grid, paylines.Evaluate(nudged, step.TotalBet));
    }

    protected override void PlayBonus(Step step)
    {
        if (step.Choice == freeSpinsChoice)
        {
            step.StartFreeSpins(odds.FreeSpins);
            step.Bonus = null;
        }
        else if (step.Choice == respinsChoice)
        {
            StartRespins(step, RespinsFromChoice, step.Chance.Take(Grids.Cells(strips.Rows), odds.Respins.Masks));
        }
        else
        {
            Respin(step);
        }
    }

    protected override void CollectBonus(Step step)
    {
        foreach (int prize in step.State.Prizes)
            step.WinPrize(prize);
        step.State = step.State with { Blocks = [], Prizes = [] };
    }

    protected override void Describe(State state, Extra extra)
    {
        if (state.Bonus is not { Stage: not RunStage.Finished } bonus)
            return;
        if (bonus.Type == FeatureRun.WaitingChoice)
        {
            (extra.TriggerFreeSpinTimes, extra.TriggerRespinCount) = (odds.FreeSpins, odds.Respins.Count);
            return;
        }

        extra.CurrentLinkShapes = CellsOf(state.Blocks);
        if (bonus.Stage != RunStage.Award)
            return;
        long Chips(int prize) => Jackpot.ChipsOf(prize, state.JackpotValue, bonus.TotalBet);
        extra.FinalRespinLinkShapes = extra.CurrentLinkShapes;
        extra.LinkRewardInfos = [.. state.Prizes.Select(prize => new Reward(prize, Chips(prize)))];
        extra.LinkTotalWinChips = extra.LinkRewardInfos.Sum(reward => reward.WinChips);
    }

    /// <summary>The answer to the choice still counts as the choice: by that the client leaves out a second cut scene.</summary>
    protected override SpinPanel Amend(State state, SpinPanel panel) =>
        state.Bonus is { Type: RespinsFromChoice, Stage: RunStage.Triggered }
            ? panel with { StepSpinInfo = panel.StepSpinInfo! with { TypeId = FeatureRun.WaitingChoice } }
            : panel;

    void StartRespins(Step step, int type, Cell[] masks) => step.StartRespins(type, odds.Respins.Count, Land(step, masks));

    void Respin(Step step)
    {
        string? hint = step.Force?.Hint;
        double chance = hint == QueenNereb.Outcomes.FullBoard ? 1 : odds.Respins.LandingChance;
        Cell[] masks = [.. step.Bonus.OpenCells(strips.Rows).Where(_ => step.Chance.Happens(chance))];
        step.Bonus = step.Bonus.Respun(Land(step, masks), resets: false, cells: strips.Rows.Sum());
        if (hint == QueenNereb.Outcomes.LastRespin)
            step.Bonus = step.Bonus.Ended();

        // The client rings for every mask on the grid, so it shows only the new ones.
        int[][] grid = strips.Spin(respinStrips, step.Chance);
        grid.Fill(masks, Mask);
        step.Show(grid);

        if (step.Bonus.Stage == RunStage.Award)
            step.State = step.State with { Prizes = [.. step.State.Blocks.Select(block => DrawPrize(block, step.Chance))] };
    }

    static LockedCell[] Land(Step step, Cell[] masks)
    {
        var before = step.State.Blocks;
        step.State = step.State with { Blocks = Block.Merge(before, masks) };
        step.Extra.ChangeShapes = CellsOf(step.State.Blocks.Except(before).Where(block => block.Rows > 1));
        return step.Extra.NewLinkInfos = [.. masks.Select(cell => new LockedCell(cell.Col, cell.Row, Mask))];
    }

    int DrawPrize(Block block, Chance chance)
    {
        var table = odds.Respins.Prizes[block.Kind()];
        return table.Values[chance.Pick(table.Weights)];
    }

    static Cell[][] CellsOf(IEnumerable<Block> blocks) => [.. blocks.Select(block => block.Cells())];
}
