using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Rectangles whose y goes up, as all but the drawing calls have them: Top is the smaller y.</summary>
static class Rectangles
{
    /// <summary>The same rectangle where y goes down.</summary>
    public static SKRect Down(this SKRect up) => new(up.Left, -up.Bottom, up.Right, -up.Top);

    public static bool Contains(this SKRect rectangle, Vector2 point) => rectangle.Contains(point.X, point.Y);
}
