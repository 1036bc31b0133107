/*
 * Checks which tracking events the game sends to its analytics and social adaptors for logins,
 * scene switches, free bonuses, purchases and levels. The constructor hands two recording adaptors
 * to SdkManager while the TestGame is built, and each test then dispatches events on EventBus. The
 * recorders write the event names into two lists, which AssertTold compares as joined text and
 * empties, so a check covers just what came since the one before.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Shell;
using Xunit;

namespace Parlune.Game.Tests.Player;

[Collection(nameof(TestGame))]
public sealed class TrackingTests : IDisposable
{
    readonly List<string> analytics = [];
    readonly List<string> social = [];
    readonly TestGame game;
    readonly long createTime;

    public TrackingTests()
    {
        var services = SdkManager.instance;
        // The recorders stand in SdkManager only while TestGame is constructed. The old adaptors
        // go back at once, so the shared instance does not carry them into other tests.
        var before = (services.firebaseAdaptor, services.fbAdaptor);
        (services.firebaseAdaptor, services.fbAdaptor) = (new Analytics(analytics), new SocialNetwork(social));
        game = new TestGame();
        (services.firebaseAdaptor, services.fbAdaptor) = before;
        // Each login reports this creation time, so the hours skipped by LogIn add up to the age
        // of the account.
        createTime = game.Stage.Clock.UtcMilliseconds;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_login_day_is_told_once_and_only_when_it_is_a_milestone()
    {
        // The account is 0, 23, 25, 27, 147 and 172 hours old at the six logins. At 25 hours
        // Login_Day2 is told, at 27 it is not repeated, and 147 hours (6 days and 3 hours) bring
        // Login_Day7.
        LogIn(hoursLater: 0);
        AssertTold("NewRegister Login", "fb_mobile_complete_registration Login LoginDay");
        LogIn(hoursLater: 23);
        AssertTold("Login", "Login");
        LogIn(hoursLater: 2);
        AssertTold("Login Login_Day2", "Login fb_mobile_content_view");
        LogIn(hoursLater: 2);
        AssertTold("Login", "Login");
        LogIn(hoursLater: 5 * 24);
        AssertTold("Login Login_Day7", "Login LoginDay fb_mobile_search");
        LogIn(hoursLater: 25);
        AssertTold("Login", "Login LoginDay");
    }

    [Theory]
    [InlineData(0, SceneType.TYPE_LOBBY, "First_EnterLobby", "First_EnterLobby")]
    [InlineData(1, SceneType.TYPE_LOBBY, "", "")]
    [InlineData(1, SceneType.TYPE_SLOT, "Enter_Slot_Room", "")]
    [InlineData(0, SceneType.TYPE_LOGIN, "", "")]
    public void Machines_are_always_told_and_the_lobby_at_the_first_login(int hours, SceneType scene, string toAnalytics, string toSocial)
    {
        LogIn(hours);
        // Drops the events of the login itself, so that only those of the scene switch are
        // compared.
        Forget();
        EventBus.Dispatch(new EventSwitchSceneEnd(scene));
        AssertTold(toAnalytics, toSocial);
    }

    [Theory]
    [InlineData(401, "Daily_Wheel_Times")]
    [InlineData(402, "Quarter_Bonus_Times")]
    [InlineData(403, "Wonder_Slots_Times")]
    [InlineData(504, "")]
    public void Each_free_bonus_is_told_by_its_name(int action, string name)
    {
        EventBus.Dispatch(new EventTrackFreeBonus((FeatureActionType)action));
        AssertTold(name, name);
    }

    [Fact]
    public void Purchases_are_tracked_once_a_day_and_when_they_are_large_and_levels_at_their_milestones()
    {
        Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.IAP);

        // The prices lie on both sides of the limit: 498 does not count as large and 499 does.
        // Both reach the social network, while the daily event is told once for the two.
        foreach (int price in (int[])[498, 499])
            EventBus.Dispatch(new EventPurchaseVerifySuccess(new Transaction(new JsonObject { ["price"] = price })));
        foreach (int level in (int[])[4, 5])
            EventBus.Dispatch(new EventLevelAchieved(level));

        AssertTold("Purchase_Today_For_Count Purchase_499_Times Level5Achieved",
            "fb_mobile_purchase fb_mobile_purchase user_level fb_mobile_tutorial_completion");
    }

    void LogIn(int hoursLater)
    {
        // The hours count from the previous login, not from the creation of the account;
        // lastLoginTime is read after the skip.
        game.Stage.Clock.Skip(TimeSpan.FromHours(hoursLater).TotalSeconds);
        var player = new ServerPlayer { id = 7, createTime = createTime, lastLoginTime = game.Stage.Clock.UtcMilliseconds };
        EventBus.Dispatch(new EventGetUserFromServer(player));
    }

    void AssertTold(string toAnalytics, string toSocial)
    {
        // Order and repetition count, because the names are joined as they came; an empty string
        // means that nothing was told.
        Assert.Equal((toAnalytics, toSocial), (string.Join(' ', analytics), string.Join(' ', social)));
        Forget();
    }

    void Forget()
    {
        analytics.Clear();
        social.Clear();
    }

    sealed class Analytics(List<string> events) : FirebaseAdaptor
    {
        public override void TrackEvent(string key) => events.Add(key);
        public override void TrackEvent(string key, string argName, long argValue) => events.Add(key);
    }

    sealed class SocialNetwork(List<string> events) : FaceBookAdaptor
    {
        public override void LogAppEvent(string appEvent, float valueToSum = 0, Dictionary<string, object>? parameters = null) =>
            events.Add(appEvent);
    }
}
