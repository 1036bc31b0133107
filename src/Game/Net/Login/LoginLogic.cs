namespace Hotfix;

public class LoginLogic(Client client) : LogicBase(client)
{
    public bool CanAutoLogin() => true;
    public void SetAutoLogin(bool autoLogin) => Client.Storage.SetItem("AutoLogin", autoLogin ? 1 : 0);

    /// <summary>For what has no words of its own: the player can start again.</summary>
    public static void ShowLoginFailed() => MiscUtil.ShowCommonDialog(
        static () => EventBus.Dispatch(new EventRequestGameRestart(false)), "UI_SERVER_ERROR_10001");
}
