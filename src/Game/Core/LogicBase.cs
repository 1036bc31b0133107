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
        Initialization();
        client.RegisterLogic(this);
    }

    /// <summary>Sets the logic up and subscribes its events; earlier subscriptions end.</summary>
    public void Initialization()
    {
        Destroy();
        InitializeLogic();
        RegisterEvent(listeners);
    }

    /// <summary>For a feature: all features have their data.</summary>
    public virtual void Start() { }

    protected virtual void InitializeLogic() { }

    /// <summary>Subscribes the logic's events and puts every listener on the list.</summary>
    protected virtual void RegisterEvent(List<EventBus.Listener?> listeners) { }

    public virtual void Reset() => Destroy();

    public virtual void Destroy()
    {
        foreach (var listener in listeners)
            EventBus.UnSubscribe(listener);
        listeners.Clear();
    }
}
