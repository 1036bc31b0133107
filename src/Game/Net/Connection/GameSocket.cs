/*
 * Carries requests, answers, pushes and heartbeats over one TCP connection. Connect starts
 * RunAsync, which resolves the host, connects, starts WriteAsync to drain the outgoing queue,
 * shakes hands and then reads packages until something throws. The owner calls Send for requests
 * and Update in every frame for deadlines and heartbeats, and every ending goes through Close. The
 * gate guards the request table and the flags for what the server still owes; each such debt holds
 * the stage once and is released once, by the answer or by Close.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Channels;
using Parlune.Engine;
using Channel = System.Threading.Channels.Channel;

namespace Hotfix;

/// <summary>
/// One connection to the game server; once closed it can't be opened again. It runs on threads of its own
/// and reports there. The stage's clock is held while anything is awaited from the server: the handshake, answers and heartbeats.
/// </summary>
sealed class GameSocket(Stage stage)
{
    const string HandshakeRefused = "Handshake error! Please check your handshake config.";

    /// <summary>How long the server may take to accept the connection, and to answer a request.</summary>
    const double ConnectSeconds = 8;
    const double AnswerSeconds = 30;

    /// <summary>
    /// Due is a time on the stage's clock, in seconds, not a duration.
    /// </summary>
    sealed record Request(Action<JsonObject> Answered, double Due);

    /// <summary>
    /// Guards requests, lastId, closed and echoDue, which the game's thread and the socket's
    /// threads share.
    /// </summary>
    readonly Lock gate = new();
    readonly Dictionary<uint, Request> requests = [];
    readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, System.Net.Sockets.ProtocolType.Tcp) { NoDelay = true };
    readonly CancellationTokenSource closing = new();
    /// <summary>
    /// Runs from construction, so resolving the host, connecting and the handshake must all fit
    /// into it.
    /// </summary>
    readonly double connectDue = stage.Clock.Time + ConnectSeconds;
    MessageFormat format = new();
    uint lastId;
    bool closed;
    bool acceptDue;
    bool echoDue;
    volatile bool open;
    /// <summary>
    /// An interval of 0 is never due, so no heartbeat is sent before the handshake has brought the
    /// real interval.
    /// </summary>
    Heartbeat heartbeat = new(0);

    /// <summary>The server has accepted the connection.</summary>
    public required Action Opened { get; init; }

    /// <summary>The connection was closed by either side. Raised once.</summary>
    public required Action<string> Closed { get; init; }

    /// <summary>
    /// Called on the socket's thread, in the order of arrival; the next package isn't read until it
    /// returns.
    /// </summary>
    public required Action<string, JsonObject> Pushed { get; init; }

    public void Connect(string host, int port)
    {
        acceptDue = true;
        // Must come before RunAsync, whose failure could otherwise release the hold before it is
        // taken. The task can be dropped because RunAsync catches its own exceptions.
        stage.BeginOutside();
        _ = RunAsync(host, port);
    }

    /// <summary>Sends a request; it is dropped unless the connection is open.</summary>
    public void Send(string route, JsonObject body, Action<JsonObject> answered)
    {
        // Checking, registering and queueing form one step. Otherwise Close could clear the table
        // in between and leave a request whose hold is never released, or ids could be queued out
        // of order.
        lock (gate)
        {
            if (closed || !open)
                return;
            byte[] message = format.EncodeRequest(++lastId, route, body);
            // Registered before it is queued, so even the fastest answer finds its request. A
            // route that can't be encoded throws earlier and leaves no debt behind.
            requests.Add(lastId, new Request(answered, stage.Clock.Time + AnswerSeconds));
            stage.BeginOutside();
            Send(PackageType.Data, message);
        }
    }

    /// <summary>Called in every frame: sends the heartbeat and closes the connection when an answer is overdue.</summary>
    public void Update()
    {
        // May go on being called after the connection is closed: Close then returns false and Beat
        // sends nothing.
        double now = stage.Clock.Time;
        if (!open)
        {
            if (now >= connectDue)
                Close("The server doesn't accept the connection.");
            return;
        }
        if (IsAnswerOverdue(now))
            Close("The server doesn't answer.");
        else if (heartbeat.IsDue(now))
            Beat(now);
    }

    /// <summary>Closes the connection; false when it was closed already.</summary>
    public bool Close(string reason)
    {
        int owed;
        lock (gate)
        {
            if (closed)
                return false;
            closed = true;
            // Counts the holds to release: two open requests and one unanswered heartbeat give 3.
            // Clearing them under the lock keeps a late answer from releasing the same hold again.
            owed = requests.Count + (acceptDue ? 1 : 0) + (echoDue ? 1 : 0);
            requests.Clear();
            acceptDue = echoDue = false;
        }
        // Only the first caller gets here, which matters because completing the queue twice would
        // throw. Cancelling ends the pending reads and writes; their exceptions lead back to
        // Close, which then does nothing.
        closing.Cancel();
        outgoing.Writer.Complete();
        socket.Dispose();
        // Reported before the holds are released, so the notice is already given when the stage
        // goes on.
        Closed(reason);
        for (; owed > 0; owed--)
            stage.EndOutside();
        return true;
    }

    async Task RunAsync(string host, int port)
    {
        try
        {
            await socket.ConnectAsync(await ResolveAsync(host), port, closing.Token);
            await using var stream = new BufferedStream(new NetworkStream(socket));
            // Must run before the handshake, which only queues its greeting and then waits for the
            // reply.
            _ = WriteAsync();
            await ShakeHandsAsync(stream);
            // Left only by an exception: the end of the stream, unreadable data, a handler that
            // throws, or the token that Close cancels.
            while (true)
                Receive(await Package.ReadAsync(stream, closing.Token));
        }
        catch (Exception exception)
        {
            Close(exception.Message);
        }
    }

    async Task<IPAddress> ResolveAsync(string host)
    {
        try
        {
            // A host without an IPv4 address gives an empty array, and the failing index is then
            // reported like a failed lookup. A cancellation passes through unchanged.
            return (await Dns.GetHostAddressesAsync(host, AddressFamily.InterNetwork, closing.Token))[0];
        }
        catch (Exception exception) when (exception is SocketException or ArgumentException or IndexOutOfRangeException)
        {
            throw new IOException($"can not parse host : {host}", exception);
        }
    }

    async Task WriteAsync()
    {
        try
        {
            await foreach (byte[] package in outgoing.Reader.ReadAllAsync(closing.Token))
            {
                // One call may send only part of the package, so the rest is offered again from
                // where it stopped.
                for (int sent = 0; sent < package.Length;)
                    sent += await socket.SendAsync(package.AsMemory(sent), closing.Token);
            }
        }
        catch (Exception exception)
        {
            Close(exception.Message);
        }
    }

    async Task ShakeHandsAsync(Stream stream)
    {
        var hello = new JsonObject
        {
            ["sys"] = new JsonObject { ["version"] = "0.3.0", ["type"] = "desktop-socket" },
            ["user"] = new JsonObject(),
        };
        Send(PackageType.Handshake, Encoding.UTF8.GetBytes(hello.ToJsonString()));
        Package reply;
        do
        {
            reply = await Package.ReadAsync(stream, closing.Token);
            if (reply.Type == PackageType.Kick)
                throw new IOException("The server has closed the connection.");
        }
        while (reply.Type != PackageType.Handshake);

        var answer = MessageFormat.ParseObject(reply.Body);
        // A missing code reads as 0 and so counts as a refusal.
        if (JsonHelper.Parse("code", 0, answer) != 200 || answer["sys"] is not JsonObject system)
            throw new InvalidDataException(HandshakeRefused);
        heartbeat = new Heartbeat(JsonHelper.Parse("heartbeat", 0, system));
        format = new MessageFormat(JsonHelper.ParseDict("dict", 0, system));
        // Queued before open is set, so no request can get ahead of the acknowledgement.
        Send(PackageType.HandshakeAck, []);
        // Set after heartbeat and format: this volatile write makes both visible to the game's
        // thread, which reads them only once it sees open.
        open = true;
        Opened();
        End(ref acceptDue);
    }

    void Receive(Package package)
    {
        switch (package.Type)
        {
            case PackageType.Heartbeat:
                heartbeat.Hear();
                End(ref echoDue);
                break;
            case PackageType.Data:
                heartbeat.Hear();
                Receive(format.Decode(package.Body));
                break;
            case PackageType.Kick:
                Close("The server has closed the connection.");
                break;
        }
    }

    void Receive(Message message)
    {
        if (message.Type == MessageType.Push)
            Pushed(message.Route, message.Body);
        if (message.Type != MessageType.Response)
            return;
        Request? request;
        lock (gate)
        {
            // Whoever removes the request releases its hold. An unknown id, or a request that
            // Close has cleared, is ignored.
            if (!requests.Remove(message.Id, out request))
                return;
        }
        try
        {
            request.Answered(message.Body);
        }
        finally
        {
            stage.EndOutside();
        }
    }

    void Beat(double now)
    {
        // Asked only when a beat is due. With an interval of 3, a beat more than 6 seconds after
        // the last noted sign of life closes the connection.
        if (heartbeat.IsSilent(now))
        {
            Close("The server is silent.");
            return;
        }
        lock (gate)
        {
            if (closed)
                return;
            // Several unanswered beats share one hold, since a single echo clears the flag.
            if (!echoDue)
                stage.BeginOutside();
            echoDue = true;
        }
        Send(PackageType.Heartbeat, []);
    }

    bool IsAnswerOverdue(double now)
    {
        lock (gate)
        {
            foreach (var request in requests.Values)
            {
                if (now >= request.Due)
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// After Close has completed the queue, TryWrite returns false and the package is dropped
    /// without an error.
    /// </summary>
    void Send(PackageType type, byte[] body) => outgoing.Writer.TryWrite(new Package(type, body).Encode());

    /// <summary>
    /// Tests and clears the flag under the lock, so a second echo, or one that races with Close,
    /// releases nothing.
    /// </summary>
    void End(ref bool owed)
    {
        lock (gate)
        {
            if (!owed)
                return;
            owed = false;
        }
        stage.EndOutside();
    }
}
