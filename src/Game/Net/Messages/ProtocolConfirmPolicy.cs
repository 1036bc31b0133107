/*
 * Tells the server which version of the terms the player accepted; LoginLogic enters the lobby
 * after the answer.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class ProtocolConfirmPolicy(int policyVersion) : Protocol(LogicRoute)
{
    public override JsonObject GetSendJsonProtocolData()
    {
        var body = Body(ProtocolType.C2SConfirmPolicy);
        body["policyVersion"] = policyVersion;
        return body;
    }
}
