using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Reports the clip ends of its node's <see cref="Animator"/>, and chosen moments inside its clips.</summary>
public class MonoAnimationEventProxy : Component
{
    Action<string>? onAnimationEnd;

    Animator? Animator => Node.Get<Animator>();

    /// <summary>Gets the name of each clip that ends, after <see cref="AddEndEventToAllAnimation"/>.</summary>
    public void SetEndEventCallback(Action<string>? callback) => onAnimationEnd = callback;

    /// <summary>False without an animator.</summary>
    public bool AddEndEventToAllAnimation()
    {
        if (Animator is not { } animator)
            return false;
        animator.ClipEnded = OnAnimationEnd;
        return true;
    }

    /// <summary>The length of the first clip whose name contains this text; -1 when there is none.</summary>
    public float GetStateDuration(string stateName) =>
        Animator?.States.Find(state => state.Clip.Name.Contains(stateName))?.Clip.Length ?? -1;

    /// <summary>
    /// Calls at a time of a state's clip, or at its end for a time beyond. The callback gets <paramref name="extraArgs"/>,
    /// or the state's name when they are empty. False without an animator.
    /// </summary>
    public bool AddAnimationEvent(string stateName, Action<string> eventCallback, float time, string extraArgs = "", bool oneOffEvent = true)
    {
        if (Animator is not { } animator)
            return false;
        animator.CallAt(stateName, time, () => eventCallback(extraArgs.Length > 0 ? extraArgs : stateName), oneOffEvent);
        return true;
    }

    void OnAnimationEnd(string clipName) => onAnimationEnd?.Invoke(clipName);
}
