namespace Hotfix;

public class FeatureVip(Client client) : FeatureBase(client);
