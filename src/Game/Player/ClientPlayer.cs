namespace Hotfix;

/// <summary>
/// The player who is logged in. His coins are counted twice: <see cref="chips"/> follows the server's answers at once,
/// <see cref="balanceNum"/> follows what the screen has shown so far. A difference at rest means a fault in the game.
/// </summary>
public class ClientPlayer(Client client) : LogicBase(client)
{
    const string MusicKey = "MusicEnabled";
    const string SoundKey = "SoundEnabled";
    const string JackpotNotificationKey = "JackpotNotificationEnabled";
    const string SystemNotificationKey = "SystemNotificationEnabled";
    const long NewUserMilliseconds = 1000;

    public long id { get; private set; } = -1;
    public AccountType accountType { get; private set; }
    public string accountId { get; private set; } = "";
    public string accountName { get; private set; } = "";
    public long createTime { get; private set; }
    public long lastLoginTime { get; private set; }
    public long lastLogoutTime { get; private set; }
    public long chips { get; private set; }

    /// <summary>The address of the account that the player logged in with.</summary>
    public string email { get; private set; } = "";

    /// <summary>The address that the player gave for the inbox.</summary>
    public string bindEmail { get; private set; } = "";

    public long balanceNum { get; private set; }
    public bool musicEnabled { get; private set; }
    public bool soundEnabled { get; private set; }
    public bool jackpotNotificationEnabled { get; private set; }
    public bool systemNotificationEnabled { get; private set; }

    /// <summary>The server has told who the player is.</summary>
    public bool isRemotePlayerSynced { get; private set; }

    public Dictionary<string, AccountInfo>? accountInfoMap { get; private set; }

    public string FacebookId => FindAccount(AccountType.FACEBOOK)?.id ?? "";
    public bool HaveBindFackbook => FindAccount(AccountType.FACEBOOK) != null;
    public bool HaveBindEmail => bindEmail.Length > 0;

    protected override void InitializeLogic() => LoadUserPreference();

    void LoadUserPreference()
    {
        musicEnabled = Read(MusicKey);
        soundEnabled = Read(SoundKey);
        jackpotNotificationEnabled = Read(JackpotNotificationKey);
        systemNotificationEnabled = Read(SystemNotificationKey);
        ViewController.EnableAudio(soundEnabled);
    }

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventGetUserFromServer>(SyncRemote));
        listeners.Add(EventBus.Subscribe<EventBalanceUpdate>(OnBalanceUpdate));
        listeners.Add(EventBus.Subscribe<EventSwitchSceneBegin>(OnSwitchSceneBegin));
        listeners.Add(EventBus.Subscribe<EventCheckBalanceChips>(OnCheckBalanceChips));
    }

    public bool IsValid() => isRemotePlayerSynced;

    /// <summary>This is the account's first login.</summary>
    public bool IsNewUser() => IsValid() && Math.Abs(lastLoginTime - createTime) < NewUserMilliseconds;

    public bool IsCurrentUser(AccountType inAccountType, string? inAccountId) =>
        FindAccount(inAccountType) is { } account && account.id == inAccountId;

    /// <summary>An account was connected to the player.</summary>
    public void UpdatePlayerInfoMap(Dictionary<string, AccountInfo>? inAccountInfoMap, AccountType inAccountType)
    {
        if (inAccountInfoMap?.GetValueOrDefault(KeyOf(inAccountType)) is not { } account)
            return;
        email = account.email ?? "";
        accountName = account.name ?? "";
        accountInfoMap = inAccountInfoMap;
        accountType = inAccountType;
    }

    public void SetBindEmail(string inBindEmail) => bindEmail = inBindEmail;

    void SyncRemote(EventGetUserFromServer e)
    {
        var player = e.player;
        id = player.id;
        accountType = (AccountType)player.accountType;
        accountId = player.accountId ?? "";
        createTime = player.createTime;
        lastLoginTime = player.lastLoginTime;
        lastLogoutTime = player.lastLogoutTime;
        bindEmail = player.email ?? "";
        chips = balanceNum = player.chips;
        email = "";
        accountInfoMap = player.accountInfoMap;
        if (FindAccount(accountType) is { } account)
        {
            email = account.email ?? "";
            accountName = account.name ?? "";
        }
        if (accountName.Length == 0)
            accountName = accountId;
        isRemotePlayerSynced = true;
        EventBus.Dispatch(new EventOnSyncServerUserInfo());
        Log.LogDeviceDetailInfo();
    }

    AccountInfo? FindAccount(AccountType type) => accountInfoMap?.GetValueOrDefault(KeyOf(type));

    static string KeyOf(AccountType type) => type.ToString("D");

    public void AddChips(long deltaChips) => chips += deltaChips;

    /// <summary>How often the screen has caught up with the chips. A reward from before that must not be added again.</summary>
    public int CatchUps { get; private set; }

    /// <summary>Shows all chips that have come, where nothing else will.</summary>
    public void CatchUpBalance(string source)
    {
        CatchUps++;
        if (balanceNum != chips)
            EventBus.Dispatch(new EventBalanceUpdate(chips - balanceNum, source, hasAnimation: true, mute: true));
    }

    void OnBalanceUpdate(EventBalanceUpdate e)
    {
        Log.LogBalanceChange(e.delta, balanceNum, e.source);
        balanceNum += e.delta;
    }

    void OnCheckBalanceChips(EventCheckBalanceChips e)
    {
        if (balanceNum == e.chipsToCheck)
            return;
        string difference = $"BalanceNum{balanceNum},ChipsToCheck{e.chipsToCheck}";
        Log.LogError("BalanceCheckError", difference);
        GameDebugLog.LogWarning($"BalanceCheckError: {difference}");
    }

    /// <summary>Between two scenes nothing is left to be shown, so both counts must agree.</summary>
    void OnSwitchSceneBegin(EventSwitchSceneBegin _)
    {
        if (!IsValid() || balanceNum == chips)
            return;
        balanceNum = chips;
        Log.LogError("BalanceCheckError", null);
    }

    public void SetMusicEnabled(bool enabled) => Store(MusicKey, musicEnabled = enabled);
    public void SetSoundEnabled(bool enabled) => Store(SoundKey, soundEnabled = enabled);
    public void SetJackpotNotificationEnabled(bool enabled) => Store(JackpotNotificationKey, jackpotNotificationEnabled = enabled);
    public void SetSystemNotificationEnabled(bool enabled) => Store(SystemNotificationKey, systemNotificationEnabled = enabled);

    static bool Read(string key) => Client.Storage.GetItem(key, 1) > 0;
    static void Store(string key, bool enabled) => Client.Storage.SetItem(key, enabled ? 1 : 0);
}
