/*
 * Relies wholly on FeatureBase, giving it just the client.
 */
namespace Hotfix;

public class FeatureHotDay(Client client) : FeatureBase(client);
