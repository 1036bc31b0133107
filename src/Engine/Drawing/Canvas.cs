using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// A surface for the interface, counted in pixels: below it, nodes are drawn in the order of the tree. The outermost
/// canvas fills the screen; a nested one may lift its subtree to a layer and order of its own.
/// </summary>
public sealed class Canvas : Component
{
    int layer = Layers.UI;
    int order;
    bool sortsItself = true;
    Vector2 resolution = new(Screen.Long, Screen.Short);

    /// <summary>One of <see cref="Layers"/>.</summary>
    public int Layer { get => layer; set => Sort(ref layer, value); }
    public int Order { get => order; set => Sort(ref order, value); }

    /// <summary>A nested canvas has its own layer and order only while this is on.</summary>
    public bool SortsItself { get => sortsItself; set => Sort(ref sortsItself, value); }

    /// <summary>The outermost canvas' size in its own pixels.</summary>
    public Vector2 Resolution
    {
        get => resolution;
        set
        {
            resolution = value;
            Fit();
        }
    }

    public bool Outermost => Node.Parent?.GetAbove<Canvas>() == null;

    protected override void OnEnabled() => Fit();

    /// <summary>Fills the screen, whatever the canvas' own resolution is.</summary>
    public void Fit()
    {
        if (Node?.Stage is not { } stage || !Outermost)
            return;
        var layout = Node.AddLayout();
        layout.SizeDelta = resolution;
        float scale = Math.Min(stage.Screen.Width / resolution.X, stage.Screen.Height / resolution.Y) / Screen.PixelsPerUnit;
        Node.Scale = new Vector3(scale, scale, 1);
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Value(ref layer);
        transfer.Value(ref order);
        transfer.Value(ref sortsItself);
        transfer.Value(ref resolution);
    }
}
