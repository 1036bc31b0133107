using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>A feature that sets the player tasks and pays him for them: the guide, the daily missions, the quest.</summary>
public abstract class TaskFeature(FeatureType type, Client client) : FeatureBase(type, client)
{
    /// <summary>Sends an action. Exactly one of the two handlers runs, the first with the action's result.</summary>
    protected void Ask(FeatureActionType action, JsonObject data, Action<JsonObject> answered, Action? failed = null) =>
        UseFeature(action, data, answer =>
        {
            if (answer.errorCode == ErrorCode.SUCCESS)
                answered(answer.resolvedData?.actionResult ?? []);
            else
                failed?.Invoke();
        });

    /// <summary>Gives the player the rewards of a claim. Showing them in the title bar is the caller's.</summary>
    protected static List<FeatureItemSettlement> Settle(JsonObject result, string source)
    {
        var settlements = FeatureItemFactory.InstantiateItemSettlements(result["rewardItems"] as JsonArray, source) ?? [];
        MiscUtil.SettleFeatureItems(settlements);
        return settlements;
    }
}

/// <summary>A feature with tasks that opens at a level, and fetches its data anew when the player gets there.</summary>
public abstract class LevelLockedFeature(FeatureType type, Client client, int defaultLevel) : TaskFeature(type, client)
{
    /// <summary>The data that the feature has are those of a player who may use it.</summary>
    bool fetchedOpen;

    public int LimitLevel { get; protected set; } = defaultLevel;

    public bool IsLock() => Client.Level.level < LimitLevel;

    public void Refresh() => Client.Get<FeatureMan>()!.GetFeatureInfo(featureType, info =>
    {
        SyncRemoteFeatureInfo(info);
        OnRefreshed();
    });

    protected abstract void OnRefreshed();

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        LimitLevel = JsonHelper.Parse("limitLevel", 0, featureInfo);
        fetchedOpen = Client.Level != null && !IsLock();
    }

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) =>
        listeners.Add(EventBus.Subscribe<EventUserExpUpdate>(OnUserLevelUpdate));

    void OnUserLevelUpdate(EventUserExpUpdate e)
    {
        if (e.levelUpData != null && !fetchedOpen && !IsLock())
            Refresh();
    }
}
