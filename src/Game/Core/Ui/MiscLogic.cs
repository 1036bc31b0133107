/*
 * Adds nothing to LogicBase but a type of its own.
 */
namespace Hotfix;

public class MiscLogic(Client client) : LogicBase(client);
