namespace Parlune.Engine;

/// <summary>The running components of a stage, by the phase of the frame in which they want to be called.</summary>
sealed class UpdateList
{
    readonly List<Component> starting = [];
    readonly Phase<IUpdate> updates = new(item => item.Update());
    readonly Phase<IAnimate> animations = new(item => item.Animate());
    readonly Phase<ILateUpdate> lateUpdates = new(item => item.LateUpdate());
    readonly Phase<IFixedUpdate> fixedUpdates = new(item => item.FixedUpdate());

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

    public void Start()
    {
        for (int i = 0; i < starting.Count; i++)
            starting[i].StartOnce();
        starting.Clear();
    }

    public void FixedUpdate() => fixedUpdates.Run();
    public void Update() => updates.Run();
    public void Animate() => animations.Run();
    public void LateUpdate() => lateUpdates.Run();

    /// <summary>Calls its members in the order in which they came; they may come and go meanwhile.</summary>
    sealed class Phase<T>(Action<T> call) where T : class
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
                if (members[i] is { } member)
                    call(member);
            }
            if (holes)
                members.RemoveAll(static member => member == null);
            holes = false;
        }
    }
}
