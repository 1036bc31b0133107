namespace Hotfix;

public class PopupLogic(Client client) : LogicBase(client);
