/*
 * Starts all the waits a player can have, sets the clock back and logs in again. No wait may then
 * be longer than its full length, and the letters must have as long left as before. A day later
 * everything can be claimed once more. The clock stands still unless the test moves it, which is
 * why the hours can be compared exactly.
 */
namespace Parlune.Server.Tests;

/// <summary>The server goes by its computer's clock, and somebody may have to correct that.</summary>
public class ClockTests
{
    const int missions = 7, hotDay = 10, inbox = 6;
    const double newGift = 72;

    // The shop's bonus, the wheel, free coins.
    static readonly (int Feature, int Action)[] claims = [(5, 504), (4, 401), (4, 402)];

    [Theory]
    [InlineData(12)]
    [InlineData(400 * 24)]
    public async Task Waits_are_no_longer_than_ever_after_the_clock_was_set_back(int hours)
    {
        var clock = new StoppedClock();
        await using var server = await GameServer.StartAsync(TestServer.Options() with { Clock = clock });
        // Leaves room to go back: 400 days forward, 4 more, then 400 back ends 4 days after the
        // server's start, which is before the player's first login.
        clock.Now = clock.Now.AddDays(400);
        server.Dev.SetPlayer(level: 33);
        (await TestClient.LogInAsync(server)).Dispose();
        clock.Now = clock.Now.AddDays(4);
        double[] letters;
        using (var early = await TestClient.LogInAsync(server))
        {
            // Each claim starts its wait at a time that will lie in the future once the clock is
            // set back.
            foreach (var (feature, action) in claims)
                await early.UseAsync(feature, action, null);
            await early.InfoAsync(missions);
            await early.InfoAsync(hotDay);
            letters = await LettersAsync(early);
        }

        // The player comes back over a new connection, with the times saved before the change now
        // ahead of the clock.
        clock.Now = clock.Now.AddHours(-hours);
        using var client = await TestClient.LogInAsync(server);
        long[] waits =
        [
            (long)(await client.InfoAsync(4))["superWheelInfo"]!["nextTime"]!,
            (long)(await client.InfoAsync(4))["wonderSlotsInfo"]!["nextTime"]!,
            (long)(await client.InfoAsync(5))["shopList"]![0]!["extraInfo"]!["storeBonusInfo"]!["nextTime"]!,
            (long)(await client.InfoAsync(missions))["leftTime"]!,
            (long)(await client.InfoAsync(missions))["scoreInfo"]!["leftTime"]!,
            (long)(await client.InfoAsync(hotDay))["leftTime"]!,
        ];
        // What belongs to a day ends at midnight: at 18:00 there are 6 hours left.
        double restOfDay = 24 - clock.Now.TimeOfDay.TotalHours;
        // In the order of the waits above: 22 hours, 15 minutes and 8 hours are full waits, as if
        // the claims had been made just now.
        Assert.Equal([22, .25, 8, restOfDay, restOfDay, restOfDay], waits.Select(wait => TimeSpan.FromMilliseconds(wait).TotalHours));
        Assert.Equal(letters, await LettersAsync(client));

        // One day is longer than the longest of these waits, so each claim is due again.
        clock.Now = clock.Now.AddDays(1);
        foreach (var (feature, action) in claims)
            await client.UseAsync(feature, action, null);
        using var later = await TestClient.LogInAsync(server);
        // A letter with its whole 72 hours left can only have come with the new day.
        Assert.Contains(newGift, await LettersAsync(later));
    }

    /// <summary>For how many hours each letter stays.</summary>
    static async Task<double[]> LettersAsync(TestClient client) =>
        [.. (await client.InfoAsync(inbox))["couponList"]!.AsArray().Select(letter => (long)letter!["leftTime"]! / 3_600_000.0)];
}
