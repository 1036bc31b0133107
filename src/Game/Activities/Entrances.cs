using System.Reflection;
using Parlune.Engine;

namespace Hotfix;

/// <summary>
/// Marks a view as an activity's entrance: the title bars, the lobby's bottom bar and the spin panel make it on their
/// child at one of these paths. Its constructor takes that node.
/// </summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class EntranceAttribute(params string[] paths) : Attribute
{
    public IReadOnlyList<string> Paths => paths;
}

public static class Entrances
{
    static readonly (string Path, Type View)[] all =
    [
        .. from type in typeof(Entrances).Assembly.GetTypes()
           from path in type.GetCustomAttribute<EntranceAttribute>()?.Paths ?? []
           select (path, type),
    ];

    /// <summary>Makes the views of the entrances that a bar's template has. The caller destroys them with the bar.</summary>
    public static List<UIView> Bind(Node bar)
    {
        List<UIView> views = [];
        foreach (var (path, view) in all)
        {
            if (bar.Find(path) is not { } node)
                continue;
            // Portrait machines hide entrances during their features.
            node.Get<Animator>()?.KeepsState = true;
            views.Add((UIView)Activator.CreateInstance(view, node)!);
        }
        return views;
    }
}
