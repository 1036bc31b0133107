using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlune.Server.Slots;

/// <summary>Something that the player may choose or pick now.</summary>
/// <param name="Name">What a simulation calls it. Choices that look alike to the player, such as covered cards, share a name.</param>
/// <param name="Params">The request's "params" that select it, for example <c>new { choose = 2 }</c>.</param>
/// <param name="Index">Tells the rules which one it is.</param>
public sealed record Choice(string Name, object Params, int Index = 0)
{
    public bool IsSelectedBy(JsonElement sent) => Same(ClientJson.From(Params), sent);

    // JsonElement.DeepEquals throws on numbers with a huge exponent, which a client could send.
    static bool Same(JsonElement offered, JsonElement sent) => offered.ValueKind == sent.ValueKind && offered.ValueKind switch
    {
        JsonValueKind.Object => offered.GetPropertyCount() == sent.GetPropertyCount()
            && offered.EnumerateObject().All(field => sent.TryGetProperty(field.Name, out var value) && Same(field.Value, value)),
        _ => offered.GetRawText() == sent.GetRawText(),
    };
}

static class ClientJson
{
    static readonly JsonSerializerOptions options = new(JsonSerializerDefaults.Web)
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    /// <summary>A value as the client sees it.</summary>
    public static JsonElement From(object value) => JsonSerializer.SerializeToElement(value, options);
}
