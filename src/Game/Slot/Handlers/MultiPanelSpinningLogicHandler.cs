/*
 * Runs one spin over several panels. Initialize builds a controller and a done flag for each
 * panel, HandleLogic starts the panels that are not locked, and OnLogicUpdate moves the
 * controllers on. In serial mode HandleLogic starts one panel and each end callback starts the
 * next; otherwise it starts them all in one pass, and the last to finish ends the step. Initialize
 * has to come first, because the other methods index the lists it fills and read
 * panelsRunningState.
 */
namespace Hotfix.Slot;

/// <summary>Turns several panels, one after another or side by side.</summary>
public class MultiPanelSpinningLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    /// <summary>
    /// Index i belongs to context.PanelViews[i] and to the same index in spinningControllerDone;
    /// the ids in PanelExecutionOrder index both lists.
    /// </summary>
    protected readonly List<PanelSpinningController> spinningControllers = [];
    protected readonly List<bool> spinningControllerDone = [];
    protected Action<IProcessArgs?>? spinningEndCallback;
    protected PanelsRunningState panelsRunningState = null!;
    bool spinResultReceived;

    public override void Initialize(ProcessType processType)
    {
        panelsRunningState = MachineState.PanelsRunning!;
        for (int i = 0; i < panelsRunningState.PanelCount; i++)
        {
            spinningControllers.Add(new PanelSpinningController(context.PanelViews[i], ReelAnimation));
            spinningControllerDone.Add(false);
        }
    }

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        spinningEndCallback = continuation;
        spinResultReceived = false;
        // A locked panel counts as done from the start, so it is neither started nor waited for.
        // With the order 0, 1, 2 and only panel 1 locked, a serial spin runs 0 and then 2.
        foreach (int id in panelsRunningState.PanelExecutionOrder)
            spinningControllerDone[id] = panelsRunningState.PanelLockStatus[id];
        int index = 0;
        bool started = false;
        foreach (int id in panelsRunningState.PanelExecutionOrder)
        {
            if (spinningControllerDone[id])
                continue;
            started = true;
            // StartSpinning returns the index at which the next panel goes on, so the panels share
            // one sequence; with panelSpinningByOneself each begins at 0 instead.
            int from = panelsRunningState.panelSpinningByOneself ? 0 : index;
            index = spinningControllers[id].StartSpinning(OnOnePanelSpinningEnd, from);
            if (panelsRunningState.PanelSpinProcessIsSerial)
                break;
        }
        // With all panels locked no end callback would come, and the flow would hang without this
        // direct end.
        if (!started)
            OnSpinningLogicEnd();
    }

    public override void OnLogicUpdate(ProcessType processType)
    {
        foreach (var controller in spinningControllers)
            controller.OnUpdate();
    }

    public override void OnEvent(SlotEventType type, object[] args)
    {
        switch (type)
        {
            case SlotEventType.TYPE_SPIN_UI_STOP: OnEarlyStopClicked(); break;
            case SlotEventType.TYPE_SPIN_RESULT_RECEIVED: OnSpinResultReceived(); break;
            default: base.OnEvent(type, args); break;
        }
    }

    protected virtual void OnEarlyStopClicked()
    {
        context.SpinUiView.ShowSpinButton(false);
        foreach (var panel in context.PanelViews)
            panel.StopDrumAnimation();
        foreach (var controller in spinningControllers)
            controller.OnEarlyStopClicked();
        if (!MachineState.FreeSpin.isFreeSpin)
            context.SpinUiView.UpdateWinLabelChips(0);
    }

    /// <summary>Lets the reels stop. A machine that first announces a feature calls this later.</summary>
    protected virtual void OnSpinResultReceived()
    {
        spinResultReceived = true;
        // In a serial spin this also reaches controllers that have not started yet, so
        // StartNextPanel repeats the call once they have.
        foreach (var controller in spinningControllers)
            controller.OnSpinResultReceived();
        if (!MachineState.LinkGame.IsLinkNotEnd && (MachineState.FreeSpin.isFreeSpin || !MachineState.AutoSpin.Enabled))
            context.SpinUiView.ShowStopButton(true);
    }

    void OnOnePanelSpinningEnd(PanelView panelView)
    {
        int id = panelView.PanelState.panelConfig.PanelId;
        // An id outside the range of the done flags ends the whole step without asking about the
        // other panels.
        if (id >= panelsRunningState.PanelCount)
        {
            OnSpinningLogicEnd();
            return;
        }
        // The flag must be set before the check, or the search would find this same panel again.
        // Once the check has failed, GetNextSpinningPanel cannot return -1 below.
        spinningControllerDone[id] = true;
        if (IsSpinningControllerAllDone())
            OnSpinningLogicEnd();
        else if (panelsRunningState.PanelSpinProcessIsSerial)
            StartNextPanel(spinningControllers[GetNextSpinningPanel()]);
    }

    void StartNextPanel(PanelSpinningController controller)
    {
        controller.StartSpinning(OnOnePanelSpinningEnd, 0);
        // The result of all panels came while an earlier one was spinning.
        if (spinResultReceived)
            controller.OnSpinResultReceived();
    }

    bool IsSpinningControllerAllDone() => GetNextSpinningPanel() < 0;

    /// <summary>
    /// Gives the first id in execution order that is not done, or -1 when none is left, which is
    /// also how the all-done check gets its answer.
    /// </summary>
    int GetNextSpinningPanel()
    {
        foreach (int id in panelsRunningState.PanelExecutionOrder)
        {
            if (!spinningControllerDone[id])
                return id;
        }
        return -1;
    }

    protected virtual void OnSpinningLogicEnd()
    {
        context.SpinUiView.EndReelStop();
        spinningEndCallback?.Invoke(null);
    }
}
