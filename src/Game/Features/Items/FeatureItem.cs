using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// A reward as the server describes it. Each kind comes in three roles: offered, granted as the result of a purchase,
/// and as a settlement that changes what the player has.
/// </summary>
public abstract class FeatureItem(FeatureItemType type)
{
    public FeatureItemType itemType { get; } = type;

    /// <summary>Where the reward comes from, for the statistics.</summary>
    public string source { get; private set; } = "";

    public FeatureItemType GetItemType() => itemType;

    public void SetSource(string inSource) => source = inSource;

    public virtual void Initialize(JsonObject serverObj) { }

    public virtual bool IsNumber() => false;

    /// <summary>Takes those values over that the update holds.</summary>
    public virtual void UpdateItem(JsonObject? serverObj) { }

    /// <summary>The reward as the player reads it.</summary>
    public virtual string GetDescText() => "";

    public string GetLogDescText() => $"[{itemType}][{source}]{GetDescText()}";
}

public abstract class FeatureItemInfo(FeatureItemType type) : FeatureItem(type)
{
    public override void Initialize(JsonObject serverObj) => UpdateItem(serverObj);
}

public abstract class FeatureItemResult(FeatureItemType type) : FeatureItem(type);
