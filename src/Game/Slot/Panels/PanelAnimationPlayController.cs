/*
 * Plays the win, scatter and bonus animations of one panel and reports their ends through
 * callbacks. BindPanelView must come first, since everything else works on the bound view. Both
 * line modes go through BlinkWinLine, which dims the panel, plays the cells, waits and then stops
 * them; the one-by-one mode chains these calls in a loop until StopAllBlinkAnimation. Each pass
 * over the cells marks them through Claim, and the marks must be reset before the next pass, or
 * its cells would be skipped.
 */
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The win presentation of one panel.</summary>
public interface IPanelAnimationPlayController
{
    void BindPanelView(PanelView panelView);
    void PlayAllWinLineAnimation(Action? onPlayEnd);
    void PlayWinLineOneByOne();
    void PlayScatterAnimation(Action? onPlayEnd);
    void PlayBonusAnimation(Action? onPlayEnd);
    void StopAllBlinkAnimation();
}

/// <summary>Lets winning symbols play, all lines together or one line after another, with frames where the machine has them.</summary>
public class PanelAnimationPlayController(ISlotLogicContext context, string sortingOrderName) : IPanelAnimationPlayController
{
    const int RestOrder = 100;
    const float LineGap = .1f;
    const float AfterScatters = 1;
    const int AllLines = -1;

    protected readonly ISlotLogicContext context = context;
    protected PanelView panelView = null!;
    protected bool repeatActionStopped;
    protected bool hasWinFrameAnim;
    /// <summary>
    /// The wait for the current blink to end, kept so that it can be cancelled; null once it has
    /// fired. The short gap after it is not kept.
    /// </summary>
    protected Routine? oneLineBlinkEndDelayCall;
    protected WinFrameView? winFrameView;

    // Changes with each start and stop, so that no earlier series of lines goes on beside the new one.
    int series;

    PanelState State => panelView.PanelState;

    public void BindPanelView(PanelView view)
    {
        panelView = view;
        hasWinFrameAnim = State.panelConfig.HasWinFrameAnim;
        if (hasWinFrameAnim)
        {
            winFrameView ??= new WinFrameView(
                view.ReelLayerTransform, context.ResourceProvider.GetOptionalPrefab($"Slot_{context.SubjectId}_Frame"), sortingOrderName);
        }
    }

