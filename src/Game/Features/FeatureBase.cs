namespace Hotfix;

public abstract class FeatureBase(Client client) : LogicBase(client);
