namespace Parlune.Engine;

/// <summary>Moves all tweens of a stage, once a frame, in the order in which they were made.</summary>
public sealed class Tweens
{
    readonly Stage stage;
    readonly List<Tween> playing = [];

    internal Tweens(Stage stage) => this.stage = stage;

    internal float Delta => stage.Clock.Delta;

    /// <summary>The playing tweens, to pause single ones.</summary>
    public IReadOnlyList<Tween> Playing => playing;

    /// <summary>
    /// Starts a tween. <paramref name="begin"/> runs when the movement starts, reads the starting values and
    /// returns what to do at each part of the way.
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
    public Tween Call(Node? node, float seconds, Action action) =>
        Play(null, node, 0, static () => static _ => { }).After(seconds).OnEnd(action);

    /// <summary>Steps one after another, to be built whole in this frame.</summary>
    public Sequence Sequence(Node? node = null) => new(this, node);

    /// <summary>Stops all tweens of a node or component, without their end actions.</summary>
    public void Stop(object target)
    {
        foreach (var tween in playing)
        {
            if (tween.Target == target || tween.Node == target)
                tween.Stop();
        }
    }

    public bool IsPlaying(object target)
    {
        foreach (var tween in playing)
        {
            if (tween.Playing && (tween.Target == target || tween.Node == target))
                return true;
        }
        return false;
    }

    internal void Clear()
    {
        foreach (var tween in playing)
            tween.Stop();
        playing.Clear();
    }

    internal void Run()
    {
        int count = playing.Count;
        for (int i = 0; i < count && i < playing.Count; i++)
        {
            var tween = playing[i];
            if (tween.Holder == null)
                tween.Move(Delta);
            else if (!tween.Holder.Playing)
                tween.Stop();
        }
        playing.RemoveAll(static tween => !tween.Playing);
    }
}
