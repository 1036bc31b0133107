namespace Hotfix;

public class FeatureQuest(Client client) : FeatureBase(FeatureType.QUEST, client);
