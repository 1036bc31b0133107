namespace Hotfix;

/// <summary>Where a board leads.</summary>
public enum FixedAdsType
{
    UNDEFINED = 0,
    SHOP_FIRST = 1,
    ONETIME_OFFER = 2,
    SPECIAL_OFFER = 3,
    PIGGY = 4,
    FACEBOOK = 5,
    SLOT = 6,
}

/// <summary>Where a tap on a board leads, filled by field name.</summary>
public sealed class JumpInfo
{
    /// <summary>A <see cref="FixedAdsType"/>.</summary>
    public int jumpType;

    /// <summary>The machine's id for <see cref="FixedAdsType.SLOT"/>.</summary>
    public string? jumpParam1;
}
