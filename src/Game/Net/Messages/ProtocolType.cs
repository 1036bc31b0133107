/*
 * Holds the wire names of the messages, with c2s_ for what the client sends and s2c_ for what the
 * server sends. The request classes pass the C2S names to Body. Both ends must use the same
 * strings, so a name changed only here breaks its message.
 */
namespace Hotfix;

/// <summary>The names of the messages. Only a push is told by its name; answers are told by their number.</summary>
public static class ProtocolType
{
    public const string C2SLogin = "c2s_login";
    public const string S2CLogin = "s2c_login";
    public const string C2SManualLogOut = "c2s_manual_logout";
    public const string S2CManualLogOut = "s2c_manual_logout";
    public const string C2SConfirmPolicy = "c2s_confirm_policy";
    public const string S2CConfirmPolicy = "s2c_confirm_policy";
    public const string C2SBindAccount = "c2s_bind_account";
    public const string S2CBindAccount = "s2c_bind_account";
    public const string C2SSystemMessage = "c2s_system_message";
    public const string S2CSystemMessage = "s2c_system_message";
    public const string C2SGetConfig = "c2s_get_config";
    public const string S2CGetConfig = "s2c_get_config";
    public const string C2SGetFeatures = "c2s_get_features";
    public const string S2CGetFeatures = "s2c_get_features";
    public const string C2SUseFeatures = "c2s_use_features";
    public const string S2CUseFeatures = "s2c_use_features";
    /// <summary>
    /// Has no C2S partner: ProtocolSyncFeature throws when asked for a body to send.
    /// </summary>
    public const string S2CSyncFeatures = "s2c_sync_features";
}
