/*
 * Checks that a player's game and chips survive broken connections, server restarts and several
 * connections at once. One test leaves after each answer and compares the state on return; others
 * let connections push each other out and then count chips against stored spins. The last one
 * shows that a data folder belongs to one running server, which is why the restart has to dispose
 * the old server first.
 */
namespace Parlune.Server.Tests;

public class LeavingTests
{
    static readonly object spin = new
    {
        type = "c2s_use_features", featureType = 3, actionType = 302, actionData = new { subjectId = 111001, totalBet = 5000, msgId = 1 },
    };

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Player_who_leaves_after_every_answer_finds_all_as_it_was(bool restart)
    {
        string folder = TestServer.NewFolder();
        var server = await TestServer.StartAsync(folder);
        var client = await TestClient.LogInAsync(server);
        var player = await TestPlayer.SitDownAsync(client);
        long before = client.Chips, won = 0;
        // The wishes are forced one at a time, and just when no bonus is under way, to lead a
        // single round through all its kinds of bonus.
        var wishes = new Queue<string>(["free_spins", "super_bonus_all", "retrigger", "star_major"]);
        var seen = new HashSet<(int, int)>();
        do
        {
            if (player.BonusStatus == 0 && wishes.TryDequeue(out string? wish))
                server.Dev.Force(wish);
            (long final, _) = await player.RequestAsync();
            won += final;
            // Status 4 is the end of a phase and is found as 0 on return, so it is taken modulo 4:
            // 3 stays 3 and 4 becomes 0. The win is compared only while the round goes on.
            var left = (player.IsFree, player.FreeSpinStatus % 4, player.BonusStatus % 4, player.IsFree ? player.Win : 0);
            // The unreduced statuses are kept here, so that the check at the end can tell a
            // finished phase from one not begun.
            seen.Add((player.FreeSpinStatus, player.BonusStatus));

            client.Dispose();
            if (restart)
            {
                await server.DisposeAsync();
                server = await TestServer.StartAsync(folder);
            }
            client = await TestClient.LogInAsync(server);
            player = await TestPlayer.SitDownAsync(client);
            Assert.Equal(left, (player.IsFree, player.FreeSpinStatus, player.BonusStatus, player.Win));
        }
        while (player.IsFree);

        // The whole round costs one bet of 5000, because the free spins that follow are not
        // charged.
        Assert.Equal(before - 5000 + won, client.Chips);
        // The first set must be contained in what was seen. Without this the test could pass on a
        // round that ended before the interesting states.
        Assert.Superset(new HashSet<(int, int)> { (1, 0), (2, 0), (2, 1), (2, 2), (2, 3), (2, 4), (3, 0), (4, 0) }, seen);
        client.Dispose();
        await server.DisposeAsync();
    }

    [Fact]
    public async Task Player_who_comes_twice_plays_once()
    {
        await using var server = await TestServer.StartAsync();
        using var first = await TestClient.LogInAsync(server);
        await first.SpinAsync();
        using var second = await TestClient.LogInAsync(server);
        Assert.Equal(first.Chips, second.Chips);
        // The second login has closed the first connection, so reading from it gives null.
        Assert.Null(await first.ReadAnswerAsync());
        await second.SpinAsync();
        Assert.Equal(server.Dev.Balance, second.Chips);
    }

    /// <summary>Every spin loses, so the balance must be the start less a bet for each spin that counts.</summary>
    [Fact]
    public async Task Connections_that_take_a_player_from_each_other_neither_lose_nor_double_a_chip()
    {
        await using var server = await TestServer.StartAsync();
        // At most 8 × 25 × 5 = 1000 spins cost 5,000,000 chips, so the player cannot run out and
        // no spin is refused for want of money.
        server.Dev.SetPlayer(chips: 1_000_000_000, level: 200);
        server.Dev.Force("loss", int.MaxValue);
        int answered = 0;
        // All eight tasks log in as the same player, and each login takes him from whichever
        // connection holds him.
        await Task.WhenAll(Enumerable.Range(0, 8).Select(async _ =>
        {
            for (int visit = 0; visit < 25; visit++)
            {
                try
                {
                    using var client = await TestClient.LogInAsync(server);
                    for (int i = 0; i < 5 && (await client.AskAsync(spin))["errorCode"] is null; i++)
                        Interlocked.Increment(ref answered);
                }
                catch (IOException)
                {
                    // Another connection has taken the player over.
                }
            }
        }));
        using var last = await TestClient.LogInAsync(server);
        var slots = (await last.AskAsync(new { type = "c2s_get_features", featureTypeList = (int[])[3] }))["featureInfoMap"]!["3"]!;
        long stored = (long)slots["spinCount"]!;
        Assert.Equal(1_000_000_000 - stored * 5000, last.Chips);
        // A spin may be stored and its answer lost when the connection is taken over, so more may
        // be stored than answered. Fewer would mean that a confirmed spin was lost.
        Assert.True(stored >= answered && answered > 0, $"{answered} spins were answered, {stored} stored");
    }

    [Fact]
    public async Task Second_server_on_the_same_data_is_refused()
    {
        string folder = TestServer.NewFolder();
        await using var first = await TestServer.StartAsync(folder);
        var refused = await Assert.ThrowsAsync<IOException>(() => TestServer.StartAsync(folder));
        Assert.Contains(folder, refused.Message);
    }
}
