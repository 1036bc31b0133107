using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A coin pack: what it is worth by itself, and what it brings with all its extras.</summary>
public sealed class FeatureItemShopChipsInfo() : FeatureItemAmountInfo(FeatureItemType.SHOP_CHIPS)
{
    public long baseChips;
    public float extraRatio;

    public override void UpdateItem(JsonObject? serverObj)
    {
        base.UpdateItem(serverObj);
        baseChips = JsonHelper.Parse("base", baseChips, serverObj);
        extraRatio = JsonHelper.Parse("extraRatio", extraRatio, serverObj);
    }

    public string GetBaseDescText() => baseChips.GetCommaFormat();
}

public sealed class FeatureItemShopChipsResult() : FeatureItemAmountResult(FeatureItemType.SHOP_CHIPS)
{
    public override bool IsNumber() => true;
}

public sealed class FeatureItemShopChipsSettlement() : FeatureItemCoinSettlement(FeatureItemType.SHOP_CHIPS);
