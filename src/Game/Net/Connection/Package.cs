namespace Hotfix;

enum PackageType : byte { Handshake = 1, HandshakeAck, Heartbeat, Data, Kick }

/// <summary>What the server's stream consists of: one byte of type, three of length, and so many of body.</summary>
readonly record struct Package(PackageType Type, byte[] Body)
{
    const int HeaderLength = 4;

    /// <summary>Waits for the next whole package, however the stream has cut it.</summary>
    public static async ValueTask<Package> ReadAsync(Stream stream, CancellationToken cancellation)
    {
        byte[] header = new byte[HeaderLength];
        await stream.ReadExactlyAsync(header, cancellation);
        var type = (PackageType)header[0];
        if (!Enum.IsDefined(type))
            throw new InvalidDataException($"The server sent a package of the unknown type {header[0]}.");
        byte[] body = new byte[header[1] << 16 | header[2] << 8 | header[3]];
        await stream.ReadExactlyAsync(body, cancellation);
        return new Package(type, body);
    }

    public byte[] Encode()
    {
        byte[] bytes = new byte[HeaderLength + Body.Length];
        bytes[0] = (byte)Type;
        bytes[1] = (byte)(Body.Length >> 16);
        bytes[2] = (byte)(Body.Length >> 8);
        bytes[3] = (byte)Body.Length;
        Body.CopyTo(bytes, HeaderLength);
        return bytes;
    }
}
