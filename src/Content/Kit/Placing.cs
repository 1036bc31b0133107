using System.Numerics;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Content;

/// <summary>
/// Positions a node and returns it, so that a template reads like a list. In canvases numbers are
/// pixels, on the stage units of 100 pixels; y goes up, and (0, 0) is the parent's middle.
/// </summary>
public static class Placing
{
    public static Node At(this Node node, float x, float y)
    {
        if (node.Layout is { } layout)
            layout.Anchored = new Vector2(x, y);
        else
            node.Position = new Vector3(x, y, 0);
        return node;
    }

    public static Node Sized(this Node node, float width, float height)
    {
        node.AddLayout().Size = new Vector2(width, height);
        return node;
    }

    /// <summary>
    /// The place of something in a drawing of the whole screen, counted from its upper left corner. It keeps its
    /// distance to the middle, so it also stands right where a screen is turned.
    /// </summary>
    public static Node Place(this Node node, float x, float y, float width, float height, bool portrait = false) =>
        node.Place(new Box(x, y, width, height), portrait);

    public static Node Place(this Node node, Box box, bool portrait = false) => node.Place(box, portrait ? Box.Portrait : Box.Landscape);

    /// <summary>The same for a parent that doesn't stand in the screen's middle: its box on the same drawing is given.</summary>
    public static Node Place(this Node node, Box box, Box within)
    {
        var size = new Vector2(box.Width, box.Height);
        var place = box.From(within) + size * (node.AddLayout().Pivot - new Vector2(.5f));
        return node.Sized(size.X, size.Y).At(place.X, place.Y);
    }

    /// <summary>Fills its parent, but for a margin.</summary>
    public static Node Stretched(this Node node, float margin = 0)
    {
        node.AddLayout().Stretch(margin);
        return node;
    }

    /// <summary>Keeps its distance to another point than the parent's middle: (0, 0) is its lower left corner, (1, 1) the upper right one.</summary>
    public static Node Pinned(this Node node, float x, float y)
    {
        var layout = node.AddLayout();
        layout.AnchorMin = layout.AnchorMax = new Vector2(x, y);
        return node;
    }

    public static Node Scaled(this Node node, float scale) => node.Scaled(scale, scale);

    public static Node Scaled(this Node node, float x, float y)
    {
        node.Scale = new Vector3(x, y, 1);
        return node;
    }

    public static Node Turned(this Node node, float degrees)
    {
        node.Rotation = degrees;
        return node;
    }

    public static Node Hidden(this Node node)
    {
        node.Active = false;
        return node;
    }

    public static Node With(this Node node, params IEnumerable<Node> children)
    {
        foreach (var child in children)
            child.SetParent(node, keepWorld: false);
        return node;
    }

    public static Node With(this Node node, Component component)
    {
        node.Add(component);
        return node;
    }

    /// <summary>Makes the borders of a stretched picture thinner or thicker.</summary>
    public static Node BordersScaled(this Node node, float scale)
    {
        node.Get<Picture>()!.BorderScale = scale;
        return node;
    }

    /// <summary>Takes the pointer, so that nothing behind it does.</summary>
    public static Node Blocking(this Node node)
    {
        node.Get<Visual>()!.TakesHits = true;
        return node;
    }

    /// <summary>Colours the node's picture or text; "#80ffffff" lets half of it through.</summary>
    public static Node Tinted(this Node node, string color)
    {
        node.Get<Visual>()!.Color = SKColor.Parse(color);
        return node;
    }
}
