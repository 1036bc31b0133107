namespace Parlune.Engine;

/// <summary>Draws its subtree as one unit at its own layer and order.</summary>
public sealed class SortingGroup : Component
{
    int layer;
    int order;

    /// <summary>One of <see cref="Layers"/>.</summary>
    public int Layer { get => layer; set => Sort(ref layer, value); }
    public int Order { get => order; set => Sort(ref order, value); }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref layer);
        transfer.Value(ref order);
    }
}
