/*
 * Checks how levels, VIP levels and the jackpot ticker grow. The first and last tests ask Progress
 * and the machine directly and need no server. The two between them set the player up through
 * server.Dev before login, force the outcomes of the coming spins, and read the rewards from
 * nested settlements in the spin's answer.
 */
using System.Text.Json.Nodes;
using Parlune.Server.Machines.SevensAglow;
using Parlune.Server.Players;

namespace Parlune.Server.Tests;

public class ProgressTests
{
    readonly Progress progress = new();

    [Fact]
    public void Levels_ask_and_give_more_and_more_and_open_every_bet()
    {
        // Neighbouring levels are compared, from 1 with 2 up to 299 with 300. Equal values pass;
        // only a drop fails.
        for (long level = 1; level < 300; level++)
        {
            var (now, next) = (progress.Level(level), progress.Level(level + 1));
            Assert.True(now.Stake > 0 && now.Stake <= next.Stake && now.Chips <= next.Chips && now.OpenBets <= next.OpenBets);
            long opening = progress.NextBetLevel(level);
            // Zero is accepted as an answer without a level; any other level must have more bets
            // open than this one.
            Assert.True(opening == 0 || progress.Level(opening).OpenBets > now.OpenBets);
        }
        Assert.Equal(progress.BaseBets.Length, progress.Level(10_000).OpenBets);
    }

    [Fact]
    public async Task New_level_pays_opens_bets_and_leads_to_the_next_vip_level()
    {
        await using var server = await TestServer.StartAsync();
        server.Dev.SetPlayer(level: 4);
        using var client = await TestClient.LogInAsync(server);
        server.Dev.Force("loss", 100);
        server.Dev.Force("level_up", 10);

        var news = (await client.SpinAsync())["featureResults"]!;
        Assert.Equal(5, (int)news["1"]!["level"]!);
        // At level 5 the indexes 0 to 4 are open, so the highest bet is BaseBets[4].
        Assert.Equal([0, 1, 2, 3, 4], news["3"]!["validBaseBetIndexList"]!.AsArray().Select(index => (int)index!));
        Assert.Equal(progress.BaseBets[4], (long)news["1"]!["maxBaseBet"]!);
        Assert.Equal(0, (long)(await client.SpinAsync(bet: 100_000))["featureResults"]!["1"]!["maxBaseBet"]!);

        JsonNode? vip;
        // The second settlement has results of its own only when a new VIP level is reached.
        // Reading it needs a level-up in every spin, which the ten forced ones supply.
        do
            vip = (await client.SpinAsync())["featureResults"]!["1"]!["settlements"]![1]!["featureResults"];
        while (vip is null);
        Assert.Equal((201, 2), ((int)vip["2"]!["type"]!, (int)vip["2"]!["vipLevel"]!));
        Assert.Equal(server.Dev.Balance, client.Chips);
    }

    [Fact]
    public async Task Many_points_lead_over_several_vip_levels_and_bring_their_gifts()
    {
        await using var server = await TestServer.StartAsync();
        server.Dev.SetPlayer(vip: 1, points: 395);
        using var client = await TestClient.LogInAsync(server);
        server.Dev.Force("loss");
        server.Dev.Force("level_up");
        var vip = (await client.SpinAsync())["featureResults"]!["1"]!["settlements"]![1]!["featureResults"]!["2"]!;
        // One level-up carries VIP 1 with 395 points past level 2 into level 3, and 5 points
        // remain.
        Assert.Equal((3, 5), ((int)vip["vipLevel"]!, (int)vip["vipPoints"]!));
        // Two levels are passed, yet there is one settlement, with the gift of level 3.
        var gift = Assert.Single(vip["settlements"]!.AsArray())!;
        Assert.Equal((progress.Vip(3).VipGiftChips, server.Dev.Balance), ((long)gift["delta"]!, (long?)gift["current"]));
    }

    /// <summary>Between two answers the client counts the ticker up by itself.</summary>
    [Fact]
    public void Jackpot_climbs_as_the_client_counts_it()
    {
        var jackpot = new Machine111001().Jackpot;
        var start = DateTimeOffset.UnixEpoch.AddDays(20_000);
        for (int minutes = 0; minutes < 200; minutes++)
        {
            double synced = jackpot.ValueAt(start.AddMinutes(minutes));
            // 600 seconds are the ten minutes to the next check.
            double counted = synced + 600 * jackpot.IncPerSec;
            // Past the maximum the ticker wraps over a span that includes both ends. With base 100
            // and maximum 150, 160 becomes 100 + 60 % 51 = 109, while exactly 150 stays.
            if (counted > jackpot.MaxValue)
                counted = jackpot.BaseValue + (counted - jackpot.BaseValue) % (jackpot.MaxValue - jackpot.BaseValue + 1);
            Assert.Equal(counted, jackpot.ValueAt(start.AddMinutes(minutes + 10)), 1e-3);
        }
    }
}
