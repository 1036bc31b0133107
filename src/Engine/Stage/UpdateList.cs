namespace Parlune.Engine;

/// <summary>
/// The running components of a stage, by the phase of the frame in which they want to be called. One that fails is
/// logged, and the frame goes on.
/// </summary>
sealed class UpdateList(Log log)
{
    readonly List<Component> starting = [];
    readonly Phase<IUpdate> updates = new(log, static item => item.Update());
    readonly Phase<IAnimate> animations = new(log, static item => item.Animate());
    readonly Phase<ILateUpdate> lateUpdates = new(log, static item => item.LateUpdate());
    readonly Phase<IFixedUpdate> fixedUpdates = new(log, static item => item.FixedUpdate());

    public void Add(Component component)
    {
        starting.Add(component);
        updates.Add(component);
        animations.Add(component);
        lateUpdates.Add(component);
        fixedUpdates.Add(component);
    }

    public void Remove(Component component)
    {
        updates.Remove(component);
        animations.Remove(component);
        lateUpdates.Remove(component);
        fixedUpdates.Remove(component);
    }

    public void FixedUpdate() => Run(fixedUpdates);
    public void Update() => Run(updates);
    public void Animate() => Run(animations);
    public void LateUpdate() => Run(lateUpdates);

    // What came since the last phase starts first, so that no component is called before its start.
    void Run<T>(Phase<T> phase) where T : class
    {
        for (int i = 0; i < starting.Count; i++)
            starting[i].StartOnce();
        starting.Clear();
        phase.Run();
    }

    /// <summary>Calls its members in the order in which they came; they may come and go meanwhile.</summary>
    sealed class Phase<T>(Log log, Action<T> call) where T : class
    {
        readonly List<T?> members = [];
        bool holes;

        public void Add(Component component)
        {
            if (component is T member)
                members.Add(member);
        }

        public void Remove(Component component)
        {
            if (component is not T member)
                return;
            int at = members.IndexOf(member);
            if (at < 0)
                return;
            members[at] = null;
            holes = true;
        }

        public void Run()
        {
            int count = members.Count;
            for (int i = 0; i < count; i++)
            {
                if (members[i] is not { } member)
                    continue;
                try
                {
                    call(member);
                }
                catch (Exception exception)
                {
                    log.Error(exception);
                }
            }
            if (holes)
                members.RemoveAll(static member => member == null);
            holes = false;
        }
    }
}
