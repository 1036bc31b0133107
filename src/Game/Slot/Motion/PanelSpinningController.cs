/*
 * Runs one spin of a panel's reels, from the start to a check of the symbols shown. StartSpinning
 * gives each unlocked reel an updater, OnUpdate advances them, and OnSpinResultReceived tells each
 * whether it has to wait. The updaters report back through callbacks: a reel that ends first
 * releases the reels after it or puts the next one into anticipation, then goes to the animation
 * handler, which calls back when it is done. Once all reels are counted, the updaters return to
 * their pool and the panel's end callback runs.
 */
using System.Diagnostics;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// Spins the reels of a panel and stops them one after another. From the first reel in anticipation on,
/// each reel waits for the one before it.
/// </summary>
public class PanelSpinningController
{
    protected readonly ReelAnimationLogicHandler reelAnimationLogicHandler;
    /// <summary>
    /// Idle updaters by easing type. OnAllReelSpinningEnd puts them here once the whole panel has
    /// stopped, and GetUpdater takes them out again.
    /// </summary>
    protected readonly Dictionary<SpinningEasingType, Queue<IReelSpinningUpdater>> spinningUpdaterDict = [];

    /// <summary>One for each spinning reel, from the left.</summary>
    protected readonly List<IReelSpinningUpdater> activateUpdaters = [];
    protected readonly ReelSpinningEventsCallback reelSpinningEventsCallback;
    protected PanelView panelView;
    protected PanelState panelState;
    protected Action<PanelView>? onPanelSpinningEnd;
    /// <summary>
    /// During a spin, one past the last updater index given out; finishSpinningCount climbs to it
    /// from the start index. With start index 5 and five unlocked reels, the updaters get 5 to 9,
    /// this becomes 10, and the fifth finished reel ends the spin.
    /// </summary>
    protected int updaterIndex;
    protected int startUpdaterIndex;
    protected int finishSpinningCount;
    protected bool isSpinningFinished = true;
    protected bool earlyStopTriggered;
    long updateTime;
    int updateCount;

    public PanelSpinningController(PanelView inPanelView, ReelAnimationLogicHandler handler)
    {
        panelView = inPanelView;
        panelState = inPanelView.PanelState;
        reelAnimationLogicHandler = handler;
        handler.EarlyStopTriggered = false;
        reelSpinningEventsCallback = new ReelSpinningEventsCallback(
            OnUpdaterSpinningEaseInEndCallback,
            OnUpdaterEnterEasingOutModeCallback,
            OnUpdaterStartBounceCallback,
            OnUpdaterSpinningEndCallback);
    }

    /// <summary>Called when the first reel has reached its speed.</summary>
    public Action? LeaveEaseInMode { get; set; }

    public void BindPanelView(PanelView inPanelView)
    {
        if (panelView == inPanelView)
            return;
        panelView = inPanelView;
        panelState = inPanelView.PanelState;
        // Idle updaters were made for the old panel view, so they are dropped instead of being
        // given reels of the new one.
        spinningUpdaterDict.Clear();
    }

    public virtual IReelSpinningUpdater GetUpdater(SpinningEasingType easingType, ReelView reelView, int index)
    {
        // A missing queue yields null and an empty one false. Neither equals true, so both lead to
        // a new updater.
        if (spinningUpdaterDict.GetValueOrDefault(easingType)?.TryDequeue(out var updater) != true)
            return MakeUpdater(reelView, index);
        updater!.UpdateViewToControl(index, reelView);
        return updater;
    }

    protected virtual IReelSpinningUpdater MakeUpdater(ReelView reelView, int index) =>
        new CubicBezierReelSpinningUpdater(index, reelView, panelView, reelAnimationLogicHandler);

    public void RecycleUpdater(IReelSpinningUpdater updater)
    {
        if (!spinningUpdaterDict.TryGetValue(updater.EasingType, out var idle))
            spinningUpdaterDict.Add(updater.EasingType, idle = []);
        idle.Enqueue(updater);
    }

