namespace Parlune.Engine;

public sealed partial class Node : ITransferable
{
    /// <summary>What this node was copied from.</summary>
    Node? source;

    /// <summary>A deep copy with the state of all engine components, named "Name(Clone)", shown or hidden as this one.</summary>
    public Node Copy(Node? parent = null)
    {
        var copy = Duplicate(new Transfer());
        copy.Name += "(Clone)";
        if (parent != null)
            copy.SetParent(parent, keepWorld: false);
        return copy;
    }

    Node Duplicate(Transfer transfer)
    {
        var copy = new Node(Name) { source = this };
        transfer.Pass(this, copy);
        foreach (var component in components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Source = component;
            transfer.Pass(component, twin);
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
        Stage?.TreeChanged();
        Position = place;
    }

    // By index, as what is shown again may add to the lists.
    void Restore(Transfer transfer)
    {
        if (source != null)
            transfer.Pass(source, this);
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i].Source is not { } original)
                continue;
            transfer.Pass(original, components[i]);
            components[i].RefreshRunning();
        }
        for (int i = 0; i < children.Count; i++)
            children[i].Restore(transfer);
    }

    void ITransferable.Transfer(Transfer transfer)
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
}
