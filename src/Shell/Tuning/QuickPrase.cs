using System.Text.Json;
using System.Text.Json.Nodes;

namespace Parlune.Shell;

/// <summary>Reads and writes the tuner's records, whose public field names are the keys.</summary>
static class QuickPrase
{
    static readonly JsonSerializerOptions byFields = new() { IncludeFields = true };

    /// <summary>Fields without a key keep their defaults; keys without a field are ignored.</summary>
    public static T ResolveEntity<T>(JsonNode? jsonObject) => jsonObject.Deserialize<T>(byFields)!;

    /// <summary>Puts the values into an object, which keeps its other keys.</summary>
    public static void Write<T>(T values, JsonObject target)
    {
        foreach (var (name, value) in JsonSerializer.SerializeToNode(values, byFields)!.AsObject())
            target[name] = value?.DeepClone();
    }
}
