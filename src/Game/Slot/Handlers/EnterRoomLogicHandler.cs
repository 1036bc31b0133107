namespace Hotfix.Slot;

/// <summary>Shows the machine as the player left it, and goes straight to the end of free spins where that is due.</summary>
public class EnterRoomLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.UpdateStateOnEnterRoom(context.GetRoomEnterInfo());
        UpdateEnterRoomBet();
        UpdateSpinUiFreeSpinState();
        UpdateEnterRoomWinChips();
        foreach (var view in context.JackpotViews)
            view.UpdateJackpotValue();
        context.ActivePanelView.UpdateInitializeSymbolSequence();
        OnHandleLogic(() =>
        {
            if (MachineState.FreeSpin.IsAwardRound)
                ResumeIn(ProcessType.TYPE_FREE_SPIN_END);
            else
                continuation(null);
        });
    }

    /// <summary>Machines show more of their own state here, and call back when the flow may go on.</summary>
    protected virtual void OnHandleLogic(Action callback) => callback();

    /// <summary>Sends a player who comes back straight into the step of his feature, in place of the callback.</summary>
    protected void ResumeIn(ProcessType step)
    {
        context.SpinUiView.UpdateTotalBet(false);
        context.EnterProcess(step, new ProcessArgs(isEnterRoomJump: true));
    }

    protected virtual void UpdateSpinUiFreeSpinState()
    {
        var free = MachineState.FreeSpin;
        if (!free.isFreeSpin)
            return;
        context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, MachineState.LinkGame.IsLinkNotEnd);
        context.SpinUiView.UpdateSpinUiState(true, false);
    }

    /// <summary>Shows the bet. The player can change it once the machine waits for him.</summary>
    protected void UpdateEnterRoomBet()
    {
        MachineState.Bet.InitRecommendBet();
        UpdateSpinUiViewTotalBet(lockBet: true);
    }

    protected void UpdateEnterRoomWinChips() => context.SpinUiView.UpdateWinLabelChips(MachineState.WinChips.CurrentWinChips);
}
