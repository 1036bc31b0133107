using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Draws scaled, turned, tinted and additive images into a surface in memory, with bilinear filtering. Skia's general
/// software pipeline takes several times as long for these, which is too slow for rays and glows that fill the screen.
/// </summary>
sealed unsafe class Blitter : IDisposable
{
    /// <summary>Pixels that are filtered in one batch: a multiple of every vector size, and small enough for the first-level cache.</summary>
    const int Batch = 128;

    /// <summary>Weights and colour factors are fixed-point numbers in which this is 1.</summary>
    const int One = 256;

    readonly SKPixmap target = new();
    readonly SKPixmap source = new();
    SKSurface? surface;

    /// <summary>The pixels of an image, and the range of positions in it that may be sampled.</summary>
    readonly struct Texture(SKPixmap pixels, SKRect part)
    {
        // Filtering also reads the next pixel to the right and below, so the last position lies just before the image's end.
        const float Inside = 1 + 1f / One;

        public readonly uint* Pixels = (uint*)pixels.GetPixels();
        public readonly int Stride = pixels.RowBytes / sizeof(uint);
        public readonly Vector2 First = new(part.Left, part.Top);
        public readonly Vector2 Last = new(Math.Min(part.Right - 1, pixels.Width - Inside), Math.Min(part.Bottom - 1, pixels.Height - Inside));
    }

    /// <summary>A colour's factors for the first and third byte of a pixel, and for the second and fourth.</summary>
    readonly struct Tint
    {
        public readonly Vector<ushort> Even;
        public readonly Vector<ushort> Odd;

        public Tint(SKColorF color, SKColorType type)
        {
            var (first, third) = type == SKColorType.Bgra8888 ? (color.Blue, color.Red) : (color.Red, color.Blue);
            Even = Pair(first * color.Alpha, third * color.Alpha);
            Odd = Pair(color.Green * color.Alpha, color.Alpha);
        }

        static Vector<ushort> Pair(float low, float high) => Vector.AsVectorUInt16(new Vector<uint>(Factor(low) | Factor(high) << 16));

        static uint Factor(float value) => (uint)(Math.Clamp(value, 0, 1) * One + .5f);
    }

    /// <summary>Chooses the canvas for the following calls.</summary>
    public void Begin(SKCanvas canvas) => surface = canvas.Context == null ? canvas.Surface : null;

    /// <summary>
    /// Draws a part of an image into a rectangle, which <paramref name="transform"/> carries to the surface. Returns false,
    /// with nothing drawn, where only Skia can do it. The canvas must not be inside a layer.
    /// </summary>
    public bool TryDraw(SKCanvas canvas, SKImage image, SKRect from, SKRect to, Matrix3x2 transform, SKColorF color, bool additive)
    {
        if (surface == null || !canvas.IsClipRect || Math.Max(color.Red, Math.Max(color.Green, color.Blue)) > 1)
            return false;
        if (!surface.PeekPixels(target) || !image.PeekPixels(source) || !HaveSameFormat || Math.Min(source.Width, source.Height) < 2)
            return false;
        var toSurface = Matrix3x2.CreateTranslation(-from.Left, -from.Top)
            * Matrix3x2.CreateScale(to.Width / from.Width, to.Height / from.Height)
            * Matrix3x2.CreateTranslation(to.Left, to.Top)
            * transform;
        if (Matrix3x2.Invert(toSurface, out var toImage))
        {
            var area = SKRectI.Ceiling(SKRect.Intersect(canvas.DeviceClipBounds, to.In(transform)), outwards: true);
            Fill(area, from, toImage, new Tint(color, target.ColorType), additive);
        }
        return true;
    }

    public void Dispose()
    {
        target.Dispose();
        source.Dispose();
    }

    bool HaveSameFormat => target.ColorType == source.ColorType && source.ColorType == SKImageInfo.PlatformColorType
        && source.AlphaType != SKAlphaType.Unpremul;

    [SkipLocalsInit]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Fill(SKRectI area, SKRect from, Matrix3x2 toImage, in Tint tint, bool additive)
    {
        var texture = new Texture(source, from);
        var step = new Vector2(toImage.M11, toImage.M12);
        uint* pixels = (uint*)target.GetPixels();
        int stride = target.RowBytes / sizeof(uint);
        uint* filtered = stackalloc uint[Batch];
        for (int y = area.Top; y < area.Bottom; y++)
        {
            // A pixel is drawn when its centre lies in the image.
            var start = Vector2.Transform(new Vector2(.5f, y + .5f), toImage);
            float left = area.Left, right = area.Right;
            Narrow(ref left, ref right, from.Left - start.X, from.Right - start.X, step.X);
            Narrow(ref left, ref right, from.Top - start.Y, from.Bottom - start.Y, step.Y);
            if (left >= right)
                continue;
            int end = (int)MathF.Ceiling(right);
            for (int x = (int)MathF.Ceiling(left); x < end; x += Batch)
            {
                int count = Math.Min(Batch, end - x);
                Filter(texture, start + step * x - new Vector2(.5f), step, filtered, count);
                Blend(filtered, pixels + y * stride + x, count, tint, additive);
            }
        }
    }

