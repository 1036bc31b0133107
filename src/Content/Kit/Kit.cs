using System.Numerics;
using Parlune.Content.Build;
using Parlune.Engine;

namespace Parlune.Content;

/// <summary>The colours in which the kit's pieces are drawn.</summary>
public enum Paint { Green, Gold, Purple, Red, Cyan, Blue, Pink }

/// <summary>
/// What every screen is made of. A template is a tree of these, placed with <see cref="Placing"/> and moved with
/// <see cref="Motion"/>; the gallery (Gallery.cs) shows each piece. Sizes are in pixels.
/// </summary>
public static class Kit
{
    /// <summary>"coin" is a sprite of the MainUIAtlas, "Slot_111001/bell" one of that atlas.</summary>
    public static Sprite Sprite(string name) =>
        name.Split('/') is [var atlas, var sprite] ? AtlasList.Named(atlas)[sprite] : AtlasList.Named("MainUIAtlas")[name];

    /// <summary>A rectangle that shows nothing itself.</summary>
    public static Node Area(string name, params IEnumerable<Node> children) => new Node(name).Sized(100, 100).With(children);

    /// <summary>The root of a view: it fills the screen.</summary>
    public static Node View(string name, params IEnumerable<Node> children) => new Node(name).Stretched().With(children);

    /// <summary>A picture in its own size. Given another one it is scaled, and what has borders is stretched between them.</summary>
    public static Node Image(string name, string sprite, float width = 0, float height = 0)
    {
        var picture = Sprite(sprite);
        var size = width == 0 ? picture.Size : new Vector2(width, height == 0 ? width * picture.Size.Y / picture.Size.X : height);
        var node = new Node(name).Sized(size.X, size.Y);
        node.AddLayout().Pivot = new Vector2(picture.Pivot.X, 1 - picture.Pivot.Y);
        // What is stretched sideways only keeps the shape of its ends.
        float ends = picture.Border is { IsEmpty: false, Top: 0 } ? size.Y / picture.Size.Y : 1;
        return node.With(new Picture { Sprite = picture, BorderScale = ends });
    }

    /// <summary>A plain rectangle, to dim or to block.</summary>
    public static Node Shade(string name, string color) => new Node(name).Stretched().With(new Picture()).Tinted(color);

    /// <summary>A text in a rectangle: it gets smaller where there is no room for it, after breaking into lines if it wraps.</summary>
    public static Node Text(string name, string text, TextStyle style, float width = 300, bool wraps = false, Align align = Align.Middle) =>
        new Node(name).Sized(width, style.Size * 1.3f).With(new Label { Text = text, Style = style, Wraps = wraps, Across = align });

    /// <summary>A text that wraps inside a rectangle.</summary>
    public static Node Paragraph(string name, string text, TextStyle style, float width, float height, Align align = Align.Middle) =>
        Text(name, text, style, width, wraps: true, align).Sized(width, height);

    /// <summary>A button with its caption in the child "Text".</summary>
    public static Node Button(string name, string caption, Paint paint, float width = 240, float height = 84)
    {
        var button = Image(name, $"btn-{Lower(paint)}", width, height).With(new Button { Disabled = Sprite("btn-grey") });
        var picture = button.Get<Picture>()!;
        picture.TakesHits = true;
        picture.BorderScale = height / picture.Sprite!.Size.Y;
        return button.With(Text("Text", caption, Styles.White(height * .42f), width - height * .7f).At(0, height * .02f));
    }

    /// <summary>A picture to press.</summary>
    public static Node IconButton(string name, string sprite, float width = 0) => Image(name, sprite, width).Blocking().With(new Button());

    /// <summary>The red cross at a dialog's upper right corner.</summary>
    public static Node CloseButton(string name = "closeBtn") => IconButton(name, "close", 74);

    public static Node Panel(string name, float width, float height) => Image(name, "panel", width, height).Blocking();

    public static Node Ribbon(string name, Paint paint, float width, float height = 122) => Image(name, $"ribbon-{Lower(paint)}", width, height);

    public static Node TurningRays(float size, float time = 18, string name = "Rays") =>
        Image(name, "glow", size).Plays(Motion.Loop("Turn", Motion.Turn(time: time)));

    /// <summary>A dark field for a number or a prize.</summary>
    public static Node Field(string name, float width, float height) => Image(name, "field", width, height);

    /// <summary>A picture of which the game shows a part, from the left: <see cref="Picture.Fill"/>.</summary>
    public static Node Filled(string name, string sprite, float width = 0, float height = 0, float fill = 0)
    {
        var node = Image(name, sprite, width, height);
        var picture = node.Get<Picture>()!;
        (picture.Filling, picture.Fill) = (FillKind.Horizontal, fill);
        return node;
    }

    /// <summary>A bar; its filled part is the child "ProgressBar".</summary>
    public static Node Bar(string name, Paint paint, float width, float height = 48, float fill = 0)
    {
        float scale = height / 48;
        return Image(name, "bar-frame", width, height).With(
            Filled("ProgressBar", $"bar-{Lower(paint)}", width - 24 * scale, height - 20 * scale, fill));
    }

    /// <summary>A red dot with a number in the child "Text".</summary>
    public static Node Badge(string name, string text, float size = 40) =>
        Image(name, "badge", size).With(Text("Text", text, Styles.White(size * .5f), size * .8f));

    /// <summary>A speech bubble whose tip points down to (0, 0). <paramref name="aside"/> moves the bubble, but not its tip, to the right.</summary>
    public static Node Bubble(string name, string text, float width, float height, float letters = 24, float aside = 0) => Area(name).Sized(width, height).With(
        Image("Bubble", "bubble-light", width, height).At(aside, height / 2 + 36),
        Image("Tip", "bubble-tip-light-down", 64).At(0, 24),
        Text("Text", text, Styles.Ink(letters), width - 40, wraps: true).Sized(width - 40, height - 20).At(aside, height / 2 + 36));

    /// <summary>A list that scrolls upwards. Its rows are children of "Viewport/Content", counted from the top.</summary>
    public static Node Scroll(string name, float width, float height, params IEnumerable<Node> rows)
    {
        var content = Area("Content", rows);
        var layout = content.Layout!;
        (layout.AnchorMin, layout.AnchorMax, layout.Pivot) = (new Vector2(0, 1), Vector2.One, new Vector2(.5f, 1));
        (layout.Anchored, layout.SizeDelta) = (Vector2.Zero, new Vector2(0, height));
        return Shade(name, "#00000000").Blocking().With(new ScrollView()).With(
            Area("Viewport", content).Stretched().With(new ClipArea()))
            .Pinned(.5f, .5f).Sized(width, height);
    }

    /// <summary>
    /// A dialog: panel, title on a ribbon, close button, and whatever else it has, placed from the screen's middle. The
    /// game puts the dim layer behind it. It opens by itself; "Close" plays the way out.
    /// </summary>
    public static Node Dialog(string name, string title, float width, float height, Paint ribbon = Paint.Purple, bool closes = true,
        params IEnumerable<Node> children)
    {
        float top = height / 2;
        var dialog = View(name,
            Panel("Panel", width, height),
            Ribbon("Ribbon", ribbon, Math.Min(width * .8f, 580), 128).At(0, top - 12),
            Text("Title", title, Styles.Gold(48), Math.Min(width * .8f, 580) - 190).At(0, top - 3));
        if (closes)
            dialog.With(CloseButton().At(width / 2 - 14, top - 11));
        return dialog.With(children).Opening();
    }

    static string Lower(Paint paint) => paint.ToString().ToLowerInvariant();
}
