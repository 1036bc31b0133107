using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>The coin shop, with its free bonus and the extra coins of a first purchase and of a coupon.</summary>
public sealed class MainShopHandler(FeatureIap iap) : ShopHandler(ShopType.MAIN, iap)
{
    List<int>? productIndexList;
    List<int>? tagLocation;
    int status;
    float firstExtraRatio;
    StoreBonusInfo? storeBonusInfo;
    DiscountCouponInfo? discountCouponInfo;
    bool paidInMainStore;

    /// <summary>The coupon had ended when the player last began to buy.</summary>
    public bool BoughtWithoutCoupon { get; private set; }

    public LuckChipsInfo? luckChipsInfo { get; private set; }

    public StoreBonusInfo? GetStoreBonusInfo() => storeBonusInfo;
    public DiscountCouponInfo? GetDiscountCouponInfo() => discountCouponInfo;

    /// <summary>A purchase here has been collected since the login.</summary>
    public bool IsPaidInMainStore() => paidInMainStore;

    // Both are positions in the recommended products, -1 for none.
    public int GetPopularIndex() => tagLocation is [var popular, ..] ? popular : -1;
    public int GetBestIndex() => tagLocation is [_, var best, ..] ? best : -1;

    public bool IsBeforeFirstBuy() => status == 0;
    public float GetFirstBuyExtraRatio() => firstExtraRatio;
    public bool CanClaimStoreBonus() => storeBonusInfo?.CanClaimStoreBonus() == true;

    public override void InitializeExtraInfo(JsonObject? extraInfo)
    {
        if (extraInfo?.ContainsKey("luckyChipsInfo") == true)
            luckChipsInfo = new LuckChipsInfo();
        productIndexList = tagLocation = null;
        UpdateExtraInfo(extraInfo);
    }

    public override void UpdateExtraInfo(JsonObject? extraInfo)
    {
        if (extraInfo?["storeBonusInfo"] is JsonObject bonus)
            storeBonusInfo = new StoreBonusInfo(bonus);
        if (extraInfo?["discountCouponInfo"] is JsonObject coupon)
            discountCouponInfo = new DiscountCouponInfo(coupon);
        productIndexList = JsonHelper.ParseList("productIndexList", 0, extraInfo) ?? productIndexList;
        tagLocation = JsonHelper.ParseList("tagLocation", 0, extraInfo) ?? tagLocation;
        status = JsonHelper.Parse("status", status, extraInfo);
        firstExtraRatio = JsonHelper.Parse("firstExtraRatio", firstExtraRatio, extraInfo);
    }

    public override List<ProductInfo> GetRecommendProducts() =>
        productIndexList == null ? productList : [.. productIndexList.Select(productList.ElementAtOrDefault).OfType<ProductInfo>()];

    /// <summary>All that a product gives on top of its base coins now: 0.5 for half as many again.</summary>
    public float GetProductAllExtraRatio(string productId)
    {
        decimal own = (decimal)((GetProduct(productId)?.primaryItem as FeatureItemShopChipsInfo)?.extraRatio ?? 0);
        decimal first = IsBeforeFirstBuy() ? (decimal)firstExtraRatio : 0;
        decimal coupon = discountCouponInfo?.GetLeftTime() > 0 ? (decimal)discountCouponInfo.extraRatio : 0;
        return (float)(own + first + coupon);
    }

    public override void OnBuyProduct(ProductInfo shopProduct, string? extraInfo, Action paymentCallback)
    {
        // One that has ended within this second still counts: the shop looks only twice a second whether it runs.
        BoughtWithoutCoupon = discountCouponInfo?.GetLeftTime() < 0;
        base.OnBuyProduct(shopProduct, extraInfo, paymentCallback);
    }

    public void UpdateLuckyChipsInfo(JsonObject? jsonObj) => luckChipsInfo?.UpdateInfo(jsonObj);

    public override bool ProcessTransaction(Transaction transaction, bool isDelayedPayment)
    {
        bool presented = base.ProcessTransaction(transaction, isDelayedPayment);
        DialogManager.CloseDialog<MainShopDialog>();
        return presented;
    }

    public override void OnReceivePaymentConsumeResult(ConsumeResult consumeResult) => paidInMainStore = true;

    /// <summary>The callback gets the rewards, which are the player's by then; it is left out when the server refuses.</summary>
    public void ClaimStoreBonus(Action<List<FeatureItemSettlement>?> claimCallback) =>
        iap.UseFeature(FeatureActionType.SHOP_CLAIM_STORE_BONUS, null, answer =>
        {
            if (answer.resolvedData?.actionResult is not { } result)
                return;
            storeBonusInfo = new StoreBonusInfo(result);
            var settlements = FeatureItemFactory.InstantiateItemSettlements(result["settlements"] as JsonArray, "store_bonus");
            MiscUtil.SettleFeatureItems(settlements);
            claimCallback(settlements);
            EventBus.Dispatch(new EventStoreBonusStateChanged());
        });
}
