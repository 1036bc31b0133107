namespace Parlune.Engine;

/// <summary>
/// A behaviour attached to a node. Order of its callbacks: created, enabled, started (before its first frame), disabled, destroyed.
/// One that fails is logged; the others go on.
/// </summary>
public abstract class Component : ITransferable
{
    bool enabled = true;
    bool created;
    bool started;

    /// <summary>Where it was added; there is none before.</summary>
    public Node Node { get; private set; } = null!;
    public Stage Stage => Node.Stage ?? throw new InvalidOperationException($"'{Node.Path}' is not on a stage.");

    /// <summary>Removed, or destroyed with its node.</summary>
    public bool Gone { get; private set; }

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

    public bool Running { get; private set; }

    /// <summary>The component this one was copied from.</summary>
    internal Component? Source { get; set; }

    /// <summary>How often it has begun to run.</summary>
    internal int Runs { get; private set; }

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

    /// <summary>Sets a field that affects the drawing order.</summary>
    private protected void Sort<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Node?.Stage?.TreeChanged();
    }

    internal void Join(Node node)
    {
        if (Node != null)
            throw new InvalidOperationException($"The {GetType().Name} of '{Node.Path}' can't be added to '{node.Path}' too.");
        Node = node;
    }

    /// <summary>Creates it when it is on a stage for the first time, and lets it run or rest as its node does.</summary>
    internal void RefreshRunning()
    {
        if (Node?.Stage is not { } stage)
            return;
        if (!created && !Gone)
        {
            created = true;
            Tell(Notice.Created);
        }
        bool run = enabled && !Gone && Node.ActiveInTree;
        if (run == Running)
            return;
        Running = run;
        stage.TreeChanged();
        if (run)
        {
            Runs++;
            stage.Updates.Add(this);
        }
        Tell(run ? Notice.Enabled : Notice.Disabled);
    }

    internal void StartOnce()
    {
        if (started || !Running)
            return;
        started = true;
        Tell(Notice.Started);
    }

    internal void Destroy()
    {
        if (Gone)
            return;
        Gone = true;
        RefreshRunning();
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
