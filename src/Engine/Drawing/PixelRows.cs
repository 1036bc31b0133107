using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// The <see cref="Blitter"/>'s inner loops, on premultiplied pixels. All but <see cref="Blend(uint*, uint*, int, in Blending)"/> work on
/// whole vectors, so their buffers must have room for a whole batch.
/// </summary>
[SkipLocalsInit]
static unsafe class PixelRows
{
    /// <summary>Pixels that are filtered at once: a multiple of every vector size, and small enough for the first-level cache.</summary>
    public const int Batch = 256;

    public const int FractionBits = 8;

    /// <summary>Positions, weights and colour factors are fixed-point numbers in which this is 1.</summary>
    public const int One = 1 << FractionBits;

    const uint Opaque = 0xff000000;

    static readonly bool blueFirst = SKImageInfo.PlatformColorType == SKColorType.Bgra8888;

    /// <summary>How colours are laid on a surface.</summary>
    public readonly struct Blending
    {
        /// <summary>The factors for the first and third byte of a pixel, and for the second and fourth.</summary>
        public readonly Vector<ushort> Even, Odd;

        public readonly bool Tinted;
        public readonly bool Additive;

        public Blending(SKColorF color, bool additive)
        {
            var (first, third) = blueFirst ? (color.Blue, color.Red) : (color.Red, color.Blue);
            Even = Pair(first * color.Alpha, third * color.Alpha);
            Odd = Pair(color.Green * color.Alpha, color.Alpha);
            Tinted = Vector.Min(Even, Odd) != new Vector<ushort>(One);
            Additive = additive;
        }

        static Vector<ushort> Pair(float low, float high) => Vector.AsVectorUInt16(new Vector<uint>(Factor(low) | Factor(high) << 16));

        static uint Factor(float value) => (uint)(Math.Clamp(value, 0, 1) * One + .5f);
    }

    /// <summary>The fraction of a fixed-point position, in both halves of each lane.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector<int> Weight(Vector<int> position)
    {
        var fraction = position & new Vector<int>(One - 1);
        return fraction | fraction << 16;
    }

