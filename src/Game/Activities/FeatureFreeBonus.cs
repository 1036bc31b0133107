/*
 * Passes the client to FeatureBase and adds nothing to it.
 */
namespace Hotfix;

public class FeatureFreeBonus(Client client) : FeatureBase(client);
