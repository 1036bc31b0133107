namespace Hotfix;

/// <summary>
/// A part of the game's logic that lives in the client's registry, one of each class. Its subscriptions end with it.
/// </summary>
public abstract class LogicBase
{
    protected List<EventBus.Listener?> listeners = [];
    protected readonly Client client;

    protected LogicBase(Client client)
    {
        this.client = client;
        Initialization();
        client.RegisterLogic(this);
    }

    public void Initialization()
    {
        Destroy();
        InitializeLogic();
        listeners = [];
        RegisterEvent(listeners);
    }

    public virtual void Reset() => Destroy();

    protected virtual void InitializeLogic() { }

    /// <summary>Subscribes the module's events and puts every listener on the list.</summary>
    protected virtual void RegisterEvent(List<EventBus.Listener?> listeners) { }

    public virtual void Destroy()
    {
        foreach (var listener in listeners)
            EventBus.UnSubscribe(listener);
    }
}
