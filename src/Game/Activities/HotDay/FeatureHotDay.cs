namespace Hotfix;

public class FeatureHotDay(Client client) : FeatureBase(FeatureType.BILLBOARD, client);
