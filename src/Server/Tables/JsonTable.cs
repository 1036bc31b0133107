/*
 * Turns a JSON resource embedded in this assembly into a typed object, and throws instead of
 * returning null.
 */
using System.Text.Json;

namespace Parlune.Server;

/// <summary>The data files that are built into the server: levels, machines, odds.</summary>
static class JsonTable
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public static T Load<T>(string name)
    {
        using var stream = typeof(JsonTable).Assembly.GetManifestResourceStream(name)
            ?? throw new FileNotFoundException($"The server has no table {name}.");
        // A null comes from a resource that holds only the JSON literal null; malformed text has
        // already thrown JsonException.
        return JsonSerializer.Deserialize<T>(stream, options)
            ?? throw new InvalidDataException($"The table {name} is empty.");
    }
}
