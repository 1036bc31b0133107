using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>
/// Reads typed values out of JSON trees. The readers here are told each key and its default, so that a missing or
/// empty member is never an error; the other half of this class fills whole records by their field names.
/// </summary>
public static partial class JsonHelper
{
    public static T Parse<T>(string key, T defaultValue, JsonNode? inObject)
    {
        if (!TryFind(inObject, key, out var member))
            return defaultValue;
        if (ReadsItself<T>())
            return ReadItself<T>(member as JsonObject);
        return member == null ? defaultValue : Convert<T>(member);
    }

    public static T ParseField<T>(JsonNode? inObject, string key, T defaultValue) => Parse(key, defaultValue, inObject);

    /// <summary>The object itself as a record, or as it stands. The default is there for the callers' symmetry only.</summary>
    public static T Parse<T>(T defaultValue, JsonNode? inObject)
    {
        var json = inObject as JsonObject;
        if (ReadsItself<T>())
            return ReadItself<T>(json);
        return json == null ? default! : Convert<T>(json);
    }

    public static T ParseValue<T>(T defaultValue, JsonNode? jsonElement)
    {
        if (jsonElement == null)
            return defaultValue;
        return ReadsItself<T>() ? ReadItself<T>(jsonElement) : Convert<T>(jsonElement);
    }

    /// <summary>Null when the key is missing, empty when its value is no array.</summary>
    public static List<T>? ParseList<T>(string key, T defaultValue, JsonNode? inObject) =>
        TryFind(inObject, key, out var member) ? ReadList(member, item => ParseValue(defaultValue, item)) : null;

    public static List<T>? ParseFieldList<T>(JsonNode? inObject, string key, T defaultValue) => ParseList(key, defaultValue, inObject);

    public static List<T>? ParseListValue<T>(T defaultValue, JsonNode? jsonElement, Func<JsonNode?, T>? parseValueFunc = null) =>
        jsonElement == null ? null : ReadList(jsonElement, parseValueFunc ?? (item => ParseValue(defaultValue, item)));

    public static List<List<T>?>? ParseListList<T>(string key, T defaultValue, JsonNode? inObject) =>
        TryFind(inObject, key, out var member) ? ParseListListValue(defaultValue, member) : null;

    public static List<List<T>?> ParseListListValue<T>(T defaultValue, JsonNode? inObject) =>
        ReadList(inObject, item => ParseListValue(defaultValue, item));

    public static List<List<List<T>?>>? ParseListListList<T>(string key, T defaultValue, JsonNode? inObject) =>
        TryFind(inObject, key, out var member) ? ReadList(member, item => ParseListListValue(defaultValue, item)) : null;

    /// <summary>Null when the key is missing, empty when its value is no object; entries keep the order of the text.</summary>
    public static Dictionary<string, T>? ParseDict<T>(
        string key, T defaultValue, JsonNode? inObject, Func<JsonNode?, T>? func = null)
    {
        if (!TryFind(inObject, key, out var member))
            return null;
        var entries = new Dictionary<string, T>();
        if (member is JsonObject json)
        {
            foreach (var (name, value) in json)
                entries[name] = func != null ? func(value) : ParseValue(defaultValue, value);
        }
        return entries;
    }

    static bool TryFind(JsonNode? node, string key, out JsonNode? member)
    {
        member = null;
        return node is JsonObject json && json.TryGetPropertyValue(key, out member);
    }

    static List<T> ReadList<T>(JsonNode? node, Func<JsonNode?, T> read)
    {
        if (node is not JsonArray array)
            return [];
        var list = new List<T>(array.Count);
        foreach (var item in array)
            list.Add(read(item));
        return list;
    }

    static bool ReadsItself<T>() => typeof(IJsonParseable).IsAssignableFrom(typeof(T));

    static T ReadItself<T>(JsonNode? node)
    {
        var record = (IJsonParseable)CreateInstance(typeof(T));
        record.Parse(node);
        return (T)record;
    }

    static T Convert<T>(JsonNode node) => node is T same ? same : (T)JsonScalar.Convert(node, typeof(T));
}
