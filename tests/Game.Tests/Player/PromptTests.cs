/*
 * Checks when the game prompts the player: for a rating after wins, and with a reminder while he
 * is away. Both depend on time, so the tests move the stage's clock instead of waiting. The rating
 * test feeds win rates to RateAndBindLogic, and the reminder test pauses the game and takes what
 * was shown.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Shell;
using Xunit;

namespace Parlune.Game.Tests.Player;

[Collection(nameof(TestGame))]
public sealed class PromptTests : IDisposable
{
    readonly TestGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_rating_is_asked_for_after_great_wins_and_then_only_every_few_days()
    {
        bool[] Wins(params float[] rates) => Array.ConvertAll(rates, RateAndBindLogic.CountWin);

        // CountWin keeps its state between calls, so order matters. After the second prompt
        // neither a 201 nor twelve wins of 51 bring another until the clock has moved on 122
        // hours.
        Assert.Equal([false, false, true, false, true, false], Wins(20, 21, 201, 21, 21, 201));
        Assert.DoesNotContain(true, Wins([.. Enumerable.Repeat(51f, 12)]));
        game.Stage.Clock.Skip(TimeSpan.FromHours(122).TotalSeconds);
        Assert.Equal([false, true, false], Wins(50, 51, 51));
        // A stored time 400 days ahead, as a clock set back would leave, must not silence the
        // prompt for that long.
        Client.Storage.SetItem("RateUsTime", (float)game.Stage.Clock.Now.AddDays(400).ToUnixTimeSeconds());
        Assert.Contains(true, Wins([.. Enumerable.Repeat(51f, 9)]));
    }

    [Fact]
    public void A_reminder_is_shown_when_its_bonus_gets_ready_and_not_after_the_player_is_back()
    {
        Assert.Null(ShownAfter(seconds: 1000));
        // The nextTime counts in milliseconds: 30 seconds away is too short for 60000, 70 seconds
        // is enough.
        Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.FREE_BONUS)!.SyncRemoteFeatureInfo(
            new JsonObject { ["wonderSlotsInfo"] = JsonNode.Parse("""{ "status": 1, "nextTime": 60000 }""") });

        Assert.Null(ShownAfter(seconds: 30));
        Assert.Equal("FreeCoins", ShownAfter(seconds: 70));
        Assert.Equal((1, -1), (Reminder.FreeCoins.LastIndex, Reminder.Wheel.LastIndex));

        // The game is no longer paused here, so even a whole day brings no reminder.
        game.Stage.Linger(game.Stage.Clock.Now.AddDays(1));
        Assert.Null(SdkManager.instance.notifications.TakeShown());
    }

    string? ShownAfter(int seconds)
    {
        game.Stage.Pause(true);
        game.Stage.Linger(game.Stage.Clock.Now.AddSeconds(seconds));
        string? channel = SdkManager.instance.notifications.TakeShown();
        game.Stage.Pause(false);
        return channel;
    }
}
