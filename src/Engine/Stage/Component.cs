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
/// One that fails is logged; the others go on.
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

    /// <summary>The component this one was copied from.</summary>
    internal Component? Source { get; set; }

    /// <summary>The component's own switch; it runs only while its node is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            RefreshRunning();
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

    internal void RefreshRunning()
    {
        var stage = Node.Stage;
        if (stage != null && !created && !Gone)
        {
            created = true;
            Tell(Notice.Created);
        }
        bool run = enabled && !Gone && Node.ActiveInTree;
        if (run == running)
            return;
        running = run;
        stage?.TreeChanged();
        if (run)
        {
            stage!.Updates.Add(this);
            Tell(Notice.Enabled);
        }
        else
        {
            stage?.Updates.Remove(this);
            Tell(Notice.Disabled);
        }
    }

    internal void StartOnce()
    {
        if (started || !running)
            return;
        started = true;
        Tell(Notice.Started);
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
            Tell(Notice.Disabled);
        }
        if (created)
            Tell(Notice.Destroyed);
    }

    enum Notice { Created, Enabled, Started, Disabled, Destroyed }

    void Tell(Notice notice)
    {
        try
        {
            switch (notice)
            {
                case Notice.Created: OnCreated(); break;
                case Notice.Enabled: OnEnabled(); break;
                case Notice.Started: OnStart(); break;
                case Notice.Disabled: OnDisabled(); break;
                case Notice.Destroyed: OnDestroyed(); break;
            }
        }
        catch (Exception exception)
        {
            Node.Stage?.Log.Error(exception);
        }
    }
}
