namespace Parlune.Engine;

/// <summary>
/// A named place in the stage's tree, with components that draw, move and listen. x goes right, y goes up;
/// z is stored and not drawn. A node without a stage (a template) is inert.
/// </summary>
public sealed partial class Node
{
    readonly List<Node> children = [];
    bool active = true;

    public Node(string name, Node? parent = null)
    {
        Name = name;
        if (parent != null)
            SetParent(parent, keepWorld: false);
    }

    /// <summary>The root of a stage.</summary>
    internal Node(Stage stage)
    {
        Name = "Root";
        Stage = stage;
        ActiveInTree = true;
    }

    public string Name { get; set; }
    public Stage? Stage { get; private set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;

    /// <summary>Destroyed: not found, drawn or hit any more.</summary>
    public bool Gone { get; private set; }

    /// <summary>Where the node stands among its siblings; later ones are drawn above earlier ones.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is not { } parent)
                return;
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            Stage?.TreeChanged();
        }
    }

    /// <summary>The names from below the root down to this one: "Global/DialogCanvas".</summary>
    public string Path => Parent == null || Parent == Stage?.Root ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The node's own switch; it shows and runs only while all above it are active too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            Refresh();
        }
    }

    public bool ActiveInTree { get; private set; }

    /// <summary>Hangs the node elsewhere. It keeps its place in the world, or else its place in the parent's space.</summary>
    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent || Gone)
            return;
        if (parent != null && parent.IsBelow(this))
            throw new InvalidOperationException($"'{Name}' can't be put below itself.");
        var place = keepWorld ? World : default;
        float worldZ = keepWorld ? WorldPosition.Z : 0;
        Parent?.children.Remove(this);
        bool moves = Stage != parent?.Stage;
        if (moves)
        {
            Parent = null;
            Refresh();
            // A listener may have destroyed or moved the node meanwhile.
            if (Gone || Parent != null)
                return;
            SetStage(parent?.Stage);
        }
        Parent = parent;
        if (parent != null)
            parent.children.Add(this);
        moved = false;
        MarkMoved();
        Layout.ForgetBelow(this);
        if (keepWorld)
            SetWorld(place, worldZ);
        if (moves)
            Create();
        if (parent is { Gone: true })
            Vanish();
        Refresh();
        Stage?.TreeChanged();
    }

    /// <summary>This is the other node, or hangs somewhere below it.</summary>
    public bool IsBelow(Node other)
    {
        for (Node? node = this; node != null; node = node.Parent)
        {
            if (node == other)
                return true;
        }
        return false;
    }

    /// <summary>The node at "A/B/C" below this one, hidden ones included.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var wanted = path.AsSpan()[part];
            Node? next = null;
            foreach (var child in node.children)
            {
                if (!wanted.SequenceEqual(child.Name))
                    continue;
                next = child;
                break;
            }
            if (next == null)
                return null;
            node = next;
        }
        return node;
    }

    /// <summary>The component at "A/B/C" below this node; null when the node or the component is missing.</summary>
    public T? Find<T>(string path) where T : class => Find(path)?.Get<T>();

    /// <summary>The first node in tree order with this name, or whose path ends so; hidden ones included.</summary>
    internal Node? FindDeep(string tail)
    {
        int slash = tail.IndexOf('/');
        var first = slash < 0 ? tail.AsSpan() : tail.AsSpan(0, slash);
        foreach (var child in children)
        {
            if (first.SequenceEqual(child.Name))
            {
                var found = slash < 0 ? child : child.Find(tail[(slash + 1)..]);
                if (found != null)
                    return found;
            }
            if (child.FindDeep(tail) is { } deeper)
                return deeper;
        }
        return null;
    }

    /// <summary>Ends the node and all below it, at once.</summary>
    public void Destroy()
    {
        if (Gone)
            return;
        Parent?.children.Remove(this);
        Stage?.TreeChanged();
        Vanish();
        Parent = null;
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray())
            child.Destroy();
    }

    void Vanish()
    {
        if (Gone)
            return;
        Gone = true;
        ActiveInTree = false;
        Stage?.Routines.StopAll(this);
        Tell(components, static component => component.Destroy());
        Tell(children, static child => child.Vanish());
    }

    void Refresh()
    {
        bool now = active && !Gone && (Parent?.ActiveInTree ?? this == Stage?.Root);
        if (now == ActiveInTree)
            return;
        ActiveInTree = now;
        Stage?.TreeChanged();
        if (now)
            appeared = Stage!.Clock.Time;
        else
            Stage?.Routines.StopAll(this);
        Tell(components, static component => component.RefreshRunning());
        Tell(children, static child => child.Refresh());
    }

    void SetStage(Stage? stage)
    {
        Stage = stage;
        foreach (var child in children)
            child.SetStage(stage);
    }

    void Create()
    {
        Tell(components, static component => component.RefreshRunning());
        Tell(children, static child => child.Create());
    }

    /// <summary>
    /// Notifies every member of a list; a repeated notice must be harmless. If a listener changes the list, the
    /// loop starts again, so that no member is skipped.
    /// </summary>
    static void Tell<T>(List<T> all, Action<T> tell) where T : class
    {
        for (int i = 0; i < all.Count; i++)
        {
            var one = all[i];
            tell(one);
            if (i >= all.Count || all[i] != one)
                i = -1;
        }
    }

    public override string ToString() => Path;
}
