namespace Parlune.Engine;

public sealed partial class Node
{
    readonly List<Component> components = [];

    public IReadOnlyList<Component> Components => components;

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public void Add(Component component)
    {
        component.Join(this);
        components.Add(component);
        component.RefreshRunning();
        if (Gone)
            component.Destroy();
    }

    internal void Detach(Component component) => components.Remove(component);

    /// <summary>The first component of exactly this type; an abstract type or an interface matches what derives from it.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (As<T>(component) is { } found)
                return found;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a type on this node or below it.</summary>
    public T? GetBelow<T>(bool hidden = false) where T : class
    {
        if (!hidden && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
        {
            if (child.GetBelow<T>(hidden) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>All components of a type in this subtree, in tree order.</summary>
    public List<T> GetAllBelow<T>(bool hidden = false) where T : class
    {
        var found = new List<T>();
        Collect(found, hidden);
        return found;
    }

    /// <summary>Adds them to a list that the caller keeps.</summary>
    public void Collect<T>(List<T> found, bool hidden) where T : class
    {
        if (!hidden && !ActiveInTree)
            return;
        foreach (var component in components)
        {
            if (As<T>(component) is { } match)
                found.Add(match);
        }
        foreach (var child in children)
            child.Collect(found, hidden);
    }

    /// <summary>The nearest component of a type on this node or above it.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (Node? node = this; node != null; node = node.Parent)
        {
            if (node.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    static T? As<T>(Component component) where T : class =>
        component is T match && (typeof(T).IsAbstract || component.GetType() == typeof(T)) ? match : null;
}
