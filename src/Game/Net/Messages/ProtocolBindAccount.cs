/*
 * Sends a social account to the server and reads one of two results. The base class reads the code
 * first; success fills accountInfoMap, and any other code fills playerInfo, so at most one of them
 * is set.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Connects a social account to the current player.</summary>
public sealed class ProtocolBindAccount(int accountType, string accountId, string clientId, JsonObject accountInfo)
    : Protocol(LogicRoute)
{
    public int accountType { get; } = accountType;

    /// <summary>On failure: the player that has this account already.</summary>
    public AccountPlayerInfo? playerInfo { get; private set; }

    /// <summary>On success: all accounts of the player by type.</summary>
    public Dictionary<string, AccountInfo>? accountInfoMap { get; private set; }

    public override JsonObject GetSendJsonProtocolData()
    {
        var body = Body(ProtocolType.C2SBindAccount);
        body["accountType"] = accountType;
        body["accountId"] = accountId;
        body["clientId"] = clientId;
        // A JsonNode can have only one parent. The copy leaves accountInfo free, so the body can
        // be built more than once.
        body["accountInfo"] = accountInfo.DeepClone();
        return body;
    }

    protected override bool ParseResponse(JsonObject response)
    {
        bool bound = base.ParseResponse(response);
        if (bound)
            accountInfoMap = JsonHelper.ResolveEntityDict<AccountInfo>("accountInfoMap", response);
        else
            playerInfo = JsonHelper.ResolveEntity<AccountPlayerInfo>("accountPlayerInfo", response);
        return bound;
    }

    /// <summary>
    /// JsonHelper fills the record by field names, so these names are part of the message format
    /// and must match the server's keys.
    /// </summary>
    public sealed class AccountPlayerInfo
    {
        public long id;
        public int accountType;
        public long accountId;
        public long chips;
        public long level;
        public long vipLevel;
        public long lastLoginTime;
        public Dictionary<string, AccountInfo>? accountInfoMap;
    }
}
