namespace Hotfix;

/// <summary>A chain as its handlers see it.</summary>
public interface IEventHandlerScheduler
{
    void RemoveHandler(Delegate inHandler);

    /// <summary>Ends the run after the current handler has continued.</summary>
    void StopSchedule();
}

/// <summary>
/// The chain of one event. A run keeps its place in its continuations, so several runs can be under way; they read the
/// list as it stands at each step.
/// </summary>
sealed class EventHandlerScheduler<T> : IEventHandlerScheduler where T : struct, IEvent
{
    readonly record struct Handler(ChainHandler<T> HandleAction, int Priority);

    readonly List<Handler> eventHandlers = [];
    bool isScheduleStopped;

    public void AddingHandler(ChainHandler<T> handler, int priority) => eventHandlers.Add(new Handler(handler, priority));

    public void RemoveHandler(Delegate inHandler)
    {
        int at = eventHandlers.FindIndex(handler => handler.HandleAction.Equals(inHandler));
        if (at >= 0)
            eventHandlers.RemoveAt(at);
    }

    public void InvalidateHandler() => eventHandlers.Clear();

    public void StopSchedule() => isScheduleStopped = true;

    public void Schedule(T eventData, Action? scheduleEndAction)
    {
        eventHandlers.Sort(static (a, b) => b.Priority.CompareTo(a.Priority));
        isScheduleStopped = false;
        ScheduleHandlerByIndex(0, eventData, scheduleEndAction);
    }

    void ScheduleHandlerByIndex(int index, T eventData, Action? scheduleEndAction)
    {
        if (isScheduleStopped || index >= eventHandlers.Count)
        {
            scheduleEndAction?.Invoke();
            return;
        }
        eventHandlers[index].HandleAction(
            () => ScheduleHandlerByIndex(index + 1, eventData, scheduleEndAction), eventData, this);
    }
}
