/*
 * Reads a reward's single amount from the server's "delta" and gives it as text in comma format.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>An offer that consists of one amount.</summary>
public abstract class FeatureItemAmountInfo(FeatureItemType type) : FeatureItemInfo(type)
{
    public long delta;

    /// <summary>
    /// The present amount is the fallback, so an update without "delta" leaves it as it was;
    /// Initialize comes through here too.
    /// </summary>
    public override void UpdateItem(JsonObject? serverObj) => delta = JsonHelper.Parse("delta", delta, serverObj);

    public override string GetDescText() => delta.GetCommaFormat();
}

/// <summary>A result that consists of one amount.</summary>
public abstract class FeatureItemAmountResult(FeatureItemType type) : FeatureItemResult(type)
{
    public long delta;

    public override void Initialize(JsonObject serverObj) => delta = JsonHelper.Parse("delta", 0L, serverObj);

    public override string GetDescText() => delta.GetCommaFormat();
}
