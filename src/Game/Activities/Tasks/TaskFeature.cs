using System.Text.Json.Nodes;
using Parlune.Shell;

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

    /// <summary>Gives the player the rewards of a claim. The caller shows them in the title bar.</summary>
    protected static List<FeatureItemSettlement> Settle(JsonObject result, string source, string key = "rewardItems")
    {
        var settlements = FeatureItemFactory.InstantiateItemSettlements(result[key] as JsonArray, source) ?? [];
        MiscUtil.SettleFeatureItems(settlements);
        return settlements;
    }
}

/// <summary>
/// A feature with tasks that opens at a level. It fetches its data anew when the player gets there, and when its period ends.
/// </summary>
public abstract class LevelLockedFeature(FeatureType type, Client client, int defaultLevel) : TaskFeature(type, client), IUpdateable
{
    // All players' days end at the same moment; a few random seconds spread their requests.
    const int ShortestDelay = 3;
    const int LongestDelay = 9;

    const double RefreshRetryTime = 30;

    double nextRefreshTime;
    int delayTime;

    /// <summary>The data were fetched when the player had the level already.</summary>
    bool fetchedOpen;

    public int LimitLevel { get; protected set; } = defaultLevel;

    /// <summary>When the next period begins.</summary>
    protected virtual double PeriodEnd => double.PositiveInfinity;

    static double Now => Launch.Stage.Clock.RealTime;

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
        delayTime = Launch.Stage.Random.Next(ShortestDelay, LongestDelay + 1);
        nextRefreshTime = 0;
    }

    protected double EndOf(JsonObject period) => Now + JsonHelper.Parse("leftTime", 0L, period) / 1000 + delayTime;

    protected static int SecondsUntil(double end) => double.IsFinite(end) ? (int)Math.Max(0, Math.Ceiling(end - Now)) : 0;

    protected override void InitializeLogic() => Client.HookSecondUpdate(this);

    public void Update()
    {
        if (Now < PeriodEnd || Now < nextRefreshTime || IsLock())
            return;
        nextRefreshTime = Now + RefreshRetryTime;
        Refresh();
    }

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) =>
        listeners.Add(EventBus.Subscribe<EventUserExpUpdate>(OnUserLevelUpdate));

    void OnUserLevelUpdate(EventUserExpUpdate e)
    {
        if (e.levelUpData != null && !fetchedOpen && !IsLock())
            Refresh();
    }
}
