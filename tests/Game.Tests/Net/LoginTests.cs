/*
 * Plays the login against a real GameServer: entering the scene, accepting the terms, reaching the
 * lobby, and ways in which this can fail. InitializeAsync starts the server and then calls
 * StartGame, which builds the game with bare dialogs and notes readiness and restart requests in
 * events. Tests set off the login, let the game run until a dialog or an event appears and press
 * keys by their path. Those that need other settings dispose of the game first and call StartGame
 * again.
 */
using Hotfix;
using Parlune.Server;
using Parlune.Shell;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Net;

/// <summary>The way from the login scene to the lobby, with a real server at the other end.</summary>
[Collection(nameof(TestGame))]
public sealed class LoginTests : IAsyncLifetime
{
    readonly string folder = Directory.CreateTempSubdirectory("parlune").FullName;
    readonly List<string> events = [];
    GameServer server = null!;
    TestGame game = null!;

    public async ValueTask InitializeAsync()
    {
        // The server goes first, since the game needs its port and address.
        server = await GameServer.StartAsync(new ServerOptions { DataFolder = folder, Dev = true, Seed = 1 });
        StartGame(new Settings { GameHost = "127.0.0.1", GamePort = server.Port });
    }

    void StartGame(Settings settings)
    {
        game = new TestGame(
            settings with { CollectorAddress = new Uri(server.Address, "ParluneStatistic/logactions").ToString() },
            SelectList(),
            Panel("ImportantNotice", Key("AgreeBtn"), Key("DisagreeBtn"), Key("PrivacyBtn"), Key("TremBtn")),
            Message("CommonDialog"),
            Message("HighPriorityDialog"),
            Panel("LoginView", Key("guestBtn"), Key("facebookBtn")));
        ViewController.HideBuildInCanvas();
        EventBus.Subscribe<EventSceneSwitchMask>(_ => events.Add("ready"));
        EventBus.Subscribe<EventRequestGameRestart>(_ => events.Add("restart"));
    }

    public async ValueTask DisposeAsync()
    {
        // The game and the server have to let go before the folder that the server writes to is
        // deleted. The adaptor sits in a shared instance, so a test's replacement must not stay
        // behind.
        game.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
        SdkManager.instance.fbAdaptor = new FaceBookAdaptor();
    }

    void Enter() => EventBus.Dispatch(new EventEnterLoginScene());

    /// <summary>
    /// Worked out from game each time, because StartGame replaces it.
    /// </summary>
    string KeyFile => Path.Combine(game.Folder, "guest.key");

    /// <summary>
    /// For a player who has not accepted the terms yet; a later login shows no notice and would
    /// fail here.
    /// </summary>
    void LogIn()
    {
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
        game.Press("ImportantNotice(Clone)/AgreeBtn");
        Assert.True(Until("ready"));
    }

    /// <summary>
    /// An earlier entry counts too, so events must be cleared before waiting for a second login.
    /// </summary>
    bool Until(string name) => game.Until(() => events.Contains(name));

    [Fact]
    public void A_new_player_accepts_the_terms_once_and_comes_back_as_himself()
    {
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
        Assert.False(Client.Player.isRemotePlayerSynced);
        game.Press("ImportantNotice(Clone)/AgreeBtn");
        Assert.True(Until("ready"));
        long id = Client.Player.id;
        Assert.Equal(server.Dev.Balance, Client.Player.chips);
        Assert.True(Client.Player.chips > 0);
        Assert.Equal(1, Client.Level.level);
        Assert.True(Client.Vip.VipLevelCount > 0);

        events.Clear();
        Client.Net.Disconnected(Enter);
        Assert.True(Until("ready"));
        Assert.Equal(id, Client.Player.id);
        // The second login went through without the terms being left open or pressed again.
        Assert.Equal(0, DialogManager.GetDialogCount());
        Assert.Equal(1, Client.Storage.GetItem("AccountType", 0));
    }

