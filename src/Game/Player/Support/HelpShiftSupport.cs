/*
 * Logs in to the help desk through the adaptor, first by installation id alone and again with the
 * account once the player is known. After that login, Update polls for unread answers. The flag
 * hasNewMessage stops the polling, and opening the contact page clears it, so polling resumes.
 * Each write of the flag goes through SetNewMessage, which also dispatches it to listeners.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The help desk. It is asked for unread answers now and then, until there are some.</summary>
public sealed class HelpShiftSupport : Support, IUpdateable
{
    const double CheckInterval = 240;

    readonly HelpShiftAdaptor adaptor = SdkManager.instance.helpShiftAdaptor;
    bool hasNewMessage;
    double nextCheckNewMessageTime;

    public bool IsAvailable => adaptor.IsAvailable;

    public bool HasNewMessage() => hasNewMessage;

    public override void OnAfterLaunch()
    {
        var settings = Launch.Settings;
        adaptor.InitHelpShift(settings.HelpDeskKey, settings.HelpDeskDomain, settings.HelpDeskAppId);
        adaptor.HelpShiftLogin(DeviceMiscSupport.InstallationId, "Player", null);
    }

    public override void OnAfterLogin()
    {
        adaptor.HelpShiftLogout();
        adaptor.HelpShiftLogin(DeviceMiscSupport.InstallationId, Client.Player.accountName, Client.Player.email);
        // Due from now on, so the first update with a later clock asks at once instead of waiting
        // a whole interval.
        nextCheckNewMessageTime = Launch.Stage.Clock.Time;
        Client.HookSecondUpdate(this);
    }

    public override void OnDestroy()
    {
        Client.UnhookUpdate(this);
        adaptor.HelpShiftLogout();
        adaptor.ResetDelegate();
    }

    public void Update()
    {
        if (hasNewMessage || Launch.Stage.Clock.Time <= nextCheckNewMessageTime)
            return;
        // Moved on before the answer arrives, so a slow request is not repeated at the next
        // update: due at 1000, the update at 1001 asks and sets 1240.
        nextCheckNewMessageTime += CheckInterval;
        adaptor.GetNewMessageCount(count =>
        {
            if (count > 0)
                SetNewMessage(true);
        });
    }

    public void ShowContactUs()
    {
        adaptor.UpdateMetaData(GetUserTags());
        adaptor.ShowHelpShiftContactUs();
        SetNewMessage(false);
    }

    void SetNewMessage(bool isNew)
    {
        hasNewMessage = isNew;
        EventBus.Dispatch(new EventContactUsHasNewMessage(isNew));
    }

    /// <summary>What the help desk sees of the player; null before the login.</summary>
    static Dictionary<string, object?>? GetUserTags()
    {
        var player = Client.Player;
        // One test covers both a missing player and one whose data has not been synced.
        if (player?.isRemotePlayerSynced != true)
            return null;
        var tags = new Dictionary<string, object?>
        {
            ["user_pid"] = $"{player.id}",
            ["user_email"] = player.email,
            ["user_iap"] = $"{Client.Iap?.GetPurchaseTotal() ?? 0}",
            ["user_chips"] = $"{player.chips}",
        };
        if (player.accountName.Length > 0)
            tags["user_name"] = player.accountName;
        return tags;
    }
}
