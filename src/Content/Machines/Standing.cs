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
    /// <summary>The light behind a symbol, in widths of the symbol.</summary>
    const float LightSize = 1.7f;
    const float LandingTime = .45f;

    /// <summary>A place without a picture, for others to stand on.</summary>
    public static Node Spot(string name, params IEnumerable<Node> children) => new Node(name).With(children);

    /// <summary>A spot with all these pieces brought to the stage at one order: later ones lie on top.</summary>
    public static Node Staged(string name, int order, params IEnumerable<Node> pieces) =>
        Spot(name, pieces.Select(piece => piece.OnStage(order)));

    /// <summary>
    /// Brings a piece with all below it to the stage. From then on the piece itself moves in <see cref="Units"/>; its children
    /// still count in pixels.
    /// </summary>
    public static Node OnStage(this Node piece, int order = 0, int layer = Layers.Default)
    {
        piece.Scale *= new Vector3(Units(1), Units(1), 1);
        if (piece.Layout is { } layout)
            layout.Anchored /= Screen.PixelsPerUnit;
        return piece.DrawnAt(order, layer);
    }

    /// <summary>
    /// Brings a piece of a cut scene to the stage, where it covers the panels and the title bar too: what the player can't see
    /// he can't press.
    /// </summary>
    public static Node InFront(this Node piece)
    {
        foreach (var picture in piece.GetAllBelow<Picture>(hidden: true))
            picture.Covers = true;
        return piece.OnStage(Orders.CutScene, Layers.UI);
    }

    /// <summary>Sets order and layer of a piece and all below it.</summary>
    public static Node DrawnAt(this Node piece, int order, int layer)
    {
        foreach (var visual in piece.GetAllBelow<Visual>(hidden: true))
            (visual.Layer, visual.Order) = (layer, order);
        return piece;
    }

    public static Node At(this Node node, Vector2 place) => node.At(place.X, place.Y);

    public static float Units(float pixels) => pixels / Screen.PixelsPerUnit;

    /// <summary>Keeps its place on the screen below a parent that the game scales by the inverse.</summary>
    public static Node Within(this Node piece, float scale)
    {
        piece.Scale *= new Vector3(scale, scale, 1);
        piece.Layout!.Anchored *= scale;
        return piece;
    }

    /// <summary>A text whose letters stand on a line at y; x is its middle. Both count from the screen's upper left corner.</summary>
    public static Node Written(this Node text, float x, float y) =>
        text.At(x - Screen.Long / 2, Screen.Short / 2 - y + text.Get<Label>()!.Style.Size * .36f);

    /// <summary>
    /// A symbol at rest ("Normal"), rolling by, landing ("Appear") and winning ("Win") among sparks. One that shines has light
    /// behind it when it lands or wins. Further children are added with <c>With</c>, further states with <c>AlsoPlays</c>.
    /// </summary>
    public static Node Symbol(string name, string sprite, WinMove move = WinMove.Pulse, bool shines = false)
    {
        var size = Sprite(sprite).Size;
        var art = Image("Art", sprite);
        if (move == WinMove.Gleam)
            art.Get<Picture>()!.Shine = new Shine();
        var symbol = Spot(name);
        List<Track[]> landing = [Scale("Art", new Key(0, 1.35f), new Key(.24f, 1, KeyCurve.Back), new Key(LandingTime, 1))];
        List<Track[]> winning = [move.Of("Art"), Show("Sparks")];
        if (shines)
        {
            symbol.With(Image("Light", "glow", size.X * LightSize).Hidden().OnStage());
            landing.Add(Flare("Light", time: LandingTime));
            winning.AddRange(Show("Light"), Pulse("Light", 1.25f, WinMoves.Time));
        }
        return symbol
            .With(
                art.OnStage(),
                Image("Rolling", $"{sprite}-rolling").Hidden().OnStage(),
                Effects.Glitter("Sparks", size.X, size.Y).Hidden().OnStage())
            .Plays(
                Once("Normal"),
                Once("Appear", landing),
                Loop("Win", winning));
    }
}
