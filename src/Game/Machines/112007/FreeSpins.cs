using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>The pick has announced the free spins, so they begin without a dialog.</summary>
public class FreeSpinBeginLogicHandler112007(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    public override void HandleRestoreStateLogic(ProcessType processType) => UpdateFreeSpinStateOnce();

    protected override void ShowFreeSpinBegin() => ShowFreeSpinCutScene();

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        if (MachineState.FreeSpin.IsTriggered)
            UpdateFreeSpinStateOnce();
    }

    void UpdateFreeSpinStateOnce()
    {
        context.Field().PlayTreeAnimationLoop(force: false);
        context.BackgroundView!.ShowLook("Free");
    }
}

/// <summary>Behind the curtains the day comes back, with the symbols and bubbles of the spin that won the pick.</summary>
public class FreeSpinEndLogicHandler112007(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    const float RestoreDelay = 2;

    protected override void ShowFreeSpinEndDialog() => context.DelayCall(MachineState.Seconds("freeDialogDelayTime"), () =>
    {
        FadeOutMusic();
        PlaySound("free_win");
        base.ShowFreeSpinEndDialog();
    });

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address) =>
        SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112007>(address);

    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips != 0 ? "Slot_112007_FreespinEnd" : "Slot_112007_FreespinNext";

    protected override void PlayCutSceneAnimation(Action callback)
    {
        context.PlayTransition(callback);
        context.Field().CloseAllWilds();
    }

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        context.BackgroundView!.PlayBackgroundAnimation("FreeToNormal");
        MachineState.Jackpot.LockJackpot(false);
    }

    protected override void RestoreTriggerSymbol() => context.DelayCall(RestoreDelay, () =>
    {
        var free = MachineState.FreeSpin;
        if (free.triggerSymbolPanels is not [var trigger, ..])
            return;
        base.RestoreTriggerSymbol();
        var field = context.Field();
        field.ClearWheelEffect();
        field.ClearPaoPaoInfos();
        // The bubbles belong to the bet that won the pick. A player who came back in between may have another one now.
        if (trigger.PaoPaoExtra is { } bubbles)
            MachineState.Bubbles().Keep(free.TotalBet, bubbles);
        field.LoadBetSakura(Digits(MachineState.Bet.TotalBet));
        field.ShowTreeOfBet();
    });
}

public class FreeSpinEndDialog112007(Node node) : FreeSpinEndDialog(node)
{
    public override void OnCollectClicked() => AnswerAfterClosing(state: "Finish");
}
