using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// What visuals draw with: the surface, the colour of the one that is being drawn, and paint to use again. Places are
/// in the space entered last, with y turned down.
/// </summary>
sealed class Brush : IDisposable
{
    /// <summary>Above this speed, in pixels a frame, snapping to whole pixels is not noticed.</summary>
    const float FastMove = 1.5f;

    /// <summary>Text taller than this, in pixels, is drawn as paths instead of cached images.</summary>
    const float LargestLetter = 300;

    /// <summary>Text up to this height, in pixels, is placed by quarters of a pixel. That takes four images of each letter.</summary>
    const float LargestFineLetter = 56;

    /// <summary>Text that changes its size is scaled down from images of so many sizes between one size and its double.</summary>
    const float LetterSizes = 2;

    /// <summary>A ring gauge is cut at so many angles, whose clip paths are kept.</summary>
    const int RingSteps = 360;

    static readonly SKColorF white = new(1, 1, 1, 1);
    static readonly SKSamplingOptions copying = new(SKFilterMode.Nearest);
    static readonly SKSamplingOptions linear = new(SKFilterMode.Linear);
    static readonly SKSamplingOptions mipmapped = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly record struct Fitted(Sprite Sprite, int Width, int Height, float Borders);

    readonly SKPaint paint = new();
    readonly SKPaint copy = new();
    readonly SKPaint layer = new();
    readonly SKPaint light = new() { BlendMode = SKBlendMode.SrcATop };
    readonly SKRegion windows = new();
    readonly Tints tints = new();
    readonly Blitter blitter = new();
    readonly Stock<Fitted> sprites;
    readonly Stock<Letter> letters = new(32 << 20, static letter => letter.Look.Paint(letter));
    readonly SKPath[] ringSlices = [.. Enumerable.Range(0, RingSteps).Select(RingSlice)];
    readonly List<Stamp> row = new(256);
    SKCanvas canvas = null!;
    Surface surface;
    Matrix3x2 view;
    Matrix3x2 place;
    Matrix3x2 applied;
    long frame;

    /// <summary>The canvas' save count outside the outermost open layer; null without one.</summary>
    int? layerBegin;

    /// <summary>The light on the sprite that is being drawn, placed on the surface.</summary>
    Band? band;

    public Brush() => sprites = new Stock<Fitted>(96 << 20, Fit);

    // Skia's default cache for mipmaps and glyphs is too small for a few large atlases and big letters.
    static Brush()
    {
        SKGraphics.SetResourceCacheTotalByteLimit(192 << 20);
        SKGraphics.SetFontCacheLimit(16 << 20);
    }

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

    /// <summary>Draws between the pixels too, for what changes its size or moves slowly; else pictures lie on whole pixels.</summary>
    public bool Exact { get; set; }

    /// <summary>Goes to a canvas that shows the surface from a corner on.</summary>
    public void Begin(SKCanvas canvas, Surface surface, SKPointI corner, long frame)
    {
        (this.canvas, this.surface, this.frame) = (canvas, surface, frame);
        view = surface.View * Matrix3x2.CreateTranslation(-corner.X, -corner.Y);
        blitter.Begin(canvas);
        Forget();
    }

    /// <summary>Begins a visual.</summary>
    public void Begin(SKColorF color, in Trace trace)
    {
        Color = color;
        Mode = SKBlendMode.SrcOver;
        float way = (trace.Moved ?? default).Length() * surface.Scale;
        Exact = surface.Context != null || trace.Moved == null || way is > 0 and < FastMove;
    }

    /// <summary>From the present space to the surface.</summary>
    public Matrix3x2 Place { get => place; set => place = value; }

    /// <summary>Goes into a space of the world.</summary>
    public void Enter(Matrix3x2 world) => place = Matrix3x2.CreateScale(1, -1) * world * view;

    /// <summary>Goes into a space inside the present one.</summary>
    public void EnterBelow(Matrix3x2 local) => place = local * place;

    public int Save() => canvas.Save();

    public void Restore(int count)
    {
        canvas.RestoreToCount(count);
        if (count <= layerBegin)
            layerBegin = null;
        Forget();
    }

    public void Rectangle(SKRect place)
    {
        Prepare(null);
        paint.IsAntialias = !AxisAligned;
        Canvas.DrawRect(place, paint);
    }

