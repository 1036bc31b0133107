/*
 * Describes reward key coins as a base amount and a VIP factor, before and after they are granted.
 * The info and the settlement multiply the two for their main text and can show the base amount
 * alone. The result holds both values without a text of its own.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The coins behind a reward key, multiplied by the player's VIP level.</summary>
public sealed class FeatureItemRewardKeyChipsInfo() : FeatureItemInfo(FeatureItemType.REWARD_KEY_CHIPS)
{
    public long baseChips;
    public float vipMultiple;

    public override void UpdateItem(JsonObject? serverObj)
    {
        // The present value is the fallback, so an update may carry just one of the two fields.
        baseChips = JsonHelper.Parse("base", baseChips, serverObj);
        vipMultiple = JsonHelper.Parse("vipMultiple", vipMultiple, serverObj);
    }

    /// <summary>
    /// The product is a float and the cast drops its fraction: 1.25 x 1001 = 1251.25 gives 1251.
    /// Large amounts lose their last digits: 1 x 123456789 gives 123456792.
    /// </summary>
    public override string GetDescText() => ((long)(vipMultiple * baseChips)).GetCommaFormat();

    public string GetBaseDescText() => baseChips.GetCommaFormat();
}

public sealed class FeatureItemRewardKeyChipsResult() : FeatureItemResult(FeatureItemType.REWARD_KEY_CHIPS)
{
    public long baseChips;
    public float vipMultiple;

    public override void Initialize(JsonObject serverObj)
    {
        baseChips = JsonHelper.Parse("base", 0L, serverObj);
        vipMultiple = JsonHelper.Parse("vipMultiple", 0f, serverObj);
    }
}

public sealed class FeatureItemRewardKeyChipsSettlement() : FeatureItemCoinSettlement(FeatureItemType.REWARD_KEY_CHIPS)
{
    public long baseChips;
    public float vipMultiple;

    public override void Initialize(JsonObject serverObj)
    {
        base.Initialize(serverObj);
        baseChips = JsonHelper.Parse("base", 0L, serverObj);
        vipMultiple = JsonHelper.Parse("vipMultiple", 0f, serverObj);
    }

    // The conversion to a decimal number keeps seven digits.
    public override string GetDescText() => ((long)(decimal)(vipMultiple * baseChips)).GetCommaFormat();

    public string GetBaseDescText() => baseChips.GetCommaFormat();
}
