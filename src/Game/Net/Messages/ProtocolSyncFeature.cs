/*
 * Takes in feature changes that the server pushes, and passes them on through the event bus.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>The server tells that features have changed. It is never sent.</summary>
public sealed class ProtocolSyncFeature() : Protocol(LogicRoute)
{
    public FeatureInfoData? resolvedData { get; private set; }

    public override JsonObject GetSendJsonProtocolData() => throw new NotSupportedException("A push only comes in.");

    /// <summary>
    /// Listeners get the message itself and read resolvedData from it, which is null unless
    /// ParseResponse got through.
    /// </summary>
    public override void HandleResponse() => EventBus.Dispatch(new EventSyncFeatureNotice(this));

    protected override bool ParseResponse(JsonObject response)
    {
        if (!base.ParseResponse(response))
            return false;
        resolvedData = new FeatureInfoData(response);
        return true;
    }
}
