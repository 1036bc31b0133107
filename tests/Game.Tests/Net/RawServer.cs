/*
 * Plays a scripted server against the network client. RawServer listens on loopback, accepts one
 * client on a background thread and hands the test's script a RawConnection. The script reads and
 * writes packages made of a type byte, a three-byte length and a body, and must shake hands before
 * it waits for requests. It ends by returning or when the client leaves.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using System.Text.Json.Nodes;

namespace Parlune.Game.Tests.Net;

/// <summary>A server that says exactly what a test tells it to, byte by byte.</summary>
sealed class RawServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public RawServer(Action<RawConnection> talk)
    {
        // Port 0 lets the system pick a free port, so Port is of use only once the listener has
        // started here.
        listener.Start();
        new Thread(() => Serve(talk)) { IsBackground = true }.Start();
    }

    public int Port => ((IPEndPoint)listener.LocalEndpoint).Port;

    public void Dispose() => listener.Dispose();

    void Serve(Action<RawConnection> talk)
    {
        using var client = listener.AcceptTcpClient();
        client.NoDelay = true;
        // ReadExactly throws EndOfStreamException, an IOException, when the client closes, which
        // is how the endless loop in StaySilent ends.
        try
        {
            talk(new RawConnection(client.GetStream()));
        }
        catch (IOException)
        {
            // The client has left.
        }
    }
}

sealed class RawConnection(Stream stream)
{
    public const byte Handshake = 1, Heartbeat = 3, Data = 4, Kick = 5;

    public (byte Type, byte[] Body) Read()
    {
        byte[] header = new byte[4];
        stream.ReadExactly(header);
        // The length is big-endian: bytes 0, 1, 44 give 256 + 44 = 300.
        byte[] body = new byte[header[1] << 16 | header[2] << 8 | header[3]];
        stream.ReadExactly(body);
        return (header[0], body);
    }

    public void Send(params byte[][] packages) => stream.Write([.. packages.SelectMany(package => package)]);

    public void SendByteByByte(byte[] package)
    {
        foreach (byte part in package)
        {
            stream.WriteByte(part);
            stream.Flush();
        }
    }

    public void ShakeHands(string answer = """{"code":200,"sys":{}}""")
    {
        Read();
        Send(Package(Handshake, answer));
        Read();
    }

    /// <summary>The id and body of the next request, past heartbeats.</summary>
    public (byte Id, JsonObject Body) ReadRequest()
    {
        while (true)
        {
            var (type, body) = Read();
            // The JSON follows three bytes and as many more as the third one says: with body[2] at
            // 5 it starts at index 8.
            if (type == Data)
                return (body[1], JsonNode.Parse(body.AsSpan(3 + body[2]))!.AsObject());
        }
    }

    /// <summary>Says nothing more until the client leaves.</summary>
    public void StaySilent()
    {
        while (true)
            Read();
    }

    public static byte[] Package(byte type, string body) => Package(type, Encoding.UTF8.GetBytes(body));

    public static byte[] Package(byte type, params byte[] body) =>
        [type, (byte)(body.Length >> 16), (byte)(body.Length >> 8), (byte)body.Length, .. body];

    public static byte[] Answer(byte id, string json) => Package(Data, [4, id, .. Encoding.UTF8.GetBytes(json)]);

    /// <summary>
    /// The length byte counts characters but the body holds UTF-8 bytes, so the two agree only for
    /// an ASCII route of at most 255 characters.
    /// </summary>
    public static byte[] Push(string route, string json) =>
        Package(Data, [6, (byte)route.Length, .. Encoding.UTF8.GetBytes(route + json)]);
}
