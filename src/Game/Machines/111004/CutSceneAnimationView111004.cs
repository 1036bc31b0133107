using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The tomb's doors, which close over the machine and open again.</summary>
public class CutSceneAnimationView111004(Node node) : AnimationView(node)
{
    public const float Duration = 3.8f;

    /// <summary>Calls back when the doors have gone; at once where the machine has none.</summary>
    public static void Play(ISlotLogicContext context, Action? callback = null)
    {
        if (context.AnimationViews is not [var doors, ..])
        {
            callback?.Invoke();
            return;
        }

        FadeOutMusic();
        PlaySound("FeatureBegin");
        doors.SetActive(true);
        AnimationUtil.PlayAnimation(doors.Transform, "Open");
        context.DelayCall(Duration, () =>
        {
            doors.SetActive(false);
            callback?.Invoke();
        });
    }
}
