/*
 * Runs the pick game as a state machine over the Board in the player's state. Play handles one
 * request: a pick draws its row, adds what it won and leads to the wheel, the next row or the end,
 * while the wheel takes one request to spin and another to go on. Totals only build up on the
 * board until Collect pays them and removes it. Describe translates the board for the client.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.ElevenChimes.State, Parlune.Server.Machines.ElevenChimes.Extra>;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>One pick in each of six rows, until the player finds an exit. Nothing is won before the closing request.</summary>
sealed class PickGame(Odds.PickOdds odds)
{
    public IReadOnlyList<Choice> Choices(Board? board) => board?.Phase is Phase.Start or Phase.Pick
        ? [.. odds.Rows[board.Played.Length].Select((_, index) => new Choice("gift", new { index }, index))]
        : [];

    public void Play(Step step)
    {
        // Cleared here and set again only by Pick, so after a wheel step Describe reports -1 as
        // the picked index.
        var board = step.State.Board! with { JustPicked = false };
        board = board.Phase switch
        {
            Phase.Wheel => SpinWheel(step, board),
            Phase.WheelReward => GoOn(step, board),
            _ => Pick(step, board, step.Choice!.Index),
        };
        step.State = step.State with { Board = board };
    }

    public static void Collect(Step step)
    {
        var board = step.State.Board!;
        step.Win(board.MultipliedChips());
        if (board.JackpotLevel is { } level)
            step.WinShownJackpot(level, board.JackpotChips);
        step.State = step.State with { Board = null };
    }

    public static LinkInfo Describe(Board board, LinkInfo meter) => meter with
    {
        AccumulativeWinChips = board.Chips,
        AccumulativeMultiple = board.Multiple,
        PickWinChips = board.MultipliedChips(),
        JackpotWinChips = board.JackpotChips,
        JackpotLevel = board.JackpotLevel ?? 0,
        PickInfo = new(board.Played, board.Picked, board.JustPicked ? board.Picked[^1] : -1, board.Played.LastOrDefault(), board.Unplayed),
    };

    Board Pick(Step step, Board board, int index)
    {
        var row = DrawRow(step, board, board.Played.Length);
        // A won row counts all its gifts, summed by type: 500 chips, 300 chips and a factor of 2
        // add 800 and 2. Factors add up too, so a later 3 makes 5, not 6.
        Item[] won = row[index].Type == ItemType.WinRow ? row : [row[index]];
        long Sum(ItemType type) => won.Where(item => item.Type == type).Sum(item => item.Param);

        board = board with
        {
            Played = [.. board.Played, row],
            Picked = [.. board.Picked, index],
            JustPicked = true,
            Chips = board.Chips + Sum(ItemType.Chips),
            Multiple = board.Multiple + (int)Sum(ItemType.Multiplier),
        };
        // Only the picked gift can end the game; an exit inside a won row does not.
        if (row[index].Type == ItemType.Exit)
            return End(step, board);
        return won.Any(item => item.Type == ItemType.Wheel) ? board with { Phase = Phase.Wheel } : GoOn(step, board);
    }

    Board SpinWheel(Step step, Board board)
    {
        int level = step.Chance.Pick(odds.Wheel);
        // The amount is fixed when the wheel stops, so Collect pays what the client was shown.
        return board with { Phase = Phase.WheelReward, JackpotLevel = level, JackpotChips = step.JackpotOf(level).WinChips };
    }

    Board GoOn(Step step, Board board) => board.Played.Length < odds.Rows.Length ? board with { Phase = Phase.Pick } : End(step, board);

    Board End(Step step, Board board)
    {
        step.Bonus = step.Bonus.Ended();
        var left = Enumerable.Range(0, odds.Rows.Length).Skip(board.Played.Length);
        // With six rows and an exit in the third, rows 3 to 5 (counted from 0) are drawn here for
        // display only.
        return board with { Phase = Phase.Reward, Unplayed = [.. left.Select(row => DrawRow(step, board, row))] };
    }

    Item[] DrawRow(Step step, Board board, int row)
    {
        Item Draw(ItemType type) => type switch
        {
            ItemType.Wheel when board.JackpotLevel is not null => Draw(ItemType.Chips),
            ItemType.Chips => new(type, Prize.Chips(step.Chance.Pick(odds.Chips), step.TotalBet)),
            ItemType.Multiplier => new(type, step.Chance.Pick(odds.Multipliers)),
            _ => new(type),
        };
        return step.Chance.Shuffled(odds.Rows[row].Select(Draw));
    }
}
