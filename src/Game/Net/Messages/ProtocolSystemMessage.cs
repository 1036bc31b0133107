/*
 * Serves both as the request for the player's notices and as the push that brings them, with the
 * same ServerData for either.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Notices for the player: asked for when the lobby is entered, or pushed at any time.</summary>
public sealed class ProtocolSystemMessage() : Protocol(LogicRoute)
{
    public ServerData? resolvedData { get; private set; }

    public override JsonObject GetSendJsonProtocolData() => Body(ProtocolType.C2SSystemMessage);

    public override void HandleResponse()
    {
        // With a handler set, only that caller gets the answer; without one the message goes to
        // the event bus.
        if (responseHandler != null)
            responseHandler(this);
        else
            EventBus.Dispatch(new EventSystemMessage(this));
    }

    protected override bool ParseResponse(JsonObject response)
    {
        if (!base.ParseResponse(response))
            return false;
        resolvedData = JsonHelper.ResolveEntity<ServerData>(response);
        return true;
    }

    public sealed class ServerData
    {
        /// <summary>
        /// Not checked after binding, unlike the player of a login, so readers must allow for null.
        /// </summary>
        public Dictionary<string, SystemMessage>? systemMessageMap;
    }

    public sealed class SystemMessage
    {
        public long messageId;
        public long messageType;
        public string? message;
    }
}
