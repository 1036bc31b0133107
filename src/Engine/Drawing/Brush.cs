using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// What visuals draw with: the surface, the colour of the one that is being drawn, and paint to use again. Places are
/// in the space entered last, with y turned down.
/// </summary>
sealed class Brush : IDisposable
{
    const int MostFilters = 200;

    static readonly SKColorF white = new(1, 1, 1, 1);

    readonly SKPaint paint = new();
    readonly SKPaint layer = new();
    readonly SKPaint light = new() { BlendMode = SKBlendMode.SrcATop };
    readonly Dictionary<SKColor, SKColorFilter> filters = [];
    SKCanvas canvas = null!;
    SKSamplingOptions sampling;
    Matrix3x2 view;
    Matrix3x2 place;
    Matrix3x2 applied;

    /// <summary>The surface, ready to be drawn on in the space entered last.</summary>
    public SKCanvas Canvas
    {
        get
        {
            if (applied != place)
            {
                applied = place;
                canvas.SetMatrix(new SKMatrix(place.M11, place.M21, place.M31, place.M12, place.M22, place.M32, 0, 0, 1));
            }
            return canvas;
        }
    }

    /// <summary>The visual's own colour, its alpha times the fades above it.</summary>
    public SKColorF Color { get; set; }

    public SKBlendMode Mode { get; set; }

    /// <summary>Stretches the picture over the surface as far as its proportions allow.</summary>
    public void Begin(SKCanvas canvas, int width, int height, Screen screen)
    {
        this.canvas = canvas;
        float scale = Math.Min((float)width / screen.Width, (float)height / screen.Height) * 100;
        view = new Matrix3x2(scale, 0, 0, -scale, width / 2f, height / 2f);
        // Between two mipmaps, software surfaces need forty times as long as with the nearest one.
        sampling = new SKSamplingOptions(SKFilterMode.Linear, canvas.Context == null ? SKMipmapMode.Nearest : SKMipmapMode.Linear);
        Forget();
    }

    /// <summary>Goes into a space of the world.</summary>
    public void Enter(Matrix3x2 world) => place = Matrix3x2.CreateScale(1, -1) * world * view;

    /// <summary>Goes into a space inside the present one.</summary>
    public void EnterBelow(Matrix3x2 local) => place = local * place;

    public int Save() => canvas.Save();

    public void Restore(int count)
    {
        canvas.RestoreToCount(count);
        Forget();
    }

    public void Rectangle(SKRect place)
    {
        Prepare(null);
        Canvas.DrawRect(place, paint);
    }

    public void Image(SKImage image, SKRect source, SKRect place)
    {
        Prepare(Filter(Color));
        Canvas.DrawImage(image, source, place, sampling, paint);
    }

    /// <summary>Stretches a sprite between its borders.</summary>
    public void Stretch(Sprite sprite, SKRect place, float borderScale)
    {
        var border = sprite.Border;
        var source = sprite.Source;
        float pixels = source.Width / sprite.Size.X;
        float scale = Math.Min(borderScale, Math.Min(
            place.Width / Math.Max(border.Left + border.Right, 1), place.Height / Math.Max(border.Top + border.Bottom, 1)));
        ReadOnlySpan<float> fromX = [source.Left, source.Left + border.Left * pixels, source.Right - border.Right * pixels, source.Right];
        ReadOnlySpan<float> fromY = [source.Top, source.Top + border.Top * pixels, source.Bottom - border.Bottom * pixels, source.Bottom];
        ReadOnlySpan<float> toX = [place.Left, place.Left + border.Left * scale, place.Right - border.Right * scale, place.Right];
        ReadOnlySpan<float> toY = [place.Top, place.Top + border.Top * scale, place.Bottom - border.Bottom * scale, place.Bottom];
        for (int y = 0; y < 3; y++)
        {
            for (int x = 0; x < 3; x++)
            {
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (to.Width > 0 && to.Height > 0)
                    Image(sprite.Image!, new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]), to);
            }
        }
    }

    /// <summary>Leaves a slice of the place open that begins at the top and grows clockwise.</summary>
    public void ClipRing(SKRect place, float part)
    {
        if (part >= 1)
            return;
        float reach = place.Width + place.Height;
        var circle = SKRect.Create(place.MidX - reach, place.MidY - reach, reach * 2, reach * 2);
        using var slice = new SKPathBuilder();
        slice.MoveTo(place.MidX, place.MidY);
        slice.ArcTo(circle, -90, part * 360, false);
        slice.Close();
        using var path = slice.Detach();
        Canvas.ClipPath(path, antialias: true);
    }

    /// <summary>Lays a shader over what the surface or layer shows already.</summary>
    public void Light(SKShader shader, SKRect place, SKColorF color)
    {
        light.Shader = shader;
        light.ColorF = color;
        light.ColorFilter = Filter(color);
        Canvas.DrawRect(place, light);
    }

    /// <summary>
    /// Begins a layer that gets the brush's colour as a whole, for what is drawn in parts that overlap. It ends when
    /// the surface is restored.
    /// </summary>
    public void BeginLayer(SKRect bounds)
    {
        layer.ColorF = Color;
        layer.ColorFilter = Filter(Color);
        layer.BlendMode = Mode;
        Color = white;
        Mode = SKBlendMode.SrcOver;
        Canvas.SaveLayer(bounds, layer);
    }

    public void Dispose()
    {
        paint.Dispose();
        layer.Dispose();
        light.Dispose();
        DropFilters();
    }

    // A restored surface has another space again.
    void Forget() => applied = new Matrix3x2(float.NaN, 0, 0, 0, 0, 0);

    void Prepare(SKColorFilter? filter)
    {
        paint.ColorF = Color;
        paint.ColorFilter = filter;
        paint.BlendMode = Mode;
    }

    /// <summary>What gives pictures this colour; their alpha comes from the paint.</summary>
    SKColorFilter? Filter(SKColorF tint)
    {
        if (tint.Red == 1 && tint.Green == 1 && tint.Blue == 1)
            return null;
        var color = (SKColor)tint.WithAlpha(1);
        if (filters.TryGetValue(color, out var filter))
            return filter;
        if (filters.Count == MostFilters)
            DropFilters();
        return filters[color] = SKColorFilter.CreateBlendMode(color, SKBlendMode.Modulate);
    }

    void DropFilters()
    {
        foreach (var filter in filters.Values)
            filter.Dispose();
        filters.Clear();
    }
}
