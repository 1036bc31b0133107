using System.Buffers;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlune.Server.Connections;

/// <summary>
/// How answers are written and requests read. The client binds null to almost nothing, so what is absent is left out.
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

    // The client reads no object with a name that stands twice. It may get back what it has sent.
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

    /// <summary>Whether this is what reading gives for damaged JSON. Half a character is not a JsonException.</summary>
    public static bool IsUnreadable(Exception e) => e is JsonException or InvalidOperationException;
}
