/*
 * Checks purchases from signed receipt to granted goods. Pay plays the store and signs a receipt,
 * the verify action records it as a waiting transaction, pending lists it, and consume grants it.
 * StartAsync gives the server the public half of storeKey and the folder of the test, so a second
 * start within a test continues with the same save. ErrorAsync reads the code of a refused
 * request. The clock is stopped and moves only through server.Dev.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Server.Tests;

public sealed class ShopTests : IDisposable
{
    const int shop = 5, verify = 502, consume = 503, claimBonus = 504, pending = 505;
    const string smallPack = "com.tovalen.parlune.main.1", bigPack = "com.tovalen.parlune.main.6", firstOffer = "com.tovalen.parlune.first.1";

    readonly ECDsa storeKey = ECDsa.Create(ECCurve.NamedCurves.nistP256);
    /// <summary>
    /// xUnit makes a new instance for every test, so tests do not share this folder, while servers
    /// within one test do.
    /// </summary>
    readonly string folder = TestServer.NewFolder();

    /// <summary>
    /// The names are lower case because the record is serialized as it stands into the request.
    /// </summary>
    sealed record Proof(string receipt, string signature, string productId, string transactionId, int shopType = -1, bool withoutCoupon = false);

    [Fact]
    public async Task A_purchase_outlives_the_server_and_is_granted_once_to_its_buyer()
    {
        var proof = Pay(smallPack);
        await using (var before = await StartAsync())
        {
            using var buyer = await TestClient.LogInAsync(before);
            await buyer.UseAsync(shop, verify, proof);
            // Verifying only records the purchase; the balance must not have moved yet.
            Assert.Equal(buyer.Chips, before.Dev.Balance);
        }

        await using var server = await StartAsync();
        using var stranger = await TestClient.LogInAsync(server, "somebody-else");
        // The transaction exists but belongs to another account, so its id alone is not enough to
        // collect it.
        Assert.Equal(50009, await ErrorAsync(stranger, consume, new { proof.transactionId }));

        using var client = await TestClient.LogInAsync(server);
        // The used receipt is remembered across the restart, and again below after the goods were
        // granted.
        Assert.Equal(50006, await ErrorAsync(client, verify, proof));
        long promised = (long)(await client.UseAsync(shop, pending, null))["actionResult"]!["transaction"]!["primaryItem"]!["delta"]!;
        await client.UseAsync(shop, consume, new { proof.transactionId });
        Assert.Equal(50010, await ErrorAsync(client, consume, new { proof.transactionId }));
        Assert.Equal(50006, await ErrorAsync(client, verify, proof));
        // The client's figure does not yet include the grant. The server must be ahead by the
        // promised amount exactly once, although consume was sent twice.
        Assert.Equal(client.Chips + promised, server.Dev.Balance);
        Assert.Equal(0, await WaitingAsync(client));
    }

    [Fact]
    public async Task Piggy_bank_pays_what_it_held_when_it_was_bought_and_keeps_later_deposits()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        server.Dev.Run("force loss 2");
        // The spin's deposit of 200 brings 2,999,800 to 3,000,000, and the bank then shows
        // 4,500,000 chips with status 2.
        server.Dev.Run("piggy 2999800");
        var full = (await client.SpinAsync())["featureResults"]!["5"]!["piggyBankInfo"]!;
        Assert.Equal((200, 4_500_000, 2), ((int)full["deltaChips"]!, (int)full["bankChips"]!, (int)full["status"]!));

        var proof = Pay("com.tovalen.parlune.piggy.1");
        await client.UseAsync(shop, verify, proof);
        // This deposit falls between verifying and consuming. The purchase still pays the
        // 4,500,000 fixed at verification, and the bank reported afterwards is already the next
        // one.
        await client.SpinAsync();
        var item = (await client.UseAsync(shop, consume, new { proof.transactionId }))["actionResult"]!["primaryItem"]!;
        Assert.Equal(4_500_000, (long)item["chipsSettlement"]!["delta"]!);
        Assert.Equal((1, 2_500_500, 1), ((int)item["productIndex"]!, (int)item["bankChips"]!, (int)item["status"]!));
    }

    [Fact]
    public async Task Luxury_spin_pays_the_outcome_that_was_drawn_with_the_purchase()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        var proof = Pay("com.tovalen.parlune.luxury.1");
        var drawn = (await client.UseAsync(shop, verify, proof))["actionResult"]!["transaction"]!["primaryItem"]!;
        var waiting = (await client.UseAsync(shop, pending, null))["actionResult"]!["transaction"]!["primaryItem"]!;
        // The outcome is drawn when the receipt is verified. Asking again must show the same one,
        // or a player could see a different prize than he is paid.
        Assert.True(JsonNode.DeepEquals(drawn, waiting));

        await client.UseAsync(shop, consume, new { proof.transactionId });
        Assert.Equal(client.Chips + (long)drawn["finalChips"]!, server.Dev.Balance);
    }

    [Theory]
    [InlineData("another key", 50005)]
    [InlineData("another purpose", 50005)]
    [InlineData("no signature", 50005)]
    [InlineData("altered", 50005)]
    [InlineData("another player", 50004)]
    [InlineData("dearer product", 50002)]
    [InlineData("unknown product", 50002)]
    [InlineData("new transaction id", 50003)]
    [InlineData("another shop", 50001)]
    public async Task A_receipt_that_proves_nothing_buys_nothing(string fault, int code)
    {
        using var otherKey = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var honest = Pay(smallPack);
        // Each case spoils one thing. The altered receipt names the big pack in both places, so
        // only the signature contradicts it; the dearer product leaves the signed receipt intact,
        // so the mismatch with the claimed product has to be noticed. The last case, another shop,
        // is the default arm.
        var proof = fault switch
        {
            "another key" => Pay(smallPack, key: otherKey),
            "another purpose" => Pay(smallPack, purpose: "account"),
            "no signature" => honest with { signature = "?" },
            "altered" => honest with { receipt = honest.receipt.Replace(smallPack, bigPack), productId = bigPack },
            "another player" => Pay(smallPack, player: 2),
            "dearer product" => honest with { productId = bigPack },
            "unknown product" => Pay("nothing"),
            "new transaction id" => honest with { transactionId = "again" },
            _ => honest with { shopType = 7 },
        };
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);

        Assert.Equal(code, await ErrorAsync(client, verify, proof));
        Assert.Equal(0, await WaitingAsync(client));
        // A refused attempt must not use up the transaction: the honest receipt is still accepted.
        await client.UseAsync(shop, verify, honest);
    }

    [Fact]
    public async Task A_server_that_was_given_no_key_takes_no_receipt()
    {
        // This start passes no trusted keys, so even a correctly signed receipt is refused.
        await using var server = await TestServer.StartAsync();
        using var client = await TestClient.LogInAsync(server);
        Assert.Equal(50005, await ErrorAsync(client, verify, Pay(smallPack)));
    }

    [Fact]
    public async Task Extra_coins_count_once_and_only_in_time()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        // Gives the extra as a share of the base: a delta of 250 on a base of 100 gives 1.5. Every
        // call pays with a new transaction.
        async Task<double> ExtraAsync(string product, bool withoutCoupon = false)
        {
            var item = (await client.UseAsync(shop, verify, Pay(product) with { withoutCoupon = withoutCoupon }))["actionResult"]!["transaction"]!["primaryItem"]!;
            return (double)item["delta"]! / (long)item["base"]! - 1;
        }

        server.Dev.Run("shop-coupon 50 60");
        // The coupon gives 0.5 of this; the other 1 comes with the first purchase only, as the
        // lines below show.
        Assert.Equal(1.5, await ExtraAsync(smallPack));
        Assert.Equal(0, await ExtraAsync(smallPack));
        server.Dev.Run("shop-coupon 50 60");
        server.Dev.MoveClock(TimeSpan.FromMinutes(5));
        // A purchase that declines the coupon leaves it for the next one.
        Assert.Equal(0, await ExtraAsync(smallPack, withoutCoupon: true));
        // He had begun to pay before it ended.
        Assert.Equal(.5, await ExtraAsync(smallPack));
        server.Dev.Run("shop-coupon 50 60");
        // Five minutes were still accepted above; after two hours the coupon is worth nothing.
        server.Dev.MoveClock(TimeSpan.FromHours(2));
        Assert.Equal(0, await ExtraAsync(smallPack));
        // The first offer gives four times its base once, then just the base.
        Assert.Equal(3, await ExtraAsync(firstOffer));
        Assert.Equal(0, await ExtraAsync(firstOffer));
    }

    [Fact]
    public async Task The_free_bonus_comes_again_only_after_its_time()
    {
        await using var server = await StartAsync();
        using var client = await TestClient.LogInAsync(server);
        JsonNode claimed = (await client.UseAsync(shop, claimBonus, null))["actionResult"]!;

        // The value is the time left, in milliseconds. One millisecond early is refused, and the
        // next step lands exactly on the due time, which only a stopped clock makes possible.
        server.Dev.MoveClock(TimeSpan.FromMilliseconds((long)claimed["nextTime"]! - 1));
        Assert.Equal(50011, await ErrorAsync(client, claimBonus, null));
        server.Dev.MoveClock(TimeSpan.FromMilliseconds(1));
        await client.UseAsync(shop, claimBonus, null);
        Assert.Equal(client.Chips, server.Dev.Balance);
    }

    public void Dispose() => storeKey.Dispose();

    Task<GameServer> StartAsync() => GameServer.StartAsync(
        TestServer.Options(folder) with { Clock = new StoppedClock(), TrustedKeys = [storeKey.ExportSubjectPublicKeyInfoPem()] });

    /// <summary>
    /// The signature covers the purpose, a line break and the exact receipt text, so one made for
    /// another purpose does not fit, and the text must be sent unchanged. Player 1 is the account
    /// that logs in first in a new folder.
    /// </summary>
    Proof Pay(string productId, long player = 1, ECDsa? key = null, string purpose = "receipt")
    {
        string transactionId = Guid.NewGuid().ToString("N");
        string receipt = JsonSerializer.Serialize(new { transactionId, productId, playerId = player });
        byte[] signature = (key ?? storeKey).SignData(Encoding.UTF8.GetBytes($"{purpose}\n{receipt}"), HashAlgorithmName.SHA256);
        return new Proof(receipt, Convert.ToBase64String(signature), productId, transactionId);
    }

    /// <summary>
    /// Null means that the answer carried no error code.
    /// </summary>
    static async Task<int?> ErrorAsync(TestClient client, int action, object? data) =>
        (int?)(await client.AskAsync(
            new { type = "c2s_use_features", featureType = shop, actionType = action, actionData = data }))["errorCode"];

    static async Task<int> WaitingAsync(TestClient client) =>
        (int)(await client.UseAsync(shop, pending, null))["actionResult"]!["transactionCount"]!;
}
