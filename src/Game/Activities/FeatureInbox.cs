namespace Hotfix;

public class FeatureInbox(Client client) : FeatureBase(client);
