using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>
/// A template that plays a state once over the machine and is gone. Its sound, if it has one, is called like
/// it with "_Sound".
/// </summary>
public static class CutScene
{
    public static void Play(ISlotLogicContext context, string address, Action callback, string state = "Default")
    {
        if (context.ResourceProvider.GetSlotPrefab(address) is not { } scene)
        {
            callback();
            return;
        }
        scene.SetParent(context.GetTransform(), keepWorld: false);
        string sound = $"{address}_Sound";
        if (context.ResourceProvider.Has(sound))
            AudioUtil.Instance.PlayAudioFx(sound);
        void End()
        {
            scene.Destroy();
            callback();
        }
        if (scene.Get<Animator>() is { } animator)
            animator.Play(state, End);
        else
            End();
    }

    /// <summary>
    /// Changes the machine behind a cut scene. A change that would come only after the scene's end is a mistake in the
    /// machine's delays: it is made then, before the next step begins.
    /// </summary>
    /// <param name="play">Plays the scene and calls back at its end.</param>
    public static void ChangeBehind(ISlotLogicContext context, string name, float delay, Action change, Action<Action> play, Action end)
    {
        bool changed = false;
        void Change()
        {
            if (changed)
                return;
            changed = true;
            change();
        }
        context.DelayCall(delay, Change);
        play(() =>
        {
            if (!changed)
                Launch.Stage.Log.Error($"{name} cut scene param error !");
            Change();
            end();
        });
    }
}
