namespace Hotfix;

public class ProtocolGetConfig;
