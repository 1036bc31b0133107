using Updater = Hotfix.Slot.Machines.Stonehiss.CubicBezierReelSpinningUpdater112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>
/// The stopping order. Reels before the area stop in turn. Each time a reel of the area reaches its stop target, the window grows
/// by one reel and runs on; once it covers the area its reels stop together, and those after it follow one by one.
/// </summary>
public class PanelSpinningController112006 : PanelSpinningController
{
    readonly ColumnSelectView112006 selectView;
    readonly Action<Updater> steadyEnd;
    bool resultReceived;

    public PanelSpinningController112006(PanelView inPanelView, ReelAnimationLogicHandler handler, ColumnSelectView112006 inSelectView)
        : base(inPanelView, handler) => (selectView, steadyEnd) = (inSelectView, SteadyEndCallBack);

    PanelState112006 State => (PanelState112006)panelState;

    /// <summary>By place among the spinning reels. A panel with an area has none locked, so there it is the reel's index.</summary>
    Updater At(int index) => (Updater)activateUpdaters[index];

    protected override IReelSpinningUpdater MakeUpdater(ReelView reelView, int index) => new Updater(index, reelView);

    public override int StartSpinning(Action<PanelView>? panelSpinningEnd, int startIndex)
    {
        resultReceived = false;
        int next = base.StartSpinning(panelSpinningEnd, startIndex);
        for (int i = 0; i < activateUpdaters.Count; i++)
        {
            At(i).steadycallBack = steadyEnd;
            At(i).ClearDicCache();
        }
        return next;
    }

    public override void OnSpinResultReceived()
    {
        base.OnSpinResultReceived();
        resultReceived = true;
        if (State.CurrentSelectLength == 0)
            return;
        for (int reel = State.CurrentSelectIndex; reel <= State.CurrentSelectMaxIndex; reel++)
            At(reel).OnWaitDrumEnd();
        At(State.CurrentSelectIndex).fixStepType = Updater.FixStepType.WithNextReel;
        ShowWindow();
        if (earlyStopTriggered)
            ShowWholeArea();
    }

    public override void OnEarlyStopClicked()
    {
        Updater? first = null;
        for (int i = 0; resultReceived && i < activateUpdaters.Count; i++)
        {
            if (!At(i).UpdateEnabled)
                continue;
            At(i).FixEarlyStopMove(first);
            first ??= At(i);
        }
        base.OnEarlyStopClicked();
        if (resultReceived)
            ShowWholeArea();
    }

    /// <summary>The growing window takes the place of anticipation.</summary>
    protected override void UpdateDrumAnimationAndState(IReelSpinningUpdater updater)
    {
    }

    /// <summary>A reel reports in the middle of a frame: those on its left have moved already, those on its right not yet.</summary>
    public void SteadyEndCallBack(Updater updater)
    {
        if (earlyStopTriggered || State.DataSelectLength == PanelState112006.FirstWindowLength)
            updater.SteadyBreak();
        else if (State.CanExpland(updater.ReelIndex))
            GrowWindow(updater);
        else
            StopAndReleaseNext(updater);
    }

    void GrowWindow(Updater reporter)
    {
        if (State.CurrentSelectLength == PanelState112006.FirstWindowLength)
            SpeedUpWindow(reporter);
        else
            JoinWindow(reporter);
        if (!State.WheelIndexInArea(reporter.ReelIndex))
            reporter.SteadyContinue();
        ShowWindow();
    }

    /// <summary>The third reel has run beside the first two all along, so all three only have to speed up together.</summary>
    void SpeedUpWindow(Updater reporter)
    {
        State.Expland();
        for (int reel = State.CurrentSelectIndex; reel <= State.CurrentSelectMaxIndex; reel++)
        {
            At(reel).EnterDrumMode();
            if (reel < reporter.ReelIndex)
                At(reel).FixFrameMove();
        }
        reporter.ClearDicCache();
    }

    /// <summary>A further reel copies the window's last one, which is always right of the reporter.</summary>
    void JoinWindow(Updater reporter)
    {
        for (int reel = State.CurrentSelectIndex; reel <= State.CurrentSelectMaxIndex; reel++)
            At(reel).SteadyDrumContinue();
        var last = At(State.CurrentSelectMaxIndex);
        var joining = At(State.Expland());
        joining.DrumFix(last);
        if (joining.ReelIndex <= reporter.ReelIndex)
            joining.FixFramDrumMoved();
    }

    /// <summary>The reels of the window all come here in the same frame.</summary>
    void StopAndReleaseNext(Updater updater)
    {
        updater.SteadyBreak();
        int next = State.WheelIndexInArea(updater.ReelIndex) ? State.CurrentSelectMaxIndex + 1 : updater.UpdaterIndex + 1;
        if (next >= activateUpdaters.Count)
            return;
        At(next).OnWaitDrumEnd();
        At(next).fixStepType = Updater.FixStepType.AsSoonAsPossible;
    }

    /// <summary>After an early stop the frame still tells which reels are one.</summary>
    void ShowWholeArea()
    {
        if (!State.CanExpland(State.DataSelectIndex))
            return;
        while (State.CanExpland(State.DataSelectIndex))
            State.Expland();
        ShowWindow();
    }

    void ShowWindow() => selectView.ExpandByValue(State.CurrentSelectIndex, State.CurrentSelectLength);
}
