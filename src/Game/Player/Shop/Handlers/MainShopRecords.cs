using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The coin shop's free bonus.</summary>
public sealed class StoreBonusInfo(JsonObject json)
{
    public readonly long deltaChips = JsonHelper.Parse("deltaChips", 0L, json);

    readonly long endTime = AppMilliseconds + JsonHelper.Parse("nextTime", 0L, json);

    internal static long AppMilliseconds => (long)(Launch.Stage.Clock.RealTime * 1000);

    public bool CanClaimStoreBonus() => AppMilliseconds >= endTime;

    /// <summary>Seconds until it can be claimed.</summary>
    public long GetLeftTime() => (long)Math.Ceiling(Math.Max(0, endTime - AppMilliseconds) / 1000.0);
}

/// <summary>The coin shop's pool of lucky chips.</summary>
public sealed class LuckChipsInfo
{
    public int currentCount { get; private set; }
    public long poolChips { get; private set; }

    /// <summary>In milliseconds since the program's start.</summary>
    public long expireTime { get; private set; }

    public void UpdateInfo(JsonObject? json)
    {
        if (json == null)
            return;
        currentCount = JsonHelper.Parse("currentCount", 0, json);
        poolChips = JsonHelper.Parse("poolChips", 0L, json);
        expireTime = StoreBonusInfo.AppMilliseconds + JsonHelper.Parse("leftTime", 0L, json);
    }
}

/// <summary>A coupon that adds coins to the next purchase in the coin shop.</summary>
public sealed class DiscountCouponInfo(JsonObject json)
{
    public readonly int couponId = JsonHelper.Parse("couponId", 0, json);
    public readonly float extraRatio = JsonHelper.Parse("extraRatio", 0f, json);

    readonly long endTime = StoreBonusInfo.AppMilliseconds + JsonHelper.Parse("leftTime", 0L, json);

    /// <summary>In seconds; 0 or less when it is used or has run out.</summary>
    public long GetLeftTime() => (long)Math.Ceiling((endTime - StoreBonusInfo.AppMilliseconds) / 1000.0);
}
