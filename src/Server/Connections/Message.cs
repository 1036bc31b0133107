/*
 * Parses client requests and builds the heads that go before the JSON of answers and pushes. Read
 * walks a span from front to back: flags, id, route, with the rest as body. Its helpers shorten
 * that span as they go, so the order of calls is the order of the bytes. Malformed input ends in a
 * BrokenConnectionException.
 */
using System.Text;

namespace Parlune.Server.Connections;

/// <summary>A request as it travels in a data package: flags, id, route and the JSON text of one object.</summary>
readonly record struct Message(uint Id, string Route, ReadOnlyMemory<byte> Body)
{
    /// <summary>
    /// The kind sits above bit 0, so Read refuses flags with that bit set.
    /// </summary>
    const byte request = 0 << 1;
    const byte notify = 1 << 1;
    const byte response = 2 << 1;
    const byte push = 3 << 1;

    /// <summary>
    /// Throws on invalid bytes instead of substituting characters; the catch in Read depends on it.
    /// </summary>
    static readonly UTF8Encoding strictUtf8 = new(false, throwOnInvalidBytes: true);

    /// <summary>Null for a notify: it asks for nothing and gets nothing.</summary>
    public static Message? Read(ReadOnlyMemory<byte> data)
    {
        var left = data.Span;
        byte flags = Take(ref left, 1)[0];
        if (flags == notify)
            return null;
        if (flags != request)
            throw new BrokenConnectionException($"message flags {flags}");

        uint id = ReadId(ref left);
        int routeLength = Take(ref left, 1)[0];
        string route;
        try
        {
            route = strictUtf8.GetString(Take(ref left, routeLength));
        }
        catch (DecoderFallbackException)
        {
            throw new BrokenConnectionException("a route that is no text");
        }
        // The body is a slice of data, not a copy, so it shares that memory.
        return new Message(id, route, data[^left.Length..]);
    }

    /// <summary>What stands before the JSON text of an answer.</summary>
    public static int WriteResponseHead(Span<byte> head, uint id)
    {
        // Seven bits per byte, lowest first: id 300 becomes AC 02. The head needs up to six bytes.
        int length = 0;
        head[length++] = response;
        while (id >= 0x80)
        {
            head[length++] = (byte)(id | 0x80);
            id >>= 7;
        }
        head[length++] = (byte)id;
        return length;
    }

    public static byte[] PushHead(string route) => [push, (byte)route.Length, .. Encoding.UTF8.GetBytes(route)];

    static uint ReadId(ref ReadOnlySpan<byte> left)
    {
        // Five groups hold 35 bits, so a ulong lets the range check see an overflow.
        ulong id = 0;
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte part = Take(ref left, 1)[0];
            id |= (ulong)(part & 0x7F) << shift;
            if (part < 0x80)
                return id <= uint.MaxValue ? (uint)id : throw new BrokenConnectionException("message id too large");
        }
        throw new BrokenConnectionException("message id without end");
    }

    static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> left, int count)
    {
        if (left.Length < count)
            throw new BrokenConnectionException("message cut short");
        var taken = left[..count];
        left = left[count..];
        return taken;
    }
}
