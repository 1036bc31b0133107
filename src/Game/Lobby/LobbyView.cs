namespace Hotfix;

public class LobbyView(string address) : SceneView(address);
