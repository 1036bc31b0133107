/*
 * Passes debug lines and exceptions to the Bugly adaptor, and names the player to it after login,
 * when the id is known.
 */
using Parlune.Shell;

namespace Hotfix;

public sealed class BuglySupport : Support
{
    readonly BuglyAdaptor adaptor = SdkManager.instance.buglyAdaptor;

    public void LogDebug(string logInfo) => adaptor.LogDebug(logInfo);
    public void ReportException(Exception exception, string message) => adaptor.ReportException(exception, message);

    public override void OnAfterLogin() => adaptor.SetUserId($"{Client.Player.id}");
    public override void OnDestroy() => adaptor.LogInfo("Bugyly:OnDestroy");
}