    /// <summary>Draws a sprite; with a border scale it is stretched between its borders.</summary>
    public void Sprite(Sprite sprite, SKRect place, float borderScale = 0)
    {
        if (Exact || !AxisAligned)
        {
            Stretch(sprite, place, borderScale);
            return;
        }
        var to = OnPixels(place);
        float borders = borderScale * this.place.M11;
        this.place = Matrix3x2.Identity;
        if (to.Width <= 0 || to.Height <= 0)
            return;
        bool fits = borders == 0 && sprite.Source.Width == to.Width && sprite.Source.Height == to.Height;
        bool large = to.Width > surface.Width || to.Height > surface.Height;
        var stamp = fits || large ? null : sprites.Find(new Fitted(sprite, to.Width, to.Height, borders), frame, canWait: true);
        if (stamp?.Image is { } image)
            Image(image, SKRect.Create(image.Width, image.Height), to, copying);
        else if (fits)
            Image(sprite.Image!, sprite.Source, to, copying);
        else
            Stretch(sprite, to, borders);
    }

    /// <summary>Draws a sprite with a band of light on it in one go. False, with nothing drawn, where that takes a layer.</summary>
    public bool TryShining(Sprite sprite, SKRect place, float borderScale, Band band)
    {
        if (layerBegin != null || Color.WithAlpha(1) != white || !blitter.Reaches(canvas))
            return false;
        this.band = band with { Place = band.Place * this.place };
        Sprite(sprite, place, borderScale);
        this.band = null;
        return true;
    }

    /// <summary>Puts a part of the surface back that was drawn before, out of an image's upper left corner.</summary>
    public void Copy(SKImage image, SKRectI place, bool replaces)
    {
        copy.BlendMode = replaces ? SKBlendMode.Src : SKBlendMode.SrcOver;
        this.place = Matrix3x2.CreateTranslation(view.M31 - surface.View.M31, view.M32 - surface.View.M32);
        var from = SKRect.Create(place.Size);
        if (replaces || !blitter.TryDraw(canvas, image, from, place, this.place, white, additive: false))
            Canvas.DrawImage(image, from, place, copying, copy);
    }

    /// <summary>
    /// Draws letters that stand on y = 0 out of ready images, rims before fills. False when they have none and must be
    /// drawn by their look.
    /// </summary>
    public bool Letters(TextLook look, ReadOnlySpan<ushort> glyphs, ReadOnlySpan<float> places)
    {
        bool onPixels = !Exact && AxisAligned && place.M11 == place.M22;
        float scale = onPixels ? place.M11 : MathF.Pow(2, MathF.Ceiling(MathF.Log2(Scale) * LetterSizes) / LetterSizes);
        if (surface.Context != null || look.LineHeight * scale > LargestLetter)
            return false;
        var at = place.Translation;
        bool fine = onPixels && look.LineHeight * scale <= LargestFineLetter;
        // So that cutting off rounds to the nearest pixel.
        if (onPixels && !fine)
            at.X += .5f;
        row.Clear();
        for (int i = 0; i < glyphs.Length * 2; i++)
        {
            int letter = i % glyphs.Length;
            int quarter = fine ? (int)MathF.Floor((at.X + places[letter] * scale) * 4) & 3 : 0;
            if (letters.Find(new Letter(look, glyphs[letter], scale, quarter, Rim: i < glyphs.Length), frame, canWait: false) is not { } stamp)
                return false;
            row.Add(stamp);
        }
        place = onPixels ? Matrix3x2.Identity : Matrix3x2.CreateScale(1 / scale) * place;
        for (int i = 0; i < row.Count; i++)
        {
            if (row[i] is not { Image: { } image } stamp)
                continue;
            float x = places[i % glyphs.Length] * scale;
            var origin = onPixels ? new Vector2(MathF.Floor(at.X + x), MathF.Round(at.Y)) : new Vector2(x, 0);
            var to = SKRect.Create(origin.X + stamp.Left, origin.Y + stamp.Top, image.Width, image.Height);
            Image(image, SKRect.Create(to.Size), to, onPixels ? copying : linear);
        }
        return true;
    }

    /// <summary>Adds a rectangle of the present space, which must not be turned, to those that <see cref="ClipWindows"/> leaves open.</summary>
    public void AddWindow(SKRect window) => windows.Op(SKRectI.Round(window.In(place)), SKRegionOperation.Union);

    public void ClipWindows()
    {
        canvas.ClipRegion(windows);
        windows.SetEmpty();
    }

    /// <summary>Leaves a slice of the place open that begins at the top and grows clockwise.</summary>
    public void ClipRing(SKRect place, float part)
    {
        if (part >= 1)
            return;
        var space = Place;
        EnterBelow(Matrix3x2.CreateScale(place.Width + place.Height) * Matrix3x2.CreateTranslation(place.MidX, place.MidY));
        Canvas.ClipPath(ringSlices[(int)(part * RingSteps)], antialias: true);
        Place = space;
    }

