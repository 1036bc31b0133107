using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Attaches data to a node: one object, and any number by key.</summary>
public sealed class MonoCustomDataProxy : Component
{
    object? customData;
    Dictionary<string, object?>? customDataDict;

    public void SetCustomData(object? value) => customData = value;
    public object? GetCustomData() => customData;

    /// <summary>Null when the object is of another type.</summary>
    public T? GetCustomData<T>() where T : class => customData as T;

    public void SetCustomData(string key, object? value) => (customDataDict ??= [])[key] = value;
    public bool HasCustomData(string key) => customDataDict?.ContainsKey(key) == true;

    /// <summary>Throws when the stored value is of another type.</summary>
    public T? GetCustomData<T>(string key) => customDataDict?.GetValueOrDefault(key) is { } value ? (T)value : default;
}
