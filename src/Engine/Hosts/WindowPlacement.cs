using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Where a window goes when it turns between landscape and portrait: it turns about its own middle, stays on the
/// desktop, and gets back the size that it last had in that orientation.
/// </summary>
sealed class WindowPlacement
{
    // Window managers round sizes to the window's proportions, which moves its middle a little.
    const int Tolerance = 4;

    SKSizeI? otherSize;
    SKPoint middle;
    SKPoint? placedMiddle;

    /// <param name="window">The window's place now.</param>
    /// <param name="room">The part of the desktop that it may cover.</param>
    public SKRectI Turn(SKRectI window, SKRectI room)
    {
        // A window that was only pushed aside to fit goes back to where the player had put it.
        if (placedMiddle is not { } placed || SKPoint.Distance(placed, MiddleOf(window)) > Tolerance)
            middle = MiddleOf(window);
        var turned = Fit(otherSize ?? new SKSizeI(window.Height, window.Width), middle, room);
        otherSize = window.Size;
        placedMiddle = MiddleOf(turned);
        return turned;
    }

    /// <summary>The nearest place inside the room; a size that is too large shrinks and keeps its proportions.</summary>
    public static SKRectI Fit(SKSizeI size, SKPoint middle, SKRectI room)
    {
        float scale = Math.Min(1, Math.Min(room.Width / (float)size.Width, room.Height / (float)size.Height));
        int width = (int)MathF.Round(size.Width * scale);
        int height = (int)MathF.Round(size.Height * scale);
        return SKRectI.Create(
            Math.Clamp((int)MathF.Round(middle.X - width / 2f), room.Left, room.Right - width),
            Math.Clamp((int)MathF.Round(middle.Y - height / 2f), room.Top, room.Bottom - height),
            width, height);
    }

    public static SKPoint MiddleOf(SKRect place) => new(place.MidX, place.MidY);
}
