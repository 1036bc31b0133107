using System.Numerics;
using Parlune.Engine;

namespace Parlune.Content;

/// <summary>A rectangle on the screen, in pixels from its upper left corner: a place that has a name.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;
    public float Bottom => Y + Height;
    public float MiddleX => X + Width / 2;
    public float MiddleY => Y + Height / 2;

    public static Box Around(float x, float y, float width, float height) => new(x - width / 2, y - height / 2, width, height);

    /// <summary>Larger on every side; smaller with a negative margin.</summary>
    public Box Grown(float margin) => Around(MiddleX, MiddleY, Width + 2 * margin, Height + 2 * margin);

    /// <summary>Its middle as <see cref="Placing.At"/> counts: from the middle of the screen, upwards.</summary>
    public Vector2 Middle(bool portrait = false) => portrait
        ? new Vector2(MiddleX - Screen.Short / 2f, Screen.Long / 2f - MiddleY)
        : new Vector2(MiddleX - Screen.Long / 2f, Screen.Short / 2f - MiddleY);
}
