/*
 * Runs the start and end of free spins and the scatter step between them. Each handler keeps the
 * base's flow and supplies the machine's dialogs, cut scene and sounds. Steps go on through
 * callbacks, so each one has to be passed on or the game stops there.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Coinscale;

public class Slot112001FreeSpinBeginLogicHandler(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        FadeOutMusic();
        return SlotDialogUtil.Instance.ShowDialog<Slot112001FreeSpinBeginDialog>(address);
    }

    protected override string GetFreeSpinBeginAddress() => "Slot_112001_FreeBegin";

    protected override void PlayCutSceneAnimation(Action callback) => context.PlayTransition(callback);
}

public class Slot112001FreeSpinEndLogicHandler(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    const float PauseBeforeDialog = 2;

    /// <summary>
    /// The music fades after the pause, just as the dialog opens, so it plays on for the 2 seconds
    /// before.
    /// </summary>
    protected override void ShowFreeSpinEndDialog() => context.DelayCall(PauseBeforeDialog, () =>
    {
        FadeOutMusic();
        base.ShowFreeSpinEndDialog();
    });

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address) =>
        SlotDialogUtil.Instance.ShowDialog<Slot112001FreeSpinEndDialog>(address);

    /// <summary>
    /// Free spins that won nothing get a dialog of their own.
    /// </summary>
    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips != 0 ? "Slot_112001_FreeEnd" : "Slot_112001_FreeNext";

    protected override void PlayCutSceneAnimation(Action callback) => context.PlayTransition(callback);
}

/// <summary>A fanfare for the scatters; in free spins a notice tells how many more they have won.</summary>
public class Slot112001ScatterGameLogicHandler(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // The base's continuation is wrapped: the notice of extra spins comes first, and the real
        // continuation follows when it is done. The base's arguments are dropped and null is
        // passed on.
        base.HandleLogic(processType, _ => ExtraFreeSpin("Slot_112001_FreeExtraspins", () => continuation(null)));
        if (MachineState.FreeSpin.IsTriggered || MachineState.FreeSpin.IsReTriggered)
            PlaySound("FreeRing");
    }
}
