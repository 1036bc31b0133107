namespace Hotfix;

/// <summary>The connection to the game server.</summary>
public interface INetWork
{
    /// <summary>Opens a new connection; the callback tells whether that succeeded.</summary>
    void ConnectToServer(string inServerUrl, int inServerPort, Action<bool>? onConnectCallback);

    void SendProtocol(Protocol protocol);

    bool IsNetConnected();

    /// <summary>Closes the connection; the callback runs on a later frame, once it is closed.</summary>
    void Disconnected(Action? onNetDisconnectedCallback = null);
}