    public virtual void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        // Without a winning line the callback runs at once, so a caller that waits for it is not
        // held up.
        if (State.HasWinLine())
            BlinkWinLine(AllLines, onPlayEnd);
        else
            onPlayEnd?.Invoke();
    }

    public virtual void PlayWinLineOneByOne()
    {
        repeatActionStopped = false;
        series++;
        if (State.HasWinLine())
            BlinkWinLineByIndex(0, OnBlinkOneLineEnd);
    }

    public void BlinkWinLineByIndex(int lineIndex, Action<int> onBlinkEnd)
    {
        // Remembers the series this blink belongs to. If a stop or restart during the line gap
        // raises it from 3 to 4, the late callback sees the difference and does not continue the
        // old loop.
        int begun = series;
        BlinkWinLine(lineIndex, () =>
        {
            if (begun == series)
                onBlinkEnd(lineIndex);
        });
    }

    protected virtual void OnBlinkOneLineEnd(int lineIndex)
    {
        // Wraps round to the first line: three lines go 0, 1, 2, 0. A single line gives (0 + 1) %
        // 1 = 0 and repeats itself.
        if (!repeatActionStopped)
            BlinkWinLineByIndex((lineIndex + 1) % State.GetWinLineCount(), OnBlinkOneLineEnd);
    }

    protected virtual void BlinkWinLine(int lineIndex, Action? onBlinkEnd)
    {
        var cells = State.GetSymbolCoordinatesInLines(lineIndex, allWinLine: lineIndex < 0);
        panelView.Dim(true);
        foreach (var cell in cells)
            PlayBlinkSymbolAnimation(cell.col, cell.row);
        // Clears the marks of the playing pass; otherwise Claim would refuse the same cells when
        // they are to be stopped.
        panelView.ResetSymbolContainerDoneActionTag();
        oneLineBlinkEndDelayCall = context.DelayCall(State.GetWinLineBlinkDuration(), () =>
        {
            oneLineBlinkEndDelayCall = null;
            // A single line that blinks alone just starts again, without a break.
            if (lineIndex < 0 || State.GetWinLineCount() != 1)
            {
                foreach (var cell in cells)
                    StopBlinkSymbolAnimation(cell.col, cell.row);
                winFrameView?.HideAllWinFrame();
            }
            panelView.ResetSymbolContainerDoneActionTag();
            context.DelayCall(LineGap, () =>
            {
                panelView.Dim(false);
                onBlinkEnd?.Invoke();
            });
        });
    }

    protected virtual void PlayBlinkSymbolAnimation(int col, int row)
    {
        var reel = panelView.ReelViews[col];
        var cell = reel.GetContainerByLogicIndex(row);
        if (Claim(cell) is { } winner)
        {
            winner.PlayAnimation("Win", visibleOutside: true);
            reel.UpdateContainerWinSortingOrder(winner, true, State.GetFixedWinBaseOrderValue(winner));
        }
        // Outside the check on purpose of the cell, not the symbol: a tall symbol plays once, but
        // each of its cells on a line gets a frame.
        winFrameView?.ShowWinFrame(cell);
    }

    protected virtual void StopBlinkSymbolAnimation(int col, int row)
    {
        var reel = panelView.ReelViews[col];
        if (Claim(reel.GetContainerByLogicIndex(row)) is not { } winner)
            return;
        // A symbol that plays on keeps its animation but still returns to the resting sort order
        // below.
        if (!PlaysOn(winner))
            winner.StopAnimation();
        reel.UpdateContainerWinSortingOrder(winner, false, RestOrder);
    }

    /// <summary>A symbol that still has to show something when its line has blinked.</summary>
    protected virtual bool PlaysOn(SymbolContainerView winner) => false;

    /// <summary>
    /// The cell that holds the symbol seen here, unless it was handled in this pass; both are marked as handled.
    /// </summary>
    protected static SymbolContainerView? Claim(SymbolContainerView cell)
    {
        var holder = cell.ReferenceContainerView ?? cell;
        // Read before both marks are set. If a tall symbol is held by row 0 and row 1 refers to
        // it, claiming row 0 returns the holder, and claiming row 1 then returns null because the
        // holder is already marked.
        bool free = !holder.DoneActionTag && !cell.DoneActionTag && !holder.IsEmpty;
        holder.DoneActionTag = cell.DoneActionTag = true;
        return free ? holder : null;
    }

    public virtual void PlayScatterAnimation(Action? onPlayEnd)
    {
        // A null list skips sound, dimming and delay. An empty list does not: it still plays the
        // sound and waits.
        if (context.MachineState.ScatterGame.scatters is not { } cells)
        {
            onPlayEnd?.Invoke();
            return;
        }
        AudioUtil.Instance.PlayAudioFx($"Slot_{context.SubjectId}_Free_Ring");
        MachineAudio.FadeOutMusic();
        panelView.Dim(true);
        foreach (var position in cells)
        {
            var reel = panelView.ReelViews[position.col];
            if (Claim(reel.GetContainerByLogicIndex(position.row)) is not { } cell)
                continue;
            cell.PlayAnimation("Win", visibleOutside: true);
            reel.UpdateContainerWinSortingOrder(cell, true, State.GetFixedWinBaseOrderValue(cell));
        }
        panelView.ResetSymbolContainerDoneActionTag();
        context.DelayCall(State.GetScatterBlinkDuration() + AfterScatters, () =>
        {
            panelView.Dim(false);
            onPlayEnd?.Invoke();
        });
    }

    public void PlayBonusAnimation(Action? onPlayEnd)
    {
        // Without bonus cells the loop does nothing, but the callback still comes after the bonus
        // blink duration.
        foreach (var position in context.MachineState.BonusGame.bonusLines ?? [])
        {
            var reel = panelView.ReelViews[position.col];
            Claim(reel.GetContainerByLogicIndex(position.row))?.PlayAnimation("Win", visibleOutside: true);
        }
        panelView.ResetSymbolContainerDoneActionTag();
        context.DelayCall(State.GetBonusBlinkDuration(), () => onPlayEnd?.Invoke());
    }

    public virtual void StopAllBlinkAnimation()
    {
        repeatActionStopped = true;
        series++;
        // Cancelling also drops the blink's end callback, so the one given to
        // PlayAllWinLineAnimation does not run if the stop comes during the blink.
        if (oneLineBlinkEndDelayCall != null)
            context.CancelDelayCall(oneLineBlinkEndDelayCall);
        oneLineBlinkEndDelayCall = null;
        foreach (var reel in panelView.ReelViews)
        {
            // A tall symbol may stand in a cell below the window.
            foreach (var cell in reel.SymbolContainerViews)
            {
                reel.UpdateContainerWinSortingOrder(cell, false, RestOrder);
                // The sort order is reset for every cell, but the animation stops just for symbols
                // that the panel state says need it.
                if (cell.symbolView is { } symbol && State.CheckSymbolIsNeedStop(symbol.SymbolId))
                    cell.StopAnimation();
            }
        }
        winFrameView?.HideAllWinFrame();
        panelView.Dim(false);
    }
}
