/*
 * Leads from the scatters' animation through the opening dialog to the first spin of the house
 * game. The dialog's answer runs ShowFreeSpinCutScene, which changes the strips, locks the first
 * houses and calls the stored continuation, while the new look comes on a timer of its own. Either
 * may be first, so both show the counter.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>Opens the house game: the scatters play, the dialog names the spins, and each scatter becomes a house of straw.</summary>
public class ScatterGameLogicHandler112004(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    const float LookDelay = 3;
    const float CountDelay = .5f;
    const float HandOverDelay = .5f;

    Action<IProcessArgs?>? onScatterGameEnd;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        onScatterGameEnd = continuation;
        // SpinningLogicHandler112004 started the alarm under this same condition and left it on
        // for the scatters.
        if (MachineState.HasWarning())
            context.Wolf().EndAlarm();
        context.ActivePanelView.AnimationPlayController.PlayScatterAnimation(OnBlinkScatters);
    }

    void OnBlinkScatters()
    {
        int spins = MachineState.Bonus().LeftCount;
        context.SpinUiView.ShowSpinButton(false);
        context.ShowDialog<FreeGameBeginDialog112004>(FreeGameBeginDialog112004.Address)
            .FreeGameInitializeWith(spins, ShowFreeSpinCutScene);
        context.Wolf().SpringUp();
        // Written now: after a quick start the first spin is counted off before the look changes.
        context.Signs().Spins = spins;
        // Runs whether or not the dialog has been answered. It must not write the number: after a
        // quick start that would put 10 back over a 9.
        context.DelayCall(LookDelay, () =>
        {
            context.ShowLook(houseGame: true);
            context.Signs().ShowCounter();
        });
    }

    void ShowFreeSpinCutScene()
    {
        context.ActivePanelView.PanelState.SetReelSymbolSeqConfig(PanelState.FreeSpinStrips);
        PlayMusic(MusicType.Free);
        LockAllScatterPosToHouse();
        context.DelayCall(CountDelay, () =>
        {
            context.Signs().Spins = MachineState.Bonus().LeftCount - 1;
            context.Signs().ShowCounter();
            context.DelayCall(HandOverDelay, () => onScatterGameEnd!(null));
        });
    }

    void LockAllScatterPosToHouse()
    {
        PlaySound("respin_lock1");
        // Straw needs no earlier house on its cell, so these always lock; better houses grow from
        // them later.
        foreach (var scatter in MachineState.ScatterGame.scatters!)
            context.Houses().AddLockLinkSymbol(scatter.col, scatter.row, ChangeHouses112004.Straw);
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
    }
}
