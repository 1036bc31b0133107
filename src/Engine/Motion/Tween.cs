namespace Parlune.Engine;

/// <summary>A value that changes over time. It ends without a callback when its target or node is destroyed, and goes on while that is hidden.</summary>
public sealed class Tween
{
    readonly Func<Action<float>> begin;
    Action<float>? apply;
    Action? started;
    Action<float>? stepped;
    Action? ended;
    Curve curve = Curves.Default;
    float delay;
    float elapsed;

    internal Tween(object? target, Node? node, float duration, Func<Action<float>> begin)
    {
        Target = target;
        Node = node;
        Duration = duration;
        this.begin = begin;
    }

    public object? Target { get; }
    public Node? Node { get; }
    public float Duration { get; }
    public bool Playing { get; private set; } = true;
    public bool Paused { get; set; }

    /// <summary>Part of a sequence, which moves it.</summary>
    internal bool Held { get; set; }

    /// <summary>A frame in which it does not move yet.</summary>
    internal long RestsIn { get; init; } = -1;

    public Tween After(float seconds)
    {
        delay = seconds;
        return this;
    }

    public Tween Along(Curve value)
    {
        curve = value;
        return this;
    }

    public Tween OnStart(Action action)
    {
        started += action;
        return this;
    }

    public Tween OnStep(Action<float> action)
    {
        stepped += action;
        return this;
    }

    public Tween OnEnd(Action action)
    {
        ended += action;
        return this;
    }

    public void Stop() => Playing = false;

    /// <summary>Jumps to the end.</summary>
    public void Complete(bool callback = true)
    {
        if (!callback)
            ended = null;
        bool ends = apply != null && elapsed >= Duration;
        if (!Playing || ends)
            return;
        Paused = false;
        delay = 0;
        Move(Duration + 1);
    }

    /// <summary>Moves on and tells how many of the seconds were left over at the end.</summary>
    internal float Move(float seconds)
    {
        if (Node is { Gone: true } || Target is Component { Gone: true })
            Playing = false;
        if (!Playing)
            return seconds;
        if (Paused)
            return 0;
        if (delay > 0)
        {
            delay -= seconds;
            if (delay > 0)
                return 0;
            seconds = -delay;
        }
        if (apply == null)
        {
            apply = begin();
            started?.Invoke();
            if (!Playing)
                return seconds;
        }
        elapsed += seconds;
        bool over = elapsed >= Duration;
        float part = over ? 1 : curve(elapsed / Duration);
        apply(part);
        stepped?.Invoke(part);
        if (!over || !Playing)
            return 0;
        Playing = false;
        ended?.Invoke();
        return elapsed - Duration;
    }
}
