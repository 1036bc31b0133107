/*
 * Closes a round in a fixed order: balance, machine state, bet lists, jackpot views, then the
 * round-end event and the continuation. Both paths finish through the local function End, either
 * directly or after a short delay when a level-up board is waiting.
 */
namespace Hotfix.Slot;

/// <summary>Pays the win to the shown balance and hands the round to the rest of the game.</summary>
public class RoundEndLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const float LevelUpDelay = .5f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Both values are taken before the state updates below, so End reports the win as it stood
        // on entry, even when it runs half a second later.
        long final = MachineState.WinChips.FinalWinChips;
        float rate = MachineState.WinChips.FinalWinRate;
        UpdateBalanceWinChips(true, 0);
        MachineState.UpdateStateBeforeCallRoundEnd();
        MachineState.UpdateStateOnRoundEnd();

        var bet = MachineState.Bet;
        if (bet.UpdateUnlockTotalBetList())
            UpdateJackpotViewLockStatus();
        if (context.ServiceProvider.IsBetListNeedUpdate())
            bet.UpdateBetList(context.ServiceProvider.GetAvailableBetList(context.SubjectId));
        UpdateSpinUiViewTotalBet(lockBet: true);
        foreach (var view in context.JackpotViews)
            view.UpdateJackpotValue();

        // Read after the round-end updates, unlike the win, and kept for End, so a delayed event
        // carries the same answer as a direct one.
        bool nextCost = !bet.NextSpinNotCostBet;
        void End()
        {
            EventBus.Dispatch(new EventSpinRoundEnd(final, rate, nextCost), null);
            continuation(null);
        }
        // The level-up dialog is about to open, so the count-up is cut short.
        if (context.SpinUiView.GetNumAnimationEndTime() > 0 && Client.Level?.HasBoardToShow() == true)
        {
            context.DelayCall(LevelUpDelay, () =>
            {
                context.SpinUiView.StopWinAnimation(final);
                End();
            });
        }
        else
        {
            End();
        }
    }

    protected virtual void UpdateJackpotViewLockStatus()
    {
        int level = MachineState.Bet.GetFeatureUnlockLevel();
        foreach (var view in context.JackpotViews)
            view.UpdateJackpotLockStatus(level);
    }
}
