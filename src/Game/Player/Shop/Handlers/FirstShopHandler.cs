using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// The offer that a player can buy once. His balance chooses a ladder of products, and it goes a step down when he has
/// closed the offer often enough. Where he stands is kept on this device.
/// </summary>
public sealed class FirstShopHandler(FeatureIap iap) : ShopHandler(ShopType.FIRST, iap)
{
    const string TierKey = "FirstShopRecommendInfoIndex";
    const string StepKey = "FirstShopRecommendIndex";
    const string ClosesKey = "FirstShopDisplayCount";

    List<FirstShopRecommendInfo> firstShopRecommendInfos = [];
    StatusType status;
    bool paid;

    enum StatusType { UNDEFINED = 0, VERIFIED = 1, CONSUMED = 2 }

    /// <summary>The share of coins that the offer adds.</summary>
    public float firstShopDiscount { get; private set; }

    FirstShopRecommendInfo? Tier => firstShopRecommendInfos.ElementAtOrDefault(GetCurrentLocalRecommendInfoIndex());

    public override bool ShopEnabled() => GetRecommendProduct() != null;

    public override void OnPaid(string productId)
    {
        paid = true;
        EventBus.Dispatch(new EventBuyMenuStatusChanged());
    }

    public override void UpdateExtraInfo(JsonObject? extraInfo)
    {
        status = (StatusType)JsonHelper.Parse("status", (int)status, extraInfo);
        firstShopDiscount = JsonHelper.Parse("firstShopDiscount", firstShopDiscount, extraInfo);
        if (extraInfo?.ContainsKey("firstShopRecommendInfos") != true)
            return;
        firstShopRecommendInfos = JsonHelper.ResolveEntityList<FirstShopRecommendInfo>("firstShopRecommendInfos", extraInfo) ?? [];
        InitLocalRecommendData();
    }

    void InitLocalRecommendData()
    {
        if (Tier != null && !Client.Storage.HasItem(TierKey))
            StartTier(GetRecommendInfoIndex());
    }

    public override ProductInfo? GetRecommendProduct() =>
        paid || status != StatusType.UNDEFINED ? null : productList.ElementAtOrDefault(GetCurrentRecommendProductIndex());

    /// <summary>Moves on the ladder if that is due; to be called before the offer is shown.</summary>
    public void UpdateRecommendChange()
    {
        if (Tier == null)
            return;
        int fitting = GetRecommendInfoIndex(), step = GetCurrentLocalRecommendIndex();
        if (fitting != GetCurrentLocalRecommendInfoIndex())
            StartTier(fitting);
        else if (step > 0 && Client.Storage.GetItem(ClosesKey, 0) >= GetPopupCountSetting())
            StartStep(step - 1);
    }

    /// <summary>The player has closed the offer without buying.</summary>
    public void AddDisplayCount() => Client.Storage.SetItem(ClosesKey, Client.Storage.GetItem(ClosesKey, 0) + 1);

    int GetRecommendInfoIndex() =>
        Math.Max(0, firstShopRecommendInfos.FindLastIndex(tier => tier.chipsRange is [var least, ..] && least <= Client.Player.chips));

    int GetCurrentLocalRecommendInfoIndex() => Clamp(Client.Storage.GetItem(TierKey, 0), firstShopRecommendInfos.Count);

    /// <summary>The step on the tier's ladder.</summary>
    int GetCurrentLocalRecommendIndex() =>
        Clamp(Client.Storage.GetItem(StepKey, Tier?.initialIndex ?? 0), Tier?.recommendProductIndexList?.Count ?? 0);

    /// <summary>-1 without a ladder.</summary>
    int GetCurrentRecommendProductIndex() =>
        Tier?.recommendProductIndexList is { Count: > 0 } ladder ? ladder[GetCurrentLocalRecommendIndex()] : -1;

    int? GetPopupCountSetting() => Tier?.popupCountList?.ElementAtOrDefault(GetCurrentLocalRecommendIndex());

    int GetInitialIndex(int infoIndex) => firstShopRecommendInfos[infoIndex].initialIndex;

    void StartTier(int index)
    {
        Client.Storage.SetItem(TierKey, index);
        StartStep(GetInitialIndex(index));
    }

    static void StartStep(int step)
    {
        Client.Storage.SetItem(StepKey, step);
        Client.Storage.SetItem(ClosesKey, 0);
    }
}

/// <summary>A ladder of the first offer, filled by field name.</summary>
public sealed class FirstShopRecommendInfo
{
    public List<int>? recommendProductIndexList;

    /// <summary>For each step, how many closes lead to the one below.</summary>
    public List<int>? popupCountList;

    public int initialIndex;

    /// <summary>Begins with the balance from which this ladder is used.</summary>
    public List<long>? chipsRange;
}
