namespace Hotfix;

public class ClientPlayer(Client client) : LogicBase(client)
{
    public bool musicEnabled = true;
    public bool soundEnabled = true;
}
