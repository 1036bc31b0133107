/*
 * Tests SettingDialog and SelectBetDialog on panels built by hand. The constructor installs a fake
 * social login and builds a TestGame whose node names match the paths the tests press. Open shows
 * a dialog and waits for it, Press works its buttons, and Shown reads which are visible. The
 * social adaptor is shared through SdkManager.instance, so Dispose has to put a plain one back.
 */
using Hotfix;
using Parlune.Engine;
using Parlune.Shell;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Lobby;

[Collection(nameof(TestGame))]
public sealed class SettingTests : IDisposable
{
    /// <summary>
    /// Available and logged in from the start, so that the log-out button has a reason to show;
    /// LogOut flips the state that the test reads.
    /// </summary>
    sealed class Social : FaceBookAdaptor
    {
        public bool LoggedIn { get; private set; } = true;
        public override bool IsAvailable => true;
        public override bool IsLoginIn() => LoggedIn;
        public override void LogOut() => LoggedIn = false;
    }

    /// <summary>
    /// Serves both to build the dialog's content and to list what is visible, so a name added here
    /// is also checked by the test of left-out buttons.
    /// </summary>
    static readonly string[] buttons =
    [
        "SoundOnBtn", "SoundOffBtn", "MusicOnBtn", "MusicOffBtn", "JackpotOnBtn", "JackpotOffBtn", "NotificationOnBtn", "NotificationOffBtn",
        "CopyBtn", "SupportBtn", "RateBtn", "VisitBtn", "FbBtn", "LogOutBtn",
    ];

    readonly Social social = new();
    readonly TestGame game;

    public SettingTests()
    {
        SdkManager.instance.fbAdaptor = social;
        var list = Panel("ScrollView", Panel("Viewport", Panel("Content", [Text("TextId"), .. buttons.Select(name => Key(name))])));
        list.Add<ScrollView>();
        game = new TestGame(
            Panel("SettingDialog", list, Text("TextVersion"), Key("PrivacyBtn"), Key("TermBtn"), Key("closeBtn")), Message("CommonDialog"),
            Panel("SelectBetDialog", Panel("Title", Text("Title_1"), Text("Title_2"), Text("Title_3")), Panel("FlagStoneItem", Panel("Container")),
                Key("BetBtn_1", Text("Text2")), Key("BetBtn_2", Text("Text2")), Key("BetBtn_3", Text("Text2")), Key("BetBtn_4", Text("Text2"))));
    }

    public void Dispose()
    {
        SdkManager.instance.fbAdaptor = new FaceBookAdaptor();
        game.Dispose();
    }

    /// <summary>
    /// Waits for a count of exactly one, so it works only when no other dialog is open.
    /// </summary>
    void Open<T>(string address, object? argument = null) where T : BaseDialog
    {
        DialogManager.ShowDialog<T>(address, argument);
        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
    }

    bool Shown(string button) => game.Find($"Content/{button}")!.Active;

    [Fact]
    public void Switches_hold_at_once_and_after_the_next_opening()
    {
        Open<SettingDialog>("SettingDialog");
        game.Press("Content/SoundOnBtn");
        game.Press("Content/JackpotOnBtn");
        // SoundOnBtn is the button seen while sound is on, so pressing it mutes; music can then
        // not be switched.
        Assert.Equal((0f, false), (game.Stage.Sound.Volume, game.Find("Content/MusicOnBtn")!.Get<Button>()!.Interactable));
        game.Press("SettingDialog(Clone)/closeBtn");
        // Gives the first dialog time to go. Otherwise Open could find a count of one at once and
        // the test would read the old dialog.
        game.Run(1);
        Open<SettingDialog>("SettingDialog");
        Assert.Equal((false, true, true, false), (Shown("SoundOnBtn"), Shown("SoundOffBtn"), Shown("JackpotOffBtn"), Shown("JackpotOnBtn")));
        game.Press("Content/SoundOffBtn");
        Assert.Equal((1f, true), (game.Stage.Sound.Volume, game.Find("Content/MusicOnBtn")!.Get<Button>()!.Interactable));
    }

    [Fact]
    public void What_this_build_has_no_place_for_is_left_out()
    {
        Open<SettingDialog>("SettingDialog");
        // The filter removes the on/off switches and CopyBtn, leaving Support, Rate, Visit, Fb and
        // LogOut to be judged.
        Assert.Equal(["LogOutBtn"], buttons.Where(name => !name.Contains("On") && !name.Contains("Off") && name != "CopyBtn" && Shown(name)));
    }

    [Fact]
    public void A_log_out_on_a_silent_line_starts_the_game_again_after_two_seconds()
    {
        bool restarts = false;
        EventBus.Subscribe<EventRequestGameRestart>(_ => restarts = true);
        Open<SettingDialog>("SettingDialog");
        game.Press("Content/LogOutBtn");
        // The confirmation opens above the settings, which stay, hence two dialogs.
        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 2));
        game.Press("CommonDialog(Clone)/Yes");
        game.Run(1);
        Assert.False(social.LoggedIn);
        Assert.False(restarts);
        // One second has already run, so the restart must fall between 1 and 2.5 seconds after the
        // press.
        Assert.True(game.Until(() => restarts, 1.5));
    }

    [Fact]
    public void The_highest_recommended_bet_stands_on_top_and_missing_ones_are_left_out()
    {
        var slot = (Hotfix.Slot.FeatureSlot)Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.SLOTS)!;
        slot.GetRecommendBetList().AddRange(
            [new() { betLevel = 0, totalBet = 5000 }, new() { betLevel = 1, totalBet = 10000 }, new() { betLevel = 2, totalBet = 20000 }]);
        Open<SelectBetDialog>("SelectBetDialog", new Dictionary<string, int> { ["subjectId"] = 111001, ["enterType"] = 0 });
        // Bet levels 0, 1 and 2 land on buttons 4, 3 and 2. No level 3 was given, so button 1 is
        // hidden and reads as a dash.
        Assert.Equal(["-", "20,000", "10,000", "5,000"], Enumerable.Range(1, 4).Select(n => game.Find($"BetBtn_{n}") is { Active: true } button
            ? button.Find<Label>("Text2")!.Text
            : "-"));
    }
}
