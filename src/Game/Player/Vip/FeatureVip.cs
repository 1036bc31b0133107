using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>The player's VIP level. Points come with rewards; a new level always comes from the server.</summary>
public class FeatureVip(Client client) : FeatureBase(FeatureType.VIP, client)
{
    /// <summary>Coins that are the player's already, and that the title bar adds when it shows him the level.</summary>
    readonly List<FeatureItemChipsSettlement> gifts = [];

    VipUpdateData? updateData;

    /// <summary>Counted from 1.</summary>
    public int vipLevel { get; private set; }
    public long vipPoints { get; private set; }

    /// <summary>The points that the next level needs.</summary>
    public long levelVipPoints { get; private set; }

    public List<VipLevelConfig>? vipLevelConfigList { get; private set; }

    public int VipLevelCount => vipLevelConfigList?.Count ?? 0;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners) =>
        listeners.Add(EventBus.Subscribe<EventSpinRoundEnd>(OnSpinEnd, HandlerPriorityWhenSpinEnd.VipLevelUp));

    void OnSpinEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler) => ProcessLevelUp(next);

    public bool IsMaxVipLevel() => vipLevel == VipLevelCount;

    /// <summary>The given level, or without one the player's; null beyond the last.</summary>
    public VipLevelConfig? GetLevelConfig(int level = 0) =>
        vipLevelConfigList?.ElementAtOrDefault((level < 1 ? vipLevel : level) - 1);

    /// <summary>How far so many points are on the way to a level, from 0 to 1.</summary>
    public static float GetProgress(long points, long needed) =>
        needed > 0 ? Math.Clamp((float)points / needed, 0, 1) : 0;

    public void AddVipPoint(long delta)
    {
        vipPoints += delta;
        Log.LogFeatureEvent(FeatureType.VIP, "VipPointChange", new() { ["Delta"] = delta, ["VipPoints"] = vipPoints });
    }

    /// <summary>Shows a new level that has not been shown; the callback runs when its dialogs are closed, or now.</summary>
    public void ProcessLevelUp(Action? handleEndCallback)
    {
        if (updateData is not { } data)
        {
            handleEndCallback?.Invoke();
            return;
        }
        updateData = null;
        Log.LogStateEvent("ShowVipLevelUp");
        foreach (var gift in gifts)
            EventBus.Dispatch(new EventBalanceUpdate(gift, hasAnimation: true, mute: false));
        gifts.Clear();
        EventBus.Dispatch(new EventShowDialog(new DialogArgs(DialogId.VIP_LEVEL_UP, data, handleEndCallback)));
    }

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        vipLevel = JsonHelper.Parse("vipLevel", 0, featureInfo);
        vipPoints = JsonHelper.Parse("vipPoints", 0L, featureInfo);
        levelVipPoints = JsonHelper.Parse("levelVipPoints", 0L, featureInfo);
        vipLevelConfigList = JsonHelper.ResolveEntityList<VipLevelConfig>("vipLevelConfigList", featureInfo) ?? vipLevelConfigList;
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        if (syncData == null || JsonHelper.Parse("type", -1, syncData) != FeatureResultType.VIP_VIP_POINTS)
            return;
        var data = new VipUpdateData(syncData, vipPoints, levelVipPoints);
        vipPoints = data.vipPoints;
        vipLevel = data.vipLevel;
        levelVipPoints = data.levelVipPoints;
        Log.LogFeatureEvent(FeatureType.VIP, "VipLevelUp", new() { ["VipPoints"] = vipPoints, ["VipLevel"] = vipLevel });
        MiscUtil.SettleFeatureItems(data.settlements);
        // Of two levels in one round, only the second is shown, with the gifts of both.
        updateData = data;
        gifts.AddRange(data.settlements?.OfType<FeatureItemChipsSettlement>() ?? []);
    }
}
