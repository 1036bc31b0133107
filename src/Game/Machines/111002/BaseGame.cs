/*
 * Fits the common spin flow to this machine's battle and duel. On entering the room the first
 * handler sets the jackpots and bet tips to the bet's unlock level and resumes a feature that was
 * under way; a bet change refreshes the same two views. The sub-round handlers put up the battle
 * frame and hide the tips around a spin, and the win state decides when the running total goes
 * back to zero.
 */
using static Hotfix.Slot.Machines.Plumepaw.Machine111002;

namespace Hotfix.Slot.Machines.Plumepaw;

public class EnterRoomLogicHandler111002(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    /// <summary>A battle has no set number of spins, so the spin panel keeps its usual form.</summary>
    protected override void UpdateSpinUiFreeSpinState()
    {
        var free = MachineState.FreeSpin;
        if (free.isFreeSpin)
            context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
    }

    protected override void OnHandleLogic(Action callback)
    {
        int level = MachineState.Bet.GetFeatureUnlockLevel();
        context.Jackpots().InitJackpotLevel(level);
        context.BetTips().InitBetTips(level);

        // The first match wins, so an award round goes ahead of further free spins, and both go
        // ahead of a duel.
        if (MachineState.FreeSpin.IsAwardRound)
        {
            ResumeIn(ProcessType.TYPE_FREE_SPIN_END);
        }
        else if (MachineState.FreeSpin.NextIsFreeSpin)
        {
            ResumeIn(ProcessType.TYPE_FREE_SPIN_BEGIN);
        }
        else if (MachineState.StepSpin.IsStepSpin)
        {
            // The duel asks the server for its fights itself, so the player has nothing to spin.
            context.SpinUiView.ShowSpinButton(false);
            ResumeIn(ProcessType.TYPE_BONUS_GAME);
        }
        else
        {
            callback();
            SlotDialogUtil.Instance.ShowDialog<EnterRoomDialog>("Slot_111002_EnterRoomDialog");
        }
    }
}

public class WaitForSpinLogicHandler111002(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    public override void OnBetChanged()
    {
        int level = MachineState.Bet.GetFeatureUnlockLevel();
        context.Jackpots().UpdateJackpotLevel(level);
        context.BetTips().UpdateBetTips(level);
    }
}

public class SubRoundStartLogicHandler111002(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (MachineState.FreeSpin.NextIsFreeSpin)
        {
            context.ShowFrame(FreeFrame);
            context.Reels().Transform.Need("wheelEffect").Active = false;
        }
        context.BetTips().HideBetTips();
        base.HandleLogic(processType, continuation);
    }
}

public class SubRoundEndLogicHandler111002(ISlotLogicContext context) : SubRoundEndLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        base.HandleLogic(processType, continuation);
        context.BetTips().HideBetTips();
    }
}

public class WinChipsState111002(MachineState state) : WinChipsState(state)
{
    public override void ResetCurrentWinChips()
    {
        // The total survives from the spin that triggers the battle until the free spins are over,
        // so a sub-round in between doesn't wipe it.
        if (machineState.FreeSpin is { isFreeSpin: false, IsTriggered: false })
            CurrentWinChips = 0;
    }
}