    /// <summary>Narrows a range of x to where x times <paramref name="step"/> lies between two values.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Narrow(ref float left, ref float right, float low, float high, float step)
    {
        if (step == 0)
        {
            if (low > 0 || high <= 0)
                right = left;
            return;
        }
        left = Math.Max(left, (step > 0 ? low : high) / step);
        right = Math.Min(right, (step > 0 ? high : low) / step);
    }

    /// <summary>Samples a row of positions. It fills whole vectors, so it may write more than <paramref name="count"/> results.</summary>
    [SkipLocalsInit]
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Filter(in Texture texture, Vector2 start, Vector2 step, uint* results, int count)
    {
        int lanes = Vector<uint>.Count;
        int whole = (count + lanes - 1) / lanes * lanes;
        int* offsets = stackalloc int[Batch];
        int* across = stackalloc int[Batch];
        int* down = stackalloc int[Batch];
        for (int i = 0; i < whole; i += lanes)
        {
            var index = Vector<float>.Indices + new Vector<float>(i);
            var x = FixedPoint(index * step.X + new Vector<float>(start.X), texture.First.X, texture.Last.X);
            var y = FixedPoint(index * step.Y + new Vector<float>(start.Y), texture.First.Y, texture.Last.Y);
            ((y >> 8) * texture.Stride + (x >> 8)).Store(offsets + i);
            Weight(x).Store(across + i);
            Weight(y).Store(down + i);
        }

        // Each entry is two neighbouring pixels.
        ulong* upper = stackalloc ulong[Batch];
        ulong* lower = stackalloc ulong[Batch];
        uint* row = texture.Pixels, nextRow = row + texture.Stride;
        for (nint i = 0; i < whole; i++)
        {
            nint offset = offsets[i];
            upper[i] = Unsafe.ReadUnaligned<ulong>(row + offset);
            lower[i] = Unsafe.ReadUnaligned<ulong>(nextRow + offset);
        }

        for (int i = 0; i < whole; i += lanes)
        {
            var weight = Vector.Load((ushort*)(across + i));
            Mix(MixNeighbours(upper + i, weight), MixNeighbours(lower + i, weight), Vector.Load((ushort*)(down + i))).Store((ushort*)(results + i));
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Blend(uint* colors, uint* row, int count, in Tint tint, bool additive)
    {
        int lanes = Vector<uint>.Count, i = 0;
        for (; i + lanes <= count; i += lanes)
        {
            var color = Vector.Load((ushort*)(colors + i));
            if (color != Vector<ushort>.Zero)
                Blend(color, Vector.Load((ushort*)(row + i)), tint, additive).Store((ushort*)(row + i));
        }
        if (i == count)
            return;
        // A whole vector would reach beyond the row's end.
        var rest = Vector<ushort>.Zero;
        for (int k = i; k < count; k++)
            ((uint*)&rest)[k - i] = row[k];
        rest = Blend(Vector.Load((ushort*)(colors + i)), rest, tint, additive);
        for (int k = i; k < count; k++)
            row[k] = ((uint*)&rest)[k - i];
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Blend(Vector<ushort> color, Vector<ushort> below, in Tint tint, bool additive)
    {
        color = Join(Even(color) * tint.Even, Odd(color) * tint.Odd);
        if (!additive)
        {
            var alpha = Vector.AsVectorUInt32(color) >> 24;
            var kept = new Vector<ushort>(One) - Vector.AsVectorUInt16(alpha | alpha << 16);
            below = Join(Even(below) * kept, Odd(below) * kept);
        }
        return Vector.AsVectorUInt16(Vector.AddSaturate(Vector.AsVectorByte(color), Vector.AsVectorByte(below)));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<int> FixedPoint(Vector<float> position, float first, float last) => Vector.ConvertToInt32Native(
        Vector.MinNative(Vector.MaxNative(position, new Vector<float>(first)), new Vector<float>(Math.Max(last, 0))) * One + new Vector<float>(.25f));

    /// <summary>The fraction of a fixed-point position, in both halves of each lane.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<int> Weight(Vector<int> position)
    {
        var fraction = position & new Vector<int>(One - 1);
        return fraction | fraction << 16;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> MixNeighbours(ulong* pairs, Vector<ushort> weight)
    {
        var (first, second) = (Vector.Load(pairs), Vector.Load(pairs + Vector<ulong>.Count));
        return Mix(Vector.AsVectorUInt16(Vector.Narrow(first, second)), Vector.AsVectorUInt16(Vector.Narrow(first >> 32, second >> 32)), weight);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Mix(Vector<ushort> one, Vector<ushort> other, Vector<ushort> weight)
    {
        var rest = new Vector<ushort>(One) - weight;
        var rounding = new Vector<ushort>(One / 2);
        return Join(Even(one) * rest + Even(other) * weight + rounding, Odd(one) * rest + Odd(other) * weight + rounding);
    }

    // A byte times a weight needs 16 bits, so the even and the odd bytes of the pixels are computed apart.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Even(Vector<ushort> pixels) => pixels & new Vector<ushort>(0x00ff);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Odd(Vector<ushort> pixels) => pixels >> 8;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Join(Vector<ushort> even, Vector<ushort> odd) => even >> 8 | odd & new Vector<ushort>(0xff00);
}
