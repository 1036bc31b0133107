/*
 * Passes the client to LogicBase and adds no behaviour itself.
 */
namespace Hotfix;

public class TrackLogic(Client client) : LogicBase(client);
