namespace Hotfix;

public class ClientPlayer(Client client) : LogicBase(client)
{
    public bool musicEnabled = true;
    public bool soundEnabled = true;

    /// <summary>This is the account's first login.</summary>
    public bool IsNewUser() => false;
}
