using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Colour filters that multiply pictures with a colour. Their alpha comes from the paint.</summary>
sealed class Tints : IDisposable
{
    const int Most = 200;

    readonly Dictionary<SKColor, SKColorFilter> filters = [];

    /// <summary>None for white, which changes nothing.</summary>
    public SKColorFilter? Of(SKColorF tint)
    {
        if (tint.Red == 1 && tint.Green == 1 && tint.Blue == 1)
            return null;
        var color = (SKColor)tint.WithAlpha(1);
        if (filters.TryGetValue(color, out var filter))
            return filter;
        if (filters.Count == Most)
            Dispose();
        return filters[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }

    public void Dispose()
    {
        foreach (var filter in filters.Values)
            filter.Dispose();
        filters.Clear();
    }
}
