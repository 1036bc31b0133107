/*
 * Checks the free bonus through real client requests: four timed coin claims that lead to the
 * wonder slot, and a wheel that turns once a day. Each server gets a StoppedClock, so the tests
 * pass time themselves with the `clock` command. ClaimAsync turns an answer into its actionResult,
 * null meaning refusal, and the tests compare the amounts in that result with the balance the
 * server keeps.
 */
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

public class FreeBonusTests
{
    const int freeBonus = 4, wheel = 401, coins = 402, wonderSlot = 403;

    /// <summary>
    /// Passing the folder of an earlier server starts a new one on the same saved data, which is
    /// how the restart is played.
    /// </summary>
    static Task<GameServer> StartAsync(string? folder = null) =>
        GameServer.StartAsync(TestServer.Options(folder) with { Clock = new StoppedClock() });

    /// <summary>Null when the claim is refused.</summary>
    static async Task<JsonNode?> ClaimAsync(TestClient client, int action) =>
        (await client.AskAsync(new { type = "c2s_use_features", featureType = freeBonus, actionType = action }))["actionResult"];

    [Fact]
    public async Task Four_claims_lead_to_the_wonder_slot_and_none_is_paid_early_or_out_of_turn()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        long balance = client.Chips;
        foreach (var (action, progress) in new[] { (coins, 1), (coins, 2), (coins, 3), (coins, 4), (wonderSlot, 0), (coins, 1) })
        {
            // Asking for the wrong bonus first shows that it is refused, and that the refusal does
            // not use up the claim made next. After four coin claims the wonder slot sets the
            // progress back to 0 and the row begins again at 1.
            Assert.Null(await ClaimAsync(client, action == coins ? wonderSlot : coins));
            var result = (await ClaimAsync(client, action))!;
            Assert.Equal(progress, (int)result["progress"]!);
            balance += (long)result["chipsSettlement"]!["delta"]!;

            // A claim opens the next one after 900 seconds: at 899 both kinds are refused, and the
            // last second is added only after that.
            server.Dev.Run("clock +899");
            Assert.Null(await ClaimAsync(client, coins));
            Assert.Null(await ClaimAsync(client, wonderSlot));
            Assert.Equal(balance, server.Dev.Balance);
            server.Dev.Run("clock +1");
        }
    }

    [Fact]
    public async Task Wheel_turns_once_a_day_for_each_player_even_across_a_restart()
    {
        string folder = TestServer.NewFolder();
        await using (var first = await StartAsync(folder))
        {
            using var early = await TestClient.LogInAsync(first);
            Assert.NotNull(await ClaimAsync(early, wheel));
        }
        // The first server must be disposed by now, because two servers cannot share a data
        // folder.
        await using var server = await StartAsync(folder);
        // The stranger turns the wheel after the restart and before the refused claim, so the
        // refusal must come from what was saved for this player and not from a limit shared by
        // all.
        using var stranger = await TestClient.LogInAsync(server, "somebody-else");
        Assert.NotNull(await ClaimAsync(stranger, wheel));
        using var client = await TestClient.LogInAsync(server);
        Assert.Null(await ClaimAsync(client, wheel));
        Assert.Equal(client.Chips, server.Dev.Balance);

        server.Dev.Run($"clock +{24 * 3600}");
        Assert.NotNull(await ClaimAsync(client, wheel));
    }

    [Fact]
    public async Task Each_sector_pays_what_the_wheel_shows_and_the_VIP_part_on_top()
    {
        await using var server = await StartAsync();
        server.Dev.Run("player level 30 vip 4");
        using var client = await TestClient.LogInAsync(server);
        var info = (await client.InfoAsync(freeBonus))["superWheelInfo"]!;
        var jackpot = info["privateJackpotInfo"]!;
        // The place in this array is the jackpot level: sector 4 pays ratio 0, sector 10 ratio 1
        // and sector 0 ratio 2. Other sectors get -1 from IndexOf and take their chips from
        // wheelChips.
        int[] jackpotSectors = [4, 10, 0];
        for (int sector = 0; sector < 14; sector++)
        {
            long shown = Array.IndexOf(jackpotSectors, sector) is var level and >= 0
                ? (long)((double)jackpot["jackpotValue"]! * (double)jackpot["jackpotLevelRatios"]![level]!)
                : (long)info["wheelChips"]![sector]!;
            // Besides choosing the sector, the command must make the wheel ready again, since the
            // clock stands still through all fourteen turns.
            server.Dev.Run($"wheel {sector}");
            var win = (await ClaimAsync(client, wheel))!;
            Assert.True(shown > 0);
            // At VIP 4 the extra part is half the base, rounded down: a base of 1001 would give
            // 500 on top.
            Assert.Equal((sector, shown, shown / 2), ((int)win["hitIndex"]!, (long)win["baseChips"]!, (long)win["vipChips"]!));
            Assert.Equal(shown + shown / 2, (long)win["chipsSettlement"]!["delta"]!);
        }
    }
}
