/*
 * Turns requests into bytes and the bytes of a data package into a Message. EncodeRequest writes
 * the parts in the order in which Decode takes them, and Decode moves through its input with Take,
 * which checks the length before each step. Malformed input ends in an InvalidDataException, on
 * which GameSocket closes the connection.
 */
using System.Buffers.Binary;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// How a message is written: a flag byte, the id in groups of 7 bits, the route, and the body as JSON text. The server
/// may have given codes for some routes, which then stand in place of their names.
/// </summary>
sealed class MessageFormat(Dictionary<string, int>? routeCodes = null)
{
    /// <summary>
    /// A key that occurs twice makes parsing fail, where otherwise one value would have to win
    /// silently.
    /// </summary>
    static readonly JsonDocumentOptions strict = new() { AllowDuplicateProperties = false };

    public byte[] EncodeRequest(uint id, string route, JsonObject body)
    {
        var bytes = new MemoryStream();
        bool coded = TryGetCode(route, out int code);
        // Bit 0 says whether the route is a code, and the bits above it hold the type: a request
        // gives 0 or 1, a push with a named route 6.
        bytes.WriteByte((byte)((int)MessageType.Request << 1 | (coded ? 1 : 0)));
        // Lowest group first, with the high bit set while more follow: id 300 becomes 0xAC, 0x02.
        for (; id > 0x7f; id >>= 7)
            bytes.WriteByte((byte)(id | 0x80));
        bytes.WriteByte((byte)id);
        if (coded)
        {
            // High byte first, as TakeRoute reads it: code 300 becomes 1, 44.
            bytes.WriteByte((byte)(code >> 8));
            bytes.WriteByte((byte)code);
        }
        else
        {
            byte[] name = Encoding.UTF8.GetBytes(route);
            // The length has a single byte, so the limit is 255 bytes of UTF-8, not 255
            // characters.
            if (name.Length > byte.MaxValue)
                throw new ArgumentException("Route is too long!", nameof(route));
            bytes.WriteByte((byte)name.Length);
            bytes.Write(name);
        }
        JsonSerializer.Serialize(bytes, body);
        return bytes.ToArray();
    }

    public Message Decode(ReadOnlySpan<byte> bytes)
    {
        int flag = Take(ref bytes, 1)[0];
        var type = (MessageType)(flag >> 1 & 7);
        uint id = type is MessageType.Request or MessageType.Response ? TakeId(ref bytes) : 0;
        string route = type == MessageType.Response ? "" : TakeRoute(ref bytes, coded: (flag & 1) != 0);
        return new Message(type, id, route, ParseObject(bytes));
    }

    public static JsonObject ParseObject(ReadOnlySpan<byte> bytes)
    {
        try
        {
            return (JsonObject)JsonNode.Parse(bytes, documentOptions: strict)!;
        }
        catch (Exception exception) when (exception is JsonException or InvalidCastException)
        {
            throw new InvalidDataException("The server sent something else than a JSON object.", exception);
        }
    }

    bool TryGetCode(string route, out int code)
    {
        code = 0;
        return routeCodes?.TryGetValue(route, out code) == true;
    }

    static uint TakeId(ref ReadOnlySpan<byte> bytes)
    {
        uint id = 0;
        // Five groups are enough for 32 bits; a fifth byte that still announces another one is an
        // error.
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte next = Take(ref bytes, 1)[0];
            id |= (uint)(next & 0x7f) << shift;
            if (next < 0x80)
                return id;
        }
        throw new InvalidDataException("The server sent a message id without an end.");
    }

    string TakeRoute(ref ReadOnlySpan<byte> bytes, bool coded)
    {
        if (!coded)
            return Encoding.UTF8.GetString(Take(ref bytes, Take(ref bytes, 1)[0]));
        int code = BinaryPrimitives.ReadUInt16BigEndian(Take(ref bytes, 2));
        // A code that isn't in the table gives an empty route, which no handler matches.
        return routeCodes?.FirstOrDefault(route => route.Value == code).Key ?? "";
    }

    /// <summary>
    /// Cuts the taken bytes off the caller's span, so successive calls read successive parts.
    /// </summary>
    static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> bytes, int count)
    {
        if (bytes.Length < count)
            throw new InvalidDataException("The server sent a message that ends too early.");
        var taken = bytes[..count];
        bytes = bytes[count..];
        return taken;
    }
}
