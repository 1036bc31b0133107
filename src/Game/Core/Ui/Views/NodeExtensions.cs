using Parlune.Engine;

namespace Hotfix;

public static class NodeExtensions
{
    /// <summary>The node at a path below this one; an error that names the whole path when it isn't there.</summary>
    public static Node Need(this Node node, string path) =>
        node.Find(path) ?? throw new KeyNotFoundException($"'{node.Path}' has no '{path}'.");

    /// <summary>The component at a path below this one; an error that names the whole path when it isn't there.</summary>
    public static T Need<T>(this Node node, string path) where T : class =>
        node.Need(path).Get<T>() ?? throw new KeyNotFoundException($"'{node.Path}/{path}' has no {typeof(T).Name}.");

    public static void SetAsLastSibling(this Node node) => node.Index = int.MaxValue;
}
