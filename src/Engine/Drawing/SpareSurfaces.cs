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

    public readonly record struct Spare(SKSurface Surface, SKSizeI Size)
    {
        public int Area => Size.Width * Size.Height;
    }

    // The oldest is first.
    readonly List<Spare> spares = [];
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
        return best < 0 ? new Spare(kind.Create(size.Width, size.Height), size) : Remove(best);
    }

    public void GiveBack(Spare spare, in Surface kind)
    {
        spares.Add(spare);
        area += spare.Area;
        while (area > MostArea * kind.Width * kind.Height)
            Remove(0).Surface.Dispose();
    }

    public void Clear()
    {
        while (spares.Count > 0)
            Remove(0).Surface.Dispose();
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
