/*
 * Speaks the package protocol with one client on top of an ASP.NET Core connection. RunAsync reads
 * until the end; each complete package goes to HandleAsync, which accepts only what fits the
 * current phase, and requests pass through AnswerAsync to the session. Answers and pushes share
 * one buffer and one output, so every write first takes the writing semaphore. A single timer,
 * silence, limits the login, the pauses between reads and the farewell, and aborts the connection
 * when it fires.
 */
using System.Buffers;
using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Connections;

namespace Parlune.Server.Connections;

/// <summary>One client's connection, from the handshake to its end: requests are answered one after the other.</summary>
sealed class Connection
{
    /// <summary>
    /// Told to the client in the answer to its handshake; nothing here measures it.
    /// </summary>
    const int heartbeatSeconds = 10;

    // Enough for a busy server to which all players come back at once.
    static readonly TimeSpan loginTime = TimeSpan.FromMinutes(1);
    static readonly TimeSpan longestSilence = TimeSpan.FromMinutes(5);

    // How long a client has to read its last answers before the connection is aborted.
    static readonly TimeSpan farewellTime = TimeSpan.FromSeconds(10);

    static readonly byte[] pushHead = Message.PushHead("onProtocol");

    /// <summary>
    /// Only ever moves forward, in this order.
    /// </summary>
    enum Phase { Handshake, Acknowledgement, Open }

    readonly ConnectionContext context;
    readonly Casino casino;
    readonly Session session;
    readonly RateLimiter rateLimiter;
    /// <summary>
    /// Guards text and json as well as the output, since a push may come while an answer is being
    /// written.
    /// </summary>
    readonly SemaphoreSlim writing = new(1, 1);
    readonly ArrayBufferWriter<byte> text = new(4096);
    readonly Utf8JsonWriter json;
    readonly CancellationTokenSource silence;
    Phase phase;
    /// <summary>
    /// Starts at zero, so the first message must have id 1.
    /// </summary>
    uint lastId;
    volatile bool closed;

    public Connection(ConnectionContext context, Casino casino)
    {
        this.context = context;
        this.casino = casino;
        session = new Session(casino, this, (context.RemoteEndPoint as IPEndPoint)?.Address.ToString() ?? "");
        rateLimiter = new RateLimiter(casino.Clock, casino.Options.RequestsPerSecond);
        json = new Utf8JsonWriter(text, Wire.Writing);
        // Runs on the casino's clock and has no limit until ReadAsync sets one. Each CancelAfter
        // replaces the limit before it.
        silence = new CancellationTokenSource(Timeout.InfiniteTimeSpan, casino.Clock);
        silence.Token.Register(context.Abort);
    }

    public bool IsGone => closed || context.ConnectionClosed.IsCancellationRequested;

    public async Task RunAsync()
    {
        try
        {
            await ReadAsync();
        }
        catch (BrokenConnectionException broken)
        {
            casino.Log($"{context.RemoteEndPoint} dropped: {broken.Message}");
        }
        catch (Exception e) when (e is OperationCanceledException or IOException or ConnectionAbortedException)
        {
            // the peer is gone, or silent for too long
        }
        catch (Exception e)
        {
            casino.LogError($"connection failed: {e}");
        }
        finally
        {
            // The session ends first, then the timer gets its last task. It must not be disposed
            // here, or the abort of a peer that doesn't read would never come.
            session.End();
            silence.CancelAfter(farewellTime);
        }
    }

    /// <summary>Ends the connection after what is being answered now.</summary>
    public void Close()
    {
        // Set before the pending calls are cancelled: the read loop wakes without an exception and
        // has to find the flag, or it would just read again. Cancelling the flush frees a write
        // that waits for a slow peer.
        closed = true;
        context.Transport.Input.CancelPendingRead();
        context.Transport.Output.CancelPendingFlush();
    }

    /// <summary>Tears the connection down at once, as if the process had died.</summary>
    public void Abort() => context.Abort();

    /// <summary>
    /// Dropped without an error before the handshake is complete, as the client can't take messages
    /// yet.
    /// </summary>
    public Task PushAsync(object message) => phase == Phase.Open ? SendAsync(pushHead, message) : Task.CompletedTask;

    async Task ReadAsync()
    {
        var input = context.Transport.Input;
        silence.CancelAfter(loginTime);
        while (true)
        {
            // Only a logged-in player gets the longer limit, counted anew before each read. Until
            // then the login time runs on, however much the client sends.
            if (session.Player is not null)
                silence.CancelAfter(longestSilence);
            var read = await input.ReadAsync(silence.Token);
            var buffer = read.Buffer;
            // One read may bring several packages or part of one. Each is answered before the next
            // is taken, which keeps the answers in order.
            while (!closed && Package.TryRead(ref buffer, out var type, out var body))
                await HandleAsync(type, body);
            // Consumed up to the first incomplete package, but examined to the end, so the next
            // read waits for new bytes. After one and a half packages, the half stays in the pipe;
            // marking only the start as examined would make the loop spin.
            input.AdvanceTo(buffer.Start, buffer.End);
            if (read.IsCompleted || closed)
                return;
        }
    }

