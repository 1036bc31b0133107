/*
 * Runs a small feature of its own inside a real server, to test what the server promises to
 * features. Clients send it action numbers that make it grant, refuse, fail or hang, and the tests
 * look at balances, pushes, stored rounds and logged errors afterwards. The clock stands still
 * unless a command moves it, so times can be compared exactly. Tests of a restart start two
 * servers one after the other on the same folder.
 */
using System.Collections.Concurrent;
using System.Text.Json.Nodes;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Tests;

public class FeatureTests
{
    const int gifts = 90;
    /// <summary>
    /// These are sent as the actionType and select the branch in Use. The ones that fail do so only
    /// after their work is done, so that there is something to undo.
    /// </summary>
    const int claim = 1, claimAndFail = 2, takeKey = 3, takeKeyAndFail = 4, takeKeyUnstored = 5, hang = 6;

    readonly ConcurrentQueue<string> errors = new();

    /// <summary>A gift once an hour, and a record of the rounds played.</summary>
    sealed class Gifts(Casino casino) : Feature(casino), IClientFeature
    {
        /// <summary>
        /// The server creates the feature from its type and the test holds no instance, so these
        /// are static. The first tells the test that a request is inside Use, the second lets that
        /// request go on.
        /// </summary>
        public static readonly SemaphoreSlim Hanging = new(0), Released = new(0);

        readonly Saved<GiftState> saved = new("gifts", CatchUp);

        public FeatureType Type => (FeatureType)gifts;

        public override DevCommand[] Commands =>
            [new("gift CHIPS", "gives chips", (request, words) => request.Push(Type, request.GrantChips(long.Parse(words[0]))))];

        public object Info(Request request) => new { leftTime = request.TimeLeft(saved.Get(request).End), saved.Get(request).Rounds };

        public object? Use(Request request, int action, Fields data)
        {
            if (action == hang)
            {
                // Blocks the request until the test releases it. The limit of 30 seconds keeps a
                // failed test from leaving it blocked for good.
                Hanging.Release();
                return Released.Wait(TimeSpan.FromSeconds(30));
            }
            // The action itself succeeds with this Id, and the request is meant to fail when its
            // results are stored. The key it took must then be free again.
            if (action == takeKeyUnstored)
                request.Player = request.Player with { Id = -1 };
            // The order matters: the key is taken first and the failure comes after it, so the
            // refusal has a taken key to give back.
            if (action is takeKey or takeKeyAndFail or takeKeyUnstored)
                return request.TryTake("key", limit: 1) && action != takeKeyAndFail ? null : throw new RefusedException("no key");
            var state = saved.Get(request);
            if (state.Claimed)
                throw new RefusedException("claimed");
            // By the time claimAndFail throws, the mark, the rewards and the push have all been
            // made, so the test can see whether each of them is undone.
            saved.Set(request, state with { Claimed = true });
            object[] settlements = request.Grant([Reward.Chips(700), Reward.VipPoints(3)]);
            request.Push(Type, new { claimed = true });
            return action == claimAndFail ? throw new InvalidOperationException("a fault") : new { settlements };
        }

        /// <summary>
        /// Opens a new period once the old one has ended: the gift can be claimed again, while the
        /// rounds are kept. Within a period the state is returned as it is.
        /// </summary>
        static GiftState CatchUp(Request request, GiftState state)
        {
            long end = request.PeriodEnd(state.End, TimeSpan.FromHours(1));
            return end == state.End ? state : state with { Claimed = false, End = end };
        }

        public override void OnSpin(Request request, in Spin spin)
        {
            // One spin reports three numbered results, so that a lost or swapped one shows up in
            // the order the client sees.
            for (int i = 0; i < 3; i++)
                request.Report(Type, new { i });
        }

        /// <summary>
        /// Builds a new array and a new state instead of changing the stored ones.
        /// </summary>
        public override void OnRoundFinished(Request request, in Round round) =>
            saved.Set(request, saved.Get(request) with { Rounds = [.. saved.Get(request).Rounds, round] });
    }

    sealed record GiftState
    {
        public bool Claimed { get; init; }
        public long End { get; init; }
        public Round[] Rounds { get; init; } = [];
    }

    Task<GameServer> StartAsync(string? folder = null) => GameServer.StartAsync(
        TestServer.Options(folder) with { ExtraFeatures = [typeof(Gifts)], Clock = new StoppedClock(), LogError = errors.Enqueue });

    /// <summary>
    /// False stands for a refusal as well as a fault, since both answer with an errorCode. Tests
    /// that care about the difference look at the logged errors.
    /// </summary>
    static async Task<bool> TryAsync(TestClient client, int action) =>
        (await client.AskAsync(new { type = "c2s_use_features", featureType = gifts, actionType = action }))["errorCode"] is null;

