/*
 * Checks the client's picture of the player: his names, whether he is new, his two balances and
 * his switches. Tests bring a ServerPlayer in through the login event, as LogIn does, and then
 * read Client.Player. Dispose ends the game that was made for the test.
 */
using Hotfix;
using Xunit;

namespace Parlune.Game.Tests.Player;

[Collection(nameof(TestGame))]
public sealed class ClientPlayerTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    static ClientPlayer LogIn(ServerPlayer player)
    {
        EventBus.Dispatch(new EventGetUserFromServer(player));
        return Client.Player;
    }

    /// <summary>
    /// Type 2 takes name and email from the map entry "2". Type 1 keeps the accountId as name and
    /// has no email, yet the social id is known in both rows.
    /// </summary>
    [Theory]
    [InlineData(2, "Ann", "ann@example.org", "x1")]
    [InlineData(1, "device", "", "x1")]
    public void The_player_is_named_after_the_account_he_came_with(int type, string name, string email, string social)
    {
        var player = LogIn(new ServerPlayer
        {
            accountType = type,
            accountId = "device",
            accountInfoMap = new() { ["2"] = new AccountInfo { id = "x1", name = "Ann", email = "ann@example.org" } },
        });
        Assert.Equal((name, email, social), (player.accountName, player.email, player.FacebookId));
        Assert.True(player.IsCurrentUser(AccountType.FACEBOOK, "x1"));
        // This holds for the type 1 row too, although "device" is its accountId.
        Assert.False(player.IsCurrentUser(AccountType.GUEST, "device"));
    }

    [Fact]
    public void Only_the_first_login_makes_a_new_user()
    {
        Assert.False(Client.Player.IsNewUser());
        // The border lies at 1000 between creation and last login: a gap of 999 is still a new
        // user, 1000 is not.
        Assert.True(LogIn(new ServerPlayer { createTime = 1000000, lastLoginTime = 1000999 }).IsNewUser());
        Assert.False(LogIn(new ServerPlayer { createTime = 1000000, lastLoginTime = 1001000 }).IsNewUser());
    }

    [Fact]
    public void The_shown_balance_follows_the_true_one_and_meets_it_between_scenes()
    {
        var player = LogIn(new ServerPlayer { chips = 5000 });
        // AddChips moves only the true balance. The shown one takes the event's 200, giving 5200,
        // and jumps to 5300 when the scene switch begins.
        player.AddChips(300);
        Assert.Equal((5300L, 5000L), (player.chips, player.balanceNum));
        EventBus.Dispatch(new EventBalanceUpdate(200, "Spin_Win", true, false));
        Assert.Equal(5200, player.balanceNum);
        EventBus.Dispatch(new EventSwitchSceneBegin());
        Assert.Equal(5300, player.balanceNum);
    }

    [Fact]
    public void Switches_are_on_until_the_player_turns_them_off()
    {
        var player = Client.Player;
        Assert.True(player is { musicEnabled: true, soundEnabled: true, jackpotNotificationEnabled: true, systemNotificationEnabled: true });
        player.SetSoundEnabled(false);
        player.SetJackpotNotificationEnabled(false);
        // Running a new Client checks that the two switches turned off outlast a restart, while
        // music, left alone, stays on.
        new Client().RunGame();
        Assert.True(Client.Player is { musicEnabled: true, soundEnabled: false, jackpotNotificationEnabled: false });
        Assert.Equal(0, game.Stage.Sound.Volume);
    }
}
