namespace Hotfix;

public class FeatureFreeBonus(Client client) : FeatureBase(FeatureType.FREE_BONUS, client);
