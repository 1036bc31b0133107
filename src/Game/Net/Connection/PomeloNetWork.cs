/*
 * Links the game's protocols to a GameSocket. ConnectToServer replaces the socket and hooks
 * Update, which drives the socket and then runs the handlers of the protocols collected since the
 * last frame. Answers and pushes are parsed on the socket's thread in TakeIn and posted to the
 * stage, which adds them to readyProtocol. Each callback carries the socket it came from, and what
 * belongs to a replaced socket is dropped. One close notice leads to at most one outcome: the
 * requested callback, a failed connect, or the event for a lost connection.
 */
using System.Text.Json.Nodes;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// The game's one connection to its server. What arrives is read on the socket's thread and handed to its handlers
/// here, once a frame, in the server's order: each settlement names the balance after those before it.
/// A lost connection is not reopened: the game starts again.
/// </summary>
public sealed class PomeloNetWork : INetWork, IUpdateable
{
    /// <summary>
    /// Maps a notice's type to a factory, because each notice needs a fresh protocol object to hold
    /// its data.
    /// </summary>
    static readonly Dictionary<string, Func<Protocol>> noticeProtocol = RegisterNoticeProtocol();

    static Dictionary<string, Func<Protocol>> RegisterNoticeProtocol() => new()
    {
        [ProtocolType.S2CSyncFeatures] = static () => new ProtocolSyncFeature(),
        [ProtocolType.S2CSystemMessage] = static () => new ProtocolSystemMessage(),
    };

    readonly Stage stage = Launch.Stage;
    /// <summary>
    /// Update swaps the two lists, so protocols that arrive while handlers run wait for the next
    /// frame and don't disturb the loop.
    /// </summary>
    List<Protocol> readyProtocol = [];
    List<Protocol> handledProtocol = [];
    GameSocket? pomelo;
    Action<bool>? connectCallbackAction;
    Action? netDisconnectCallback;
    /// <summary>
    /// True from a call of Disconnected until its notice is handled; it marks the closing as
    /// wanted.
    /// </summary>
    bool discountByClient;
    bool isConnected;

    public bool IsNetConnected() => isConnected;

    public void ConnectToServer(string inServerUrl, int inServerPort, Action<bool>? onConnectCallback)
    {
        // The old socket's notice is posted and finds another socket in pomelo, so it can't end
        // the new attempt.
        pomelo?.Close("A new connection takes its place.");
        readyProtocol = [];
        isConnected = discountByClient = false;
        connectCallbackAction = onConnectCallback;
        // Stored before Connect is called, since the posted callbacks compare their socket with
        // this field.
        pomelo = InitializePomelo();
        pomelo.Connect(inServerUrl, inServerPort);
        Client.HookUpdate(this);
    }

    GameSocket InitializePomelo()
    {
        // The lambdas capture the variable, not its value, so they see the finished socket by the
        // time Connect can trigger them.
        GameSocket socket = null!;
        socket = new GameSocket(stage)
        {
            Opened = () => stage.Post(() => OnConnected(socket)),
            Closed = reason => stage.Post(() => OnNetDisconnected(socket, reason)),
            Pushed = (route, body) => OnPush(socket, route, body),
        };
        return socket;
    }

    public void SendProtocol(Protocol protocol)
    {
        // The answer stays tied to the socket that sent the request, even if pomelo has changed by
        // then.
        var socket = pomelo;
        socket?.Send(protocol.route, protocol.GetSendJsonProtocolData(), response => TakeIn(socket, protocol, response));
    }

    public void Disconnected(Action? onNetDisconnectedCallback = null)
    {
        netDisconnectCallback = onNetDisconnectedCallback;
        // Without its callback, an acceptance that is still on its way is ignored by OnConnected.
        connectCallbackAction = null;
        discountByClient = true;
        // A connection that is closed already, or was never opened, gives no notice of its own.
        if (pomelo?.Close("The game has closed the connection.") != true)
            stage.Post(() => OnNetDisconnected(pomelo, ""));
    }

    public void Update()
    {
        pomelo?.Update();
        if (!isConnected)
            return;
        (readyProtocol, handledProtocol) = (handledProtocol, readyProtocol);
        foreach (var protocol in handledProtocol)
            stage.Guard(protocol.HandleResponse);
        handledProtocol.Clear();
    }

    /// <summary>
    /// Runs on the socket's thread, which is why the log line is posted to the stage.
    /// </summary>
    void OnPush(GameSocket socket, string route, JsonObject body)
    {
        switch (route)
        {
            case "onProtocol":
                OnProtocol(socket, body);
                break;
            case "disconnect":
                socket.Close("The server has closed the connection.");
                break;
            case "heartbeat timeout" or "close" or "reconnect" or "error" or "io-error":
                stage.Post(() => GameDebugLog.Log($"The server reports: {route}"));
                break;
        }
    }

    void OnProtocol(GameSocket socket, JsonObject body)
    {
        // A notice whose type is missing, isn't text or isn't registered is skipped.
        if (body["type"] is JsonValue type && type.TryGetValue(out string? name) && noticeProtocol.TryGetValue(name, out var create))
            TakeIn(socket, create(), body);
    }

    void TakeIn(GameSocket socket, Protocol protocol, JsonObject response)
    {
        // Only the parsing happens on the socket's thread. Posting one by one in order of arrival
        // keeps the server's order.
        protocol.OnServerResponse(response);
        stage.Post(() =>
        {
            // Damage is logged even if the connection has been replaced; the protocol itself is
            // queued only for the current one.
            if (protocol.Damage != null)
                GameDebugLog.LogError($"{protocol.GetType().Name} can't be read: {protocol.Damage}");
            if (socket == pomelo)
                readyProtocol.Add(protocol);
        });
    }

    void OnConnected(GameSocket socket)
    {
        if (socket != pomelo || connectCallbackAction is not { } callback)
            return;
        isConnected = true;
        connectCallbackAction = null;
        callback(true);
    }

    void OnNetDisconnected(GameSocket? socket, string reason)
    {
        if (socket != pomelo)
            return;
        bool wasConnected = isConnected;
        isConnected = false;
        // The order of the cases counts: a wanted closing comes first and is reported neither as a
        // failed attempt nor as a loss.
        if (discountByClient)
        {
            discountByClient = false;
            // The fields are cleared before the callback runs, so it may start a new connection or
            // close again without its settings being wiped afterwards.
            var callback = netDisconnectCallback;
            netDisconnectCallback = null;
            callback?.Invoke();
        }
        else if (connectCallbackAction is { } callback)
        {
            GameDebugLog.LogWarning($"No connection: {reason}");
            connectCallbackAction = null;
            callback(false);
        }
        else if (wasConnected)
        {
            GameDebugLog.LogWarning($"The connection is lost: {reason}");
            EventBus.Dispatch(new EventNetWorkDisconnect());
        }
    }
}
