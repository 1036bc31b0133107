using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Parlune.Server.Players;

/// <summary>
/// A saved state as JSON with its version. A new property needs nothing more: old saves get its default. Renaming or
/// removing one needs an upgrade, because a property that the type doesn't know makes the save unreadable.
/// </summary>
/// <param name="upgrades">Each turns a state into the next version, so their number is the current version. Only ever append.</param>
sealed class StateFormat<T>(Action<JsonObject>[] upgrades) where T : class, new()
{
    static readonly JsonSerializerOptions options = new()
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        // Every spin writes some states, and much in them is null. That is left out, so what can be null must begin as null.
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { SkipComputedProperties } },
    };

    public string Write(T state) => JsonSerializer.Serialize(new Versioned<T>(upgrades.Length, state), options);

    public T Read(string? text)
    {
        if (text is null)
            return new T();
        if (JsonSerializer.Deserialize<Versioned<JsonObject>>(text, options) is not (var version, { } state))
            throw new InvalidDataException("The save holds no state.");
        if (version > upgrades.Length)
            throw new InvalidDataException($"The state has version {version}; this server knows up to {upgrades.Length}.");
        foreach (var upgrade in upgrades[version..])
            upgrade(state);
        return state.Deserialize<T>(options)!;
    }

    static void SkipComputedProperties(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property is { Set: null, AssociatedParameter: null })
                property.Get = null;
    }

    sealed record Versioned<TState>(int Version, TState State);
}
