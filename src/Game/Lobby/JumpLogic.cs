namespace Hotfix;

public class JumpLogic(Client client) : LogicBase(client);
