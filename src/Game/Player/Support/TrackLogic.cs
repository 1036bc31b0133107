/*
 * Turns game events into named tracking events for the outside services. RegisterEvent ties each
 * game event to one handler, which picks the names and sends them through Track, to Adjust and
 * Firebase, or TrackSocial, to Facebook. A service that PTS does not have is skipped. Times and
 * days kept in Client.Storage hold back repeats across sessions.
 */
using System.Globalization;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Tells the outside services of logins, levels, purchases and play. It changes nothing in the game.</summary>
public sealed class TrackLogic(Client client) : LogicBase(client)
{
    const long millisecondOfDay = 86_400_000;
    const string LoginDayKey = "lastLoginTraceDay";
    const string PurchaseTimeKey = "lastSendPurchaseTime";
    const int LargePurchase = 499;

    static readonly long[] needTrackLevel = [3, 5, 10, 15, 20, 25, 30, 40, 50, 80, 100];
    static readonly int[] needTrackLoginDay = [2, 3, 4, 5, 6, 7, 14, 30];

    static long Now => Launch.Stage.Clock.UtcMilliseconds;
    /// <summary>
    /// The account's age with its fraction: 36 hours give 1.5.
    /// </summary>
    static double AccountDays => (double)(Now - Client.Player.createTime) / millisecondOfDay;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventOnSyncServerUserInfo>(static _ => TrackLogin()));
        listeners.Add(EventBus.Subscribe<EventLevelAchieved>(static e => TrackLevel(e.level)));
        listeners.Add(EventBus.Subscribe<EventPurchaseVerifySuccess>(static e => TrackPurchase(e.transaction)));
        listeners.Add(EventBus.Subscribe<EventSwitchSceneEnd>(static e => OnSwitchSceneEnd(e.currentSceneType)));
        listeners.Add(EventBus.Subscribe<EventTrackFreeBonus>(static e => TrackFreeBonus(e.actionType)));
        listeners.Add(EventBus.Subscribe<EventBalanceUpdate>(OnBalanceUpdate));
    }

    static void TrackLogin()
    {
        if (Client.Player.IsNewUser())
        {
            Track("NewRegister");
            TrackSocial("fb_mobile_complete_registration");
        }
        Track("Login");
        TrackSocial("Login");

        string loginTimeKey = $"lastLoginTime{Client.Player.id}";
        // Must be asked before StoreNow overwrites the time. A stored time that cannot be parsed
        // counts as over a day ago. The time is renewed at each login, reported or not, so the gap
        // runs from the last login.
        if (IsOverADayAgo(loginTimeKey))
            TrackSocial("LoginDay", 1);
        StoreNow(loginTimeKey);

        // Rounded up, so day 2 lasts from just over 24 hours to 48 hours of age; 1.5 becomes 2.
        int day = (int)Math.Ceiling(AccountDays);
        // The stored day keeps several logins on one milestone day from reporting it again.
        if (!needTrackLoginDay.Contains(day) || day == Client.Storage.GetItem(LoginDayKey, 0))
            return;
        Track($"Login_Day{day}");
        Client.Storage.SetItem(LoginDayKey, day);
        if (day == 2)
            TrackSocial("fb_mobile_content_view");
        else if (day == 7)
            TrackSocial("fb_mobile_search");
    }

    static void TrackLevel(long level)
    {
        // Only an exact match is reported; a level between two entries, such as 12, sends nothing.
        if (!needTrackLevel.Contains(level))
            return;
        PTS.Adjust?.TrackLevelEvent(level);
        PTS.Firebase?.TrackLevelEvent(level);
        PTS.FaceBook?.TrackEvent("user_level", 0, new() { ["level"] = level });
        if (level == 40)
            TrackSocial("fb_mobile_level_achieved");
        else if (level == 5)
            TrackSocial("fb_mobile_tutorial_completion");
    }

    static void TrackPurchase(Transaction transaction)
    {
        PTS.Adjust?.TrackRevenueEvent(transaction);
        TrackSocial("fb_mobile_purchase");
        // Unlike the login time, this one is stored only when a purchase is counted. Purchases at
        // hours 0, 20 and 25 count the first and the third.
        if (IsOverADayAgo(PurchaseTimeKey))
        {
            StoreNow(PurchaseTimeKey);
            Track("Purchase_Today_For_Count");
            if (AccountDays < 1)
                Track("Purchase_New_User_For_Count");
        }
        // Relies on the count including this purchase already, so that 1 means the player's first.
        if (Client.Iap.GetPurchaseCount() == 1)
        {
            Track("Payer_New_Cohort");
            // The two bands exclude each other: an age of 2.5 days sends the first, 4 days only
            // the second, 5 days or more neither.
            if (AccountDays < 3)
                Track("Purchase_New_User_3days");
            else if (AccountDays < 5)
                Track("Purchase_New_User_5days");
        }
        if (transaction.price >= LargePurchase)
            Track("Purchase_499_Times");
    }

    static void OnSwitchSceneEnd(SceneType scene)
    {
        // Nothing is stored here, so these go out at each arrival in the lobby while the player
        // still counts as new.
        if (scene == SceneType.TYPE_LOBBY && Client.Player.IsNewUser())
        {
            TrackSocial("First_EnterLobby");
            Track("First_EnterLobby");
        }
        else if (scene == SceneType.TYPE_SLOT)
        {
            Track("Enter_Slot_Room");
        }
    }

    static void TrackFreeBonus(FeatureActionType actionType)
    {
        string? name = actionType switch
        {
            FeatureActionType.FREE_BONUS_CLAIM_SUPER_WHEEL => "Daily_Wheel_Times",
            FeatureActionType.FREE_BONUS_CLAIM_HOURLY_BONUS => "Quarter_Bonus_Times",
            FeatureActionType.FREE_BONUS_CLAIM_WONDER_SLOTS => "Wonder_Slots_Times",
            _ => null,
        };
        // Other bonus actions have no name in the table and are not tracked.
        if (name == null)
            return;
        Track(name);
        TrackSocial(name);
    }

    static void OnBalanceUpdate(EventBalanceUpdate e)
    {
        if (e.source == "Spin_Cost")
            TrackSocial("Coin_Exp", e.delta);
    }

    static void Track(string name)
    {
        PTS.Adjust?.TrackEvent(name);
        PTS.Firebase?.TrackEvent(name);
    }

    static void TrackSocial(string name, float valueToSum = 0) => PTS.FaceBook?.TrackEvent(name, valueToSum);

    // A time that lies ahead was stored before somebody corrected the clock.
    static bool IsOverADayAgo(string key) =>
        !long.TryParse(Client.Storage.GetItem(key, ""), CultureInfo.InvariantCulture, out long time) || Math.Abs(Now - time) > millisecondOfDay;

    /// <summary>
    /// Written with the invariant culture because IsOverADayAgo parses with it; the two must stay
    /// alike.
    /// </summary>
    static void StoreNow(string key) => Client.Storage.SetItem(key, Now.ToString(CultureInfo.InvariantCulture));
}
