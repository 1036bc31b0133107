/*
 * Frames the free spins: no opening dialog, and at the end a dialog, the payout and the way back
 * to the normal scene. The end handler overrides single steps of its base class, which decides
 * when they run.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The choice has announced the free spins already.</summary>
public class FreeSpinBeginLogicHandler111004(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    protected override bool IsNeedShowFreeSpinBegin() => false;
}

public class FreeSpinEndLogicHandler111004(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    const float CountTime = 3;

    /// <summary>
    /// Chooses both the win sound and the dialog: one with the sum, or one for a round that won
    /// nothing.
    /// </summary>
    bool HasWon => MachineState.FreeSpin.totalWinChips != 0;

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        base.HandleRestoreStateLogic(processType);
        context.ChangeToNormalSceneBackground();
    }

    protected override void ShowFreeSpinEndDialog() => context.DelayCall(MachineState.Seconds("dialogDelayTime"), () =>
    {
        FadeOutMusic();
        if (HasWon)
            PlaySound("FreeWin");
        // If no dialog opens, the win is booked directly; otherwise the dialog does it through its
        // callback.
        if (OpenDialog<EndDialog111004>(GetFreeSpinEndAddress()) is not { } dialog)
        {
            AddFreeSpinWinChipsToBalance();
            return;
        }
        var free = MachineState.FreeSpin;
        dialog.InitializeWith(free.totalWinChips, free.TotalCount, CountTime, AddFreeSpinWinChipsToBalance);
        dialog.ChangeDialogContent(context, isFree: true);
    });

    protected override string GetFreeSpinEndAddress() => HasWon ? EndDialog111004.Address : "Slot_111004_FreeSpinNextDialog";

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        context.ChangeToNormalSceneBackground();
        context.ActivePanelView.LoopScatters();
        context.ActivePanelView.PanelState.ClearWinLineInfo();
    }

    /// <summary>
    /// The callback comes 3.8 seconds later, when the doors have gone, or at once without doors.
    /// </summary>
    protected override void PlayCutSceneAnimation(Action callback) => CutSceneAnimationView111004.Play(context, callback);
}
