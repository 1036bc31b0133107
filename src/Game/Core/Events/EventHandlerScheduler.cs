namespace Hotfix;

/// <summary>One run of a chain, as its handlers and whoever started it see it.</summary>
public interface IEventHandlerScheduler
{
    /// <summary>The run ends with the current handler.</summary>
    bool IsStopped { get; }

    void RemoveHandler(Delegate inHandler);

    /// <summary>Ends the run after the current handler has continued.</summary>
    void StopSchedule();
}

/// <summary>The handlers of one event, whatever its type.</summary>
interface IEventChain
{
    void RemoveHandler(Delegate inHandler);
}

/// <summary>The chain of one event. Several runs can be under way; they read the list as it stands at each step.</summary>
sealed class EventHandlerScheduler<T> : IEventChain where T : struct, IEvent
{
    readonly record struct Handler(ChainHandler<T> HandleAction, int Priority);

    readonly List<Handler> eventHandlers = [];

    public void AddingHandler(ChainHandler<T> handler, int priority) => eventHandlers.Add(new Handler(handler, priority));

    public void RemoveHandler(Delegate inHandler)
    {
        int at = eventHandlers.FindIndex(handler => handler.HandleAction.Equals(inHandler));
        if (at >= 0)
            eventHandlers.RemoveAt(at);
    }

    public IEventHandlerScheduler Schedule(T eventData, Action? scheduleEndAction)
    {
        eventHandlers.Sort(static (a, b) => b.Priority.CompareTo(a.Priority));
        var run = new Run(this, eventData, scheduleEndAction);
        run.ScheduleHandlerByIndex(0);
        return run;
    }

    sealed class Run(EventHandlerScheduler<T> chain, T eventData, Action? scheduleEndAction) : IEventHandlerScheduler
    {
        public bool IsStopped { get; private set; }

        public void RemoveHandler(Delegate inHandler) => chain.RemoveHandler(inHandler);

        public void StopSchedule() => IsStopped = true;

        public void ScheduleHandlerByIndex(int index)
        {
            if (IsStopped || index >= chain.eventHandlers.Count)
                scheduleEndAction?.Invoke();
            else
                chain.eventHandlers[index].HandleAction(() => ScheduleHandlerByIndex(index + 1), eventData, this);
        }
    }
}
