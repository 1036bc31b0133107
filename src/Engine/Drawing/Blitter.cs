using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Draws images into a surface in memory: copied, scaled or turned with bilinear filtering, tinted and additive. Skia's general
/// software pipeline takes several times as long for these, which is too slow for rays and glows that fill the screen.
/// </summary>
sealed unsafe class Blitter : IDisposable
{
    const int Batch = PixelRows.Batch;

    /// <summary>A turned image is drawn in tiles of so many rows, whose source pixels stay in the cache from one row to the next.</summary>
    const int TileRows = 32;

    /// <summary>Pixels of the image for one of the surface: a half, with room for rounding.</summary>
    const float EnlargedStep = .501f;

    readonly SKPixmap target = new();
    readonly SKPixmap source = new();
    SKSurface? surface;
    Band? band;
    Matrix3x2 toBand;

    readonly struct Grid(SKPixmap pixels)
    {
        readonly uint* first = (uint*)pixels.GetPixels();

        public readonly int Stride = pixels.RowBytes / sizeof(uint);

        public uint* At(int x, int y) => first + (nint)y * Stride + x;
    }

    /// <summary>The pixels of an image, and the range of positions in it that may be sampled.</summary>
    readonly struct Texture(SKPixmap pixels, SKRect part)
    {
        // Filtering also reads the next pixel to the right and below, so the last position lies just before the image's end.
        const float Inside = 1 + 1f / PixelRows.One;

        public readonly Grid Pixels = new(pixels);
        public readonly Vector2 First = new(part.Left, part.Top);
        public readonly Vector2 Last = Vector2.Clamp(
            new Vector2(part.Right - 1, part.Bottom - 1), Vector2.Zero, new Vector2(pixels.Width - Inside, pixels.Height - Inside));
    }

    /// <summary>Chooses the canvas for the following calls.</summary>
    public void Begin(SKCanvas canvas) => surface = canvas.Context == null ? canvas.Surface : null;

    /// <summary>The canvas lies in memory and has a plain clip.</summary>
    public bool Reaches(SKCanvas canvas) => surface != null && canvas.IsClipRect;

    /// <summary>
    /// Draws a part of an image into a rectangle, which <paramref name="transform"/> carries to the surface. Returns false,
    /// with nothing drawn, where only Skia can do it. The canvas must not be inside a layer.
    /// </summary>
    public bool TryDraw(SKCanvas canvas, SKImage image, SKRect from, SKRect to, Matrix3x2 transform, SKColorF color, bool additive,
        Band? light = null)
    {
        if (!Reaches(canvas) || Math.Max(color.Red, Math.Max(color.Green, color.Blue)) > 1)
            return false;
        if (!surface!.PeekPixels(target) || !image.PeekPixels(source) || !HaveSameFormat || Math.Min(source.Width, source.Height) < 2)
            return false;
        var toSurface = Matrix3x2.CreateTranslation(-from.Left, -from.Top)
            * Matrix3x2.CreateScale(to.Width / from.Width, to.Height / from.Height)
            * Matrix3x2.CreateTranslation(to.Left, to.Top)
            * transform;
        var area = SKRectI.Ceiling(SKRect.Intersect(canvas.DeviceClipBounds, to.In(transform)), outwards: true);
        if (area.Width <= 0 || area.Height <= 0 || !Matrix3x2.Invert(toSurface, out var toImage))
            return true;
        var blend = new PixelRows.Blending(color, additive);
        band = light is { } shining && Matrix3x2.Invert(shining.Place, out toBand) ? shining : null;
        bool turned = toImage.M12 != 0 || toImage.M21 != 0;
        float step = Math.Max(new Vector2(toImage.M11, toImage.M21).Length(), new Vector2(toImage.M12, toImage.M22).Length());
        if (turned && step < EnlargedStep && band == null)
            DrawEnlarged(area, from, toImage, blend);
        else if (turned)
            DrawTurned(area, from, toImage, blend);
        else if (band == null && toImage == Matrix3x2.CreateTranslation(MathF.Round(toImage.M31), MathF.Round(toImage.M32)))
            Copy(Covered(area, from, toImage), (int)toImage.M31, (int)toImage.M32, blend);
        else
            DrawUpright(Covered(area, from, toImage), from, toImage, blend);
        return true;
    }

    public void Dispose()
    {
        target.Dispose();
        source.Dispose();
    }

