using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>
/// For what stands on a machine's stage in place of a canvas. The kit's pieces are placed in pixels, as on the drawing
/// of the screen, and then brought to the stage, where 100 pixels are one unit.
/// </summary>
static class Standing
{
    /// <summary>A place without a picture, for others to stand on.</summary>
    public static Node Spot(string name, params IEnumerable<Node> children) => new Node(name).With(children);

    /// <summary>Brings a piece with all below it to the stage, drawn at this order.</summary>
    public static Node OnStage(this Node piece, int order = 0, int layer = Layers.Default)
    {
        piece.Scale *= new Vector3(.01f, .01f, 1);
        if (piece.Layout is { } layout)
            layout.Anchored /= 100;
        foreach (var visual in piece.GetAllBelow<Visual>(hidden: true))
            (visual.Layer, visual.Order) = (layer, order);
        return piece;
    }

    /// <summary>Keeps its place on the screen below a parent that the game scales by the inverse.</summary>
    public static Node Within(this Node piece, float scale)
    {
        piece.Scale *= new Vector3(scale, scale, 1);
        piece.Layout!.Anchored *= scale;
        return piece;
    }

    /// <summary>A text whose letters stand on a line at y; x is its middle. Both count from the screen's upper left corner.</summary>
    public static Node Written(this Node text, float x, float y, float right = Screen.Long, float bottom = Screen.Short) =>
        text.At(x - right / 2, bottom / 2 - y + text.Get<Label>()!.Style.Size * .36f);

    /// <summary>
    /// A symbol as the game plays it: at rest, rolling by, landing and winning. One that shines has light behind it when
    /// it does something.
    /// </summary>
    public static Node Symbol(string name, string sprite, bool shines)
    {
        var symbol = Spot(name);
        if (shines)
            symbol.With(Image("Light", "glow", 240).Tinted("#ffe9a0").Hidden().OnStage());
        symbol.With(Image("Art", sprite).OnStage(), Image("Rolling", $"{sprite}-rolling").Hidden().OnStage());
        Track[][] landing = shines
            ? [Show("Light", until: .45f), Scale("Light", new Key(0, .6f), new Key(.45f, 1.5f, KeyCurve.Out)), FadeOut("Light", time: .45f)]
            : [];
        Track[][] winning = shines ? [Show("Light"), Pulse("Light", 1.25f, .42f)] : [];
        return symbol.Plays(
            Once("Normal"),
            Once("Appear", [Scale("Art", new Key(0, 1.35f), new Key(.24f, 1, KeyCurve.Back), new Key(.45f, 1)), .. landing]),
            Loop("Win", [Blink("Art"), .. winning]));
    }

    /// <summary>
    /// The window through which a panel's reels are seen, with the reel that the game copies. Its middle counts from
    /// the panel's. Shades over that many reels leave out what wins or keeps the player waiting.
    /// </summary>
    public static Node[] Reels(float x, float y, float width, float height, int shades = 0)
    {
        float reel = width / Math.Max(shades, 1);
        return
        [
            Spot("Mask").At(x / 100, y / 100).With(new Mask { Size = new Vector2(width, height) / 100 }),
            Spot("PanelReelContainer", Spot("ReelLayer", Spot("ReelTemplate").Hidden())).At(x / 100, y / 100),
            Spot("Dim", Enumerable.Range(0, shades).Select(i => Shade($"Dim{i}", "#b012042a")
                .Sized(reel, height).At(x + reel * (i + .5f) - width / 2, y).OnStage(100, Layers.SlotSymbol)))
                .With(new Fade { Alpha = 0 }).Hidden(),
        ];
    }
}
