namespace Hotfix.Slot;

/// <summary>Takes the events of the machine's own controls.</summary>
public interface ISlotEventDispatcher
{
    /// <summary>Tells the running step.</summary>
    void DispatcherEvent(SlotEventType eventType, params object[] args);

    /// <summary>Tells all views.</summary>
    void BroadcastViewEvent(SlotEventType eventType, params object[] args);

    /// <summary>Tells all handlers that another bet is shown.</summary>
    void OnBetChanged();
}
