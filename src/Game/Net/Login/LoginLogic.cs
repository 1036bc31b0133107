namespace Hotfix;

public class LoginLogic(Client client) : LogicBase(client)
{
    public bool CanAutoLogin() => true;
    public void SetAutoLogin(bool autoLogin) => Client.Storage.SetItem("AutoLogin", autoLogin ? 1 : 0);
}
