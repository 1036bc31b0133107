namespace Parlune.Shell;

/// <summary>Tells which advertisement has brought the player.</summary>
public class AdjustAdaptor
{
    public virtual void TrackEvent(string eventName, Dictionary<string, string> callbackParams) { }

    /// <summary>In dollars.</summary>
    public virtual void TrackRevenueEvent(
        float revenue, string transactionId, string revenueEventName, Dictionary<string, string> callbackParams) { }

    public virtual void AppWillOpenUrl(string url) { }

    /// <summary>The service's own id of this device.</summary>
    public virtual string GetAdid() => "";

    public virtual Dictionary<string, string?> GetAdjustAttribution() => [];
}
