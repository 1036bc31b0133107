using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// A template that plays its state "Default" once over the machine and is gone. Its sound, if it has one, is called like
/// it with "_Sound".
/// </summary>
public static class CutScene
{
    public static void Play(ISlotLogicContext context, string address, Action callback)
    {
        if (context.ResourceProvider.GetSlotPrefab(address) is not { } scene)
        {
            callback();
            return;
        }
        scene.SetParent(context.GetTransform(), keepWorld: false);
        AudioUtil.Instance.PlayAudioFx($"{address}_Sound");
        void End()
        {
            scene.Destroy();
            callback();
        }
        if (scene.Get<Animator>() is { } animator)
            animator.Play("Default", End);
        else
            End();
    }
}
