namespace Hotfix;

/// <summary>Takes one event of a chain. It calls the continuation once, now or later, to let the next handler run.</summary>
public delegate void ChainHandler<T>(Action next, T eventData, IEventHandlerScheduler scheduler) where T : struct, IEvent;

/// <summary>
/// How the parts of the game tell each other what happened. An event reaches all plain subscribers of its type at
/// once, in the order of their subscription. Chain subscribers take turns by priority, each for as long as it needs.
/// </summary>
public static class EventBus
{
    // Arrays are replaced, never changed, so a dispatch under way keeps its own.
    static Dictionary<Type, Delegate[]> handlerMap = [];
    static Dictionary<Type, IEventChain> priorityHandlerMap = [];

    /// <summary>A subscription, to end it with.</summary>
    public sealed class Listener
    {
        internal Listener(Type inEventType, Delegate inEventHandler)
        {
            eventType = inEventType;
            eventHandler = inEventHandler;
        }

        public Type eventType { get; }
        public Delegate eventHandler { get; }
    }

    /// <summary>Subscribes a handler; null when it is subscribed already.</summary>
    public static Listener? Subscribe<T>(Action<T> action) where T : struct, IEvent
    {
        var handlers = handlerMap.GetValueOrDefault(typeof(T));
        if (handlers == null)
            handlerMap[typeof(T)] = new Action<T>[] { action };
        else if (Array.IndexOf(handlers, action) >= 0)
            return null;
        else
            handlerMap[typeof(T)] = (Action<T>[])[.. (Action<T>[])handlers, action];
        return new Listener(typeof(T), action);
    }

    /// <summary>Takes a place in the event's chain; the highest priority runs first.</summary>
    public static Listener Subscribe<T>(ChainHandler<T> action, int priority) where T : struct, IEvent
    {
        if (priorityHandlerMap.GetValueOrDefault(typeof(T)) is not EventHandlerScheduler<T> chain)
            priorityHandlerMap[typeof(T)] = chain = new EventHandlerScheduler<T>();
        chain.AddingHandler(action, priority);
        return new Listener(typeof(T), action);
    }

    /// <summary>Ends a subscription. One that has ended before, or none, is fine too.</summary>
    public static void UnSubscribe(Listener? listener)
    {
        if (listener == null)
            return;
        if (handlerMap.TryGetValue(listener.eventType, out var handlers))
        {
            int at = Array.IndexOf(handlers, listener.eventHandler);
            if (at >= 0 && handlers.Length == 1)
            {
                handlerMap.Remove(listener.eventType);
                return;
            }
            if (at >= 0)
                handlerMap[listener.eventType] = Without(handlers, at);
        }
        if (priorityHandlerMap.TryGetValue(listener.eventType, out var chain))
            chain.RemoveHandler(listener.eventHandler);
    }

    /// <summary>Calls every plain subscriber now.</summary>
    public static void Dispatch<T>(T eventData) where T : struct, IEvent
    {
        if (!handlerMap.TryGetValue(typeof(T), out var handlers))
            return;
        foreach (var handler in (Action<T>[])handlers)
            handler(eventData);
    }

    /// <summary>
    /// Runs the event's chain, then the end action; that one at once when there is no chain. Returns the run, which may
    /// still be waiting for a handler.
    /// </summary>
    public static IEventHandlerScheduler? Dispatch<T>(T eventData, Action? handleEndAction) where T : struct, IEvent
    {
        if (priorityHandlerMap.GetValueOrDefault(typeof(T)) is EventHandlerScheduler<T> chain)
            return chain.Schedule(eventData, handleEndAction);
        handleEndAction?.Invoke();
        return null;
    }

    /// <summary>Drops every subscription.</summary>
    public static void Reset()
    {
        handlerMap = [];
        priorityHandlerMap = [];
    }

    static Delegate[] Without(Delegate[] handlers, int at)
    {
        var rest = (Delegate[])Array.CreateInstance(handlers.GetType().GetElementType()!, handlers.Length - 1);
        Array.Copy(handlers, rest, at);
        Array.Copy(handlers, at + 1, rest, at, rest.Length - at);
        return rest;
    }
}
