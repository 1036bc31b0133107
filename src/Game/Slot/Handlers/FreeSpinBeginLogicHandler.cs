/*
 * Moves the machine into free mode before a free spin and then lets the flow go on. HandleLogic
 * stores the continuation and takes one of two paths. When the run has just been triggered, the
 * dialog leads to the cut scene, which is given UpdateFreeSpinState as its change of scene and
 * calls the stored continuation at its end. Otherwise UpdateFreeSpinState runs at once and the
 * continuation follows directly.
 */
namespace Hotfix.Slot;

/// <summary>Opens each free spin; the first one with its dialog and the change to the free scene.</summary>
public class FreeSpinBeginLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    protected Action<IProcessArgs?>? onFreeEndCallback;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.FreeSpin.NextIsFreeSpin;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onFreeEndCallback = continuation;
        if (IsNeedShowFreeSpinBegin())
        {
            ShowFreeSpinBegin();
            return;
        }
        UpdateFreeSpinState();
        continuation(null);
    }

    protected virtual bool IsNeedShowFreeSpinBegin() => MachineState.FreeSpin.IsTriggered;

    protected virtual void ShowFreeSpinBegin()
    {
        // Without a dialog nobody could press on, so the cut scene starts directly; otherwise the
        // continuation would never be called.
        if (OpenFreeSpinBeginDialog(GetFreeSpinBeginAddress()) is { } dialog)
            dialog.InitializeWith(MachineState.FreeSpin.LeftCount, ShowFreeSpinCutScene);
        else
            ShowFreeSpinCutScene();
    }

    /// <summary>Override this to open the machine's own dialog class.</summary>
    protected virtual FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address) =>
        SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog>(address);

    /// <summary>
    /// A SubjectId of 12 gives "Slot_12_FreeSpinBeginDialog".
    /// </summary>
    protected virtual string GetFreeSpinBeginAddress() => $"Slot_{context.SubjectId}_FreeSpinBeginDialog";

    /// <summary>Switches to free mode, and updates the labels for each further free spin.</summary>
    protected virtual void UpdateFreeSpinState()
    {
        var free = MachineState.FreeSpin;
        context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
        context.BackgroundView?.UpdateSceneBackground(true);
        context.ActivePanelView.UpdatePanelBackground(true);
        UpdateSpinViewUi(isAverage: false);
    }

    protected virtual void UpdateSpinViewUi(bool isAverage)
    {
        // The run is played at its own bet. FreeSpinEndLogicHandler undoes this with
        // RestoreTotalBet.
        MachineState.Bet.TotalBet = MachineState.FreeSpin.TotalBet;
        context.SpinUiView.UpdateSpinUiState(true, isAverage);
        context.SpinUiView.ShowStopButton(false);
    }

    /// <summary>
    /// The wait of GetFreeSpinBeginDelay starts only after PlayCutSceneAnimation calls back, so an
    /// override that drops its callback stops the flow here.
    /// </summary>
    protected virtual void ShowFreeSpinCutScene() => CutScene.ChangeBehind(context, "free spin begin",
        GetPanelFreeChangeInDelay(), UpdateFreeSpinState,
        end => PlayCutSceneAnimation(() => context.DelayCall(GetFreeSpinBeginDelay(), end)),
        () => onFreeEndCallback?.Invoke(null));

    /// <summary>Machines with a cut scene call back at its end.</summary>
    protected virtual void PlayCutSceneAnimation(Action callback) => callback();

    protected virtual float GetPanelFreeChangeInDelay() => MachineState.Seconds("panelFreeChangeInDelay");

    protected virtual float GetFreeSpinBeginDelay() => MachineState.Seconds("freeSpinBeginDelay");
}
