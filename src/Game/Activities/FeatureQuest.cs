/*
 * Takes its whole behaviour from FeatureBase, passing on the client.
 */
namespace Hotfix;

public class FeatureQuest(Client client) : FeatureBase(client);