    Task HandleAsync(PackageType type, ReadOnlySequence<byte> body)
    {
        // Any pair not listed, such as data before the acknowledgement, ends the connection.
        switch (phase, type)
        {
            case (Phase.Handshake, PackageType.Handshake):
                CheckHandshake(body);
                phase = Phase.Acknowledgement;
                return WriteAsync(PackageType.Handshake, JsonSerializer.SerializeToUtf8Bytes(
                    new { code = 200, sys = new { heartbeat = heartbeatSeconds } }));
            case (Phase.Acknowledgement, PackageType.HandshakeAck):
                phase = Phase.Open;
                return Task.CompletedTask;
            case (Phase.Open, PackageType.Heartbeat):
                // Heartbeats use up the same allowance as requests.
                Count();
                return WriteAsync(PackageType.Heartbeat, default);
            case (Phase.Open, PackageType.Data):
                return AnswerAsync(body.ToArray());
            default:
                throw new BrokenConnectionException($"{type} while waiting for {phase}");
        }
    }

    static void CheckHandshake(ReadOnlySequence<byte> body)
    {
        // Nothing but an object with an object sys in it is required; JSON that yields no document
        // fails the same test.
        using var document = Wire.Parse(body);
        if (document?.RootElement is not { ValueKind: JsonValueKind.Object } hello
            || !hello.TryGetProperty("sys", out var sys) || sys.ValueKind != JsonValueKind.Object)
            throw new BrokenConnectionException("no handshake");
    }

    async Task AnswerAsync(byte[] data)
    {
        Count();
        // Ignored without an answer, and lastId stays as it is, but it has been counted against
        // the rate limit.
        if (Message.Read(data) is not { } message)
            return;

        // Ids count up by one: anything else was sent before, or not by a client of ours.
        if (message.Id != lastId + 1)
            throw new BrokenConnectionException($"message {message.Id} after {lastId}");
        lastId = message.Id;

        var head = new byte[6];
        int length = Message.WriteResponseHead(head, message.Id);
        var reply = await session.AnswerAsync(message.Route, message.Body);
        await SendAsync(head.AsMemory(0, length), reply.Answer);
        // Sent after the answer, so the client has the result of its request before the pushes
        // that follow from it.
        foreach (object push in reply.Pushes)
            await PushAsync(push);
    }

    void Count()
    {
        if (!rateLimiter.Take())
            throw new BrokenConnectionException("too many requests");
    }

    async Task SendAsync(ReadOnlyMemory<byte> head, object message)
    {
        await writing.WaitAsync();
        try
        {
            // Both have to be reset: text still holds the last message, and json still considers
            // its document finished.
            text.ResetWrittenCount();
            json.Reset();
            JsonSerializer.Serialize(json, message, message.GetType(), Wire.Options);
            // Taken while the semaphore is held, and here rather than in WriteAsync, so that a
            // one-time fault hits exactly one answer or push.
            if (casino.Faults.Next() is var fault and not ConnectionFault.None)
                await SendFaultyAsync(fault, head);
            else
                await FlushAsync(PackageType.Data, head, text.WrittenMemory);
        }
        finally
        {
            writing.Release();
        }
    }

    async Task WriteAsync(PackageType type, ReadOnlyMemory<byte> body)
    {
        // Looks at the fault without taking it: a handshake or heartbeat falls silent too, but
        // leaves Garbage and Cut for the next message.
        if (casino.Faults.Current == ConnectionFault.Silent)
            return;
        await writing.WaitAsync();
        try
        {
            await FlushAsync(type, default, body);
        }
        finally
        {
            writing.Release();
        }
    }

    /// <summary>
    /// The caller must hold the writing semaphore.
    /// </summary>
    async Task FlushAsync(PackageType type, ReadOnlyMemory<byte> head, ReadOnlyMemory<byte> body)
    {
        Package.Write(context.Transport.Output, type, head.Span, body.Span);
        // A peer that does not read its answers is as good as gone.
        await context.Transport.Output.FlushAsync(silence.Token);
    }

    async Task SendFaultyAsync(ConnectionFault fault, ReadOnlyMemory<byte> head)
    {
        if (fault == ConnectionFault.Silent)
            return;
        if (fault == ConnectionFault.Garbage)
        {
            // Not random: bytes that happen to look like the start of a package would leave the client waiting for the rest.
            await context.Transport.Output.WriteAsync("?not a package?"u8.ToArray());
            return;
        }
        // Built apart from the output, because the full length must be known before half can be
        // sent: of 41 bytes, 20 go out.
        var whole = new ArrayBufferWriter<byte>();
        Package.Write(whole, PackageType.Data, head.Span, text.WrittenSpan);
        await context.Transport.Output.WriteAsync(whole.WrittenMemory[..(whole.WrittenCount / 2)]);
        Close();
    }
}
