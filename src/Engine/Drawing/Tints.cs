using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Colour filters that multiply pictures with a colour; what it has above 1 is added. Their alpha comes from the paint.</summary>
sealed class Tints : IDisposable
{
    const int Most = 200;

    readonly Dictionary<(SKColor Factor, SKColor Added), SKColorFilter> filters = [];

    /// <summary>None for white, which changes nothing.</summary>
    public SKColorFilter? Of(SKColorF tint)
    {
        if (tint.Red == 1 && tint.Green == 1 && tint.Blue == 1)
            return null;
        var key = (Factor: (SKColor)tint.WithAlpha(1), Added: (SKColor)new SKColorF(tint.Red - 1, tint.Green - 1, tint.Blue - 1));
        if (filters.TryGetValue(key, out var filter))
            return filter;
        if (filters.Count == Most)
            Dispose();
        return filters[key] = SKColorFilter.CreateLighting(key.Factor, key.Added);
    }

    public void Dispose()
    {
        foreach (var filter in filters.Values)
            filter.Dispose();
        filters.Clear();
    }
}
