/*
 * Checks the shop handlers and the piggy bank button against shop lists as the server sends them.
 * Each test makes its own TestGame, and Shops syncs a list into the IAP feature, from which
 * handlers are fetched by type. Stored steps and start times are written to Client.Storage before
 * the handlers are used, since they decide which product or how much time is given.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests;

[Collection(nameof(TestGame))]
public class ShopHandlerTests
{
    /// <summary>
    /// Prices are in cents: 499 is shown as $4.99.
    /// </summary>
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
        // Step 9 lies far beyond the ladders below, which have two steps each.
        foreach (string key in (string[])["FirstShopRecommendInfoIndex", "FirstShopRecommendIndex", "SpecialOfferRecommendIndex"])
            Client.Storage.SetItem(key, 9);

        // With three dollar signs, three braces in a row open or close an inserted value, so
        // closing braces of the JSON are kept apart by a space where three would meet.
        var iap = Shops($$$"""
            {"shopType":2},
            {"shopType":5,"productList":{{{Products}}},"extraInfo":{"firstShopRecommendInfos":[{"recommendProductIndexList":[0,1]}]}},
            {"shopType":7,"productList":{{{Products}}},"extraInfo":{"dealShopRecommendConfig":{"recommendProductIndexList":[1,0]} }},
            {"shopType":4,"extraInfo":{"piggyBankInfo":{"productIndex":3} }}
            """);

        // The last step of [0,1] is index 1, product b. For the special offer, [1,0] ends at index
        // 0, product a.
        Assert.Equal("$4.99", iap.GetHandler(ShopType.FIRST)!.GetRecommendProduct()!.GetPriceLocalString());
        Assert.Equal("$0.99", iap.GetHandler(ShopType.SPECIAL)!.GetRecommendProduct()!.GetPriceLocalString());
        // Index 3 has no product behind it, as this shop has no list, so the result is null. A
        // shop type that was not sent has no handler at all.
        Assert.Null(iap.GetHandler(ShopType.PIGGY_BANK)!.GetRecommendProduct());
        Assert.Null(iap.GetHandler(ShopType.DELUXE_WHEEL));
    }

    [Fact]
    public void A_deal_stays_open_for_its_time_also_when_summer_time_begins()
    {
        using var game = new TestGame();
        var deal = OpenDeal();
        // The limit of 30 minutes is 1800 seconds and must fall by just the 120 that are run. A
        // jump of an hour in local time would use up the whole deal.
        Assert.Equal((true, 1800), (deal.ShopEnabled(), deal.GetRemainTime()));
        game.Run(120);
        Assert.Equal((true, 1680), (deal.ShopEnabled(), deal.GetRemainTime()));
    }

    [Fact]
    public void A_deal_that_began_before_the_clock_was_set_back_begins_anew()
    {
        using var game = new TestGame();
        long ahead = game.Stage.Clock.Now.AddDays(400).ToUnixTimeSeconds();
        // The key begins with the player's id. The time must be stored before OpenDeal, whose
        // Update works from it; a full 1800 shows that the future start was dropped.
        Client.Storage.SetItem($"{Client.Player.id}specialOfferStartTime", $"{ahead}");
        Assert.Equal(1800, OpenDeal().GetRemainTime());
    }

    static SpecialShopHandler OpenDeal()
    {
        var shops = Shops($$$"""
            {"shopType":7,"productList":{{{Products}}},"extraInfo":{"dealShopRecommendConfig":
                {"recommendProductIndexList":[0],"limitMinutes":[30],"unpurchasedCooldownMinutes":[60]} } }
            """);
        var deal = (SpecialShopHandler)shops.GetHandler(ShopType.SPECIAL)!;
        // Update starts the deal's time, so it must run before ShopEnabled and GetRemainTime are
        // asked.
        deal.Update();
        return deal;
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("""{"shopType":4,"extraInfo":{"limitLevel":10}}""", true)]
    public void The_piggy_button_is_there_only_where_the_server_has_a_bank(string shopList, bool shown)
    {
        using var game = new TestGame();
        Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.LEVEL);
        Shops(shopList);
        var button = Panel("PiggyTitleView", Key("PiggyBtn"), Panel("PiggyTipsLock", Text("UnlockText")));
        button.Add<Animator>();
        button.SetParent(game.Find("CanvasView"), keepWorld: false);
        var view = new PiggyTitleEntranceView(button);

        bool roundEnded = false;
        // The callback must run in both rows: a hidden button may not hold up the round.
        EventBus.Dispatch(new EventSpinRoundEnd(), () => roundEnded = true);

        Assert.Equal((shown, true), (button.Active, roundEnded));
        // The view is destroyed while the game still exists, which the using declaration ends only
        // when the method returns.
        view.Destroy();
    }
}
