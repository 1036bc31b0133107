using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

public static class AnimationUtil
{
    /// <summary>Plays a state; the callback comes at the next clip end. Without an animator nothing happens.</summary>
    public static void PlayAnimation(Node node, string stateName, Action? onEnd = null) =>
        node.Get<Animator>()?.Play(stateName, onEnd);

    /// <summary>Plays a state from a point in clip lengths, with a call at a time of its clip (1000 means at its end).</summary>
    public static void Play(
        Node node, string stateName, Action? callback = null, float startFrame = 0, bool oneOffEvent = true, float time = 1000)
    {
        if (node.Get<Animator>() is not { } animator)
            return;
        if (callback != null)
            node.GetOrAdd<MonoAnimationEventProxy>().AddAnimationEvent(stateName, _ => callback(), time, oneOffEvent: oneOffEvent);
        animator.Play(stateName, from: startFrame);
    }

    /// <summary>Shows a node that may be hidden, and plays one of its states.</summary>
    public static void Show(this Node node, string state, Action? ended = null)
    {
        node.Active = true;
        PlayAnimation(node, state, ended);
    }

    /// <summary>Shows an effect and plays it from its start, particles too.</summary>
    public static void Replay(this Node effect, string state, Action? ended = null)
    {
        effect.Active = true;
        effect.GetAllBelow<Particles>().ForEach(particles => particles.Restart());
        PlayAnimation(effect, state, ended);
    }
}
