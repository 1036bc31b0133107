/*
 * Registers with FeatureBase as FeatureType.INBOX and adds no further behaviour.
 */
namespace Hotfix;

public class FeatureInbox(Client client) : FeatureBase(FeatureType.INBOX, client);