    /// <summary>Of a circle with the radius 1.</summary>
    static SKPath RingSlice(int steps)
    {
        using var slice = new SKPathBuilder();
        slice.MoveTo(0, 0);
        slice.ArcTo(new SKRect(-1, -1, 1, 1), -90, steps * 360f / RingSteps, false);
        slice.Close();
        return slice.Detach();
    }

    /// <summary>
    /// Begins a layer that gets the brush's colour as a whole, for what is drawn in parts that overlap. It ends when
    /// the surface is restored.
    /// </summary>
    public void BeginLayer(SKRect bounds)
    {
        layer.ColorF = Color;
        layer.ColorFilter = tints.Of(Color);
        layer.BlendMode = Mode;
        Color = white;
        Mode = SKBlendMode.SrcOver;
        int before = Canvas.SaveLayer(bounds, layer);
        layerBegin ??= before;
    }

    /// <summary>Lays a shader over what the surface or layer shows already.</summary>
    public void Light(SKShader shader, SKRect place, SKColorF color)
    {
        light.Shader = shader;
        light.ColorF = color;
        light.ColorFilter = tints.Of(color);
        Canvas.DrawRect(place, light);
    }

    public void DropCaches()
    {
        sprites.Clear();
        letters.Clear();
        SKGraphics.PurgeAllCaches();
    }

    public void Dispose()
    {
        paint.Dispose();
        copy.Dispose();
        layer.Dispose();
        light.Dispose();
        windows.Dispose();
        sprites.Clear();
        letters.Clear();
        foreach (var slice in ringSlices)
            slice.Dispose();
        tints.Dispose();
        blitter.Dispose();
    }

    /// <summary>Neither turned nor mirrored.</summary>
    bool AxisAligned => place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0;

    /// <summary>The whole pixels of the surface that a place covers.</summary>
    SKRectI OnPixels(SKRect place)
    {
        var m = this.place;
        return new SKRectI(
            (int)MathF.Round(place.Left * m.M11 + m.M31), (int)MathF.Round(place.Top * m.M22 + m.M32),
            (int)MathF.Round(place.Right * m.M11 + m.M31), (int)MathF.Round(place.Bottom * m.M22 + m.M32));
    }

    /// <summary>Pixels of the surface for one unit of the present space, along its longer axis.</summary>
    float Scale => Math.Max(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());

    void Stretch(Sprite sprite, SKRect to, float borders)
    {
        if (borders != 0)
        {
            Span<Slice> slices = stackalloc Slice[Slices.Most];
            int count = Slices.Cut(ref sprite, to, borders, Scale, slices);
            foreach (var slice in slices[..count])
                Image(sprite.Image!, slice.From, Slices.Joined(slice.To, whole: to, place), linear);
        }
        else if (surface.Context != null)
            Image(sprite.Image!, sprite.Source, to, mipmapped);
        else
        {
            sprite = Slices.Reduced(sprite, Math.Min(sprite.Source.Width / to.Width, sprite.Source.Height / to.Height) / Scale);
            Image(sprite.Image!, sprite.Source, to, linear);
        }
    }

    void Image(SKImage image, SKRect from, SKRect to, SKSamplingOptions sampling)
    {
        if (layerBegin == null && blitter.TryDraw(canvas, image, from, to, place, Color, additive: Mode == SKBlendMode.Plus, band))
            return;
        Prepare(tints.Of(Color));
        Canvas.DrawImage(image, from, to, sampling, paint);
    }

    Stamp Fit(Fitted wanted)
    {
        using var image = surface.Create(wanted.Width, wanted.Height);
        var before = (canvas, layerBegin, band, Color, Mode);
        (canvas, layerBegin, band, Color, Mode) = (image.Canvas, null, null, white, SKBlendMode.SrcOver);
        blitter.Begin(canvas);
        Forget();
        Stretch(wanted.Sprite, SKRect.Create(wanted.Width, wanted.Height), wanted.Borders);
        (canvas, layerBegin, band, Color, Mode) = before;
        blitter.Begin(canvas);
        Forget();
        return new Stamp(image.Snapshot());
    }

    // Restoring the surface also resets its transform.
    void Forget() => applied = new Matrix3x2(float.NaN, 0, 0, 0, 0, 0);

    void Prepare(SKColorFilter? filter)
    {
        paint.IsAntialias = false;
        paint.ColorF = Color;
        paint.ColorFilter = filter;
        paint.BlendMode = Mode;
    }
}
