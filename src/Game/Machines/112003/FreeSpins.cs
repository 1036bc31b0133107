/*
 * Adapts the start and the end of free spins to this machine through overrides of the base
 * handlers. The start skips the dialog and goes to the cut scene, while the end waits, shows a
 * dialog and puts the machine back into its base look. Both play their cut scene through the view
 * that Gate returns.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The player has just chosen the free spins, so they begin without a dialog.</summary>
public class FreeSpinBeginLogicHandler112003(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    public override void HandleRestoreStateLogic(ProcessType processType) => context.Title().ShowFreeSpins();

    protected override void ShowFreeSpinBegin() => ShowFreeSpinCutScene();

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        // The same test decides both background and title: free spins get their own of each,
        // anything else gets the "FreeLink" background and keeps its title.
        context.BackgroundView!.PlayBackgroundAnimation(IsNeedShowFreeSpinBegin() ? "FreeSpin" : "FreeLink");
        if (IsNeedShowFreeSpinBegin())
            context.Title().ShowFreeSpins();
    }

    protected override void PlayCutSceneAnimation(Action callback) => context.Gate().Play(() =>
    {
        FadeInMusic();
        callback();
    });
}

/// <summary>
/// Clears what the free spins left in the shared state, so that the base game starts without it.
/// </summary>
public class FreeSpinEndLogicHandler112003(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    /// <summary>
    /// The delay leaves the last spin's result in sight before the dialog covers it.
    /// </summary>
    protected override void ShowFreeSpinEndDialog() =>
        context.DelayCall(MachineState.Seconds("freeDialogDelayTime"), base.ShowFreeSpinEndDialog);

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        FadeOutMusic();
        PlaySound("free_win");
        return SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112003>(address);
    }

    /// <summary>
    /// A round that won nothing gets a dialog of its own, chosen by a total of exactly 0.
    /// </summary>
    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips != 0 ? "Slot_112003_FreespinEnd" : "Slot_112003_FreespinNext";

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        MachineState.Free().fortuneBonusWin = 0;
        // PanelState112003 puts this value on rolling coins during free spins; at 0 it draws
        // random values again.
        MachineState.Choice().rollingFreeWinChips = 0;
        MachineState.Jackpot.LockJackpot(false);
        context.BackgroundView!.PlayBackgroundAnimation("FreeToNormal");
        context.Title().ShowBaseGame();
    }

    protected override void PlayCutSceneAnimation(Action callback) => context.Gate().Play(callback);
}
