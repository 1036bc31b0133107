/*
 * Checks how reward items are built from the server's JSON, what text they show and what they do
 * to the player's balance. FeatureItemFactory turns the same JSON into three forms: an info for
 * the offer, a result and a settlement. Only settlements are settled here, and they change
 * Client.Player or Client.Vip. The constructor signs in a player with 10000 chips, which the
 * expected balances build on.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Features;

[Collection(nameof(TestGame))]
public sealed class FeatureItemTests : IDisposable
{
    readonly TestGame game = new();

    public FeatureItemTests() =>
        EventBus.Dispatch(new EventGetUserFromServer(new ServerPlayer { id = 1, chips = 10000 }));

    public void Dispose() => game.Dispose();

    static FeatureItemSettlement Settlement(string json) => FeatureItemFactory.InstantiateItemSettlement(Json(json), "spin")!;

    /// <summary>
    /// The texts are those of the info, the result and the settlement, and an empty one means that
    /// this form shows nothing. Type 5002 shows its own 70, not the 9 inside, and 5005 offers
    /// finalChips instead of delta. For 6004 the product is a float cut to a whole number: 3 * 1.5
    /// = 4.5 reads "4". Floats near 123456789 lie 8 apart, so it reads 123,456,792, and the
    /// settlement shows it with seven digits.
    /// </summary>
    [Theory]
    [InlineData("""{"type":1,"delta":1234567}""", "1,234,567", "1,234,567", "1,234,567")]
    [InlineData("""{"type":2,"delta":5}""", "5", "5", "5")]
    [InlineData("""{"type":2001,"delta":1500}""", "+1,500", "+1,500", "1,500")]
    [InlineData("""{"type":4001,"delta":1500,"finalChips":9}""", "1,500", "", "")]
    [InlineData("""{"type":5001,"delta":70,"base":50,"chipsSettlement":{"type":1,"delta":70}}""", "70", "70", "70")]
    [InlineData("""{"type":5002,"delta":70,"chipsSettlement":{"type":1,"delta":9}}""", "70", "70", "70")]
    [InlineData("""{"type":5003,"delta":70}""", "70", "70", "")]
    [InlineData("""{"type":5004,"delta":0.5}""", "", "", "")]
    [InlineData("""{"type":5005,"delta":70,"productId":"none","finalChips":1501}""", "1,501", "70", "")]
    [InlineData("""{"type":6004,"base":3,"vipMultiple":1.5}""", "4", "", "4")]
    [InlineData("""{"type":6004,"base":123456789,"vipMultiple":1}""", "123,456,792", "", "123,456,800")]
    [InlineData("""{"type":7001,"delta":70}""", "70", "", "")]
    [InlineData("""{"type":8001,"unlockFeature":"Quest"}""", "Quest", "Quest", "Quest")]
    public void Each_kind_reads_as_the_player_should_see_it(string json, string offered, string result, string settlement)
    {
        var array = new JsonArray(Json(json));
        Assert.Equal(offered, FeatureItemFactory.InstantiateItemInfos(array, "")!.Single().GetDescText());
        Assert.Equal(result, FeatureItemFactory.InstantiateItemIResults(array, "")!.Single().GetDescText());
        Assert.Equal(settlement, FeatureItemFactory.InstantiateItemSettlements(array, "")!.Single().GetDescText());
    }

    [Fact]
    public void What_is_no_reward_is_left_out()
    {
        var array = JsonNode.Parse("""[{"type":1,"delta":3},5,{"type":0},{"type":77},{},{"type":2,"delta":4}]""")!.AsArray();
        // A plain number, unknown types and an object without a type are skipped, and the others
        // keep their order.
        Assert.Equal(["3", "4"], FeatureItemFactory.InstantiateItemInfos(array, "")!.Select(item => item.GetDescText()));
        // With no entries the factory returns null, not an empty list, so callers must check for
        // it.
        Assert.Null(FeatureItemFactory.InstantiateItemInfos([], ""));
    }

    /// <summary>
    /// Balances start from 10000. Type 2 adds its delta of 500 and ignores the current of 99. Where
    /// there is a chipsSettlement, that is what counts: 5002 gives 2000 and not its own 1. A nested
    /// 2001 holds VIP points, so the chips stay as they are.
    /// </summary>
    [Theory]
    [InlineData("""{"type":1,"delta":500,"current":10500}""", 10500)]
    [InlineData("""{"type":2,"delta":500,"current":99}""", 10500)]
    [InlineData("""{"type":5001,"chipsSettlement":{"type":1,"delta":2000}}""", 12000)]
    [InlineData("""{"type":5002,"delta":1,"chipsSettlement":{"type":2,"delta":2000}}""", 12000)]
    [InlineData("""{"type":5003,"chipsSettlement":{"type":2001,"delta":2000}}""", 10000)]
    [InlineData("""{"type":6004,"base":9,"vipMultiple":2,"chipsSettlement":{"type":1,"delta":18}}""", 10018)]
    [InlineData("""{"type":8001}""", 10000)]
    public void A_settlement_reaches_the_balance_once(string json, long balance)
    {
        var item = Settlement(json);
        item.SettleItem();
        // An item remembers that it was settled, so neither this call nor SettleFeatureItems adds
        // to the balance again. Without that, 500 chips would become 1500.
        item.SettleItem();
        MiscUtil.SettleFeatureItems([item]);
        Assert.Equal(balance, Client.Player.chips);
        bool shown = false;
        // The callback must come even when the item has already been settled, as the caller waits
        // for it to go on.
        item.ShowSettleEffect(() => shown = true);
        Assert.True(shown);
    }

    [Fact]
    public void Vip_points_come_by_themselves_or_with_the_features_own_update()
    {
        Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.VIP);
        Settlement("""{"type":2001,"delta":30}""").SettleItem();
        Assert.Equal(30, Client.Vip.vipPoints);
        // The update sets the level and points, and the item's own delta is then not added: the
        // points are 5, not 60 or 35.
        Settlement("""{"type":2001,"delta":30,"featureResults":{"2":{"type":201,"vipLevel":4,"vipPoints":5}}}""").SettleItem();
        Assert.Equal((4, 5L), (Client.Vip.vipLevel, Client.Vip.vipPoints));
    }

    [Fact]
    public void An_update_changes_only_what_it_names()
    {
        var item = (FeatureItemShopChipsInfo)FeatureItemFactory.InstantiateItemInfo(
            Json("""{"type":5001,"base":50,"delta":70,"extraRatio":0.4}"""), "Iap")!;
        // Fields missing from the JSON keep their values instead of falling back to zero.
        item.UpdateItem(Json("""{"delta":90}"""));
        Assert.Equal((50L, 90L, .4f), (item.baseChips, item.delta, item.extraRatio));
        Assert.Equal("[SHOP_CHIPS][Iap]90", item.GetLogDescText());
    }
}
