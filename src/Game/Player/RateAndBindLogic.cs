/*
 * Gives its client to LogicBase and adds no members itself.
 */
namespace Hotfix;

public class RateAndBindLogic(Client client) : LogicBase(client);
