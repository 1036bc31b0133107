namespace Hotfix;

public class FeatureIap(Client client) : FeatureBase(client);
