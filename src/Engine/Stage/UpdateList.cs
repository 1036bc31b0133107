namespace Parlune.Engine;

/// <summary>
/// The running components of a stage, by the phase of the frame in which they want to be called. One that fails is
/// logged, and the frame goes on.
/// </summary>
sealed class UpdateList(Log log)
{
    /// <summary>Enough for a busy machine, so that no list grows while its reels spin.</summary>
    const int Room = 2048;

    readonly List<Component> starting = new(Room);
    readonly Phase<IUpdate> updates = new(log, static item => item.Update());
    readonly Phase<IAnimate> animations = new(log, static item => item.Animate());
    readonly Phase<ILateUpdate> lateUpdates = new(log, static item => item.LateUpdate());
    readonly Phase<IFixedUpdate> fixedUpdates = new(log, static item => item.FixedUpdate());

    /// <summary>Takes in a component that has begun to run. It drops out by itself when it ends.</summary>
    public void Add(Component component)
    {
        starting.Add(component);
        updates.Add(component);
        animations.Add(component);
        lateUpdates.Add(component);
        fixedUpdates.Add(component);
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
        /// <summary>One run of a component, from being enabled to being disabled.</summary>
        readonly record struct Member(Component Component, T Listener, int Run)
        {
            public bool Runs => Component.Running && Component.Runs == Run;
        }

        readonly List<Member> members = new(Room);

        public void Add(Component component)
        {
            if (component is T listener)
                members.Add(new Member(component, listener, component.Runs));
        }

        public void Run()
        {
            int count = members.Count;
            int kept = 0;
            for (int i = 0; i < count; i++)
            {
                var member = members[i];
                if (!member.Runs)
                    continue;
                members[kept++] = member;
                try
                {
                    call(member.Listener);
                }
                catch (Exception exception)
                {
                    log.Error(exception);
                }
            }
            members.RemoveRange(kept, count - kept);
        }
    }
}
