/*
 * Turns login events into a server connection, a login request and the switch to the lobby.
 * Entering the login scene may first offer a list of servers, then logs in by itself if
 * LoginMemory allows it; the buttons of the login view reach LoginToServer through events. From
 * there the path is LoginAsGuest or LoginAsFb, ConnectToServer, DoLogin, OnLoginResponse and
 * AfterLogin, with the policy dialog in between when the answer demands it. Connecting a social
 * account is a separate path, which sends its request without calling ConnectToServer.
 */
using System.Text.Json.Nodes;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// Brings the player from the login scene into the lobby, with or without asking him how, and connects his social
/// account when he wants it.
/// </summary>
public class LoginLogic(Client client) : LogicBase(client)
{
    const int PlatformType = 3;

    /// <summary>
    /// The way of the latest attempt, kept so that the retry button can repeat it.
    /// </summary>
    AccountType lastLoginAccountType;
    /// <summary>
    /// What LoginMemory held before the current attempt; ForgetLogin puts it back.
    /// </summary>
    AccountType formerAccountType;
    /// <summary>
    /// Null until a developer chooses. ConnectToServer then takes the last entry of the debug list.
    /// </summary>
    ServerData? selectedServer;

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventEnterLoginScene>(OnEnterLoginScene));
        listeners.Add(EventBus.Subscribe<EventFbLogin>(_ => LoginToServer(AccountType.FACEBOOK)));
        listeners.Add(EventBus.Subscribe<EventGuestLogin>(_ => LoginToServer(AccountType.GUEST)));
        listeners.Add(EventBus.Subscribe<EventBindingFaceBook>(OnFaceBookBinding));
    }

    public bool CanAutoLogin() => LoginMemory.CanAutoLogin();

    public bool NeedShowLoginView() => !CanAutoLogin();

    /// <summary>No login asks for a newer package: the version is checked before the game starts.</summary>
    public bool CheckNativeNeedUpdate(ProtocolLogin protocol) => false;

    /// <summary>Whether the next restart logs in without asking.</summary>
    public void SetAutoLogin(bool autoLogin) => LoginMemory.AutoLogin = autoLogin;

    void OnEnterLoginScene(EventEnterLoginScene _)
    {
        // A list with a single server leaves nothing to choose, so the dialog is skipped.
        if (GlobalSetting.versionStatus == VersionStatus.VERSION_DEBUG && GlobalSetting.GetDebugServerList().Count > 1)
            SelectLoginServer();
        else
            CheckAndStartAutoLogin();
    }

    /// <summary>Lets a developer choose the game server. Closing the list without a choice keeps the usual one.</summary>
    void SelectLoginServer()
    {
        List<SelectOption> options = [.. GlobalSetting.GetDebugServerList().Select(server => new SelectOption(server.serverName, server))];
        var argument = new SelectDialogArgument(options, option => selectedServer = (ServerData?)option.itemData);
        // The login hangs on the end of the dialog and not on the option, so that it goes on after
        // a choice and after a plain close alike.
        DialogManager.ShowDialog<SelectDialog>("SelectDialog", argument).SetDialogExecutorInspectDestroyEventAction(CheckAndStartAutoLogin);
    }

    /// <summary>
    /// Does nothing when the player has to be asked; the login view then waits for a button.
    /// </summary>
    void CheckAndStartAutoLogin()
    {
        if (CanAutoLogin())
            LoginToServer(LoginMemory.UsualWay);
    }

    /// <summary>Remembers how the player came in, and lets go of a social account that isn't his.</summary>
    void UpdateLoginStatus()
    {
        // This happens when somebody plays as a guest while the social network still has a session
        // under another account.
        if (PTS.FaceBook is { } social && social.IsLoginIn()
            && !Client.Player.IsCurrentUser(AccountType.FACEBOOK, social.GetUserId()))
            social.LogOut();
        LoginMemory.Count(Client.Player.accountType);
    }

    /// <summary>Who isn't let in can come in another way, or with another name, as if he had not tried this one.</summary>
    void ForgetLogin()
    {
        // After a guest's refused attempt with FACEBOOK, LoginMemory holds FACEBOOK. Logging out
        // ends the social session, and the next line brings GUEST back.
        PTS.FaceBook?.LogOut();
        LoginMemory.AccountType = formerAccountType;
    }

    /// <summary>
    /// Every type but FACEBOOK logs in with the guest key. The wish for an automatic login is good
    /// for one attempt, so it is cleared here, after CanAutoLogin has looked at it.
    /// </summary>
    public void LoginToServer(AccountType accountType)
    {
        lastLoginAccountType = accountType;
        SetAutoLogin(false);
        MiscUtil.ShowLoadingView();
        if (accountType == AccountType.FACEBOOK)
            LoginAsFb();
        else
            LoginAsGuest();
    }

    void LoginAsGuest()
    {
        try
        {
            // The key is read before the connection is opened, so a damaged key file halts the
            // game before the server hears of this login.
            string key = GuestKey.Load();
            ConnectToServer(() => DoLogin(AccountType.GUEST, key));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Launch.Halt("The game can't start", $"The key to your account can't be used. {exception.Message}");
        }
    }

    /// <summary>
    /// The social login comes first and the connection second: the server doesn't wait long for a
    /// login, and the player may take his time with the social network.
    /// </summary>
    void LoginAsFb()
    {
        Log.LogBenchmark("ConnectToFB");
        PTS.FaceBook!.Login(userId =>
        {
            // The player has changed his mind, and the login view waits for his choice.
            if (string.IsNullOrEmpty(userId))
            {
                MiscUtil.HideLoadingView();
                return;
            }
            Log.LogBenchmark("ConnectToFBBack");
            ConnectToServer(() => DoLogin(AccountType.FACEBOOK, userId, GetSocialInfo(userId)));
        });
    }

    /// <summary>
    /// Runs the given action only once the connection stands. On failure DoLogin has not run, so
    /// LoginMemory has nothing to undo, and the retry goes through LoginToServer from the start.
    /// </summary>
    void ConnectToServer(Action connected)
    {
        Log.LogBenchmark("ConnectToServer");
        // Needs at least one server in the debug list when none was chosen; an empty list throws
        // here.
        var server = selectedServer ?? GlobalSetting.GetDebugServerList()[^1];
        Client.Net.ConnectToServer(server.serverUrl, server.serverPort, success =>
        {
            if (success)
            {
                Log.LogBenchmark("ConnectToServerSuccess");
                Log.LogStateEvent("ConnectToServerSuccess", null, StepId.ID_CONNECT_SERVER_SUCCESS);
                connected();
                return;
            }
            Log.LogBenchmark("ConnectToServerFailed");
            MiscUtil.HideLoadingView();
            MiscUtil.ShowCommonDialog(
                "Connect To Server Failed", () => LoginToServer(lastLoginAccountType), "Notice", "Retry");
        });
    }

    static JsonObject GetSocialInfo(string userId)
    {
        var info = new JsonObject { ["id"] = userId };
        foreach (string field in (string[])["email", "name", "token", "signature"])
        {
            // A field without a value is left out and not sent as null, so the object may hold
            // nothing but the id.
            if (PTS.FaceBook!.GetUserInfoField(field) is { } value)
                info[field] = value;
        }
        return info;
    }

    void DoLogin(AccountType inAccountType, string inAccountId, JsonObject? accountInfo = null)
    {
        var request = new ProtocolLogin
        {
            accountType = (int)inAccountType,
            accountId = inAccountId,
            platformType = PlatformType,
            clientId = DeviceMiscSupport.InstallationId,
            clientVersion = PackageSetting.packageVersion,
            commonVersion = GlobalSetting.bundleVersion,
            deviceModel = DeviceMiscSupport.Model,
            adid = AdjustSupport.GetAdid(),
            androidId = DeviceMiscSupport.GetAndroidId(),
            accountInfo = accountInfo,
        };
        // Must be read before Begin, which may overwrite it. For a guest who now uses FACEBOOK,
        // this keeps GUEST while Begin stores FACEBOOK.
        formerAccountType = LoginMemory.AccountType;
        LoginMemory.Begin(inAccountType);
        Log.LogStateEvent("SendLogin", new() { ["AccountType"] = inAccountType }, StepId.ID_SEND_LOGIN);
        // The handler is given the base type Protocol, so the lambda captures the request itself
        // to reach its typed answer.
        request.Send(_ => OnLoginResponse(request));
    }

    void OnLoginResponse(ProtocolLogin answer)
    {
        MiscUtil.HideLoadingView();
        if (answer.resolvedData is not { } data)
        {
            ForgetLogin();
            ProcessErrorCode(answer.errorCode);
            return;
        }
        Log.LogStateEvent("LoginSuccess", null, StepId.ID_LOGIN_SUCCESS);
        // A version above 0 keeps the player out of the lobby until he agrees. This branch returns
        // before UpdateLoginStatus, so a newcomer who enters as a guest is still UNDEFINED in
        // LoginMemory and goes straight in next time as well.
        if (data.policyVersion > 0)
        {
            AskForPolicy(data);
            return;
        }
        // The player's data must go out first, because UpdateLoginStatus reads Client.Player.
        AfterLogin(data);
        UpdateLoginStatus();
    }

    static void ProcessErrorCode(long errorCode)
    {
        Log.LogServerError(errorCode, "LoginServerError");
        ShowLoginFailed(errorCode);
    }

    /// <summary>Tells why there is no way into the lobby; the button starts the game again.</summary>
    public static void ShowLoginFailed(long errorCode = ErrorCode.FAILED)
    {
        // The server doesn't wait long for a login. A lost connection would be one message too many.
        Client.Net.Disconnected();
        Client.Get<SceneDirector>()!.GiveUpSwitch();
        // Code 10003 looks up UI_SERVER_ERROR_10003. The server also sends codes that have no text
        // of their own, and these fall back to the text of 10001.
        string key = $"UI_SERVER_ERROR_{errorCode}";
        if (DialogContentConfig.GetDialogContent(key) == null)
            key = "UI_SERVER_ERROR_10001";
        MiscUtil.ShowCommonDialog(static () => EventBus.Dispatch(new EventRequestGameRestart(false)), key);
    }

    void AskForPolicy(ProtocolLogin.ServerData data)
    {
        var dialog = DialogManager.ShowDialog<PolicyNoticeDialog>("ImportantNotice");
        // The lobby waits for the server's answer to the confirmation, not just for the click.
        dialog.BindingAgreeAction(() => new ProtocolConfirmPolicy(data.policyVersion).Send(_ => AfterLogin(data)));
        dialog.BindingDisAgreeAction(() =>
        {
            Client.Net.Disconnected();
            ForgetLogin();
            // After a login from the view it may still be there, and a second one must not be
            // opened.
            if (Client.ViewCtrl.GetSceneView<LoginView>() == null)
                Client.ViewCtrl.ShowSceneView<LoginView>("LoginView");
        });
    }

    static void AfterLogin(ProtocolLogin.ServerData data)
    {
        // The player is announced before the switch, so that the lobby is not requested ahead of
        // the data it belongs to.
        EventBus.Dispatch(new EventGetUserFromServer(data.player));
        EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOBBY));
        PTS.OnAfterLogin();
        var request = new ProtocolGetConfig();
        // The handler runs for good and bad answers alike. Listeners find resolveData null when
        // the request failed.
        request.Send(_ => EventBus.Dispatch(new EventOnGetServerConfig(request)));
    }

    void OnFaceBookBinding(EventBindingFaceBook _)
    {
        var social = PTS.FaceBook!;
        // Both conditions are needed: a guest whose social session is still open has yet to
        // connect his account.
        if (social.IsLoginIn() && Client.Player.accountType == AccountType.FACEBOOK)
            return;
        MiscUtil.ShowLoadingView();
        social.Login(userId =>
        {
            // Hidden before the check, so that a player who cancels gets his screen back too.
            MiscUtil.HideLoadingView();
            if (string.IsNullOrEmpty(userId))
                return;
            var request = new ProtocolBindAccount(
                (int)AccountType.FACEBOOK, userId, DeviceMiscSupport.InstallationId, GetSocialInfo(userId));
            request.Send(_ => OnBindAccountResponse(request));
        });
    }

    /// <summary>An account that belongs to another player is not connected: the game starts again as that player.</summary>
    static void OnBindAccountResponse(ProtocolBindAccount answer)
    {
        // Stored before the restart is requested. The next start then finds FACEBOOK here, and if
        // the social session is still open, CanAutoLogin lets the player in without asking.
        LoginMemory.AccountType = (AccountType)answer.accountType;
        if (answer.errorCode is ErrorCode.SUCCESS or ErrorCode.ACCOUNT_PLAYER_BOUND)
        {
            Client.Player.UpdatePlayerInfoMap(answer.accountInfoMap, (AccountType)answer.accountType);
            EventBus.Dispatch(new EventBindStatusChanged());
        }
        else
            EventBus.Dispatch(new EventRequestGameRestart(false));
    }
}
