using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>A <see cref="Shine"/> as it lies on a picture: a wide stripe of light, and a narrow one on top of it.</summary>
/// <param name="Place">Carries a square of size 1 round the origin to the band; x goes across it.</param>
readonly record struct Band(Matrix3x2 Place, SKColorF Color, Band.Stripe Wide, Band.Stripe Core)
{
    /// <param name="Width">Part of the band's width.</param>
    /// <param name="Edge">Part of its own width in which it fades out to either side.</param>
    public readonly record struct Stripe(float Width, float Edge, float Strength)
    {
        const float Least = .001f;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public Vector<float> Cover(Vector<float> distance)
        {
            var inside = (new Vector<float>(Width / 2) - distance) * (1 / Math.Max(Edge * Width, Least));
            return Vector.ClampNative(inside, Vector<float>.Zero, Vector<float>.One) * Strength;
        }
    }

    /// <summary>How much of the picture the light replaces at these places across the band, 0 to 1.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public Vector<float> Cover(Vector<float> across)
    {
        var distance = Vector.Abs(across);
        var (wide, core) = (Wide.Cover(distance), Core.Cover(distance));
        return wide + core - wide * core;
    }
}