    [Fact]
    public async Task Client_asks_for_a_new_feature_too()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        var types = (await client.AskAsync(new { type = "c2s_get_config" }))["featureTypeGroup"]![0]!.AsArray();
        Assert.Contains(gifts, types.Select(type => (int)type!));
    }

    [Fact]
    public async Task Gift_is_given_once_a_period_even_across_a_restart()
    {
        string folder = TestServer.NewFolder();
        await using (var first = await StartAsync(folder))
        {
            using var early = await TestClient.LogInAsync(first);
            first.Dev.Run("clock +600");
            await early.UseAsync(gifts, claim, null);
            Assert.False(await TryAsync(early, claim));
            Assert.True((bool)Assert.Single(early.Pushes)["featureInfoMap"]![$"{gifts}"]!["claimed"]!);
        }
        await using var server = await StartAsync(folder);
        using var client = await TestClient.LogInAsync(server);
        // The 2,000,000 chips of a new player plus the 700 of the one claim that succeeded.
        Assert.Equal(2_000_700, client.Chips);
        Assert.False(await TryAsync(client, claim));

        server.Dev.Run($"clock +{5 * 3600}");
        // The ten minutes from before the restart still count. Together with the five hours they
        // end ten minutes into a period of an hour, which leaves 50.
        Assert.Equal(50 * 60_000, (long)(await client.InfoAsync(gifts))["leftTime"]!);
        Assert.True(await TryAsync(client, claim));
        // Two claims of three points each, one before the restart and one after it.
        Assert.Equal(6, (int)(await client.InfoAsync(2))["vipPoints"]!);
    }

    [Fact]
    public async Task Request_that_fails_halfway_changes_nothing_and_is_an_error()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        Assert.False(await TryAsync(client, claimAndFail));
        Assert.Equal(2_000_000, server.Dev.Balance);
        Assert.Contains("a fault", Assert.Single(errors));
        // This claim succeeds only if the failed one left no mark behind. The single push below
        // shows that the failed one's push was dropped as well.
        await client.UseAsync(gifts, claim, null);
        await client.InfoAsync(gifts);
        Assert.Single(client.Pushes);
    }

    [Fact]
    public async Task Limited_supply_is_shared_by_all_and_not_used_up_by_a_refusal_or_a_fault_of_the_disk()
    {
        string folder = TestServer.NewFolder();
        await using (var first = await StartAsync(folder))
        {
            // Neither the failed storing nor the refusal that follows may use up the only key, or
            // the take after them would fail.
            using (var unlucky = await TestClient.LogInAsync(first))
                Assert.False(await TryAsync(unlucky, takeKeyUnstored));
            using var client = await TestClient.LogInAsync(first);
            Assert.False(await TryAsync(client, takeKeyAndFail));
            Assert.True(await TryAsync(client, takeKey));
            Assert.False(await TryAsync(client, takeKey));
        }
        await using var server = await StartAsync(folder);
        using var other = await TestClient.LogInAsync(server, "another-player");
        // Another player on a restarted server is refused too, so the count is stored and belongs
        // to all players together.
        Assert.False(await TryAsync(other, takeKey));
    }

    [Fact]
    public async Task Free_spins_left_halfway_are_one_round_at_the_bet_that_won_them()
    {
        await using var server = await StartAsync();
        using var first = await TestClient.LogInAsync(server);
        server.Dev.Force("free_spins");
        await first.SpinAsync(bet: 10_000);
        // The free spins are still to be played, so the round is not finished and nothing is
        // recorded yet.
        Assert.Empty((await first.InfoAsync(gifts))["rounds"]!.AsArray());

        using var client = await TestClient.LogInAsync(server);
        await client.FinishRoundAsync();
        var round = Assert.Single((await client.InfoAsync(gifts))["rounds"]!.AsArray())!;
        // The first client has asked for nothing since, so its balance is from before the free
        // spins and the difference is what they paid. The bet is the 10,000 of the spin that won
        // them.
        Assert.Equal((10_000, client.Chips - first.Chips), ((long)round["bet"]!, (long)round["win"]!));
    }

    [Fact]
    public async Task Several_results_of_one_feature_reach_the_client_in_order()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        var seen = new List<int>();
        // The results are nested, not listed: each one carries the next in its own featureResults,
        // and the innermost has none, which ends the loop.
        for (JsonNode result = await client.SpinAsync(); result["featureResults"]?[$"{gifts}"] is { } next; result = next)
            seen.Add((int)next["i"]!);
        Assert.Equal([0, 1, 2], seen);
    }

    [Fact]
    public async Task Feature_brings_its_own_command()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        // The word is no number, so the command fails to parse it, and the answer shows how the
        // command is written.
        Assert.Contains("gift CHIPS", server.Dev.Run("gift many"));
        Assert.Equal("ok", server.Dev.Run("gift 5"));
        await client.InfoAsync(gifts);
        Assert.Equal(2_000_005, (long)Assert.Single(client.Pushes)["featureInfoMap"]![$"{gifts}"]!["current"]!);
    }

    [Fact]
    public async Task Request_that_hangs_keeps_nobody_out_but_its_own_player()
    {
        await using var server = await StartAsync();
        using var stuck = await TestClient.LogInAsync(server);
        await stuck.SendRequestAsync($$"""{"type":"c2s_use_features","featureType":{{gifts}},"actionType":{{hang}}}""");
        // Going on before the request is inside Use could let the second login get in first, and
        // nothing would be tested.
        await Gifts.Hanging.WaitAsync(TestContext.Current.CancellationToken);
        using var again = await TestClient.ConnectAsync(server);
        // Not awaited yet, because this login is for the account whose request hangs. The other
        // player must be able to log in and spin in the meantime.
        var secondLogin = again.LogInAsync("test-account");

        using var other = await TestClient.LogInAsync(server, "another-player");
        await other.SpinAsync();
        // The refusal has to arrive while the request still hangs, so the release comes only after
        // it. The login after the release then succeeds.
        Assert.Equal(Codes.LoginFailed, (int)(await secondLogin)["errorCode"]!);
        Gifts.Released.Release();
        using var later = await TestClient.LogInAsync(server);
        Assert.Equal(2_000_000, later.Chips);
    }
}
