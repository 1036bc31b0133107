/*
 * Plays against a started server with a logged-in client and compares the balance that the answers
 * show with the one that the server holds. Chips, level and outcomes are set through server.Dev
 * before the rounds that need them.
 */
using Parlune.Server.Players;

namespace Parlune.Server.Tests;

public class MoneyTests
{
    [Fact]
    public async Task Shown_balance_is_the_servers_after_every_round_with_all_features()
    {
        await using var server = await TestServer.StartAsync();
        // Enough chips to last through thousands of rounds.
        server.Dev.SetPlayer(chips: 1_000_000_000);
        using var client = await TestClient.LogInAsync(server);
        var player = await TestPlayer.SitDownAsync(client);
        await player.PlayAsync(rounds: 3000);
        Assert.Equal(server.Dev.Balance, player.Shown);
    }

    [Theory]
    [InlineData("free_spins")]
    [InlineData("free_spins", "retrigger", "super_bonus_all", "rapid_hit_7")]
    [InlineData("super_free_spins", "super_bonus", "retrigger")]
    [InlineData("super_bonus")]
    [InlineData("super_bonus_all")]
    [InlineData("star_grand")]
    [InlineData("rapid_hit_9")]
    [InlineData("free_spins", "star_mini", "star_maxi")]
    [InlineData("ultra_win")]
    [InlineData("level_up", "free_spins")]
    [InlineData("level_up", "super_bonus")]
    public async Task Feature_pays_what_it_shows(params string[] outcomes)
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        var player = await TestPlayer.SitDownAsync(client, bet: 50_000);
        // All outcomes are lined up before play starts, and as many rounds are played as there are
        // outcomes.
        foreach (string outcome in outcomes)
            server.Dev.Force(outcome);
        await player.PlayAsync(rounds: outcomes.Length);
        Assert.Equal(server.Dev.Balance, player.Shown);
    }

    [Fact]
    public async Task Last_chips_can_be_bet_but_no_more()
    {
        await using var server = await TestServer.StartAsync();
        server.Dev.SetPlayer(chips: 5000);
        // Forced before the bet that is refused: if the refusal used it up, the real spin could
        // win and the balance would not be 0.
        server.Dev.Force("loss");
        using var client = await TestClient.LogInAsync(server);
        Assert.NotNull((await client.AskAsync(Spin(totalBet: 10_000)))["errorCode"]);
        await client.SpinAsync(bet: 5000);
        Assert.Equal(0, server.Dev.Balance);
    }

    [Fact]
    public async Task Choice_that_is_not_on_offer_is_refused_and_costs_nothing()
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        // A new player has no choice open, so the bet is covered but the request must still fail.
        Assert.NotNull((await client.AskAsync(Spin(totalBet: 5000, new { choose = 1 })))["errorCode"]);
        Assert.Equal(client.Chips, server.Dev.Balance);
    }

    [Fact]
    public async Task Level_reward_is_multiplied_by_the_vip_factor()
    {
        await using var server = await TestServer.StartAsync();
        const int vipWithDoubleRewards = 5;
        server.Dev.SetPlayer(chips: 5000, level: 1, vip: vipWithDoubleRewards);
        server.Dev.Force("loss");
        // Both outcomes are meant for the same spin, the only one played.
        server.Dev.Force("level_up");
        using var client = await TestClient.LogInAsync(server);
        await client.SpinAsync(bet: 5000);
        // The lost bet takes all 5,000 chips, so what remains is the reward alone, doubled.
        Assert.Equal(2 * new Progress().Level(1).Chips, client.Chips);
    }

    /// <summary>
    /// Builds the request by hand, so that a test can read the error in the answer. The at sign
    /// only escapes the keyword: the member is called params, and is null without a choice.
    /// </summary>
    static object Spin(long totalBet, object? @params = null) => new
    {
        type = "c2s_use_features", featureType = 3, actionType = 302, actionData = new { subjectId = 111001, totalBet, msgId = 1, @params },
    };
}