    /// <summary>Mixes the pixels in these columns of a row with their right neighbours.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Stretch(uint* row, int* columns, int* across, uint* results, int count)
    {
        for (int i = 0; i < count; i += Vector<uint>.Count)
        {
            var (left, right) = Neighbours(row, columns + i);
            Mix(left, right, Vector.Load((ushort*)(across + i))).Store((ushort*)(results + i));
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Mix(uint* upper, uint* lower, Vector<int> down, uint* results, int count)
    {
        var weight = Vector.AsVectorUInt16(down);
        for (int i = 0; i < count; i += Vector<uint>.Count)
            Mix(Vector.Load((ushort*)(upper + i)), Vector.Load((ushort*)(lower + i)), weight).Store((ushort*)(results + i));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Mean(uint* upper, uint* lower, uint* results, int count)
    {
        for (int i = 0; i < count; i += Vector<uint>.Count)
            Mean(Vector.Load(upper + i), Vector.Load(lower + i)).Store(results + i);
    }

    /// <summary>Makes so many pixels of half as many samples, by putting its mean with the next behind each.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Spread(uint* samples, uint* results, int count)
    {
        for (int i = 0; i < count; i += 2 * Vector<uint>.Count)
        {
            var own = Vector.Load(samples + i / 2);
            var means = Mean(own, Vector.Load(samples + i / 2 + 1));
            (Vector.WidenLower(own) | Vector.WidenLower(means) << 32).Store((ulong*)(results + i));
            (Vector.WidenUpper(own) | Vector.WidenUpper(means) << 32).Store((ulong*)(results + i + Vector<uint>.Count));
        }
    }

    /// <summary>Mixes the pixels at these offsets of an image with their neighbours to the right and below.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Sample(uint* image, int stride, int* offsets, int* across, int* down, uint* results, int count)
    {
        uint* below = image + stride;
        for (int i = 0; i < count; i += Vector<uint>.Count)
        {
            var (upperLeft, upperRight) = Neighbours(image, offsets + i);
            var (lowerLeft, lowerRight) = Neighbours(below, offsets + i);
            var weight = Vector.Load((ushort*)(across + i));
            Mix(Mix(upperLeft, upperRight, weight), Mix(lowerLeft, lowerRight, weight), Vector.Load((ushort*)(down + i)))
                .Store((ushort*)(results + i));
        }
    }

    /// <summary>Lays a band's light on colours, as far as they are opaque. The first lies at <paramref name="start"/> across it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Light(uint* colors, int count, in Band band, float start, float step)
    {
        float end = start + step * count;
        if (Math.Min(start, end) > .5f || Math.Max(start, end) < -.5f)
            return;
        var tint = new Blending(band.Color.WithAlpha(1), additive: false);
        for (int i = 0; i < count; i += Vector<uint>.Count)
        {
            var cover = band.Cover((Vector<float>.Indices + new Vector<float>(i)) * step + new Vector<float>(start));
            var weight = Vector.AsVectorUInt16(Weight(Vector.ConvertToInt32Native(cover * (One - 1))));
            var color = Vector.Load((ushort*)(colors + i));
            Mix(color, Join(Alpha(color) * tint.Even, Alpha(color) * tint.Odd), weight).Store((ushort*)(colors + i));
        }
    }

    /// <summary>Lays colours on a row of the surface. Most of a picture is either empty or opaque, which needs no arithmetic.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Blend(uint* colors, uint* row, int count, in Blending how)
    {
        var blending = how;
        bool covers = !how.Tinted && !how.Additive;
        int lanes = Vector<uint>.Count, i = 0;
        for (; i + lanes <= count; i += lanes)
        {
            var color = Vector.Load(colors + i);
            if (color == Vector<uint>.Zero)
                continue;
            if (!covers || !Vector.GreaterThanOrEqualAll(color, new Vector<uint>(Opaque)))
                color = Blend(color, Vector.Load(row + i), blending);
            color.Store(row + i);
        }
        // A whole vector would reach beyond the row's end.
        for (; i < count; i++)
        {
            if (colors[i] != 0)
                row[i] = Blend(new Vector<uint>(colors[i]), new Vector<uint>(row[i]), blending)[0];
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<uint> Blend(Vector<uint> pixels, Vector<uint> pixelsBelow, in Blending how)
    {
        Vector<ushort> color = Vector.AsVectorUInt16(pixels), below = Vector.AsVectorUInt16(pixelsBelow);
        if (how.Tinted)
            color = Join(Even(color) * how.Even, Odd(color) * how.Odd);
        if (!how.Additive)
        {
            var kept = new Vector<ushort>(One) - Alpha(color);
            below = Join(Even(below) * kept, Odd(below) * kept);
        }
        return Vector.AsVectorUInt32(Vector.AddSaturate(Vector.AsVectorByte(color), Vector.AsVectorByte(below)));
    }

    /// <summary>The pixels at a vector of offsets, and those to their right.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static (Vector<ushort> Left, Vector<ushort> Right) Neighbours(uint* image, int* offsets)
    {
        var (first, second) = (Pairs(image, offsets), Pairs(image, offsets + Vector<ulong>.Count));
        return (Vector.AsVectorUInt16(Vector.Narrow(first, second)), Vector.AsVectorUInt16(Vector.Narrow(first >> 32, second >> 32)));
    }

    // The compiler keeps only the case for this processor's vectors. The common sizes are filled without a detour through memory.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ulong> Pairs(uint* image, int* offsets)
    {
        if (Vector<ulong>.Count == 2)
            return Vector128.Create(Pair(image, offsets[0]), Pair(image, offsets[1])).AsVector();
        if (Vector<ulong>.Count == 4)
        {
            return Vector256.Create(
                Pair(image, offsets[0]), Pair(image, offsets[1]), Pair(image, offsets[2]), Pair(image, offsets[3])).AsVector();
        }
        Vector<ulong> pairs = default;
        for (int i = 0; i < Vector<ulong>.Count; i++)
            pairs = pairs.WithElement(i, Pair(image, offsets[i]));
        return pairs;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static ulong Pair(uint* image, int offset) => Unsafe.ReadUnaligned<ulong>(image + (uint)offset);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Mix(Vector<ushort> one, Vector<ushort> other, Vector<ushort> weight)
    {
        var rest = new Vector<ushort>(One) - weight;
        var rounding = new Vector<ushort>(One / 2);
        return Join(Even(one) * rest + Even(other) * weight + rounding, Odd(one) * rest + Odd(other) * weight + rounding);
    }

    /// <summary>Of each byte; the mask keeps a bit from falling into the next one.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<uint> Mean(Vector<uint> one, Vector<uint> other) => (one | other) - ((one ^ other) >> 1 & new Vector<uint>(0x7f7f7f7f));

    /// <summary>Each pixel's alpha, in both halves of its lane.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Alpha(Vector<ushort> pixels)
    {
        var alpha = Vector.AsVectorUInt32(pixels) >> 24;
        return Vector.AsVectorUInt16(alpha | alpha << 16);
    }

    // A byte times a weight needs 16 bits, so the even and the odd bytes of the pixels are computed apart.
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Even(Vector<ushort> pixels) => pixels & new Vector<ushort>(0x00ff);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Odd(Vector<ushort> pixels) => pixels >> 8;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector<ushort> Join(Vector<ushort> even, Vector<ushort> odd) => even >> 8 | odd & new Vector<ushort>(0xff00);
}
