using Parlune.Engine;

namespace Hotfix;

public static class StaticExtend
{
    /// <summary>The node's component; one that is missing is added on request.</summary>
    public static T? Bind<T>(this Node t, bool forceCreate = false) where T : Component, new() => forceCreate ? t.GetOrAdd<T>() : t.Get<T>();

    /// <summary>The same at a path below the node. Unlike <see cref="NodeExtensions.Need"/> it only logs a wrong path.</summary>
    public static T? Bind<T>(this Node? t, string path, bool forceCreate = false) where T : Component, new()
    {
        if (t?.Find(path) is { } child)
            return child.Bind<T>(forceCreate);
        GameDebugLog.LogError(t == null ? "t is Null" : $"Find{t.Name}/{path}Failed");
        return null;
    }
}
