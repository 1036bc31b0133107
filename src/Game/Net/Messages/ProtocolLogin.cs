/*
 * Carries the login: the caller fills the public fields, GetSendJsonProtocolData copies them into
 * the body, and ParseResponse binds the answer to ServerData. Fields left alone go out with their
 * defaults. resolvedData is set only when the base class has accepted the response and it names a
 * player.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

public sealed class ProtocolLogin() : Protocol(LoginRoute)
{
    public int accountType;
    public string accountId = "";
    public string accountName = "";
    public int platformType;
    public string clientId = "";
    public string clientVersion = "";
    public string commonVersion = "";
    public string deviceModel = "";
    public string? adid;
    public string? gaid;
    public string androidId = "";

    /// <summary>What the social network tells of the player; null for a guest.</summary>
    public JsonObject? accountInfo;

    public ServerData? resolvedData { get; private set; }

    public override JsonObject GetSendJsonProtocolData()
    {
        var body = Body(ProtocolType.C2SLogin);
        body["accountType"] = accountType;
        body["accountId"] = accountId;
        body["accountName"] = accountName;
        body["platformType"] = platformType;
        body["clientId"] = clientId;
        body["clientVersion"] = clientVersion;
        body["commonVersion"] = commonVersion;
        body["deviceModel"] = deviceModel;
        body["adid"] = adid;
        body["gaid"] = gaid;
        body["androidId"] = androidId;
        // For a guest the key is left out, while a null adid or gaid is still written as a JSON
        // null. A JSON node can have only one parent, so without the clone a second body could not
        // take the same accountInfo.
        if (accountInfo != null)
            body["accountInfo"] = accountInfo.DeepClone();
        return body;
    }

    protected override bool ParseResponse(JsonObject response)
    {
        if (!base.ParseResponse(response))
            return false;
        var data = JsonHelper.ResolveEntity<ServerData>(response);
        // The throw comes before the assignment, so resolvedData never holds data without a
        // player.
        resolvedData = data.player != null ? data : throw new JsonBindingException("ServerData.player is missing");
        return true;
    }

    public sealed class ServerData
    {
        public ServerPlayer player = null!;
        public long serverTime;

        /// <summary>Above 0: the policy that this player has yet to accept.</summary>
        public int policyVersion;
    }
}
