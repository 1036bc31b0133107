namespace Hotfix;

/// <summary>A game server that a developer can choose.</summary>
public sealed record ServerData(string serverName = "", string serverUrl = "", int serverPort = 0);
