/*
 * Plays the win animations of the main reels and of the small machines. On the main reels, three
 * or more cells in the special game's jackpotPositions blink along with the lines, then take a
 * turn of their own before the lines blink one by one. That turn ends in a delayed call, and its
 * callback starts the first line or the next turn, so callbacks drive the cycle until
 * StopAllBlinkAnimation breaks it. The controller of the small machines shows a frame on the won
 * line and lights the matching prize.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Three and more rapid hits blink too, in front of the lines.</summary>
public class Slot111001PanelAnimationPlayController(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    // Above the shade on the reels, below the symbols that win.
    const int FrameOrder = 102;

    /// <summary>
    /// The pending end of a turn of cells, null when none waits. PlayCells cancels it before it
    /// sets another, so at most one is pending.
    /// </summary>
    Routine? delayCall;

    /// <summary>
    /// Two positions give null and three give the list, so callers test for null only. The cast
    /// needs the special game state that SlotContextInitializer111001 adds.
    /// </summary>
    List<Coordinate>? RapidHits =>
        ((Slot111001SpecialGameState)context.MachineState.SpecialGame).jackpotPositions is { Count: > 2 } cells ? cells : null;

    public override void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        base.PlayAllWinLineAnimation(onPlayEnd);
        // No onEnd is passed: onPlayEnd belongs to the base call, and the end of the cells' turn
        // must not report the end a second time.
        if (RapidHits is { } cells)
            PlayCells(cells);
    }

    public override void PlayWinLineOneByOne()
    {
        if (RapidHits is not { } cells)
        {
            panelView.PlayWheelEffects("Normal");
            base.PlayWinLineOneByOne();
            return;
        }
        PlayCells(cells, () =>
        {
            repeatActionStopped = false;
            // A hit without lines has nothing else to blink, so the cells simply take their turn
            // again.
            if (panelView.PanelState.GetWinLineCount() > 0)
                BlinkWinLineByIndex(0, OnBlinkOneLineEnd);
            else
                PlayWinLineOneByOne();
        });
    }

    protected override void OnBlinkOneLineEnd(int lineIndex)
    {
        if (repeatActionStopped)
            return;
        // With 3 lines, index 0 and 1 lead on to 1 and 2; index 2 gives 3 >= 3 and starts over,
        // with the cells first if there are hits.
        if (lineIndex + 1 >= panelView.PanelState.GetWinLineCount())
            PlayWinLineOneByOne();
        else
            BlinkWinLineByIndex(lineIndex + 1, OnBlinkOneLineEnd);
    }

    /// <summary>Lets cells shine that win without a line, for as long as a line blinks.</summary>
    public void PlayCells(IReadOnlyList<Coordinate> cells, Action? onEnd = null)
    {
        foreach (var cell in cells)
            PlayBlinkSymbolAnimation(cell.col, cell.row);
        panelView.Dim(true);
        panelView.PlayWheelEffects("Win");
        panelView.ResetSymbolContainerDoneActionTag();
        // A turn that is still waiting is dropped together with its onEnd, so two calls in a row
        // lead to one end, timed from the second.
        context.CancelDelayCall(delayCall);
        delayCall = context.DelayCall(panelView.PanelState.GetWinLineBlinkDuration(), () =>
        {
            // Cleared before onEnd runs, because onEnd may start a new turn and store its call
            // here; clearing afterwards would lose that one.
            delayCall = null;
            foreach (var cell in cells)
                StopBlinkSymbolAnimation(cell.col, cell.row);
            panelView.ResetSymbolContainerDoneActionTag();
            panelView.Dim(false);
            winFrameView?.HideAllWinFrame();
            onEnd?.Invoke();
        });
    }

    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        base.PlayBlinkSymbolAnimation(col, row);
        // The base call comes first and the order of the frame is set after it, so FrameOrder has
        // the last word for cells and lines alike.
        winFrameView?.ResetWinFrameSortingOrder(panelView.ReelViews[col].GetContainerByLogicIndex(row), FrameOrder);
    }

    public override void PlayScatterAnimation(Action? onPlayEnd)
    {
        base.PlayScatterAnimation(onPlayEnd);
        panelView.PlayWheelEffects("Win");
    }

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        // The waiting callback would otherwise start the next line or turn after everything has
        // been stopped.
        context.CancelDelayCall(delayCall);
        delayCall = null;
    }
}

/// <summary>On the small machines the won line gets a frame, and so does the prize that it pays.</summary>
public class Slot111001ClassicAnimationPlayController(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    public override void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        base.PlayAllWinLineAnimation(onPlayEnd);
        // Only the first line counts here; a missing or empty list gives null and shows no frame.
        ShowPrize(panelView.PanelState.winLines?.FirstOrDefault());
    }

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        ShowPrize(null);
    }

    void ShowPrize(WinLineInfo? won)
    {
        panelView.Transform.Need("WonLine").Active = won != null;
        var prizes = panelView.Transform.Need("WonPrize").Children;
        // The line's num is the position of the prize among the children: 2 lights the third. With
        // won null the comparison is false for every child, so all go dark.
        for (int i = 0; i < prizes.Count; i++)
            prizes[i].Active = won?.num == i;
    }
}
