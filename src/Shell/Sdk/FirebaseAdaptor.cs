/*
 * Does nothing with ids and events; a subclass overrides what it wants to pass on.
 */
namespace Parlune.Shell;

/// <summary>Usage statistics of the platform.</summary>
public class FirebaseAdaptor
{
    public virtual void SetUserId(string userId) { }
    public virtual void TrackEvent(string key) { }
    public virtual void TrackEvent(string key, string argName, long argValue) { }
}
