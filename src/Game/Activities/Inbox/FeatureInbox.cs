namespace Hotfix;

public enum FeatureCouponType
{
    CHIPS = 1,
    SYSTEM_MESSAGE = 2,
    DISCOUNT = 3,
    SALE = 4,
}

/// <summary>An entry of the player's inbox.</summary>
public sealed class CouponData
{
    public int couponId;

    /// <summary>A <see cref="FeatureCouponType"/>.</summary>
    public int type;
}

public class FeatureInbox(Client client) : FeatureBase(FeatureType.INBOX, client)
{
    const int HighestCount = 99;

    readonly List<CouponData> inboxList = [];

    public List<CouponData> GetInboxList() => inboxList;
    public bool HaveCouponMail() => inboxList.Exists(static coupon => coupon.type == (int)FeatureCouponType.DISCOUNT);
    public bool HaveChipMail() => inboxList.Exists(static coupon => coupon.type == (int)FeatureCouponType.CHIPS);

    /// <summary>The number of entries as the badges show it.</summary>
    public static string CountText(int count) => count > HighestCount ? $"{HighestCount}+" : $"{count}";
}
