/*
 * Pays out a reward whose coins lie in a nested "chipsSettlement" object: Initialize builds the
 * inner settlement through the factory, and settling the outer one settles it.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>A reward that brings its coins as a settlement of their own inside.</summary>
public abstract class FeatureItemCoinSettlement(FeatureItemType type, string coinSource = "shopChips") : FeatureItemSettlement(type)
{
    public FeatureItemChipsSettlement? settlement { get; private set; }

    /// <summary>
    /// Without a usable nested object this stays null, and settling then pays nothing.
    /// </summary>
    public override void Initialize(JsonObject serverObj) =>
        settlement = FeatureItemFactory.InstantiateItemSettlement(serverObj["chipsSettlement"] as JsonObject, coinSource)
            as FeatureItemChipsSettlement;

    public override string GetDescText() => settlement?.GetDescText() ?? "";

    protected override void PerformSettleAction() => settlement?.SettleItem();
}
