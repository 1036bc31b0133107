using System.Buffers;

namespace Parlune.Server.Connections;

enum PackageType : byte
{
    Handshake = 1,
    HandshakeAck = 2,
    Heartbeat = 3,
    Data = 4,
    Kick = 5,
}

/// <summary>One package of the stream: a type byte, three bytes of length, high byte first, and the body.</summary>
static class Package
{
    public const int HeaderSize = 4;

    /// <summary>The largest body a client may send; its longest request is a fraction of this.</summary>
    public const int MaxBody = 32 * 1024;

    /// <summary>Takes the next whole package off the buffer; false when its end has not arrived yet.</summary>
    public static bool TryRead(ref ReadOnlySequence<byte> buffer, out PackageType type, out ReadOnlySequence<byte> body)
    {
        type = default;
        body = default;
        if (buffer.Length < HeaderSize)
            return false;

        Span<byte> header = stackalloc byte[HeaderSize];
        buffer.Slice(0, HeaderSize).CopyTo(header);
        type = (PackageType)header[0];
        int length = header[1] << 16 | header[2] << 8 | header[3];
        if (!Enum.IsDefined(type))
            throw new BrokenConnectionException($"package type {header[0]}");
        if (length > MaxBody)
            throw new BrokenConnectionException($"package of {length} bytes");
        if (buffer.Length < HeaderSize + length)
            return false;

        body = buffer.Slice(HeaderSize, length);
        buffer = buffer.Slice(HeaderSize + length);
        return true;
    }

    public static void Write(IBufferWriter<byte> output, PackageType type, ReadOnlySpan<byte> head, ReadOnlySpan<byte> body)
    {
        int length = head.Length + body.Length;
        output.Write([(byte)type, (byte)(length >> 16), (byte)(length >> 8), (byte)length]);
        output.Write(head);
        output.Write(body);
    }
}

/// <summary>The peer does not speak this protocol, or no longer does.</summary>
sealed class BrokenConnectionException(string reason) : Exception(reason);
