namespace Hotfix;

/// <summary>The player as the server's login answer describes him. Times are Unix milliseconds.</summary>
public sealed class ServerPlayer
{
    public long id;
    public int accountType;
    public string? accountName;
    public string? accountId;
    public long createTime;
    public long lastLoginTime;
    public long lastLogoutTime;
    public long chips;

    /// <summary>The address bound for the inbox.</summary>
    public string? email;
    public string? ip;

    /// <summary>All accounts of the player, by type in decimal digits.</summary>
    public Dictionary<string, AccountInfo>? accountInfoMap;
}

/// <summary>One account as its provider knows it.</summary>
public sealed class AccountInfo
{
    public string? id;
    public string? name;
    public string? email;
}
