using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Surfaces that were given back, to be drawn on again. Fresh memory of a screen's size comes from the system page by page,
/// which takes longer than filling it.
/// </summary>
sealed class SpareSurfaces
{
    /// <summary>Sizes are rounded up to this many pixels, so that a surface also fits what is nearly as large.</summary>
    const int SizeStep = 64;

    /// <summary>A spare may have so many times the area that is asked for.</summary>
    const int MostExcess = 2;

    /// <summary>All spares together, in sizes of the stage's surface.</summary>
    const int MostArea = 5;

    public sealed class Spare(SKSurface surface, SKSizeI size, bool inMemory) : IDisposable
    {
        public SKSurface Surface => surface;
        public SKSizeI Size => size;
        public int Area => size.Width * size.Height;

        /// <summary>Shows whatever is on a surface in memory, without a snapshot each time. A graphics card's has none.</summary>
        public SKImage? View { get; } = inMemory ? ViewOf(surface) : null;

        public void Dispose()
        {
            View?.Dispose();
            surface.Dispose();
        }

        static SKImage ViewOf(SKSurface surface)
        {
            using var pixels = surface.PeekPixels();
            return SKImage.FromPixels(pixels);
        }
    }

    // The oldest is first.
    readonly List<Spare> spares = new(256);
    int area;

    /// <summary>A surface that is at least so large. It still shows what it was used for.</summary>
    public Spare Take(SKSizeI least, in Surface kind)
    {
        var size = new SKSizeI(RoundUp(least.Width), RoundUp(least.Height));
        int best = -1;
        for (int i = 0; i < spares.Count; i++)
        {
            var spare = spares[i];
            bool fits = spare.Size.Width >= size.Width && spare.Size.Height >= size.Height
                && spare.Area <= MostExcess * size.Width * size.Height;
            if (fits && (best < 0 || spare.Area <= spares[best].Area))
                best = i;
        }
        return best < 0 ? new Spare(kind.Create(size.Width, size.Height), size, inMemory: kind.Context == null) : Remove(best);
    }

    public void GiveBack(Spare spare, in Surface kind)
    {
        spares.Add(spare);
        area += spare.Area;
        while (area > MostArea * kind.Width * kind.Height)
            Remove(0).Dispose();
    }

    public void Clear()
    {
        while (spares.Count > 0)
            Remove(0).Dispose();
    }

    Spare Remove(int index)
    {
        var spare = spares[index];
        spares.RemoveAt(index);
        area -= spare.Area;
        return spare;
    }

    static int RoundUp(int pixels) => (pixels + SizeStep - 1) / SizeStep * SizeStep;
}
