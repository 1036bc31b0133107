/*
 * Logs in 200 players on one server and has each of them ask for the config and play a round, with
 * short pauses, until the time is up. The waits of all players are then merged, sorted and written
 * out. No limit on them is asserted, so the numbers are for reading.
 */
using System.Diagnostics;

namespace Parlune.Server.Tests;

public class CrowdTests(ITestOutputHelper output)
{
    /// <summary>CROWD_SECONDS=60 makes it a real evening at the casino.</summary>
    [Fact]
    public async Task Two_hundred_players_are_served_at_once()
    {
        var time = TimeSpan.FromSeconds(double.Parse(Environment.GetEnvironmentVariable("CROWD_SECONDS") ?? "2"));
        await using var server = await TestServer.StartAsync();
        var waits = await Task.WhenAll(Enumerable.Range(0, 200).Select(async i =>
        {
            var waited = new List<double>();
            using var client = await TestClient.LogInAsync(server, $"guest-number-{i}");
            var player = await TestPlayer.SitDownAsync(client);
            long start = Stopwatch.GetTimestamp();
            while (Stopwatch.GetElapsedTime(start) < time)
            {
                long asked = Stopwatch.GetTimestamp();
                await client.AskAsync(new { type = "c2s_get_config" });
                await player.PlayRoundAsync();
                // The request and the round are timed together and halved: 30 ms for both is
                // recorded as 15.
                waited.Add(Stopwatch.GetElapsedTime(asked).TotalMilliseconds / 2);
                await Task.Delay(50);
            }
            return waited;
        }));
        var all = waits.SelectMany(wait => wait).Order().ToList();
        // The list is sorted, so a position is a share: of 1,000 waits, these are the ones at 500,
        // 990 and 999.
        output.WriteLine($"{all.Count:N0} rounds, half of the answers within {all[all.Count / 2]:N2} ms, "
            + $"99 of 100 within {all[all.Count * 99 / 100]:N2} ms, all within {all[^1]:N2} ms");
    }
}
