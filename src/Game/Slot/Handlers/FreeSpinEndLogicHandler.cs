/*
 * Closes a run of free spins across a server request, so the work is split between HandleLogic and
 * OnEvent. HandleLogic stores the continuation and shows the dialog, whose callback asks the
 * server for the result. When the result arrives as an event, OnEvent changes back to the normal
 * scene, shows the win effect and calls the stored continuation. The flow therefore stays in this
 * step until the answer has come.
 */
namespace Hotfix.Slot;

/// <summary>Ends a run of free spins: dialog, the request for its win, back to the normal scene, the big-win celebration.</summary>
public class FreeSpinEndLogicHandler : LogicHandler
{
    const float CountTime = 2;

    protected Action<IProcessArgs?>? freeEndHandleEndCallback;

    /// <summary>
    /// Only the count-up of the win label holds this step back; CheckCanStartHandleLogic refuses to
    /// start while that blocker is active.
    /// </summary>
    public FreeSpinEndLogicHandler(ISlotLogicContext context) : base(context) =>
        blockers = [ProcessBlockType.TYPE_WIN_NUM_ANIMATION];

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.FreeSpin.IsAwardRound;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        freeEndHandleEndCallback = continuation;
        ShowFreeSpinEndDialog();
    }

    /// <summary>
    /// Reached through OnEnterProcess when EnterRoomLogicHandler jumps here for an award round.
    /// FreeSpinBeginLogicHandler has not run on that path, so the free scene and the counts must be
    /// set here before the dialog opens over them.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        var free = MachineState.FreeSpin;
        context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
        context.BackgroundView?.UpdateSceneBackground(true);
        context.ActivePanelView.UpdatePanelBackground(true);
    }

    protected virtual void ShowFreeSpinEndDialog()
    {
        var free = MachineState.FreeSpin;
        // The request has to go out even when no dialog opens, because only its answer moves the
        // flow on.
        if (OpenFreeSpinEndDialog(GetFreeSpinEndAddress()) is { } dialog)
            dialog.InitializeWith(free.GetCurrentWin(), free.TotalCount, CountTime, AddFreeSpinWinChipsToBalance);
        else
            AddFreeSpinWinChipsToBalance();
    }

    /// <summary>Override this to open the machine's own dialog class.</summary>
    protected virtual FreeSpinEndDialog? OpenFreeSpinEndDialog(string address) =>
        SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog>(address);

    protected virtual string GetFreeSpinEndAddress() => $"Slot_{context.SubjectId}_FreeSpinEndDialog";

    protected virtual void AddFreeSpinWinChipsToBalance() => OnFreeSpinEnd();

    /// <summary>Asks for the run's win; the answer comes as an event.</summary>
    protected virtual void OnFreeSpinEnd() => context.GetSpinFromServer();

    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (type != SlotEventType.TYPE_SPIN_RESULT_RECEIVED)
            return;
        // The win info is read inside the last callback, after the result has arrived. If it is
        // null or its level has no effect, ShowWinEffect calls back at once and the flow still
        // continues.
        CutScene.ChangeBehind(context, "free spin end", GetPanelFreeChangeOutDelay(), UpdateFreeSpinState, PlayCutSceneAnimation,
            () => ShowWinEffect(MachineState.FreeSpin.winInfo, () => freeEndHandleEndCallback?.Invoke(null), IsQuietAfterBigWin));
    }

    /// <summary>The music comes back only with the next spin.</summary>
    protected virtual bool IsQuietAfterBigWin => true;

    /// <summary>Back to normal mode.</summary>
    protected virtual void UpdateFreeSpinState()
    {
        context.BackgroundView?.UpdateSceneBackground(false);
        context.ActivePanelView.UpdatePanelBackground(false);
        UpdateSpinViewUi();
        RestoreTriggerSymbol();
    }

    protected virtual void UpdateSpinViewUi()
    {
        // The bet must be restored first, since UpdateSpinUiViewTotalBet shows whatever
        // Bet.TotalBet holds at that moment.
        MachineState.Bet.RestoreTotalBet();
        UpdateSpinUiViewTotalBet(true);
        context.SpinUiView.UpdateSpinUiState(false, false);
        if (MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowAutoStopButton(true);
        else
            context.SpinUiView.ShowSpinButton(false);
    }

    /// <summary>Shows the grid on which the free spins were won.</summary>
    protected virtual void RestoreTriggerSymbol()
    {
        // With no stored panels, null or empty, the grid stays as it is; with several, the first
        // is shown.
        if (MachineState.FreeSpin.triggerSymbolPanels is not { Count: > 0 } panels)
            return;
        context.ActivePanelView.UpdateSymbolSequence(panels[0].Panel);
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
    }

    protected virtual void PlayCutSceneAnimation(Action callback) => callback();

    protected virtual float GetPanelFreeChangeOutDelay() => MachineState.Seconds("panelFreeChangeOutDelay");
}
