/*
 * Drives FeatureMan from the server's config to an open lobby. Fetch runs a scripted RawServer,
 * connects the client, dispatches the config answer on the EventBus and lets the game run while
 * the client asks for its features. The server callback logs each requested list in asked, and the
 * constructor's subscription sets ready, which the tests then check. The last test leaves out the
 * network and hands results straight to SyncFeaturesResults.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Game.Tests.Net;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Features;

[Collection(nameof(TestGame))]
public sealed class FeatureManTests : IDisposable
{
    readonly TestGame game = new(Message("CommonDialog"));
    readonly List<string> asked = [];
    bool ready;

    /// <summary>
    /// Because of |=, ready stays true once the server mask has come, whatever masks follow.
    /// </summary>
    public FeatureManTests() => EventBus.Subscribe<EventSceneSwitchMask>(e => ready |= e.mask == SwitchMask.MASK_SERVER_READY);

    public void Dispose() => game.Dispose();

    /// <summary>Fetches the features in these groups from a server that knows all of them, or refuses to tell.</summary>
    void Fetch(string groups, string code = "0")
    {
        using var server = new RawServer(connection =>
        {
            connection.ShakeHands();
            // The first request is taken for the config request unread, so the client must send
            // nothing before it.
            connection.Send(RawConnection.Answer(connection.ReadRequest().Id, $$"""{"featureTypeGroup":{{groups}}}"""));
            while (true)
            {
                var (id, body) = connection.ReadRequest();
                var types = body["featureTypeList"]!.AsArray();
                asked.Add(types.ToJsonString());
                // The infos come along even when code is a refusal, so a client that ignored code
                // would still reach level 7.
                var infos = new JsonObject(types.Select(type =>
                    KeyValuePair.Create($"{type}", (JsonNode?)new JsonObject { ["level"] = 7 })));
                connection.Send(RawConnection.Answer(id, $$"""{"code":{{code}},"featureInfoMap":{{infos.ToJsonString()}}}"""));
            }
        });
        Client.Net.ConnectToServer("127.0.0.1", server.Port, _ =>
        {
            var request = new ProtocolGetConfig();
            request.Send(_ => EventBus.Dispatch(new EventOnGetServerConfig(request)));
        });
        game.Run(1);
    }

    /// <summary>
    /// Type 4 is asked for only as part of the first group: it drops out of [5,4,6] and also out of
    /// [3,4], where nothing had fetched it before.
    /// </summary>
    [Theory]
    [InlineData("[[1,2,4],[5,4,6],[7,9,10,11]]", "[1,2,4]", "[5,6]", "[7,9,10,11]")]
    [InlineData("[[1,2],[3,4]]", "[1,2]", "[3]")]
    [InlineData("[[4,1]]", "[4,1]")]
    public void Features_are_fetched_group_by_group_before_the_lobby_opens(string groups, params string[] expected)
    {
        Fetch(groups);
        Assert.Equal(expected, asked);
        Assert.Equal(7, Client.Level.level);
        Assert.True(ready);
    }

    [Theory]
    [InlineData("[]", "0")]
    [InlineData("[[1]]", "1")]
    public void Without_features_the_player_is_told_and_can_start_again(string groups, string code)
    {
        Fetch(groups, code);
        Assert.False(ready);
        Assert.NotNull(DialogManager.GetTopDialog());
    }

    [Fact]
    public void Results_are_handed_out_level_by_level()
    {
        var order = new List<string>();
        EventBus.Subscribe<EventUserExpUpdate>(_ => order.Add($"level after vip {Client.Vip.vipLevel}"));
        // Both updates see vip 2, and exp ends at 5, not 3, so the nested result is applied after
        // the outer ones.
        Client.Get<FeatureMan>()!.SyncFeaturesResults(Json("""
            {"what":{},"9":{},
             "2":{"type":201,"vipLevel":2,"featureResults":{"1":{"type":101,"exp":5}}},
             "1":{"type":101,"exp":3}}
            """));
        Assert.Equal(["level after vip 2", "level after vip 2"], order);
        Assert.Equal(5, Client.Level.exp);
    }
}
