namespace Hotfix;

/// <summary>Something that a shop sells.</summary>
public sealed class ProductInfo
{
    /// <summary>What the player buys it for.</summary>
    public FeatureItemInfo? primaryItem;
}
