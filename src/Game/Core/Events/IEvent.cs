namespace Hotfix;

/// <summary>A record that travels over the <see cref="EventBus"/>; its type is its address.</summary>
public interface IEvent;
