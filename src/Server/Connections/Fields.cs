using System.Text.Json;

namespace Parlune.Server.Connections;

/// <summary>The fields of a request. Reading one checks it; one that is missing or out of bounds refuses the request.</summary>
readonly struct Fields
{
    readonly JsonElement json;

    public Fields(JsonElement json)
    {
        if (json.ValueKind != JsonValueKind.Object)
            throw new RefusedException("not an object");
        this.json = json;
    }

    public long Long(string name, long least, long most) =>
        Find(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out long number)
            && number >= least && number <= most
            ? number
            : throw Wrong(name);

    public int Int(string name, int least, int most) => (int)Long(name, least, most);

    /// <summary>False when it is missing.</summary>
    public bool Flag(string name) => Find(name) is { ValueKind: JsonValueKind.True };

    public string Text(string name, int most, int least = 0) => OptionalText(name, most) is { } text && text.Length >= least
        ? text
        : throw Wrong(name);

    public string? OptionalText(string name, int most) => Find(name) switch
    {
        null or { ValueKind: JsonValueKind.Null } => null,
        { ValueKind: JsonValueKind.String } value when Read(value) is { } text && text.Length <= most && !text.Any(char.IsControl) => text,
        _ => throw Wrong(name),
    };

    public Fields Object(string name) => Find(name) is { ValueKind: JsonValueKind.Object } value
        ? new Fields(value)
        : throw Wrong(name);

    public JsonElement? OptionalObject(string name) => Find(name) switch
    {
        null or { ValueKind: JsonValueKind.Null } => null,
        { ValueKind: JsonValueKind.Object } value => value,
        _ => throw Wrong(name),
    };

    /// <summary>An object as JSON text that is safe to store and to send back.</summary>
    public string ObjectText(string name, int most)
    {
        try
        {
            // JSON that parses can still hold an unpaired surrogate, which only writing it brings out.
            string text = JsonSerializer.Serialize(OptionalObject(name) ?? throw Wrong(name), Wire.Options);
            return text.Length <= most ? text : throw Wrong(name);
        }
        catch (Exception e) when (Wire.IsUnreadable(e))
        {
            throw Wrong(name);
        }
    }

    public List<int> Ints(string name, int mostItems)
    {
        if (Find(name) is not { ValueKind: JsonValueKind.Array } value || value.GetArrayLength() > mostItems)
            throw Wrong(name);
        var numbers = new List<int>();
        foreach (var item in value.EnumerateArray())
            numbers.Add(item.ValueKind == JsonValueKind.Number && item.TryGetInt32(out int number) ? number : throw Wrong(name));
        return numbers;
    }

    /// <summary>Null for a text with an unpaired surrogate in it.</summary>
    static string? Read(JsonElement value)
    {
        try
        {
            return value.GetString();
        }
        catch (Exception e) when (Wire.IsUnreadable(e))
        {
            return null;
        }
    }

    JsonElement? Find(string name) => json.TryGetProperty(name, out var value) ? value : null;

    static RefusedException Wrong(string name) => new($"field {name}");
}
