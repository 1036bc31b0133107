namespace Parlune.Engine;

/// <summary>Called in every frame while the component runs.</summary>
public interface IUpdate
{
    void Update();
}

/// <summary>Called with the animators and tweens, after updates and routines.</summary>
public interface IAnimate
{
    void Animate();
}

/// <summary>Called after all updates, routines, animators and tweens of a frame.</summary>
public interface ILateUpdate
{
    void LateUpdate();
}

/// <summary>Called once for every fixed step of the clock.</summary>
public interface IFixedUpdate
{
    void FixedUpdate();
}

/// <summary>
/// What a node can do. Order of its notices: created, enabled, started (before its first frame), disabled, destroyed.
/// </summary>
public abstract class Component : ITransferable
{
    bool enabled = true;
    bool running;
    bool created;
    bool started;

    public Node Node { get; internal set; } = null!;
    public Stage Stage => Node.Stage ?? throw new InvalidOperationException($"'{Node.Path}' is not on a stage.");
    public bool Gone { get; private set; }

    /// <summary>The component's own switch; it runs only while its node is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            Refresh();
        }
    }

    public bool Running => running;

    /// <summary>Passes the fields that make up the component's state; see <see cref="Engine.Transfer"/>.</summary>
    public virtual void Transfer(Transfer transfer) => transfer.Value(ref enabled);

    protected virtual void OnCreated() { }
    protected virtual void OnStart() { }
    protected virtual void OnEnabled() { }
    protected virtual void OnDisabled() { }
    protected virtual void OnDestroyed() { }

    public void Remove()
    {
        if (Gone)
            return;
        Node.Detach(this);
        Destroy();
    }

    internal void Refresh()
    {
        var stage = Node.Stage;
        if (stage != null && !created && !Gone)
        {
            created = true;
            OnCreated();
        }
        bool run = enabled && !Gone && Node.ActiveInTree;
        if (run == running)
            return;
        running = run;
        if (run)
        {
            stage!.Updates.Add(this);
            OnEnabled();
        }
        else
        {
            stage?.Updates.Remove(this);
            OnDisabled();
        }
    }

    internal void StartOnce()
    {
        if (started || !running)
            return;
        started = true;
        OnStart();
    }

    internal void Destroy()
    {
        if (Gone)
            return;
        Gone = true;
        if (running)
        {
            running = false;
            Node.Stage?.Updates.Remove(this);
            OnDisabled();
        }
        if (created)
            OnDestroyed();
    }
}
