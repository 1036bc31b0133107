/*
 * Lets twenty players spin at once on a server process, kills it at a random moment and starts
 * another on the same folder, four times in all. Each start first compares the stored spins and
 * chips with the answers counted before the kill, and only then do the players spin again. The
 * counts of answers outlive the servers and tie one pass to the next.
 */
namespace Parlune.Server.Tests;

public class CrashTests
{
    const int players = 20;
    const long chips = 1_000_000_000, bet = 5000;

    /// <summary>Every spin loses, so the balance must be the start less a bet for each spin that was stored.</summary>
    [Fact]
    public async Task Killed_server_has_neither_lost_nor_doubled_a_chip()
    {
        string folder = TestServer.NewFolder();
        long[] answered = new long[players];
        for (int kill = 0; kill < 4; kill++)
        {
            using var server = await ServerProcess.StartAsync(folder);
            server.Command("force loss 1000000000");
            var clients = new List<TestClient>();
            for (int i = 0; i < players; i++)
            {
                var client = await TestClient.LogInAsync(server.Port, $"player-number-{i}");
                if (kill == 0)
                {
                    // At this level nobody rises while the test runs.
                    await client.AskAsync(new { type = "dev", command = $"player chips {chips} level 200" });
                    // The first login came before the command that sets the chips, so a second one
                    // fetches the balance that is compared below.
                    client = await TestClient.LogInAsync(server.Port, $"player-number-{i}");
                }
                var slots = (await client.AskAsync(new { type = "c2s_get_features", featureTypeList = (int[])[3] }))["featureInfoMap"]!["3"]!;
                long stored = (long)slots["spinCount"]!;
                // A player waits for each answer before the next spin, so a kill can leave at most
                // one spin stored but unanswered: after 57 answers, 57 or 58 may be stored.
                Assert.InRange(stored, answered[i], answered[i] + 1);
                Assert.Equal(chips - stored * bet, client.Chips);
                answered[i] = stored;
                clients.Add(client);
            }

            int left = Random.Shared.Next(100, 2000);
            var enough = new TaskCompletionSource();
            var playing = clients.Select((client, i) => SpinUntilTheEndAsync(client, () =>
            {
                // Each player changes only its own count, but the countdown is shared and needs
                // Interlocked. Exactly one call sees zero, and a second SetResult would throw.
                answered[i]++;
                if (Interlocked.Decrement(ref left) == 0)
                    enough.SetResult();
            })).ToArray();
            await enough.Task.WaitAsync(TimeSpan.FromMinutes(1), TestContext.Current.CancellationToken);
            server.Kill();
            // The loops end by the broken connection. Without this wait a late answer could still
            // change a count while the next pass reads it.
            await Task.WhenAll(playing);
        }
    }

    static async Task SpinUntilTheEndAsync(TestClient client, Action answered)
    {
        try
        {
            while (true)
            {
                await client.SpinAsync(bet);
                answered();
            }
        }
        catch (IOException)
        {
            client.Dispose();
        }
    }
}
