/*
 * Walks a new player through the client's requests in order, each built on the one before: login,
 * policy, configuration, features, machine, first spin. It fails if any step lacks what the next
 * one reads.
 */
namespace Parlune.Server.Tests;

public class LoginTests
{
    [Fact]
    public async Task New_player_gets_all_the_client_asks_for_on_the_way_into_a_machine()
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.ConnectAsync(server);

        var login = await client.LogInAsync("a-new-player");
        Assert.Equal((long)login["player"]!["createTime"]!, (long)login["player"]!["lastLoginTime"]!);
        Assert.Equal(1, (int)login["policyVersion"]!);
        // The name used to log in must not come back in the answer.
        Assert.DoesNotContain("a-new-player", login.ToJsonString());
        await client.AskAsync(new { type = "c2s_confirm_policy", policyVersion = 1 });

        var config = await client.AskAsync(new { type = "c2s_get_config" });
        var types = config["featureTypeGroup"]![0]!.AsArray().Select(type => (int)type!).ToArray();
        var features = await client.AskAsync(new { type = "c2s_get_features", featureTypeList = types });
        // The features must come complete and in the order asked for, since the keys are compared
        // as a sequence.
        Assert.Equal(types.Select(type => type.ToString()), features["featureInfoMap"]!.AsObject().Select(feature => feature.Key));

        var room = await client.UseAsync(3, 301, new { subjectId = 111001, enterType = 0 });
        Assert.False((bool)room["actionResult"]!["nextNotCost"]!);
        await client.SpinAsync();
    }
}
