/*
 * Connects a social account to a guest and checks the outcome for three server answers. The
 * constructor installs a fake network, builds the game, records events and logs the guest in. The
 * test then scripts a RawServer, asks for the binding from the connect callback and runs the game
 * until an event is recorded. SdkManager.instance outlives a test, so Dispose puts a plain adaptor
 * back.
 */
using Hotfix;
using Parlune.Shell;
using Xunit;

namespace Parlune.Game.Tests.Net;

/// <summary>A build with a social network, of which ours has none.</summary>
[Collection(nameof(TestGame))]
public sealed class SocialAccountTests : IDisposable
{
    sealed class Network : FaceBookAdaptor
    {
        bool loggedIn;

        public override bool IsLoginIn() => loggedIn;
        public override string? GetFbUserId() => loggedIn ? "x1" : null;
        public override string? GetUserInfoField(string fieldName) => fieldName == "name" ? "Ann" : null;

        public override void Login(Action<string?> onFbLogin)
        {
            // The flag is set before the callback, which runs inside this call and may already ask
            // for the user id.
            loggedIn = true;
            onFbLogin("x1");
        }
    }

    readonly TestGame game;
    readonly List<string> events = [];

    public SocialAccountTests()
    {
        SdkManager.instance.fbAdaptor = new Network();
        game = new TestGame();
        EventBus.Subscribe<EventBindStatusChanged>(_ => events.Add($"connected {Client.Player.accountName}"));
        EventBus.Subscribe<EventRequestGameRestart>(_ => events.Add("restart"));
        EventBus.Dispatch(new EventGetUserFromServer(new ServerPlayer { accountType = 1, accountId = "guest" }));
    }

    public void Dispose()
    {
        game.Dispose();
        SdkManager.instance.fbAdaptor = new FaceBookAdaptor();
    }

    /// <summary>
    /// An account map renames the player, code 10005 leaves him the guest yet still reports a
    /// change, and code 10003 with another player's info asks for a restart.
    /// </summary>
    [Theory]
    [InlineData("""{"accountInfoMap":{"2":{"id":"x1","name":"Ann"}}}""", "connected Ann")]
    [InlineData("""{"code":10005}""", "connected guest")]
    [InlineData("""{"code":10003,"accountPlayerInfo":{"id":7,"accountId":5}}""", "restart")]
    public void An_account_is_connected_or_the_game_starts_again_as_its_player(string answer, string expected)
    {
        string? sent = null;
        using var server = new RawServer(connection =>
        {
            connection.ShakeHands();
            var (id, body) = connection.ReadRequest();
            // Written on the server's thread before the answer leaves, so it is set by the time
            // that answer can cause an event.
            sent = body["accountInfo"]!.ToJsonString();
            connection.Send(RawConnection.Answer(id, answer));
            connection.StaySilent();
        });
        Client.Net.ConnectToServer("127.0.0.1", server.Port, _ => EventBus.Dispatch(new EventBindingFaceBook()));
        Assert.True(game.Until(() => events.Count > 0));
        Assert.Equal([expected], events);
        Assert.Equal("""{"id":"x1","name":"Ann"}""", sent);
        Assert.True(Client.Get<LoginLogic>()!.CanAutoLogin());
    }
}
