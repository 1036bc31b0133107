using System.Text.Json.Nodes;
using Hotfix.Slot;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The registry of features. It makes each one when the server first mentions it, fetches the data of all after the
/// login, and hands out what the answers and notices of the server say about them.
/// </summary>
public class FeatureMan(Client client) : LogicBase(client)
{
    static readonly Dictionary<FeatureType, Func<Client, FeatureBase>> featureTypeDict = RegisterFeature();

    static Dictionary<FeatureType, Func<Client, FeatureBase>> RegisterFeature() => new()
    {
        [FeatureType.VIP] = static client => new FeatureVip(client),
        [FeatureType.LEVEL] = static client => new FeatureLevel(client),
        [FeatureType.SLOTS] = static client => new FeatureSlot(client),
        [FeatureType.IAP] = static client => new FeatureIap(client),
        [FeatureType.INBOX] = static client => new FeatureInbox(client),
        [FeatureType.MISSION] = static client => new FeatureDailyMission(client),
        [FeatureType.FREE_BONUS] = static client => new FeatureFreeBonus(client),
        [FeatureType.GUIDE] = static client => new FeatureGuide(client),
        [FeatureType.BILLBOARD] = static client => new FeatureHotDay(client),
        [FeatureType.QUEST] = static client => new FeatureQuest(client),
    };

    // In the order in which they were made, which is also the order in which they get their data.
    readonly Dictionary<FeatureType, FeatureBase> featureInstanceDict = [];

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventOnGetServerConfig>(OnGetServerConfig));
        listeners.Add(EventBus.Subscribe<EventSyncFeatureNotice>(OnFeatureNotice));
    }

    public override void Reset()
    {
        base.Reset();
        featureInstanceDict.Clear();
    }

    /// <summary>The feature of this type, made now if need be; null for a type without one.</summary>
    public FeatureBase? GetFeatureInstance(FeatureType featureType)
    {
        if (featureInstanceDict.TryGetValue(featureType, out var feature))
            return feature;
        return CreateFeatureInstance(featureType) is { } created ? featureInstanceDict[featureType] = created : null;
    }

    FeatureBase? CreateFeatureInstance(FeatureType featureType) => featureTypeDict.GetValueOrDefault(featureType)?.Invoke(client);

    /// <summary>Fetches one feature's data again. The callback is left out when the server has none.</summary>
    public void GetFeatureInfo(FeatureType type, Action<JsonObject?> callBack)
    {
        var request = new ProtocolGetFeature([(int)type]);
        request.Send(_ =>
        {
            if (request.resolvedData?.featureInfoMap?.TryGetValue(((int)type).ToString(), out var info) == true)
                callBack(info);
        });
    }

    /// <summary>Hands out what an answer has changed, level by level: results may hold further results.</summary>
    public void SyncFeaturesResults(JsonObject? featureResult)
    {
        if (featureResult == null)
            return;
        var levels = new Queue<JsonObject>([featureResult]);
        while (levels.TryDequeue(out var results))
        {
            foreach (var (type, result) in results)
            {
                var syncData = result as JsonObject;
                FindFeature(type)?.SyncFeatureUpdateData(syncData);
                if (syncData?["featureResults"] is JsonObject nested)
                    levels.Enqueue(nested);
            }
        }
    }

    void OnGetServerConfig(EventOnGetServerConfig e)
    {
        if (e.protocol?.resolveData?.featureTypeGroup is { Count: > 0 } typeList)
            GetFeatureByIndex(0, typeList);
        else
            LoginLogic.ShowLoginFailed();
    }

    /// <summary>Fetches the groups one after the other, each when the last one is there.</summary>
    void GetFeatureByIndex(int index, List<List<int>?> typeList)
    {
        var request = new ProtocolGetFeature(typeList[index] ?? []);
        request.Send(_ =>
        {
            if (request.resolvedData?.featureInfoMap is not { } infos)
            {
                LoginLogic.ShowLoginFailed();
                return;
            }
            foreach (var (type, info) in infos)
                FindFeature(type)?.OnGetRemoteFeatureInfo(info);
            if (index + 1 == typeList.Count)
            {
                StartFeatures();
                return;
            }
            // Only the first group may bring the free bonuses.
            foreach (var group in typeList)
                group?.Remove((int)FeatureType.FREE_BONUS);
            GetFeatureByIndex(index + 1, typeList);
        });
    }

    void StartFeatures()
    {
        // One feature that can't use its data must not keep the player out of the lobby.
        FeatureBase[] features = [.. featureInstanceDict.Values];
        foreach (var feature in features)
            Launch.Stage.Guard(feature.UpdateLocalInfo);
        foreach (var feature in features)
            Launch.Stage.Guard(feature.Start);
        EventBus.Dispatch(new EventSceneSwitchMask(SwitchMask.MASK_SERVER_READY, SceneDirector.SwitchActionId));
    }

    void OnFeatureNotice(EventSyncFeatureNotice e)
    {
        foreach (var (type, info) in e.protocol.resolvedData?.featureInfoMap ?? [])
            FindFeature(type)?.OnRemoteNotice(info);
    }

    FeatureBase? FindFeature(string type)
    {
        if (int.TryParse(type, out int number))
            return GetFeatureInstance((FeatureType)number);
        GameDebugLog.LogError($"The server names a feature '{type}', which is no number.");
        return null;
    }
}
