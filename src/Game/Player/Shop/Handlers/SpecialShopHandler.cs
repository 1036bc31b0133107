using System.Globalization;
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The deal: open for a while, then gone for a while. A purchase leads a step up its ladder, windows that pass unused lead
/// down. It waits until the first offer is bought. Step and times are kept on this device.
/// </summary>
public sealed class SpecialShopHandler(FeatureIap iap) : ShopHandler(ShopType.SPECIAL, iap), IUpdateable
{
    const string VersionKey = "dealShopRecommendIndex";
    const string StepKey = "SpecialOfferRecommendIndex";
    const string MissesKey = "SpecialOfferpDisplayCount";
    const long Minute = 60;

    DealLadder ladder = new();
    bool specialOfferEnableState;

    // In seconds.
    long? startTime;
    long specialOfferLimitedTime;
    long specialOfferCoolingTime;

    static long Now => Utils.ToUnixTime(Launch.Stage.Clock.Now.DateTime);

    static string StartTimeKey => $"{Client.Player.id}specialOfferStartTime";

    // The pause after a purchase is longer, and a restart must not shorten it.
    static string BoughtKey => $"{Client.Player.id}specialOfferBought";

    int Steps => ladder.recommendProductIndexList?.Count ?? 0;
    int Step => Clamp(Client.Storage.GetItem(StepKey, 0), Steps);

    public override bool ShopEnabled() => specialOfferEnableState;

    public override ProductInfo? GetRecommendProduct() =>
        Steps > 0 ? productList.ElementAtOrDefault(AtStep(ladder.recommendProductIndexList)) : null;

    public float GetDiscount() => AtStep(ladder.discountList);
    public long GetProductChips() => GetRecommendProduct()?.GetChipsWithExtra(GetDiscount()) ?? 0;

    /// <summary>Seconds for which the offer stays open.</summary>
    public long GetRemainTime() => Math.Max(0, startTime + specialOfferLimitedTime - Now ?? 0);

    public override void InitializeExtraInfo(JsonObject? extraInfo)
    {
        UpdateExtraInfo(extraInfo);
        UpdateRecommendTime();
        InitSpecialOfferState();
        Client.HookUpdate(this);
    }

    public override void UpdateExtraInfo(JsonObject? extraInfo)
    {
        if (extraInfo?["dealShopRecommendConfig"] is JsonObject config)
            ladder = JsonHelper.ResolveEntity<DealLadder>(config);
        if (extraInfo?.ContainsKey("dealShopRecommendIndex") != true)
            return;
        int version = JsonHelper.Parse("dealShopRecommendIndex", 0, extraInfo);
        if (Client.Storage.HasItem(VersionKey) && Client.Storage.GetItem(VersionKey, 0) == version)
            return;
        Client.Storage.SetItem(VersionKey, version);
        StartStep(ladder.initialIndex);
    }

    /// <summary>A new window begins now; the offer opens with the next frame.</summary>
    public void StartWindow()
    {
        SetStartTime(Now);
        Client.Storage.SetItem(BoughtKey, 0);
    }

    public override void OnPaid(string productId)
    {
        // A receipt that comes again has closed its window before. One that ended while the player paid counts as bought, too.
        if (!specialOfferEnableState && Client.Storage.GetItem(BoughtKey, 0) != 0)
            return;
        BuySucessUpdateRecommend();
        SetSpecialOfferCooling();
    }

    /// <summary>Ends the window now.</summary>
    void SetSpecialOfferCooling()
    {
        SetStartTime(Now - specialOfferLimitedTime - 1);
        SetEnabled(false);
    }

    void BuySucessUpdateRecommend()
    {
        Client.Storage.SetItem(BoughtKey, 1);
        StartStep(Clamp(Step + 1, Steps));
    }

    public void Update()
    {
        if (startTime is not { } start)
            return;
        long end = start + specialOfferLimitedTime;
        if (specialOfferEnableState && Now > end)
        {
            EnterCoolingUpdateRecommend();
            SetEnabled(false);
        }
        else if (!specialOfferEnableState && Now > end + specialOfferCoolingTime)
        {
            StartWindow();
            SetEnabled(true);
        }
        else if (!specialOfferEnableState && Now < end)
        {
            SetEnabled(true);
        }
    }

    void SetEnabled(bool enabled)
    {
        specialOfferEnableState = enabled;
        EventBus.Dispatch(new EventBuyMenuStatusChanged());
    }

    void InitSpecialOfferState()
    {
        if (long.TryParse(Client.Storage.GetItem(StartTimeKey, ""), CultureInfo.InvariantCulture, out long start))
        {
            startTime = start;
            // A start that lies ahead was stored before somebody corrected the clock.
            if (start > Now || Now > start + specialOfferLimitedTime + specialOfferCoolingTime)
                StartWindow();
            specialOfferEnableState = GetRemainTime() > 0;
        }
        else if (!iap.HasOneTimeOffer())
        {
            StartWindow();
        }
    }

    void EnterCoolingUpdateRecommend()
    {
        int allowed = AtStep(ladder.popupCountList);
        int misses = Math.Min(Client.Storage.GetItem(MissesKey, 0), allowed) + 1;
        Client.Storage.SetItem(MissesKey, misses);
        if (Step > 0 && misses >= allowed)
            StartStep(Step - 1);
        else
            UpdateRecommendTime();
    }

    void StartStep(int step)
    {
        Client.Storage.SetItem(StepKey, step);
        Client.Storage.SetItem(MissesKey, 0);
        UpdateRecommendTime();
    }

    void UpdateRecommendTime()
    {
        bool bought = Client.Storage.GetItem(BoughtKey, 0) != 0;
        specialOfferLimitedTime = AtStep(ladder.limitMinutes) * Minute;
        specialOfferCoolingTime = AtStep(bought ? ladder.purchasedCooldownMinutes : ladder.unpurchasedCooldownMinutes) * Minute;
    }

    void SetStartTime(long time)
    {
        startTime = time;
        Client.Storage.SetItem(StartTimeKey, time.ToString(CultureInfo.InvariantCulture));
    }

    T AtStep<T>(List<T>? values) where T : struct => values?.ElementAtOrDefault(Step) ?? default;
}

/// <summary>The deal's steps, filled by field name: each list has one entry for each step.</summary>
public sealed class DealLadder
{
    public List<int>? recommendProductIndexList;
    public List<float>? discountList;

    /// <summary>How many unused windows lead a step down.</summary>
    public List<int>? popupCountList;

    public List<int>? limitMinutes;
    public List<int>? unpurchasedCooldownMinutes;
    public List<int>? purchasedCooldownMinutes;
    public int initialIndex;
}
