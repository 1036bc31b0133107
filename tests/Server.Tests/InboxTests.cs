/*
 * Checks what a player can claim once: gifts, the reward for an e-mail address, reward keys, the
 * Hot Day bonus and the link to a social account. Each test sends requests that must fail around
 * the one that must succeed, and compares error codes. Those that pay end by comparing the
 * server's balance with the chips at login plus one reward, so a payment made twice or by a
 * refused request would show.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

public sealed class InboxTests
{
    const int inbox = 6, claimCoupon = 601, bindEmail = 602, claimKey = 603;
    const int hotDay = 10, readEntry = 1001, claimBonus = 1002;

    [Fact]
    public async Task A_gift_is_granted_once_to_its_owner_and_not_after_its_end()
    {
        await using var server = await TestServer.StartAsync();
        using var stranger = await TestClient.LogInAsync(server, "somebody-else");
        using var client = await TestClient.LogInAsync(server);
        server.Dev.Run("mail gift 60");
        server.Dev.Run("mail gift 60");
        // The inbox may hold other coupons already, so the two gifts just sent are taken from the
        // end of the list.
        var gifts = (await client.InfoAsync(inbox))["couponList"]!.AsArray().TakeLast(2).ToArray();
        object first = new { couponId = (int)gifts[0]!["couponId"]! }, second = new { couponId = (int)gifts[1]!["couponId"]! };

        // The stranger tries first, so his refusal cannot come from the gift being used up, and
        // the owner's claim after it shows that the gift was left whole.
        Assert.Equal(1, await ErrorAsync(stranger, inbox, claimCoupon, first));
        Assert.Null(await ErrorAsync(client, inbox, claimCoupon, first));
        Assert.Equal(1, await ErrorAsync(client, inbox, claimCoupon, first));
        // A gift sent for 60 seconds is already over when 60 have passed. The second one was kept
        // unclaimed for this moment.
        server.Dev.MoveClock(TimeSpan.FromSeconds(60));
        Assert.Equal(1, await ErrorAsync(client, inbox, claimCoupon, second));
        Assert.Equal(client.Chips + (long)gifts[0]!["primaryItem"]!["delta"]!, server.Dev.Balance);
    }

    [Fact]
    public async Task An_address_is_checked_and_pays_once()
    {
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        long promised = (long)(await client.InfoAsync(inbox))["bindEmailChips"]!;

        // Refused are an empty address, one without @, one whose host has no dot, one with a space
        // and one with angle brackets. A plus sign and a long last part of the host are accepted
        // below.
        foreach (string email in (string[])["", "ann", "ann@host", "a nn@host.org", "<b>@host.org"])
            Assert.Equal(60005, await ErrorAsync(client, inbox, bindEmail, new { email }));
        Assert.Null(await ErrorAsync(client, inbox, bindEmail, new { email = "ann+games@host.museum" }));
        // A valid second address has its own error, 10006, apart from the 60005 for a malformed
        // one.
        Assert.Equal(10006, await ErrorAsync(client, inbox, bindEmail, new { email = "bob@host.org" }));
        Assert.Equal(client.Chips + promised, server.Dev.Balance);
    }

    [Fact]
    public async Task A_reward_key_pays_only_in_its_time_and_while_it_lasts()
    {
        await using var server = await TestServer.StartAsync();
        using var late = await TestClient.LogInAsync(server, "somebody-else");
        using var client = await TestClient.LogInAsync(server);
        // The key opens after 60 seconds, closes after 120 and can be claimed once in all.
        server.Dev.Run("reward-key ONE 60 120 1");
        var key = new { rewardKey = "ONE" };

        Assert.Equal(60009, await ErrorAsync(client, inbox, claimKey, key));
        server.Dev.MoveClock(TimeSpan.FromSeconds(60));
        var reward = (await client.UseAsync(inbox, claimKey, key))["actionResult"]!["primaryItem"]!;
        // The key is now used up for everybody, but the player who has claimed it is told that
        // (60008), while another learns that none is left (60011).
        Assert.Equal(60008, await ErrorAsync(client, inbox, claimKey, key));
        Assert.Equal(60011, await ErrorAsync(late, inbox, claimKey, key));
        server.Dev.MoveClock(TimeSpan.FromSeconds(60));
        // Both reasons hold now, and the end of the key goes before its being used up: the same
        // player gets 60010 instead of 60011.
        Assert.Equal(60010, await ErrorAsync(late, inbox, claimKey, key));
        Assert.Equal(client.Chips + (long)reward["chipsSettlement"]!["delta"]!, server.Dev.Balance);
    }

    [Fact]
    public async Task The_Hot_Day_bonus_needs_every_page_of_the_running_period_and_pays_once()
    {
        await using var server = await GameServer.StartAsync(TestServer.Options() with { Clock = new StoppedClock() });
        using var client = await TestClient.LogInAsync(server);
        // The feature is closed to a new player; the command after this raises him to level 33,
        // where it is open.
        Assert.Equal(1, await ErrorAsync(client, hotDay, readEntry, new { entryIndex = 0 }));
        server.Dev.Run("player level 33");
        var info = await client.InfoAsync(hotDay);
        async Task ReadAllAsync()
        {
            for (int entryIndex = 0; entryIndex < info["entryList"]!.AsArray().Count; entryIndex++)
            {
                // The bonus is asked for before each page, so it must be refused with none read
                // and with one still missing.
                Assert.Equal(1, await ErrorAsync(client, hotDay, claimBonus, null));
                await client.UseAsync(hotDay, readEntry, new { entryIndex });
            }
        }

        await ReadAllAsync();
        // A day and a half leads into another period. The first claim within the next ReadAllAsync
        // is refused although all pages had been read, so reading does not carry over.
        server.Dev.MoveClock(TimeSpan.FromDays(1.5));
        await ReadAllAsync();
        Assert.Null(await ErrorAsync(client, hotDay, claimBonus, null));
        Assert.Equal(1, await ErrorAsync(client, hotDay, claimBonus, null));
        Assert.Equal(client.Chips + (long)info["bonusChips"]!, server.Dev.Balance);
    }

    [Fact]
    public async Task A_social_account_needs_a_trusted_token_and_belongs_to_one_player()
    {
        using ECDsa key = ECDsa.Create(ECCurve.NamedCurves.nistP256), forger = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The server knows the public half of one key. A token signed by the forger is well formed
        // and fails on its signature alone.
        await using var server = await GameServer.StartAsync(TestServer.Options() with { TrustedKeys = [key.ExportSubjectPublicKeyInfoPem()] });
        using var ann = await TestClient.LogInAsync(server);
        using var bob = await TestClient.LogInAsync(server, "somebody-else");
        // This client connects without logging in, since its login is what is tested below.
        using var returning = await TestClient.ConnectAsync(server);

        Assert.Equal(10006, (int?)(await AskAsync(ann, "c2s_bind_account", forger, "ann"))["errorCode"]);
        Assert.Equal("ann", (string?)(await AskAsync(ann, "c2s_bind_account", key, "ann"))["accountInfoMap"]!["2"]!["id"]);
        // The three errors of binding differ: 10006 for a token not vouched for, 10005 when the
        // player has an account already, and 10003 when the account belongs to another player.
        Assert.Equal(10005, (int?)(await AskAsync(ann, "c2s_bind_account", key, "ann"))["errorCode"]);
        Assert.Equal(10003, (int?)(await AskAsync(bob, "c2s_bind_account", key, "ann"))["errorCode"]);
        Assert.Equal(10002, (int?)(await AskAsync(returning, "c2s_login", forger, "ann"))["errorCode"]);
        // The signature is good, but the token speaks for bob while the request names ann, so the
        // two must be compared. The next login, with a matching token, leads back to the first
        // player.
        Assert.Equal(10002, (int?)(await AskAsync(returning, "c2s_login", key, "bob"))["errorCode"]);
        Assert.Equal(1, (long?)(await AskAsync(returning, "c2s_login", key, "ann"))["player"]!["id"]);

        // The request names the account ann each time; vouchedId is what the signed token says, so
        // the two can be made to differ.
        static Task<JsonNode> AskAsync(TestClient client, string type, ECDsa signer, string vouchedId)
        {
            string token = JsonSerializer.Serialize(new { id = vouchedId, name = "Ann" });
            // The signature covers the word `account`, a line break and the exact token text, so
            // the token must be sent just as it was signed and not be serialized again.
            string signature = Convert.ToBase64String(signer.SignData(Encoding.UTF8.GetBytes($"account\n{token}"), HashAlgorithmName.SHA256));
            return client.AskAsync(new { type, accountType = 2, accountId = "ann", platformType = 3, accountInfo = new { token, signature } },
                type == "c2s_login" ? TestClient.LoginRoute : TestClient.LogicRoute);
        }
    }

    /// <summary>
    /// Null means success, because an answer without errorCode converts to null.
    /// </summary>
    static async Task<int?> ErrorAsync(TestClient client, int featureType, int actionType, object? actionData) =>
        (int?)(await client.AskAsync(new { type = "c2s_use_features", featureType, actionType, actionData }))["errorCode"];
}
