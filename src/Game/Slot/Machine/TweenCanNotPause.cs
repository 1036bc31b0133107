using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>The tweens that go on while the machine is paused.</summary>
public static class TweenCanNotPause
{
    static readonly List<Tween> tweens = [];

    public static void AddTween(Tween tween)
    {
        tweens.RemoveAll(old => !old.Playing);
        tweens.Add(tween);
    }

    public static void RemoveTween(Tween tween) => tweens.Remove(tween);

    public static bool HasTween(Tween tween) => tweens.Contains(tween);
}
