/*
 * Defines the hooks for crash reports and logging; each does nothing unless a subclass overrides
 * it.
 */
namespace Parlune.Shell;

/// <summary>Crash reports.</summary>
public class BuglyAdaptor
{
    public virtual void SetUserId(string userId) { }
    public virtual void LogDebug(string logInfo) { }
    public virtual void LogInfo(string logInfo) { }
    public virtual void ReportException(Exception exception, string message) { }
}
