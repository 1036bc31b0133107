/*
 * Builds the manual logout request, which adds no fields to the common body.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class ProtocolManualLogOut() : Protocol(LogicRoute)
{
    public override JsonObject GetSendJsonProtocolData() => Body(ProtocolType.C2SManualLogOut);
}
