/*
 * Plays a slot machine whose bubbles persist from spin to spin. Paid and free spins share Spin,
 * which sinks the old bubbles, turns covered cells wild, pays lines and jackpots, and returns the
 * field for the next spin. Paid fields are kept in State by total bet, while free spins use the
 * single FreeField. Enough scatters open a pick through StartPick; PlayBonus then draws one prize
 * a request, and the last pick starts or extends the free spins.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.Driftbloom.State, Parlune.Server.Machines.Driftbloom.Extra>;

namespace Parlune.Server.Machines.Driftbloom;

/// <summary>
/// Driftbloom. Bubbles sink one row a spin and make wild what they cover, or burst and make more. A fairy with a label wins
/// that jackpot when her cell turns wild. Three scatters open a pick that decides the number of free spins.
/// </summary>
sealed class Machine112007() : LineMachine<State, Extra, Odds>(112007)
{
    public const int PickGame = 1;
    public const int Fairy = 1000;

    // The strip sets; each is followed by its set for free spins.
    const int withTree = 0;
    const int withoutTree = 2;

    public override IReadOnlyDictionary<string, Force[]> Outcomes => Driftbloom.Outcomes.All;

    protected override void PlayPaidSpin(Step step)
    {
        // A bet that hasn't been played yet begins with an empty field.
        var (field, shown, scatters) = Spin(step, step.State.Fields.GetValueOrDefault(step.TotalBet, Field.Empty), free: false);
        // Copies the dictionary, so that the state before this spin keeps its own.
        step.State = step.State with { Fields = new(step.State.Fields) { [step.TotalBet] = field } };
        step.Extra.WildBubbleExtraInfo = shown;
        if (!StartPick(step, scatters))
            return;
        step.Bonus = step.Bonus.WithTriggerExtra(field);
        // Drawn as soon as the pick is won and kept until CollectFreeSpins, so PlayBonus and
        // PlayFreeSpin can count on a field that isn't null.
        step.State = step.State with { FreeField = Driftbloom.Outcomes.StartsBare(step.Force) ? Field.Empty : DrawFreeField(step.Chance) };
    }

    protected override void PlayFreeSpin(Step step)
    {
        // Must come before StartPick's result is handled: a forced last spin ends the run, and a
        // pick won on it has to set the stage back to Running.
        Driftbloom.Outcomes.CutFreeSpinsShort(step);
        var (field, shown, scatters) = Spin(step, step.State.FreeField!, free: true);
        step.State = step.State with { FreeField = field };
        step.Extra.FreeSpinWildBubbleInfo = shown;
        // Even after the last spin the award must wait: the pick adds more.
        if (StartPick(step, scatters))
            step.FreeSpins = step.FreeSpins with { Stage = RunStage.Running };
    }

    protected override void PlayBonus(Step step)
    {
        // The sign tells the kind of prize: 5 adds five free games and no picks, -2 adds two picks
        // and no games.
        int prize = step.Chance.Pick(odds.PickPrizes);
        step.State = step.State with { PickedGames = step.State.PickedGames + Math.Max(0, prize) };
        step.Bonus = step.Bonus.Played(added: Math.Max(0, -prize));
        // Read after both updates, so the counts include this pick.
        step.Extra.PickExtraInfo = PickOf(step.State) with { PickValue = prize };
        if (step.Bonus.Left > 0)
            return;
        // No free spins yet means that a paid spin won the pick; otherwise it was won during free
        // spins and lengthens them.
        if (step.State.FreeSpins is null)
            step.StartFreeSpins(step.State.PickedGames);
        else
            step.AddFreeSpins(step.State.PickedGames);
        step.Bonus = step.Bonus.Finished();
        step.Extra.FreeSpinWildBubbleInfo = BubbleInfo.Of(step.State.FreeField!);
    }

    protected override void CollectFreeSpins(Step step)
    {
        step.State = step.State with { FreeField = null };
        step.Show(step.FreeSpins.Trigger);
    }

    protected override void DescribeEntry(State state, Extra extra)
    {
        extra.WildBubbleInfoMap = state.Fields;
        extra.FreeSpinWildBubbleInfo = state.FreeField is { } field ? BubbleInfo.Of(field) : null;
        extra.PickExtraInfo = state.Bonus is null ? null : PickOf(state);
    }

    /// <summary>
    /// Needs a bonus in the state. With a Total of 3 and 1 left, PickIndex is 2, the picks already
    /// made. PickValue stays 0 unless PlayBonus fills it in.
    /// </summary>
    static PickInfo PickOf(State state) => new(
        TriggerPick: state.Bonus!.Stage == RunStage.Triggered,
        FinishPick: state.Bonus.Left == 0,
        PickValue: 0,
        PickIndex: state.Bonus.Total - state.Bonus.Left,
        CurrentPickCount: state.Bonus.Total,
        CurrentFreeSpinCount: state.PickedGames);

    bool StartPick(Step step, int scatters)
    {
        // Indexed by the number of scatters, so the table needs an entry for every count that can
        // land, 0 included.
        if (odds.Picks[scatters] == 0)
            return false;
        step.StartBonus(PickGame, odds.Picks[scatters]);
        step.State = step.State with { PickedGames = odds.StartGames };
        step.Extra.PickExtraInfo = PickOf(step.State);
        return true;
    }

    (Field After, BubbleInfo Shown, int Scatters) Spin(Step step, Field before, bool free)
    {
        // Also the index into odds.Bubbles. A free spin below the tree's bet uses 2 + 1 = 3, so
        // both tables need four sets.
        int set = (step.TotalBet >= odds.TreeBet ? withTree : withoutTree) + (free ? 1 : 0);
        var chances = Driftbloom.Outcomes.BubbleOddsOf(step.Force, odds.Bubbles[set]);
        int[][] grid = strips.Spin(set, step.Chance);
        Driftbloom.Outcomes.LayWilds(step, grid);

        // A bubble announced at row 6, just above the reels, stands at row 5 now. A big one then
        // shows only its lower half.
        var standing = before.Sunk();
        var spun = Array.ConvertAll(standing, bubble => Cover(bubble, step.Chance.Happens(chances.Burst), grid));
        // Bubbles that burst side by side can reach the same cell, which must count once, or
        // LayJackpots could give it two levels.
        Cell[] wilds = [.. spun.SelectMany(bubble => bubble.WildPositions).Distinct()];
        // A forced jackpot writes its fairies into the grid, so this has to precede the copy
        // below.
        var labels = Driftbloom.Outcomes.LayJackpots(step.Force, grid, wilds) ?? DrawLabels(grid, step.Chance);

        // The lines are evaluated with the wilds, but the client gets the grid as it was drawn and
        // the bubbles' wild cells apart.
        int[][] withWilds = grid.Copy();
        withWilds.Fill(wilds, Symbol.Wild);
        step.Show(grid, paylines.Evaluate(withWilds, step.TotalBet));

        var after = Announce(standing, chances, step.Chance);
        var shown = new BubbleInfo(after.NewBaseBubbles, after.NewSpecialBubbles)
        {
            AdvanceBubbleInfos = spun,
            JackpotSymbolInfos = [.. labels.Select(label => Settle(step, label.Cell, label.Level, wilds.Contains(label.Cell)))],
        };
        return (after, shown, grid.CountOf(Symbol.Scatter));
    }

    /// <summary>Scatters stay what they are.</summary>
    static SpunBubble Cover(Bubble bubble, bool bursts, int[][] grid) => new(bubble.Type, bubble.Col, bubble.Row, bursts,
        WildPositions: [.. bubble.Cells(bursts).Where(cell => grid[cell.Col][cell.Row] != Symbol.Scatter)]);

    /// <summary>The first weight of the odds is that of no label.</summary>
    (Cell Cell, int Level)[] DrawLabels(int[][] grid, Chance chance) =>
        [.. grid.CellsOf(Fairy).Select(cell => (Cell: cell, Level: chance.Pick(odds.Labels) - 1)).Where(label => label.Level >= 0)];

    /// <summary>
    /// Only a won label goes through WinJackpot. A lost one still carries the jackpot's ids, with
    /// its amounts set to 0.
    /// </summary>
    static JackpotLabel Settle(Step step, Cell cell, int level, bool won)
    {
        var jackpot = won ? step.WinJackpot(level) : step.JackpotOf(level) with { WinChips = 0, WinRate = 0 };
        return new JackpotLabel(jackpot.JackpotId, jackpot.JackpotType, level, jackpot.WinRate, jackpot.WinChips, cell, won);
    }

    /// <summary>Draws the bubbles that wait above the reels. One for which there is no room stays away.</summary>
    Field Announce(Bubble[] standing, BubbleOdds chances, Chance chance)
    {
        // Grows with each bubble sent, so new ones avoid each other as well as the standing ones.
        // A big bubble at row 5 reaches row 6 and closes its two columns.
        List<Bubble> taken = [.. standing];
        Bubble[] Send(int count, double bigChance)
        {
            int first = taken.Count;
            for (int i = 0; i < count; i++)
            {
                int type = chance.Happens(bigChance) ? Bubble.Big : Bubble.Small;
                // A big bubble has 5 - 2 + 1 = 4 possible columns, 0 to 3, so it never sticks out
                // on the right.
                var places = Enumerable.Range(0, Bubble.Columns - type + 1).Select(col => new Bubble(type, col, Bubble.Rows));
                taken.AddRange(chance.Take(places.Where(place => !taken.Exists(place.Overlaps)), 1));
            }
            return [.. taken.Skip(first)];
        }

        // Drawn first, so the tree's bubbles have first call on the room above the reels.
        var ofTree = Send(chance.Happens(chances.Bloom) ? chance.Pick(odds.BloomBubbles) : 0, odds.BloomBig);
        return new Field(standing, Send(chance.Happens(chances.Bubble) ? 1 : 0, chances.Big), ofTree);
    }

    /// <summary>
    /// Starts in rows 3 and up, the upper half, so that the bubbles last for some spins. The first
    /// free spin already sinks them by one row.
    /// </summary>
    Field DrawFreeField(Chance chance)
    {
        var cells = chance.Take(Grids.Cells(strips.Rows).Where(cell => cell.Row >= Bubble.Rows / 2), odds.StartBubbles);
        return Field.Empty with { CurrentBubbles = [.. cells.Select(cell => new Bubble(Bubble.Small, cell.Col, cell.Row))] };
    }
}
