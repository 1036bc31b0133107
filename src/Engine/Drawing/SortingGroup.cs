namespace Parlune.Engine;

/// <summary>Draws its subtree as one unit at its own layer and order.</summary>
public sealed class SortingGroup : Component
{
    int layer;
    int order;

    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            Node?.Stage?.TreeChanged();
        }
    }

    public int Order
    {
        get => order;
        set
        {
            if (order == value)
                return;
            order = value;
            Node?.Stage?.TreeChanged();
        }
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref layer);
        transfer.Value(ref order);
    }
}
