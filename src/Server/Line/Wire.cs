using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlune.Server.Line;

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

    public static readonly JsonDocumentOptions Reading = new() { MaxDepth = 16 };
}
