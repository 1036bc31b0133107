namespace Hotfix;

/// <summary>
/// A part of the game's logic that lives in the client's registry, one of each class. Its subscriptions end with it.
/// </summary>
public abstract class LogicBase
{
    protected readonly Client client;
    readonly List<EventBus.Listener?> listeners = [];

    protected LogicBase(Client client)
    {
        this.client = client;
        InitializeLogic();
        RegisterEvent(listeners);
        client.RegisterLogic(this);
    }

    protected virtual void InitializeLogic() { }

    /// <summary>Subscribes the logic's events and puts every listener on the list.</summary>
    protected virtual void RegisterEvent(List<EventBus.Listener?> listeners) { }

    public virtual void Reset()
    {
        foreach (var listener in listeners)
            EventBus.UnSubscribe(listener);
    }
}
