using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlune.Server.Connections;

/// <summary>
/// How answers are written and requests read. Null values are left out, because the client takes most of them for errors.
/// </summary>
static class Wire
{
    public static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.Strict,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static readonly JsonWriterOptions Writing = new() { Encoder = Options.Encoder, SkipValidation = true };

    // Some of what a client sends is sent back to it later, and it can't read an object with duplicate keys.
    public static readonly JsonDocumentOptions Reading = new() { MaxDepth = 16, AllowDuplicateProperties = false };

    /// <summary>Null for what can't be read.</summary>
    public static JsonDocument? Parse(ReadOnlySequence<byte> text)
    {
        try
        {
            return JsonDocument.Parse(text, Reading);
        }
        catch (Exception e) when (IsUnreadable(e))
        {
            return null;
        }
    }

    /// <summary>Whether an exception means damaged JSON. An unpaired surrogate gives no JsonException.</summary>
    public static bool IsUnreadable(Exception e) => e is JsonException or InvalidOperationException;
}
