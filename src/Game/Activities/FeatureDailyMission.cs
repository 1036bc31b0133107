/*
 * Passes the client to FeatureBase and adds no behaviour itself.
 */
namespace Hotfix;

public class FeatureDailyMission(Client client) : FeatureBase(client);
