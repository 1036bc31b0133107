namespace Parlune.Engine;

/// <summary>Moves all tweens of a stage, once a frame, in the order in which they were made.</summary>
public sealed class Tweens
{
    readonly Stage stage;
    readonly List<Tween> playing = [];

    internal Tweens(Stage stage) => this.stage = stage;

    internal float Delta => stage.Clock.Delta;

    /// <summary>The playing tweens, to pause single ones. What a sequence moves is not among them.</summary>
    public IReadOnlyList<Tween> Playing => playing;

    /// <summary>
    /// Starts a tween. <paramref name="begin"/> runs when the movement starts, reads the starting values and
    /// returns what to do as the movement progresses.
    /// </summary>
    public Tween Play(object? target, Node? node, float duration, Func<Action<float>> begin)
    {
        var tween = new Tween(target, node, duration, begin);
        playing.Add(tween);
        return tween;
    }

    /// <summary>Runs a number from one value to another.</summary>
    public Tween Number(Node? node, double from, double to, float duration, Action<double> set) =>
        Play(node, node, duration, () => part => set(from + (to - from) * part));

    /// <summary>Runs a sum of chips; it ends exactly on the last one.</summary>
    public Tween Chips(Node? node, long from, long to, float duration, Action<long> set) =>
        Play(node, node, duration, () => part => set(part >= 1 ? to : from + (long)((decimal)(to - from) * (decimal)part)));

    /// <summary>Calls on a later frame, whatever is paused. It dies with its node, if it has one.</summary>
    public Tween Call(Node? node, float seconds, Action action)
    {
        var tween = new Tween(null, node, 0, static () => static _ => { }) { RestsIn = stage.Clock.Frame };
        playing.Add(tween);
        return tween.After(seconds).OnEnd(action);
    }

    /// <summary>Steps one after another, to be built whole in this frame.</summary>
    public Sequence Sequence(Node? node = null) => new(this, node);

    /// <summary>
    /// Stops all tweens of a component, or of a node and its components, without their end actions. Calls and
    /// sequences have no target and go on.
    /// </summary>
    public void Stop(object target)
    {
        foreach (var tween in playing)
        {
            if (Moves(tween, target))
                tween.Stop();
        }
    }

    public bool IsPlaying(object target)
    {
        foreach (var tween in playing)
        {
            if (tween.Playing && Moves(tween, target))
                return true;
        }
        return false;
    }

    static bool Moves(Tween tween, object target) =>
        !tween.Held && tween.Target != null && (tween.Target == target || tween.Node == target);

    internal void Clear()
    {
        foreach (var tween in playing)
            tween.Stop();
    }

    internal void Run()
    {
        int count = playing.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = playing[i];
            if (!tween.Held && tween.RestsIn != stage.Clock.Frame)
                Move(tween, stage.Clock.Delta);
        }
        playing.RemoveAll(static tween => tween.Held || !tween.Playing);
    }

    /// <summary>Moves a tween on and returns the seconds that were left over at its end; one that fails is over.</summary>
    internal float Move(Tween tween, float seconds)
    {
        try
        {
            return tween.Move(seconds);
        }
        catch (Exception exception)
        {
            tween.Stop();
            stage.Log.Error(exception);
            return 0;
        }
    }
}
