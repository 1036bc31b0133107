/*
 * Takes the machine through winning, beginning and ending free spins. The scatter step flies eggs
 * to the super bonus counter and then adds one mark. The begin and end steps choose their dialogs
 * and play the fire wall, and partway through it they swap the bet's frames for those of the free
 * spins, or back. The bet's own cycle stays stored in LockFrameState111006 meanwhile.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>Winning scatters lay an egg into the super bonus counter.</summary>
public class ScatterGameLogicHandler111006(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    const float FlightTime = .8f;
    const float PauseAfterCount = .5f;

    /// <summary>The eggs arrive as the scatters' animation ends.</summary>
    const float UntilFlight = 2.2f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Runs beside the base animation, not after it: the eggs land at 2.2 + .8 = 3 seconds.
        context.DelayCall(UntilFlight, FlyEggs);
        base.HandleLogic(processType, _ =>
        {
            MachineState.MainPanel().AddFreeSpinCount();
            context.ShowSuperBonusCount();
            context.Brood().Cheer();
            context.DelayCall(PauseAfterCount, () => continuation(null));
        });
    }

    void FlyEggs()
    {
        // The new mark isn't counted yet, so the count is the index of the next free place: with 3
        // marks the eggs fly to Item3, the fourth. Run after AddFreeSpinCount, this would aim one
        // place too far.
        var target = context.GetView<SuperBonusCountView111006>()!.PlaceOf(MachineState.MainPanel().FreeSpinCount);
        foreach (var cell in MachineState.ScatterGame.scatters ?? [])
        {
            var from = context.ActivePanelView.GetPanelCellPosition(cell.col, cell.row);
            Flight.Play(context, "Slot_111006_EggFly", from, target, FlightTime);
        }
    }
}

public class FreeSpinBeginLogicHandler111006(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    const float UntilFramesChange = 2;

    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        FadeOutMusic();
        PlaySound("FreeStart");
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog111006>(address);
        if (MachineState.FreeSpin.IsSuper)
            dialog?.ShowSuperTitle();
        return dialog;
    }

    /// <summary>
    /// The argument is passed over; the panel's look depends on whether the spins are super.
    /// </summary>
    protected override void UpdateSpinViewUi(bool isAverage) => base.UpdateSpinViewUi(MachineState.FreeSpin.IsSuper);

    protected override void PlayCutSceneAnimation(Action callback) => FireWall.Play(context, UntilFramesChange, ChangeFrames, callback);

    void ChangeFrames()
    {
        // Must come before RefreshLockFrame, which draws the cycle that this switch selects.
        MachineState.LockFrames().SetCanUseFreeLockState(true);
        context.Frames().RefreshLockFrame();
    }
}

public class FreeSpinEndLogicHandler111006(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    const float UntilFramesChange = 1;

    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips > 0 ? base.GetFreeSpinEndAddress() : "Slot_111006_FreeSpinNextDialog";

    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        FadeOutMusic();
        PlaySound("FreeWin");
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog1110006>(address);
        // Asks for a win as GetFreeSpinEndAddress does, so the title nodes are only looked up in
        // the dialog that shows a sum.
        if (MachineState.FreeSpin is { IsSuper: true, totalWinChips: > 0 })
            dialog?.ShowSuperTitle();
        return dialog;
    }

    protected override void PlayCutSceneAnimation(Action callback) => FireWall.Play(context, UntilFramesChange, ChangeFrames, callback);

    void ChangeFrames()
    {
        EmptyCounterAfterSuperSpins();
        var frames = MachineState.LockFrames();
        frames.ResetFreespinEnd();
        // With the switch still on, RefreshLockFrame would find the record just set to null and
        // show a count of 0 and no frames.
        frames.SetCanUseFreeLockState(false);
        context.Frames().RefreshLockFrame();
    }

    /// <summary>
    /// Ordinary free spins leave the marks standing, so they add up from one win to the next until
    /// super spins have been played.
    /// </summary>
    void EmptyCounterAfterSuperSpins()
    {
        if (!MachineState.FreeSpin.IsSuper)
            return;
        MachineState.MainPanel().FreeSpinCount = 0;
        context.ShowSuperBonusCount();
    }
}

/// <summary>The cut scene into free spins and out of them.</summary>
static class FireWall
{
    const float Time = 4;

    public static void Play(ISlotLogicContext context, float changeAt, Action change, Action end)
    {
        var scene = context.AddToMachine("Slot_111006_Transition");
        PlaySound("FreeTransition");
        AnimationUtil.PlayAnimation(scene, "Slot_111006_Transition");
        // Both delays start now, so changeAt has to stay below Time: the frames change at 2
        // seconds on the way in or 1 on the way out, and the scene ends at 4.
        context.DelayCall(changeAt, change);
        context.DelayCall(Time, () =>
        {
            scene.Destroy();
            end();
        });
    }
}
