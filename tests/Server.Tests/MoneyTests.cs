namespace Parlune.Server.Tests;

public class MoneyTests
{
    [Fact]
    public async Task Shown_balance_is_the_servers_after_every_round_with_all_features()
    {
        await using var server = await TestServer.StartAsync();
        server.Dev.SetPlayer(chips: 1_000_000_000);
        using var client = await TestClient.LogInAsync(server);
        var table = await Table.SitDownAsync(client);
        await table.PlayAsync(rounds: 3000);
        Assert.Equal(server.Dev.Balance, table.Shown);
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
        var table = await Table.SitDownAsync(client, bet: 50_000);
        foreach (string outcome in outcomes)
            server.Dev.Force(outcome);
        await table.PlayAsync(rounds: outcomes.Length);
        Assert.Equal(server.Dev.Balance, table.Shown);
    }
}
