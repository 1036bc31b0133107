namespace Hotfix;

public class FeatureLevel(Client client) : FeatureBase(client);
