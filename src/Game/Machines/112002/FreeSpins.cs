/*
 * Runs this machine's way into and out of free spins, and its scatter celebration. The begin and
 * end handlers give their base classes a dialog and its address. Both hand the cut scene to Wave,
 * which calls back only once the animation has ended, so the flow waits for it.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Pearldeep;

public class FreeSpinBeginLogicHandler112002(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    protected override FreeSpinBeginDialog? OpenFreeSpinBeginDialog(string address)
    {
        PlaySound("Freestart");
        return SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog112002>(address);
    }

    protected override string GetFreeSpinBeginAddress() => "Slot_112002_FreeBegin";

    protected override void PlayCutSceneAnimation(Action callback) => Wave.Play(context, callback);
}

public class FreeSpinEndLogicHandler112002(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    protected override FreeSpinEndDialog? OpenFreeSpinEndDialog(string address)
    {
        FadeOutMusic();
        PlaySound("FreeEnd");
        return SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112002>(address);
    }

    /// <summary>
    /// A total of 0 chips picks the BetterLuck address, 1 chip or more the FreeEnd one.
    /// </summary>
    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips > 0 ? "Slot_112002_FreeEnd" : "Slot_112002_BetterLuck";

    protected override void PlayCutSceneAnimation(Action callback)
    {
        // The sound began with the end dialog and would otherwise run on under the cut scene's
        // own.
        StopSound("FreeEnd");
        Wave.Play(context, callback);
    }
}

/// <summary>The mermaid cheers for the scatters; in free spins a notice tells how many more they have won.</summary>
public class ScatterGameLogicHandler112002(ISlotLogicContext context) : ScatterGameLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        context.Lagoon().PlayWinAnim();
        // The base's result is dropped: the notice comes next, and the flow goes on with null only
        // after it.
        base.HandleLogic(processType, _ => ExtraFreeSpin("Slot_112002_FreeBeginRetrigger", () => continuation(null)));
    }
}

/// <summary>The cut scene into free spins and out of them.</summary>
static class Wave
{
    public static void Play(ISlotLogicContext context, Action callback)
    {
        // Relies on InitializeAnimationView having registered the scene as the first animation
        // view.
        var scene = context.AnimationViews[0].Transform;
        PlaySound("Cutscene");
        scene.Replay("Slot_112002_Transition", () =>
        {
            // Hidden before the callback, so that what follows isn't covered by the last frame.
            scene.Active = false;
            callback();
        });
    }
}
