/*
 * Checks tasks and the rewards that hang on them: the counting rules of PlayerTask alone, then
 * missions, the level guide, the Hot Day and the quest through a client and a server. The server
 * tests follow one pattern: refuse a claim, meet its condition with a Dev command, claim it, and
 * refuse it the second time. Rewards are compared with server.Dev.Balance, which stands at
 * 2,000,000 before the first one, and days pass by moving a StoppedClock.
 */
using System.Text.Json.Nodes;
using Parlune.Server.Activities.Quest;
using Parlune.Server.Activities.Tasks;
using Parlune.Server.Features;

namespace Parlune.Server.Tests;

public class GoalTests
{
    const int missions = 7, guide = 8, hotDay = 10, quest = 11;

    static Task<GameServer> StartAsync() => GameServer.StartAsync(TestServer.Options() with { Clock = new StoppedClock() });

    /// <summary>
    /// The feature number is the action number without its last two digits: 802 / 100 is 8, the
    /// guide, and 1101 / 100 is 11, the quest.
    /// </summary>
    static async Task<JsonNode> UseAsync(TestClient client, int action, object data) =>
        (await client.UseAsync(action / 100, action, data))["actionResult"]!;

    /// <summary>
    /// A refusal needs both an error code and an unchanged balance, so a claim that reports an
    /// error but still pays fails here.
    /// </summary>
    static async Task AssertRefusedAsync(GameServer server, TestClient client, int action, object data)
    {
        long? before = server.Dev.Balance;
        var answer = await client.AskAsync(new { type = "c2s_use_features", featureType = action / 100, actionType = action, actionData = data });
        Assert.NotNull(answer["errorCode"]);
        Assert.Equal(before, server.Dev.Balance);
    }

    /// <summary>
    /// Four rounds at a bet of 100 win 0, 50, 200 and 5000. WinsOver counts 1 because a win of
    /// exactly 200 is not over 200, and the big-win types take just the 5000. The target of 10,000
    /// lies above every count, so no task finishes and stops counting early.
    /// </summary>
    [Theory]
    [InlineData(nameof(TaskType.Spins), 4)]
    [InlineData(nameof(TaskType.Wins), 3)]
    [InlineData(nameof(TaskType.BigWins), 1)]
    [InlineData(nameof(TaskType.WinsOver), 1)]
    [InlineData(nameof(TaskType.BetChips), 400)]
    [InlineData(nameof(TaskType.WinChips), 5250)]
    [InlineData(nameof(TaskType.BigWinChips), 5000)]
    public void Task_counts_what_it_asks_for(string type, long count)
    {
        var task = new PlayerTask(1, Enum.Parse<TaskType>(type), Target: 10_000) { Over = 200 };
        foreach (long win in (long[])[0, 50, 200, 5000])
            task = task.After(new Round(111001, Bet: 100, win));
        Assert.Equal(count, task.Count);
    }

    /// <summary>
    /// The task asks for 100 chips within 2 spins. After 50, a win of 49 makes 99 with no spin
    /// left, so count and spins go back to 0; a win of 50 reaches 100 on the last spin and both
    /// stay.
    /// </summary>
    [Theory]
    [InlineData(49, 0, 0)]
    [InlineData(50, 100, 2)]
    public void Task_with_few_spins_begins_anew_unless_the_last_one_finishes_it(long lastWin, long count, int spinsUsed)
    {
        var task = new PlayerTask(1, TaskType.WinChipsInSpins, Target: 100) { Spins = 2, SpinsUsed = 0 }
            .After(new Round(111001, Bet: 100, Win: 50))
            .After(new Round(111001, Bet: 100, lastWin));
        Assert.Equal((count, spinsUsed), (task.Count, task.SpinsUsed));
    }