    /// <summary>
    /// Starts all reels that are not locked, and returns the index after the last one's: where the next panel starts
    /// when its reels are to stop after these.
    /// </summary>
    public virtual int StartSpinning(Action<PanelView>? panelSpinningEnd, int startIndex)
    {
        earlyStopTriggered = reelAnimationLogicHandler.EarlyStopTriggered = false;
        onPanelSpinningEnd = panelSpinningEnd;
        updaterIndex = startUpdaterIndex = finishSpinningCount = startIndex;
        var config = panelState.GetEasingConfig();
        foreach (var reel in panelView.ReelViews)
        {
            if (reel.IsLocked)
                continue;
            var updater = GetUpdater(config.EasingType, reel, updaterIndex++);
            // The list is not cleared at the start of a spin. It has to be empty from the end of
            // the previous one, or old updaters would be moved and counted along with the new.
            activateUpdaters.Add(updater);
            updater.StartSpinning(config, reelSpinningEventsCallback);
        }
        // With all reels locked no updater will ever report an end, so the callback runs at once,
        // before this method returns.
        isSpinningFinished = activateUpdaters.Count == 0;
        if (isSpinningFinished)
            onPanelSpinningEnd?.Invoke(panelView);
        return updaterIndex;
    }

    public virtual void OnUpdate()
    {
        if (isSpinningFinished)
            return;
        long start = Stopwatch.GetTimestamp();
        double frameTime = Launch.Stage.Clock.SmoothDelta;
        // Loops by index because the list is cleared when the last reel is done; if that happens
        // inside Update, a foreach would throw.
        for (int i = 0; i < activateUpdaters.Count; i++)
            activateUpdaters[i].Update(frameTime);
        updateTime += Stopwatch.GetTimestamp() - start;
        updateCount++;
    }

    public virtual void OnSpinResultReceived()
    {
        // Without anticipation this is the number of columns, which no reel index reaches, so no
        // reel waits. With anticipation on reel 2 of five unlocked reels, reels 0 and 1 need not
        // wait, while 2, 3 and 4 do.
        int firstWaiting = panelState.GetDrumFistIndex();
        for (int i = 0; i < activateUpdaters.Count; i++)
        {
            int reel = activateUpdaters[i].ReelIndex;
            // No reel stops before the first one, so it must not wait for that.
            bool released = i == 0 && !panelState.HasDrumAnimationInReelIndex(reel);
            activateUpdaters[i].OnSpinResultReceived(reel >= firstWaiting && !released);
        }
    }

    public virtual void OnEarlyStopClicked()
    {
        // Set before the updaters are told, so that a reel ending in response no longer starts
        // anticipation on the next one.
        earlyStopTriggered = reelAnimationLogicHandler.EarlyStopTriggered = true;
        foreach (var updater in activateUpdaters)
            updater.OnTriggerEarlyStop();
        panelView.StopDrumAnimation();
    }

    void OnUpdaterSpinningEaseInEndCallback(IReelSpinningUpdater updater)
    {
        // Updater indices run on across panels that stop in sequence, so a panel started at a
        // higher index does not raise this.
        if (updater.UpdaterIndex == 0)
            LeaveEaseInMode?.Invoke();
    }

    protected virtual void OnUpdaterEnterEasingOutModeCallback(IReelSpinningUpdater updater) { }

    void OnUpdaterStartBounceCallback(IReelSpinningUpdater updater) =>
        reelAnimationLogicHandler.OnReelStartBounce(panelView, panelView.ReelViews[updater.ReelIndex]);

    protected virtual void OnUpdaterSpinningEndCallback(IReelSpinningUpdater updater)
    {
        // First, so that the next reel goes on in the same frame.
        UpdateDrumAnimationAndState(updater);
        reelAnimationLogicHandler.OnReelStop(panelView, panelView.ReelViews[updater.ReelIndex], OnReelLogicEnd);
    }

