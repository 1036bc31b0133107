namespace Hotfix;

public class ServerPlayer;
