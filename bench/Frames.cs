/*
 * Builds three scenes as flat lists of items in drawing order, from sprites that are painted once
 * into static fields. Lobby puts cards over the shared Bars; SpinningReels and BigWin both start
 * from Machine, which ends with the same Bars. Whatever moves computes its place from the time
 * alone, so two renderers that are asked for the same time show the same scene.
 */
using System.Numerics;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>Where something is at a time: the middle in pixels from the screen's middle, y up, and a turn in degrees.</summary>
readonly record struct Place(float X, float Y, float Turn = 0);

/// <summary>A sprite or a text of a frame. What moves has a path.</summary>
sealed record Item(Sprite? Sprite, float Width, float Height, Place Place)
{
    /// <summary>
    /// An item has either a text with its style or a sprite. Bare looks at the text first and
    /// relies on a sprite where there is none.
    /// </summary>
    public string? Text { get; init; }
    public TextStyle? Style { get; init; }
    public Func<double, Place>? Path { get; init; }
    public SKRect? Window { get; init; }

    /// <summary>
    /// A path wins over the fixed place, so items that move may leave Place at its default.
    /// </summary>
    public Place At(double time) => Path?.Invoke(time) ?? Place;
}

/// <summary>
/// With AllocatesNothing set, Measurement also fails the frame for the bytes it allocates, not just
/// for time and looks.
/// </summary>
sealed record Frame(string Name, IReadOnlyList<Item> Items, bool AllocatesNothing = false);

/// <summary>Frames with as many pictures and texts as the game's own, of sprites painted here.</summary>
static class Frames
{
    static readonly Sprite background = Paint(1380, 768, 1, canvas => Glow(canvas, 1380, 768, SKColors.Purple));
    static readonly Sprite panel = Board(200, 200, 60, SKColors.Indigo);
    static readonly Sprite button = Board(200, 92, 40, SKColors.Green);
    static readonly Sprite bar = Board(100, 48, 20, SKColors.MidnightBlue);
    /// <summary>
    /// Twelve hues, 30 degrees apart, go once around the colour circle.
    /// </summary>
    static readonly Sprite[] symbols = [.. Enumerable.Range(0, 12).Select(i => Coin(170, SKColor.FromHsl(i * 30, 80, 55)))];
    static readonly Sprite coin = Coin(100, SKColors.Gold);
    static readonly TextStyle white = Style(SKColors.White, SKColors.Lavender, 25);
    static readonly TextStyle gold = Style(SKColors.LightYellow, SKColors.Orange, 27);
    static readonly TextStyle title = Style(SKColors.LightYellow, SKColors.Orange, 110);

    public static Frame Lobby()
    {
        List<Item> items = [new Item(background, 1380, 768, default), .. Bars()];
        for (int i = 0; i < 12; i++)
        {
            // Two rows of six: card 8 is in column 2 of the lower row, at x = -560 + 2 * 224 =
            // -112 and y = -130.
            var place = new Place(-560 + i % 6 * 224, i < 6 ? 150 : -130);
            items.Add(new Item(panel, 200, 230, place));
            // The path has to repeat the 25 pixels above the card's middle, as it replaces the
            // fixed place. The symbol bobs 6 pixels up and down around that height.
            items.Add(new Item(symbols[i], 150, 150, place with { Y = place.Y + 25 }) { Path = time => place with { Y = place.Y + 25 + 6 * (float)Math.Sin(time * 3) } });
            items.Add(Write("SEVENS AGLOW", gold, place.X, place.Y - 80));
            items.Add(Write("3,482,110", white, place.X, place.Y - 135));
        }
        return new Frame("lobby", items);
    }

    public static Frame SpinningReels() => new("spinning reels", [.. Machine(speed: 2600)], AllocatesNothing: true);

    public static Frame BigWin()
    {
        List<Item> items = [.. Machine(speed: 0), new Item(panel, 640, 280, default), Write("BIG WIN", title, 0, 60), Write("1,250,000", title, 0, -60)];
        for (int i = 0; i < 60; i++)
        {
            // The loop has a single i for all rounds, so a path that captured it would see 60 for
            // every coin. The copy gives each its own number.
            int number = i;
            items.Add(new Item(coin, 70, 70, default) { Path = time => Flight(number, time) });
        }
        return new Frame("big win", items);
    }