    /// <summary>Starts the next reel's anticipation, or lets the reels stop up to the next one that has any.</summary>
    protected virtual void UpdateDrumAnimationAndState(IReelSpinningUpdater updater)
    {
        // Turns the updater's index into a position in activateUpdaters and moves one on. With
        // start index 5, updater 7 is at position 2 and next is 3.
        int next = updater.UpdaterIndex - startUpdaterIndex + 1;
        // After the last reel, next equals the count. That case must pass, so that the
        // anticipation frame is hidden below.
        if (earlyStopTriggered || next > activateUpdaters.Count)
            return;
        if (next < activateUpdaters.Count && IsWaiting(next))
        {
            activateUpdaters[next].EnterDrumMode();
            reelAnimationLogicHandler.ShowDrum(panelView, panelView.ReelViews[activateUpdaters[next].ReelIndex]);
            return;
        }
        if (panelView.DrumGameObject != null)
            panelView.DrumGameObject.Active = false;
        // With anticipation on reels 2 and 4 of five, the end of reel 2 releases reel 3 and the
        // loop halts at 4. Reel 4 enters anticipation when reel 3 ends.
        for (; next < activateUpdaters.Count && !IsWaiting(next); next++)
            activateUpdaters[next].OnWaitDrumEnd();
    }

    /// <summary>
    /// Positions and reel indices differ when reels are locked: with reel 0 locked, position 0 is
    /// reel 1.
    /// </summary>
    bool IsWaiting(int position) => panelState.HasDrumAnimationInReelIndex(activateUpdaters[position].ReelIndex);

    void OnReelLogicEnd()
    {
        // Counts reels whose stop logic the handler has finished, not reels that merely stand
        // still, so the panel's end waits for that logic.
        if (++finishSpinningCount == updaterIndex)
            OnAllReelSpinningEnd();
    }

    void OnAllReelSpinningEnd()
    {
        reelAnimationLogicHandler.OnAllReelSpinningEnd(panelView);
        isSpinningFinished = true;
        foreach (var updater in activateUpdaters)
            RecycleUpdater(updater);
        activateUpdaters.Clear();
        CheckSpinResultValid();
        finishSpinningCount = updaterIndex = 0;
        LogUpdateTime();
        // Comes last because the callback may start the next spin. Clearing the list or the
        // counters after it would wipe out that spin's state.
        onPanelSpinningEnd?.Invoke(panelView);
    }

    /// <summary>Logs an error where the reels show something other than the server's result.</summary>
    void CheckSpinResultValid()
    {
        foreach (var reel in panelView.ReelViews)
        {
            for (int row = 0; !reel.IsLocked && row < reel.RowCount; row++)
            {
                var cell = reel.GetContainerByLogicIndex(row);
                // A cell without a symbol of its own may refer to the cell that holds it, as with
                // a tall symbol. If neither has one, the cell counts as empty.
                int shown = (cell.symbolView ?? cell.ReferenceContainerView?.symbolView)?.SymbolId ?? SymbolId.SYMBOL_ID_EMPTY;
                int result = panelState.At(reel.ReelIndex, row);
                if (!panelState.MayStopOn(shown, result))
                    GameDebugLog.LogError($"Symbol Result Error({reel.ReelIndex},{row}) /Data[{result}]/View({shown})");
            }
        }
    }

    void LogUpdateTime()
    {
        // updateTime is a sum of raw timestamp ticks; measuring from 0 to that sum converts it to
        // milliseconds. The last figure logged is the average per update, so 12 ms over 240
        // updates gives 0.05.
        double time = Stopwatch.GetElapsedTime(0, updateTime).TotalMilliseconds;
        GameDebugLog.Log($"TimeCostOnSpinningUpdate:{time:0.##}[{updateCount}][{time / updateCount:0.####}]");
        updateTime = updateCount = 0;
    }
}