    [Fact]
    public async Task Welcome_gift_is_given_once_and_the_next_reward_not_before_its_level()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        await UseAsync(client, 802, new { taskId = 1 });
        // Claiming the gift again is answered like the first time, with the next task in it,
        // instead of being refused. Just the balance shows that nothing more was paid.
        var again = await UseAsync(client, 802, new { taskId = 1 });
        Assert.Equal((3_000_000, 3), (server.Dev.Balance, (int)again["nextTask"]!["targetLevel"]!));
        await AssertRefusedAsync(server, client, 802, new { taskId = 2 });
        await AssertRefusedAsync(server, client, 802, new { taskId = 3 });
    }

    /// <summary>
    /// The guide goes on with the first target above the player's level: 8 leads to 10 and 29 to
    /// 30, while at 30 no task is left and currentTask is null.
    /// </summary>
    [Theory]
    [InlineData(8, 10)]
    [InlineData(29, 30)]
    [InlineData(30, null)]
    public async Task Player_with_an_older_save_joins_the_guide_at_his_level(int level, int? target)
    {
        await using var server = await StartAsync();
        server.Dev.SetPlayer(level: level);
        using var client = await TestClient.LogInAsync(server);
        var info = await client.InfoAsync(guide);
        Assert.Equal(target, (int?)info["currentTask"]?["targetLevel"]);
        Assert.NotNull(info["guideInfo"]!["GuideEnterRoom"]);
        // For such a player the welcome gift is answered but pays nothing, so the balance stays at
        // its starting 2,000,000.
        await UseAsync(client, 802, new { taskId = 1 });
        Assert.Equal(2_000_000, server.Dev.Balance);
    }

    [Fact]
    public async Task Mission_and_milestone_are_paid_once_and_only_on_their_day()
    {
        await using var server = await StartAsync();
        server.Dev.SetPlayer(level: 20);
        using var client = await TestClient.LogInAsync(server);
        var tasks = (await client.InfoAsync(missions))["taskList"]!;
        // The list is read once, so these claims keep the ids of the first day even after the
        // clock has moved on.
        object Claim(int index) => new { taskIndex = index, taskId = (int)tasks[index]!["taskId"]! };

        await AssertRefusedAsync(server, client, 701, Claim(0));
        // This finishes the first mission alone; the second one is still refused on the next line.
        server.Dev.Run("mission");
        await AssertRefusedAsync(server, client, 701, Claim(1));
        // The milestone needs points that come from claiming the mission, not from finishing it,
        // so it is refused here and paid after the claim below.
        await AssertRefusedAsync(server, client, 702, new { pointIndex = 0 });
        await UseAsync(client, 701, Claim(0));
        Assert.Equal(2_000_000 + (long)tasks[0]!["rewardItems"]![0]!["delta"]!, server.Dev.Balance);
        await AssertRefusedAsync(server, client, 701, Claim(0));
        await UseAsync(client, 702, new { pointIndex = 0 });
        await AssertRefusedAsync(server, client, 702, new { pointIndex = 0 });

        // Ten seconds past the day is one more than the game's countdown can overrun, so the old
        // day is closed for good.
        server.Dev.Run($"clock +{24 * 3600 + 10}");
        server.Dev.Run("mission");
        // A mission has been finished on the new day too, yet the claim carries yesterday's id and
        // must not be paid with today's progress.
        await AssertRefusedAsync(server, client, 701, Claim(0));
        Assert.Equal(0, (int)(await client.InfoAsync(missions))["scoreInfo"]!["currentScore"]!);
    }

    /// <summary>The game's countdown runs up to nine seconds longer than the day, and then it asks for the next one.</summary>
    [Theory]
    [InlineData(9, false, true)]
    [InlineData(9, true, false)]
    [InlineData(10, false, false)]
    public async Task What_the_day_has_brought_is_paid_once_while_the_game_still_shows_it(int secondsLate, bool asksForNextDay, bool paid)
    {
        await using var server = await StartAsync();
        server.Dev.SetPlayer(level: 20);
        using var client = await TestClient.LogInAsync(server);
        var mission = new { taskIndex = 0, taskId = (int)(await client.InfoAsync(missions))["taskList"]![0]!["taskId"]! };
        server.Dev.Run("mission");
        // Counting down asks for the page list just once, before the first page is read.
        for (int page = (await client.InfoAsync(hotDay))["entryList"]!.AsArray().Count - 1; page >= 0; page--)
            await UseAsync(client, 1001, new { entryIndex = page });

        server.Dev.Run($"clock +{24 * 3600 + secondsLate}");
        // Asking for the features is what moves the player on to the next day. After that the old
        // rewards are gone, even at nine seconds, when they would otherwise still be paid.
        if (asksForNextDay)
        {
            await client.InfoAsync(missions);
            await client.InfoAsync(hotDay);
        }
        foreach (var (action, data) in new (int, object)[] { (1002, new { }), (701, mission) })
        {
            long? before = server.Dev.Balance;
            if (paid)
                await UseAsync(client, action, data);
            Assert.Equal(paid, server.Dev.Balance > before);
            // This does double duty: after a payment it shows that the second claim fails, and in
            // the unpaid cases it is the first claim and must fail as well.
            await AssertRefusedAsync(server, client, action, data);
        }
    }

    /// <summary>Whatever he bets, a player must stake about as much as the tasks ask him to stake or to win.</summary>
    [Fact]
    public void The_quest_gives_back_at_most_a_tenth_of_the_stakes()
    {
        var table = JsonTable.Load<QuestTable>("Quest.json");
        // The largest task of a stop stands for the whole stop, as if its tasks advanced together
        // on the same stakes. Max throws on an empty sequence, so each stop needs at least one
        // task of these two types.
        double asked = table.Stops.Sum(stop => stop.Tasks.Where(task => task.Type is TaskType.BetChips or TaskType.WinChips).Max(task => task.Bets));
        double given = table.Stops.Sum(stop => stop.RewardBets);
        // The share is reward over stake, after the factors of the mode. For example, 8 bets given
        // for 100 asked, with both factors at 1, make .08; less than .05 fails too, so the quest
        // cannot become too mean either.
        Assert.All(table.Modes, mode => Assert.InRange(given * mode.Reward / (asked * mode.Effort), .05, .1));
    }

    [Fact]
    public async Task Each_chest_of_the_quest_is_paid_once_and_only_to_the_player_who_has_reached_it()
    {
        await using var server = await StartAsync();
        server.Dev.SetPlayer(level: 32);
        using var client = await TestClient.LogInAsync(server);
        var round = await UseAsync(client, 1101, new { mode = 3 });
        // While a round is running, no other can be started, whatever its mode.
        await AssertRefusedAsync(server, client, 1101, new { mode = 1 });
        // The ids come from the answer that opened the first round, which matters below when a
        // second round has replaced it.
        object Claim(int index) => new { nodeIndex = index, nodeId = (int)round["nodeList"]![index]!["nodeId"]! };

        for (int stop = 0; stop < 6; stop++)
        {
            // Most of these machines ask for a higher level outside the quest.
            await UseAsync(client, 301, new { subjectId = (int)round["subjectIdList"]![stop]!, enterType = 1 });
            await AssertRefusedAsync(server, client, 1102, Claim(stop));
            // The command finishes the tasks of the current stop. The same claim is refused before
            // it, paid after it and refused again.
            server.Dev.Run("quest");
            await UseAsync(client, 1102, Claim(stop));
            await AssertRefusedAsync(server, client, 1102, Claim(stop));
        }
        // The sum runs over all chests of the round, so it also shows that the six stops have left
        // none unpaid and that each paid the reward announced at the start.
        Assert.Equal(2_000_000 + round["nodeList"]!.AsArray().Sum(node => (long)node!["rewardItems"]![0]!["delta"]!), server.Dev.Balance);

        await UseAsync(client, 1101, new { mode = 1 });
        server.Dev.Run("quest");
        // The first stop of the new round is finished, but the claim names the chest of the old
        // round, so matching the index alone is not enough.
        await AssertRefusedAsync(server, client, 1102, Claim(0));
        int finishedId = (int)(await client.InfoAsync(quest))["nodeList"]![0]!["nodeId"]!;
        using var other = await TestClient.LogInAsync(server, "another-player");
        await AssertRefusedAsync(server, other, 1101, new { mode = 1 });
        // The id belongs to a chest that is ready and unpaid, so what refuses it is that this
        // player has not reached it himself.
        await AssertRefusedAsync(server, other, 1102, new { nodeIndex = 0, nodeId = finishedId });
    }
}
