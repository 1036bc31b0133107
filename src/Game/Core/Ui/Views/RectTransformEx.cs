using System.Drawing;
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

public static class RectTransformEx
{
    /// <summary>Resizes the node's rectangle around its pivot.</summary>
    public static void setSize(this Node node, Vector2 newSize) => node.Layout!.Size = newSize;

    /// <summary>The node's rectangle in screen pixels; empty for a node without one.</summary>
    public static RectangleF getScreenRect(this Node node)
    {
        if (node is not { Layout: { } layout, Stage.Screen: { } screen })
            return RectangleF.Empty;
        var (min, max) = (screen.ToScreen(node.ToWorld(layout.Min)), screen.ToScreen(node.ToWorld(layout.Max)));
        return RectangleF.FromLTRB(min.X, min.Y, max.X, max.Y);
    }
}
