/*
 * Passes its client to LogicBase and adds no behaviour itself.
 */
namespace Hotfix;

public class LocalPushLogic(Client client) : LogicBase(client);