    [Fact]
    public void A_developer_logs_in_to_the_server_that_he_picks()
    {
        game.Dispose();
        // Nothing listens at the usual server's port.
        StartGame(new Settings { Dev = true, GameHost = "127.0.0.1", GamePort = 1, DebugServers = [new("Mine", "127.0.0.1", server.Port)] });
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(SelectDialog))));
        game.Run(.5);
        game.Press("SelectDialog(Clone)/ScrollView/Viewport/Content/SelectItem(Clone)/SelectButton");
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
    }

    [Fact]
    public void Who_declines_the_terms_is_asked_again()
    {
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
        game.Press("ImportantNotice(Clone)/DisagreeBtn");
        // The notice closes at once and returns only as the game runs on.
        Assert.False(DialogManager.HasDialog(typeof(PolicyNoticeDialog)));
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
        Assert.NotNull(Client.ViewCtrl.GetSceneView<LoginView>());
        Assert.False(game.Find("LoginView(Clone)/facebookBtn")!.Active);
        Assert.False(Client.Player.isRemotePlayerSynced);
    }

    [Fact]
    public async Task Without_a_server_the_player_can_try_again_until_it_is_back()
    {
        await server.CloseAsync();
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(CommonDialog))));
        // The retry uses the port that the game already has in its settings, so the server has to
        // come back under the same one.
        await server.OpenAsync();
        game.Press("CommonDialog(Clone)/Confirm");
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
    }

    [Fact]
    public void The_guests_key_moves_out_of_the_preferences_and_outlives_them()
    {
        const string key = "0123456789abcdef0123456789abcdef";
        // Has to be stored before the login, which moves it to the key file.
        Client.Storage.SetItem("GuestId", key);
        LogIn();
        long id = Client.Player.id;
        Assert.Equal(key, File.ReadAllText(KeyFile));

        // With the preferences gone, the same id has to come by way of the key file. The login
        // also gets by without AgreeBtn, so the acceptance does not depend on the preferences
        // either.
        Client.Storage.DeleteAll();
        events.Clear();
        Client.Net.Disconnected(Enter);
        Assert.True(Until("ready"));
        Assert.Equal(id, Client.Player.id);
    }

    [Fact]
    public void A_failure_on_the_way_into_the_lobby_is_told_once_and_its_button_can_be_reached()
    {
        EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOGIN));
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
        // The server refuses a request for so many features.
        EventBus.Subscribe<EventOnGetServerConfig>(config => config.protocol!.resolveData!.featureTypeGroup!.Add([.. new int[500]]));
        game.Press("ImportantNotice(Clone)/AgreeBtn");
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(CommonDialog))));
        // Leaves time for a second message, which must not come.
        game.Run(40);
        Assert.Null(Client.ViewCtrl.GetSpecialView<HighPriorityDialog>());
        game.Click("CommonDialog(Clone)/Confirm");
        Assert.Contains("restart", events);
    }

    [Fact]
    public void A_login_that_the_server_refuses_leads_to_a_new_start()
    {
        // The server does not take a thousand characters here, so it refuses the login itself, not
        // the connection.
        Client.Storage.SetItem("RandomId", new string('x', 1000));
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(CommonDialog))));
        Assert.Equal("Login failed, please try again later.", game.Find("CommonDialog(Clone)/Content")!.Get<Engine.Label>()!.Text);
        Assert.True(game.Until(() => !Client.Net.IsNetConnected()));
        game.Click("CommonDialog(Clone)/Confirm");
        Assert.Contains("restart", events);
    }

    [Fact]
    public void A_name_that_the_server_refuses_is_not_tried_again()
    {
        game.Dispose();
        // The adaptor has to be in place before the new game starts.
        SdkManager.instance.fbAdaptor = new PracticeNetwork();
        StartGame(new Settings { GameHost = "127.0.0.1", GamePort = server.Port });
        Client.Storage.SetItem("PracticeNetworkName", "Mia");
        Client.Storage.SetItem("AccountType", 2);
        // Type 2 with a stored name logs in by itself at first. The refusal has to end that, or
        // the next start would run into the same failure.
        Assert.True(Client.Get<LoginLogic>()!.CanAutoLogin());
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(CommonDialog))));
        Assert.False(Client.Get<LoginLogic>()!.CanAutoLogin());
    }

    /// <summary>
    /// Type 0 needs no history. Type 1 passes with four logins but not with three, and with a
    /// stored time 29 days old but not 31. Types 2 and 3 are refused here even with nine logins.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, true)]
    [InlineData(1, 3, 0, false)]
    [InlineData(1, 4, 29, true)]
    [InlineData(1, 4, 31, false)]
    [InlineData(2, 9, 0, false)]
    [InlineData(3, 9, 0, false)]
    public void The_game_logs_in_by_itself_when_it_knows_how(int accountType, int logins, int daysAgo, bool expected)
    {
        Client.Storage.SetItem("AccountType", accountType);
        Client.Storage.SetItem("AccountLoginCount", logins);
        // Counted back from the game's own clock and stored as text in milliseconds.
        Client.Storage.SetItem("AccountTypeLastStoreTime", $"{game.Stage.Clock.Now.AddDays(-daysAgo).ToUnixTimeMilliseconds()}");
        Assert.Equal(expected, Client.Get<LoginLogic>()!.CanAutoLogin());
    }

    [Fact]
    public void The_statistics_hear_of_the_login_and_never_learn_the_guests_key()
    {
        Enter();
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(PolicyNoticeDialog))));
        string file = Path.Combine(folder, "statistics.jsonl");
        const string record = """"data":{"EventType":"SendLogin","Category":"StateEvent","ArgKey1":"AccountType","ArgValue[AccountType]:1":"GUEST","StepIdName":"ID_SEND_LOGIN","StepId":1000}"""";
        // The server writes in its own time, so this waits up to five real seconds instead of
        // running the game. The file is looked for first because opening a missing one would
        // throw.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(file) && ReadStatistics().Contains(record), 5000));
        Assert.DoesNotContain(File.ReadAllText(KeyFile), ReadStatistics());

        // The server goes on writing, which Windows has to be told.
        string ReadStatistics()
        {
            using var reader = new StreamReader(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return reader.ReadToEnd();
        }
    }
}
