using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// A part of the game that the server drives. It gets all its data after the login, updates with the answers to
/// whatever the player does, and may be told of changes at any time.
/// </summary>
public abstract class FeatureBase(FeatureType type, Client client) : LogicBase(client)
{
    JsonObject? remoteFeatureInfo;

    public FeatureType featureType { get; } = type;

    public override void Reset()
    {
        base.Reset();
        client.RemoveLogic(this);
    }

    /// <summary>Keeps the feature's data until all features have theirs.</summary>
    public void OnGetRemoteFeatureInfo(JsonObject? info) => remoteFeatureInfo = info;

    public void UpdateLocalInfo()
    {
        var info = remoteFeatureInfo;
        remoteFeatureInfo = null;
        SyncRemoteFeatureInfo(info);
    }

    /// <summary>Takes one update that came with an answer.</summary>
    public virtual void SyncFeatureUpdateData(JsonObject? syncData) { }

    /// <summary>Takes data that the server sent of its own accord.</summary>
    public virtual void OnRemoteNotice(JsonObject? featureInfo) { }

    /// <summary>Takes all the feature's data; null when the server sent none.</summary>
    public virtual void SyncRemoteFeatureInfo(JsonObject? featureInfo) { }

    /// <summary>Asks the server to do something for this feature. What it changes in others is the caller's to hand on.</summary>
    public virtual void UseFeature(
        FeatureActionType inActionType, JsonObject? inActionData, Action<ProtocolUseFeature>? responseHandler = null)
    {
        var request = new ProtocolUseFeature((int)featureType, (int)inActionType, inActionData);
        request.Send(_ => responseHandler?.Invoke(request));
    }
}
