namespace Hotfix;

public class FeatureMan(Client client) : LogicBase(client);
