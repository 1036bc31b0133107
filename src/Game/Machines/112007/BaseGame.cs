using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>Shows tree and bubbles, and takes a player who comes back into his feature.</summary>
public class EnterRoomLogicHandler112007(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        var field = context.Field();
        field.SetActiveTreeBet(context.GetRoomEnterInfo().unlockTotalBetList is [var treeBet, ..] ? treeBet : long.MaxValue);
        field.PlayTreeAnimationLoop(force: false);
        if (MachineState.HasPickGame())
        {
            ResumeIn(ProcessType.TYPE_BONUS_GAME);
        }
        else if (MachineState.FreeSpin.IsAwardRound)
        {
            ResumeIn(ProcessType.TYPE_FREE_SPIN_END);
        }
        else if (MachineState.FreeSpin.NextIsFreeSpin)
        {
            field.LoadBetSakura(FreeSpinSet);
            ResumeIn(ProcessType.TYPE_FREE_SPIN_BEGIN);
        }
        else
        {
            field.LoadBetSakura(Digits(MachineState.Bet.TotalBet));
            field.ShowFreeSakuraDialog();
            callback();
        }
    }
}

/// <summary>Each bet has its own bubbles, and the tree wakes or falls asleep at the tree bet.</summary>
public class WaitForSpinLogicHandler112007(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    public override void OnBetChanged()
    {
        // The end of free spins brings both back behind its curtains.
        if (MachineState.FreeSpin.IsFinished)
            return;
        context.Field().UpdateTree();
        context.Field().LoadBetSakura(Digits(MachineState.Bet.TotalBet));
    }
}

public class RoundStartLogicHandler112007(ISlotLogicContext context) : RoundStartLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        context.Field().OnSpinBegin();
        base.HandleLogic(processType, continuation);
    }
}

public class SubRoundStartLogicHandler112007(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    /// <summary>The two strip sets of the sleeping tree follow those of the active one.</summary>
    const int WithoutTree = 2;

    protected override int GetStripSet() => base.GetStripSet() + (context.Field().IsActiveFreeSakura() ? 0 : WithoutTree);
}

/// <summary>After a pick the bubbles of the free spins take the field.</summary>
public class RoundEndLogicHandler112007(ISlotLogicContext context) : RoundEndLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        ResetGameData();
        base.HandleLogic(processType, continuation);
    }

    void ResetGameData()
    {
        if (!MachineState.Pick().IsPickGameEnd())
            return;
        context.Field().ClearPaoPaoInfos();
        MachineState.Bubbles().UpdateFreeGameState();
        context.Field().LoadBetSakura(FreeSpinSet);
    }
}
