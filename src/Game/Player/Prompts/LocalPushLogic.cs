/*
 * Plans notifications when the game pauses and withdraws them when it has the focus again. On
 * pause the free bonus state decides which reminders apply, and Schedule takes each one's next
 * text and sends it with its due time. On focus the channel in Launch.localPushChannel is matched
 * with a reminder to log the click, and then everything pending is cancelled. The stored LastIndex
 * links both halves: pausing moves it on, and the log reports it as the id.
 */
using Parlune.Shell;

namespace Hotfix;

/// <summary>Reminds the player of free bonuses that get ready while the game is in the background.</summary>
public sealed class LocalPushLogic(Client client) : LogicBase(client)
{
    // Shells up to this version have no notifications.
    static readonly Version lastWithout = new(0, 0, 2);

    static NotificationCenter Center => SdkManager.instance.notifications;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        // 0.0.2 stops here and 0.0.3 goes on. Stopping leaves out the listeners too, so the
        // notification center is not touched.
        if (Version.Parse(PackageSetting.packageVersion) <= lastWithout)
            return;
        RegisterLocalPush();
        listeners.Add(EventBus.Subscribe<EventGameOnPause>(static _ => ApplicationPause()));
        listeners.Add(EventBus.Subscribe<EventGameOnFocus>(static _ => ApplicationFocus()));
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnEnterLobbyScene));
    }

    static void RegisterLocalPush()
    {
        foreach (var reminder in Reminder.All)
            Center.RegisterChannel(reminder.Channel);
    }

    static void OnEnterLobbyScene(EventEnterLobbyScene e)
    {
        if (e.fromSceneType == SceneType.TYPE_LOGIN)
            ApplicationFocus();
    }

    static void ApplicationPause()
    {
        if (Client.FreeBonus is not { } bonus || !Client.Player.systemNotificationEnabled)
            return;
        Schedule(Reminder.Wheel, bonus.GetWheelRemainingTime());
        if (bonus.slotStatus == FeatureFreeBonusStatus.HOURLY_BONUS)
            Schedule(Reminder.FreeCoins, bonus.GetHourlyBonusLeftTime());
        else if (bonus.slotStatus == FeatureFreeBonusStatus.WONDER_SLOTS)
            Schedule(Reminder.WonderSlot, bonus.GetHourlyBonusLeftTime());
    }

    static void Schedule(Reminder reminder, long seconds)
    {
        // Returning before the index moves keeps the text's turn for a reminder that is really
        // sent.
        if (seconds < 1)
            return;
        // From -1 the first text is 0; with five texts, 4 is followed by 0.
        reminder.LastIndex = (reminder.LastIndex + 1) % reminder.Texts.Length;
        var (title, text) = reminder.Texts[reminder.LastIndex];
        Center.Send(new Notification(title, text, "icon_large", Launch.Stage.Clock.Now.AddSeconds(seconds)), reminder.Channel.Id);
    }

    static void ApplicationFocus()
    {
        // Logged before the channel is cleared, since a later focus must not count the same click
        // again.
        SendLog(Launch.localPushChannel);
        Launch.localPushChannel = "";
        Center.CancelAll();
    }

    static void SendLog(string channelId)
    {
        if (Array.Find(Reminder.All, reminder => reminder.Channel.Id == channelId) is { LastIndex: >= 0 } opened)
            Log.LogUiClickEvent(opened.ClickEvent, new() { ["type"] = opened.ClickType, ["id"] = opened.LastIndex });
    }
}
