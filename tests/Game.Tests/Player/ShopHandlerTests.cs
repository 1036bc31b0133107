using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Shell;
using Xunit;

namespace Parlune.Game.Tests;

[Collection(nameof(TestGame))]
public class ShopHandlerTests
{
    const string Products = """[{"productId":"a","price":99},{"productId":"b","price":499}]""";

    static FeatureIap Shops(string shopList)
    {
        var iap = (FeatureIap)Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.IAP)!;
        iap.SyncRemoteFeatureInfo(JsonNode.Parse($$"""{"shopList":[{{shopList}}]}""")!.AsObject());
        return iap;
    }

    [Fact]
    public void A_stored_step_beyond_a_shortened_ladder_gives_its_last_product()
    {
        using var game = new TestGame();
        foreach (string key in (string[])["FirstShopRecommendInfoIndex", "FirstShopRecommendIndex", "SpecialOfferRecommendIndex"])
            Client.Storage.SetItem(key, 9);

        var iap = Shops($$$"""
            {"shopType":2},
            {"shopType":5,"productList":{{{Products}}},"extraInfo":{"firstShopRecommendInfos":[{"recommendProductIndexList":[0,1]}]}},
            {"shopType":7,"productList":{{{Products}}},"extraInfo":{"dealShopRecommendConfig":{"recommendProductIndexList":[1,0]} }},
            {"shopType":4,"extraInfo":{"piggyBankInfo":{"productIndex":3} }}
            """);

        Assert.Equal("$4.99", iap.GetHandler(ShopType.FIRST)!.GetRecommendProduct()!.GetPriceLocalString());
        Assert.Equal("$0.99", iap.GetHandler(ShopType.SPECIAL)!.GetRecommendProduct()!.GetPriceLocalString());
        Assert.Null(iap.GetHandler(ShopType.PIGGY_BANK)!.GetRecommendProduct());
        Assert.Null(iap.GetHandler(ShopType.DELUXE_WHEEL));
    }

    [Fact]
    public void Purchases_are_tracked_once_a_day_and_when_they_are_large_and_levels_at_their_milestones()
    {
        var analytics = new Analytics();
        SdkManager.instance.firebaseAdaptor = analytics;
        using var game = new TestGame();
        SdkManager.instance.firebaseAdaptor = new FirebaseAdaptor();
        Shops("");
        analytics.Events.Clear();

        foreach (int price in (int[])[498, 499])
            EventBus.Dispatch(new EventPurchaseVerifySuccess(new Transaction(new JsonObject { ["price"] = price })));
        foreach (int level in (int[])[4, 5])
            EventBus.Dispatch(new EventLevelAchieved(level));

        Assert.Equal(["Purchase_Today_For_Count", "Purchase_499_Times", "Level5Achieved"], analytics.Events);
    }

    sealed class Analytics : FirebaseAdaptor
    {
        public List<string> Events { get; } = [];

        public override void TrackEvent(string key) => Events.Add(key);
        public override void TrackEvent(string key, string argName, long argValue) => Events.Add(key);
    }
}
