using System.Numerics;
using Parlune.Engine;

namespace Parlune.Content;

/// <summary>A rectangle on the screen, in pixels from its upper left corner: a place that has a name.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public static readonly Box Landscape = new(0, 0, Screen.Long, Screen.Short);
    public static readonly Box Portrait = new(0, 0, Screen.Short, Screen.Long);

    public float Right => X + Width;
    public float Bottom => Y + Height;
    public float MiddleX => X + Width / 2;
    public float MiddleY => Y + Height / 2;

    public static Box Around(float x, float y, float width, float height) => new(x - width / 2, y - height / 2, width, height);

    /// <summary>Larger on every side; smaller with a negative margin.</summary>
    public Box Grown(float margin) => Around(MiddleX, MiddleY, Width + 2 * margin, Height + 2 * margin);

    public Box Moved(float right = 0, float down = 0) => this with { X = X + right, Y = Y + down };

    /// <summary>Another size round the same middle.</summary>
    public Box Resized(float width, float height) => Around(MiddleX, MiddleY, width, height);

    /// <summary>One of so many equal columns, counted from 0 at the left.</summary>
    public Box Column(int index, int count) => this with { X = X + index * Width / count, Width = Width / count };

    /// <summary>The way from the middle of another box to the middle of this one, with y going up as it does for nodes.</summary>
    public Vector2 From(Box other) => new(MiddleX - other.MiddleX, other.MiddleY - MiddleY);

    /// <summary>Its middle as <see cref="Placing.At"/> counts: from the middle of the screen, upwards.</summary>
    public Vector2 Middle(bool portrait = false) => From(portrait ? Portrait : Landscape);
}