    static IEnumerable<Item> Machine(float speed)
    {
        const int cell = 150;
        // Three cells of 150 are visible, while each column holds five symbols on a loop of 750
        // pixels.
        var window = new SKRect(-435, -225, 435, 225);
        yield return new Item(background, 1380, 768, default);
        yield return new Item(panel, 960, 530, default);
        for (int i = 0; i < 25; i++)
        {
            int column = i / 5;
            float start = i % 5 * cell;
            // As 7 and 12 share no factor, any twelve symbols in a row are all different.
            yield return new Item(symbols[i * 7 % 12], 145, 145, default)
            {
                Window = window,
                Path = time => new Place((column - 2) * 172, 2 * cell - (float)((start + speed * time + column * 40) % (5 * cell))),
            };
        }
        for (int i = 0; i < 5; i++)
        {
            yield return new Item(bar, 170, 50, new Place((i - 2) * 176, 290));
            yield return Write("12,500,000", gold, (i - 2) * 176, 290);
        }
        foreach (var item in Bars())
            yield return item;
    }

    static IEnumerable<Item> Bars()
    {
        yield return new Item(panel, 1200, 110, new Place(0, -335));
        for (int i = 0; i < 6; i++)
        {
            yield return new Item(bar, 190, 46, new Place(-560 + i * 224, 355));
            yield return new Item(coin, 50, 50, new Place(-650 + i * 224, 355));
            yield return Write("12,480,500", white, -560 + i * 224, 355);
            yield return new Item(button, 160, 70, new Place(-480 + i * 190, -335));
            yield return Write("MAX BET", white, -480 + i * 190, -335);
        }
    }

    static Place Flight(int number, double time)
    {
        // Neighbours leave 2.4 radians apart, about 137.5 degrees, which spreads the coins in all
        // directions.
        double angle = number * 2.4;
        // A flight takes two seconds, and the coins start a sixtieth of it apart. At time 1, coin
        // 15 has done .5 + .25 = .75 of its way and is turned by 270 degrees.
        double part = (time * .5 + number / 60d) % 1;
        return new Place((float)(Math.Cos(angle) * part * 700), (float)(Math.Sin(angle) * part * 400), (float)(part * 360));
    }

    /// <summary>
    /// Bare centres a text by the size of its painted image and doesn't use the 600 given here.
    /// </summary>
    static Item Write(string text, TextStyle style, float x, float y) => new(null, 600, style.Size * 1.3f, new Place(x, y)) { Text = text, Style = style };

    /// <summary>
    /// The outline stops growing at 9: size 25 gets 4.25, but size 110 would get 18.7.
    /// </summary>
    static TextStyle Style(SKColor top, SKColor bottom, float size) => new()
    {
        Size = size, Top = top, Middle = top, Bottom = bottom, Outline = SKColors.Maroon, OutlineWidth = Math.Min(size * .17f, 9), Shadow = size * .06f,
    };

    static Sprite Board(int width, int height, int border, SKColor color) => Paint(width, height, 2, canvas =>
    {
        using var fill = new SKPaint { IsAntialias = true, Color = color };
        using var rim = new SKPaint { IsAntialias = true, Color = SKColors.Gold, Style = SKPaintStyle.Stroke, StrokeWidth = 8 };
        // The rim's stroke of 8 is centred 6 from the edge, so it ends 2 inside the image. The
        // round corners stay within the border, where stretching doesn't bend them.
        var place = new SKRect(6, 6, width - 6, height - 6);
        canvas.DrawRoundRect(place, border * .6f, border * .6f, fill);
        canvas.DrawRoundRect(place, border * .6f, border * .6f, rim);
    }, new Border(border, border, border, border));

    static Sprite Coin(int size, SKColor color) => Paint(size, size, 2, canvas =>
    {
        using var clip = new SKPathBuilder();
        clip.AddCircle(size / 2f, size / 2f, size * .47f);
        using var circle = clip.Detach();
        canvas.ClipPath(circle, antialias: true);
        Glow(canvas, size, size, color);
    });

    static void Glow(SKCanvas canvas, int width, int height, SKColor color)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(width * .4f, height * .35f), width * .8f, [SKColors.White, color, SKColors.Black], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawPaint(paint);
    }

    /// <summary>
    /// Painters work in the sprite's own units, and the canvas scales them up. A button of 200 by
    /// 92 at sharpness 2 has an image of 400 by 184; Size stays in units, while Source counts
    /// pixels.
    /// </summary>
    static Sprite Paint(int width, int height, int sharpness, Action<SKCanvas> paint, Border border = default)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width * sharpness, height * sharpness));
        surface.Canvas.Scale(sharpness);
        paint(surface.Canvas);
        return new Sprite("bench", "painted")
        {
            Size = new Vector2(width, height), Border = border, Image = surface.Snapshot(), Source = new SKRect(0, 0, width * sharpness, height * sharpness),
        };
    }
}