    bool HaveSameFormat => target.ColorType == source.ColorType && source.ColorType == SKImageInfo.PlatformColorType
        && source.AlphaType != SKAlphaType.Unpremul;

    /// <summary>The pixels of an area whose centres lie in an upright image.</summary>
    static SKRectI Covered(SKRectI area, SKRect from, Matrix3x2 toImage)
    {
        var start = Vector2.Transform(new Vector2(.5f), toImage);
        var (left, right) = Narrow((area.Left, area.Right), from.Left - start.X, from.Right - start.X, toImage.M11);
        var (top, bottom) = Narrow((area.Top, area.Bottom), from.Top - start.Y, from.Bottom - start.Y, toImage.M22);
        return new SKRectI(left, top, right, bottom);
    }

    /// <summary>The pixels in a range of a row whose centres lie in the image.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (int First, int End) Covered((int First, int End) range, int y, SKRect from, in Matrix3x2 toImage)
    {
        var start = Vector2.Transform(new Vector2(.5f, y + .5f), toImage);
        range = Narrow(range, from.Left - start.X, from.Right - start.X, toImage.M11);
        return Narrow(range, from.Top - start.Y, from.Bottom - start.Y, toImage.M12);
    }

    /// <summary>Narrows a range of whole numbers to those that lie between two values when multiplied by <paramref name="step"/>.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (int First, int End) Narrow((int First, int End) range, float low, float high, float step)
    {
        if (step == 0)
            return low > 0 || high <= 0 ? default : range;
        float first = Math.Max(range.First, (step > 0 ? low : high) / step), end = Math.Min(range.End, (step > 0 ? high : low) / step);
        return first < end ? ((int)MathF.Ceiling(first), (int)MathF.Ceiling(end)) : default;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Copy(SKRectI area, int shiftX, int shiftY, in PixelRows.Blending blend)
    {
        Grid from = new(source), to = new(target);
        area.Intersect(SKRectI.Create(-shiftX, -shiftY, source.Width, source.Height));
        for (int y = area.Top; y < area.Bottom; y++)
            PixelRows.Blend(from.At(area.Left + shiftX, y + shiftY), to.At(area.Left, y), area.Width, blend);
    }

    /// <summary>All rows are stretched alike, and one of the image serves every row of the surface that lies next to it.</summary>
    [SkipLocalsInit]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void DrawUpright(SKRectI area, SKRect from, Matrix3x2 toImage, in PixelRows.Blending blend)
    {
        var texture = new Texture(source, from);
        var to = new Grid(target);
        int* columns = stackalloc int[Batch];
        int* across = stackalloc int[Batch];
        uint* upper = stackalloc uint[Batch];
        uint* lower = stackalloc uint[Batch];
        uint* filtered = stackalloc uint[Batch];
        for (int x = area.Left; x < area.Right; x += Batch)
        {
            int count = Math.Min(Batch, area.Right - x);
            float start = (x + .5f) * toImage.M11 + toImage.M31 - .5f;
            for (int i = 0; i < count; i += Vector<int>.Count)
            {
                var position = FixedPoint(start, toImage.M11, i, texture.First.X, texture.Last.X);
                (position >> PixelRows.FractionBits).Store(columns + i);
                PixelRows.Weight(position).Store(across + i);
            }
            int upperRow = int.MinValue;
            for (int y = area.Top; y < area.Bottom; y++)
            {
                var position = FixedPoint((y + .5f) * toImage.M22 + toImage.M32 - .5f, 0, 0, texture.First.Y, texture.Last.Y);
                int row = position[0] >> PixelRows.FractionBits;
                if (row != upperRow)
                {
                    if (row == upperRow + 1)
                    {
                        uint* spare = upper;
                        upper = lower;
                        lower = spare;
                    }
                    else
                        PixelRows.Stretch(texture.Pixels.At(0, row), columns, across, upper, count);
                    PixelRows.Stretch(texture.Pixels.At(0, row + 1), columns, across, lower, count);
                    upperRow = row;
                }
                PixelRows.Mix(upper, lower, PixelRows.Weight(position), filtered, count);
                Light(filtered, x, y, count);
                PixelRows.Blend(filtered, to.At(x, y), count, blend);
            }
        }
    }

    [SkipLocalsInit]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void DrawTurned(SKRectI area, SKRect from, Matrix3x2 toImage, in PixelRows.Blending blend)
    {
        var texture = new Texture(source, from);
        var to = new Grid(target);
        uint* filtered = stackalloc uint[Batch];
        for (int top = area.Top; top < area.Bottom; top += TileRows)
        {
            for (int left = area.Left; left < area.Right; left += Batch)
            {
                for (int y = top; y < Math.Min(top + TileRows, area.Bottom); y++)
                {
                    var (x, end) = Covered((left, Math.Min(left + Batch, area.Right)), y, from, toImage);
                    Sample(texture, toImage, x, y, stride: 1, filtered, end - x);
                    Light(filtered, x, y, end - x);
                    PixelRows.Blend(filtered, to.At(x, y), end - x, blend);
                }
            }
        }
    }

    /// <summary>
    /// A turned image of twice its size or more has next to no detail between every other pixel of the surface. So only those are
    /// sampled, a quarter of all, and the others are the mean of their neighbours.
    /// </summary>
    [SkipLocalsInit]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void DrawEnlarged(SKRectI area, SKRect from, Matrix3x2 toImage, in PixelRows.Blending blend)
    {
        var texture = new Texture(source, from);
        var to = new Grid(target);
        uint* samples = stackalloc uint[Batch];
        uint* upper = stackalloc uint[Batch];
        uint* lower = stackalloc uint[Batch];
        uint* between = stackalloc uint[Batch];
        // Always the even pixels, or a moving image would shimmer.
        for (int left = area.Left & ~1; left < area.Right; left += Batch)
        {
            int count = Math.Min(Batch, area.Right - left);
            for (int y = area.Top & ~1; y <= area.Bottom; y += 2)
            {
                uint* above = lower;
                lower = upper;
                upper = above;
                Sample(texture, toImage, left, y, stride: 2, samples, count / 2 + 1);
                PixelRows.Spread(samples, lower, count);
                if (y > area.Top)
                {
                    PixelRows.Mean(upper, lower, between, count);
                    Lay(between, left, y - 1, blend);
                }
                if (y >= area.Top && y < area.Bottom)
                    Lay(lower, left, y, blend);
            }
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Lay(uint* colors, int left, int y, in PixelRows.Blending blend)
        {
            var (x, end) = Covered((Math.Max(left, area.Left), Math.Min(left + Batch, area.Right)), y, from, toImage);
            PixelRows.Blend(colors + x - left, to.At(x, y), end - x, blend);
        }
    }

    /// <summary>The image's colours for pixels in a row of the surface, from x on, each <paramref name="stride"/> beyond the last.</summary>
    [SkipLocalsInit]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Sample(in Texture texture, in Matrix3x2 toImage, int x, int y, int stride, uint* colors, int count)
    {
        var start = Vector2.Transform(new Vector2(x + .5f, y + .5f), toImage) - new Vector2(.5f);
        var step = new Vector2(toImage.M11, toImage.M12) * stride;
        var (first, last, pixels) = (texture.First, texture.Last, texture.Pixels);
        int* offsets = stackalloc int[Batch];
        int* across = stackalloc int[Batch];
        int* down = stackalloc int[Batch];
        for (int i = 0; i < count; i += Vector<int>.Count)
        {
            var column = FixedPoint(start.X, step.X, i, first.X, last.X);
            var row = FixedPoint(start.Y, step.Y, i, first.Y, last.Y);
            ((row >> PixelRows.FractionBits) * pixels.Stride + (column >> PixelRows.FractionBits)).Store(offsets + i);
            PixelRows.Weight(column).Store(across + i);
            PixelRows.Weight(row).Store(down + i);
        }
        PixelRows.Sample(pixels.At(0, 0), pixels.Stride, offsets, across, down, colors, count);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void Light(uint* colors, int x, int y, int count)
    {
        if (band is { } light)
            PixelRows.Light(colors, count, light, Vector2.Transform(new Vector2(x + .5f, y + .5f), toBand).X, toBand.M11);
    }

    /// <summary>A vector of positions at equal steps, from the one with this index on, kept between two ends.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<int> FixedPoint(float start, float step, int index, float first, float last)
    {
        var position = (Vector<float>.Indices + new Vector<float>(index)) * step + new Vector<float>(start);
        position = Vector.MinNative(Vector.MaxNative(position, new Vector<float>(first)), new Vector<float>(last));
        return Vector.ConvertToInt32Native(position * PixelRows.One + new Vector<float>(.25f));
    }
}
