using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Rectangles whose y goes up, as all but the drawing calls have them: Top is the smaller y.</summary>
public static class Rectangles
{
    /// <summary>The same rectangle where y goes down.</summary>
    public static SKRect Down(this SKRect up) => new(up.Left, -up.Bottom, up.Right, -up.Top);

    /// <summary>The axis-aligned box round a rectangle that is carried to another space.</summary>
    public static SKRect In(this SKRect rectangle, Matrix3x2 place)
    {
        var middle = Vector2.Transform(new Vector2(rectangle.MidX, rectangle.MidY), place);
        float width = (MathF.Abs(place.M11) * rectangle.Width + MathF.Abs(place.M21) * rectangle.Height) / 2;
        float height = (MathF.Abs(place.M12) * rectangle.Width + MathF.Abs(place.M22) * rectangle.Height) / 2;
        return new SKRect(middle.X - width, middle.Y - height, middle.X + width, middle.Y + height);
    }
}
