namespace Hotfix;

public class LobbyBoardLogic(Client client) : LogicBase(client);
