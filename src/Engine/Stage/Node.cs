using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// A named place in the stage's tree, with components that draw, move and listen. x goes right, y goes up;
/// z is stored and not drawn. A node without a stage (a template) is inert.
/// </summary>
public sealed class Node
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    List<AnimatedValue>? animated;
    string name;
    Vector3 position;
    Vector3 scale = Vector3.One;
    float rotation;
    Matrix3x2 world;
    bool moved = true;
    bool active = true;

    public Node(string name, Node? parent = null)
    {
        this.name = name;
        if (parent != null)
            SetParent(parent, keepWorld: false);
    }

    internal Node(Stage stage)
    {
        name = "Root";
        Stage = stage;
        ActiveInTree = true;
    }

    public string Name
    {
        get => name;
        set => name = value;
    }

    public Stage? Stage { get; private set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>Destroyed: not found, drawn or hit any more.</summary>
    public bool Gone { get; private set; }

    /// <summary>The template or live node this one was copied from.</summary>
    public Node? Source { get; private set; }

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

    public string Path => Parent == null || Parent == Stage?.Root ? name : $"{Parent.Path}/{name}";

    // ---- shown and hidden ----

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

    void Refresh()
    {
        bool now = active && !Gone && Stage != null && (Parent?.ActiveInTree ?? true);
        if (now == ActiveInTree)
            return;
        ActiveInTree = now;
        Stage?.TreeChanged();
        if (!now)
            Stage?.Routines.StopAll(this);
        for (int i = 0; i < components.Count; i++)
            components[i].RefreshRunning();
        for (int i = 0; i < children.Count; i++)
            children[i].Refresh();
    }

    // ---- tree ----

    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (parent == Parent || Gone)
            return;
        if (parent != null && parent.IsBelow(this))
            throw new InvalidOperationException($"'{name}' can't be put below itself.");
        var place = keepWorld ? World : default;
        float worldZ = keepWorld ? WorldPosition.Z : 0;
        if (Parent != null)
        {
            Stage?.TreeChanged();
            Parent.children.Remove(this);
        }
        Parent = parent;
        parent?.children.Add(this);
        moved = false;
        MarkMoved();
        Layout.ForgetBelow(this);
        if (keepWorld)
            SetWorld(place, worldZ);
        if (Stage != parent?.Stage)
            Enter(parent?.Stage);
        Refresh();
        Stage?.TreeChanged();
    }

    void Enter(Stage? stage)
    {
        if (stage == null && ActiveInTree)
        {
            bool was = active;
            active = false;
            Refresh();
            active = was;
        }
        Stage = stage;
        if (stage != null)
        {
            for (int i = 0; i < components.Count; i++)
                components[i].RefreshRunning();
        }
        for (int i = 0; i < children.Count; i++)
            children[i].Enter(stage);
    }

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
                if (!wanted.SequenceEqual(child.name))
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
    public Node? FindDeep(string tail)
    {
        int slash = tail.IndexOf('/');
        var first = slash < 0 ? tail.AsSpan() : tail.AsSpan(0, slash);
        foreach (var child in children)
        {
            if (first.SequenceEqual(child.name))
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

    public void Destroy()
    {
        if (Gone)
            return;
        Stage?.TreeChanged();
        Parent?.children.Remove(this);
        Vanish();
        Parent = null;
    }

    void Vanish()
    {
        if (Gone)
            return;
        Gone = true;
        ActiveInTree = false;
        Stage?.Routines.StopAll(this);
        foreach (var component in components.ToArray())
            component.Destroy();
        foreach (var child in children.ToArray())
            child.Vanish();
    }

    public void DestroyChildren()
    {
        foreach (var child in children.ToArray())
            child.Destroy();
    }

    // ---- components ----

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public void Add(Component component)
    {
        component.Node = this;
        components.Add(component);
        Stage?.TreeChanged();
        component.RefreshRunning();
    }

    internal void Detach(Component component)
    {
        components.Remove(component);
        Stage?.TreeChanged();
    }

    /// <summary>The first component of exactly this type; an abstract type or an interface matches what derives from it.</summary>
    public T? Get<T>() where T : class
    {
        bool exact = !typeof(T).IsAbstract;
        foreach (var component in components)
        {
            if (component is T found && (!exact || component.GetType() == typeof(T)))
                return found;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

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

    void Collect<T>(List<T> found, bool hidden) where T : class
    {
        if (!hidden && !ActiveInTree)
            return;
        bool exact = !typeof(T).IsAbstract;
        foreach (var component in components)
        {
            if (component is T match && (!exact || component.GetType() == typeof(T)))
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

    // ---- copies ----

    /// <summary>A deep copy with the state of all engine components, named "Name(Clone)", shown or hidden as this one.</summary>
    public Node Copy(Node? parent = null)
    {
        var copy = Duplicate(new Transfer());
        copy.name += "(Clone)";
        if (parent != null)
            copy.SetParent(parent, keepWorld: false);
        return copy;
    }

    Node Duplicate(Transfer transfer)
    {
        var copy = new Node(name) { Source = this };
        PassOwn(transfer, copy);
        foreach (var component in components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Source = component;
            Pass(transfer, component, twin);
            copy.Add(twin);
        }
        if (animated != null)
            copy.animated = animated.ConvertAll(value => new AnimatedValue(copy, value));
        foreach (var child in children)
            child.Duplicate(transfer).SetParent(copy, keepWorld: false);
        return copy;
    }

    /// <summary>Puts this copy's subtree back to the values of what it was copied from; only its own position stays.</summary>
    public void Restore()
    {
        var place = Position;
        Restore(Stage?.Transfer ?? new Transfer());
        Position = place;
    }

    void Restore(Transfer transfer)
    {
        Source?.PassOwn(transfer, this);
        foreach (var component in components)
        {
            if (component.Source is not { } original)
                continue;
            Pass(transfer, original, component);
            component.RefreshRunning();
        }
        foreach (var child in children)
            child.Restore(transfer);
    }

    void PassOwn(Transfer transfer, Node target)
    {
        transfer.Rewind(writing: true);
        Transfer(transfer);
        transfer.Rewind(writing: false);
        target.Transfer(transfer);
    }

    static void Pass(Transfer transfer, Component from, Component to)
    {
        transfer.Rewind(writing: true);
        from.Transfer(transfer);
        transfer.Rewind(writing: false);
        to.Transfer(transfer);
    }

    internal void Transfer(Transfer transfer)
    {
        bool shown = active;
        bool laidOut = Layout != null;
        transfer.Value(ref shown);
        transfer.Value(ref position);
        transfer.Value(ref scale);
        transfer.Value(ref rotation);
        transfer.Value(ref laidOut);
        if (laidOut)
            AddLayout().Transfer(transfer);
        if (transfer.Writing)
            return;
        MarkMoved();
        Layout.ForgetBelow(this);
        Active = shown;
    }

    // ---- place ----

    /// <summary>Anchors and size, for nodes inside a canvas.</summary>
    public Layout? Layout { get; private set; }

    public Layout AddLayout()
    {
        if (Layout != null)
            return Layout;
        Layout = new Layout(this);
        Layout.ForgetBelow(this);
        Position = position;
        return Layout;
    }

    /// <summary>Position in the parent's space.</summary>
    public Vector3 Position
    {
        get
        {
            if (Layout == null)
                return position;
            return new Vector3(Layout.Anchored + Layout.AnchorPoint, position.Z);
        }
        set
        {
            position = value;
            if (Layout != null)
                Layout.Anchored = new Vector2(value.X, value.Y) - Layout.AnchorPoint;
            MarkMoved();
        }
    }

    public Vector3 Scale
    {
        get => scale;
        set
        {
            scale = value;
            MarkMoved();
        }
    }

    /// <summary>Anticlockwise, in degrees, read back as 0 &lt;= r &lt; 360.</summary>
    public float Rotation
    {
        get => rotation;
        set
        {
            rotation = value % 360;
            if (rotation < 0)
                rotation += 360;
            if (rotation >= 360)
                rotation = 0;
            MarkMoved();
        }
    }

    public Vector3 WorldPosition
    {
        get
        {
            var place = World;
            float z = 0;
            for (Node? node = this; node != null; node = node.Parent)
                z += node.position.Z;
            return new Vector3(place.M31, place.M32, z);
        }
        set
        {
            var local = Parent?.ToLocal(new Vector2(value.X, value.Y)) ?? new Vector2(value.X, value.Y);
            Position = new Vector3(local, value.Z - (Parent?.WorldPosition.Z ?? 0));
        }
    }

    public Vector2 WorldScale
    {
        get
        {
            var place = World;
            return new Vector2(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
        }
    }

    /// <summary>From this node's space to the world, where the screen's middle is the origin and 100 pixels are one unit.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (!moved)
                return world;
            var place = Position;
            var local = Matrix3x2.CreateScale(scale.X, scale.Y);
            if (rotation != 0)
                local *= Matrix3x2.CreateRotation(rotation * (MathF.PI / 180));
            local.Translation = new Vector2(place.X, place.Y);
            world = Parent == null ? local : local * Parent.World;
            moved = false;
            return world;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    void SetWorld(Matrix3x2 place, float z)
    {
        if (Parent != null)
        {
            if (!Matrix3x2.Invert(Parent.World, out var inverse))
                return;
            place *= inverse;
            z -= Parent.WorldPosition.Z;
        }
        float sign = scale.X < 0 ? -1 : 1;
        float width = new Vector2(place.M11, place.M12).Length() * sign;
        if (width != 0)
        {
            scale = new Vector3(width, place.GetDeterminant() / width, scale.Z);
            Rotation = MathF.Atan2(place.M12 * sign, place.M11 * sign) * (180 / MathF.PI);
        }
        Position = new Vector3(place.Translation, z);
    }

    /// <summary>The value of this channel, shared by all animators that move it.</summary>
    internal AnimatedValue Animated(Channel channel)
    {
        animated ??= [];
        foreach (var value in animated)
        {
            if (value.Channel == channel)
                return value;
        }
        var added = new AnimatedValue(this, channel);
        animated.Add(added);
        return added;
    }

    internal void MarkMoved()
    {
        if (moved)
            return;
        moved = true;
        Layout?.Forget();
        foreach (var child in children)
            child.MarkMoved();
    }

    public override string ToString() => Path;
}
