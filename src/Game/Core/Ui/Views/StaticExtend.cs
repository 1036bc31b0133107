using Parlune.Engine;

namespace Hotfix;

public static class StaticExtend
{
    /// <summary>The node's component, added when it is missing and wanted.</summary>
    public static T? Bind<T>(this Node? t, bool forceCreate = false) where T : Component, new() =>
        t?.Get<T>() ?? (forceCreate ? t?.Add<T>() : null);

    /// <summary>The same on a node below; a missing one is reported.</summary>
    public static T? Bind<T>(this Node? t, string path, bool forceCreate = false) where T : Component, new()
    {
        if (t == null)
        {
            GameDebugLog.LogError("t is Null");
            return null;
        }
        if (t.Find(path) is { } node)
            return node.Bind<T>(forceCreate);
        GameDebugLog.LogError($"Find{t.Name}/{path}Failed");
        return null;
    }

    /// <summary>The node at a path below this one; an error that names the whole path when it isn't there.</summary>
    public static Node Need(this Node node, string path) =>
        node.Find(path) ?? throw new KeyNotFoundException($"'{node.Path}' has no '{path}'.");

    /// <summary>The component at a path below this one; an error that names the whole path when it isn't there.</summary>
    public static T Need<T>(this Node node, string path) where T : class =>
        node.Need(path).Get<T>() ?? throw new KeyNotFoundException($"'{node.Path}/{path}' has no {typeof(T).Name}.");

    public static void SetAsLastSibling(this Node node) => node.Index = int.MaxValue;
}
