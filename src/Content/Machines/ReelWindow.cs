using System.Numerics;
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines;

/// <summary>
/// The reels of one panel: where they and their cells lie, and the nodes in which the game builds them. All numbers are
/// pixels from the panel's middle, y upwards, in landscape and portrait alike.
/// </summary>
/// <param name="Height">The height of the tallest reel.</param>
/// <param name="Rows">The rows of each reel from the left. Where they differ, "RowNum" in the machine file lists them too.</param>
sealed record ReelWindow(float X, float Y, float Width, float Height, params int[] Rows)
{
    /// <summary>Drawing order in the layer SlotSymbol: over the resting symbols of five reels, under winning ones.</summary>
    public const int ShadeOrder = 100;

    /// <summary>Drawing order in the layer SlotSymbol: over all symbols of the reels, under the anticipation frame.</summary>
    public const int CoverOrder = 300;

    /// <summary>Drawing order in the layer SlotSymbol: over the cover, under the win frames.</summary>
    public const int AnticipationOrder = 400;

    /// <summary>Drawing order in the layer CellSymbol: under the symbols of all link cells.</summary>
    public const int LinkCellBackOrder = 0;

    /// <summary>Drawing order in the layer CellSymbol: over the symbols of all link cells.</summary>
    public const int LinkCellFrontOrder = 19000;

    public const string ShadeColor = "#b012042a";
    const int LastMaskedOrder = 200, OrdersPerReel = 20;

    /// <summary>From the window's box on a drawing; <paramref name="panel"/> is the box in whose middle the panel stands.</summary>
    public ReelWindow(Box window, Box panel, params int[] rows)
        : this(window.From(panel).X, window.From(panel).Y, window.Width, window.Height, rows)
    {
    }

    /// <summary>Where shorter reels stand: 0 on the window's bottom edge, .5 in its middle, 1 against its top edge.</summary>
    public float Align { get; init; }

    /// <summary>Whether the reels darken round what wins, and beside a reel in anticipation.</summary>
    public bool Dims { get; init; } = true;

    public Vector2 Cell => new(Width / Rows.Length, Height / Rows.Max());

    /// <summary>Reel by reel, each from the bottom up.</summary>
    public IEnumerable<(int Reel, int Row)> Cells =>
        from reel in Enumerable.Range(0, Rows.Length)
        from row in Enumerable.Range(0, Rows[reel])
        select (reel, row);

    bool Uneven => Rows.Min() != Rows.Max();

    public Vector2 ReelSize(int reel) => Cell with { Y = Cell.Y * Rows[reel] };

    public Vector2 ReelMiddle(int reel) => new(X + Cell.X * (reel + .5f) - Width / 2, Y + (Height - ReelSize(reel).Y) * (Align - .5f));

    /// <summary>Row 0 is the lowest.</summary>
    public Vector2 CellMiddle(int reel, int row) => ReelMiddle(reel) + new Vector2(0, Cell.Y * (row + .5f) - ReelSize(reel).Y / 2);

    /// <summary>One picture for each reel, sized and placed to cover it. Bring them <see cref="Standing.OnStage"/> afterwards.</summary>
    public IEnumerable<Node> EachReel(Func<int, Node> make) =>
        Rows.Select((_, reel) => make(reel).Sized(ReelSize(reel).X, ReelSize(reel).Y).At(ReelMiddle(reel)));

    /// <summary>One piece for each cell, made from its reel and row and placed on its middle.</summary>
    public IEnumerable<Node> EachCell(Func<int, int, Node> make) =>
        Cells.Select(cell => make(cell.Reel, cell.Row).At(CellMiddle(cell.Reel, cell.Row)));

    /// <summary>The same picture behind each reel, on the stage. A panel has one such look for each kind of play.</summary>
    public Node Look(string name, string sprite) => Staged(name, Orders.Cabinet, EachReel(reel => Image($"Reel{reel}", sprite)));

    /// <summary>The frame over a reel in anticipation: a light of the reel's size flickers among so many sparks a second.</summary>
    public Node AnticipationFrame(string name, Node light, float sparks) => Spot(name,
        light.Twinkling(time: .4f, dimmest: .55f).OnStage(AnticipationOrder, Layers.SlotSymbol),
        Effects.Glitter("Sparks", Cell.X, Height, sparks).OnStage(AnticipationOrder, Layers.SlotSymbol));

    /// <summary>
    /// The panel's "Mask", "PanelReelContainer" and "Dim". The <paramref name="layers"/>, such as <see cref="LinkLayer"/> and
    /// <see cref="Cover"/>, go into the container, whose origin is the window's middle.
    /// </summary>
    public Node[] Nodes(params IEnumerable<Node> layers) =>
    [
        .. Masks(),
        Put(Spot("PanelReelContainer", [Spot("ReelLayer", ReelTemplates()), .. layers]), new Vector2(X, Y)),
        Spot("Dim", Dims ? Sheets(ShadeColor, ShadeOrder) : []).With(new Fade { Alpha = 0 }).Hidden(),
    ];

    /// <summary>
    /// The hidden layer of a respin game, in which every cell spins by itself. The game copies "CellTemplate" for each cell,
    /// with the <paramref name="cellParts"/>, which stand still. Locked symbols can be put into the layer too.
    /// </summary>
    public Node LinkLayer(params IEnumerable<Node> cellParts) => Spot("LinkLayer",
        Spot("CellTemplate", [Spot("CellMask").With(new Mask { Size = Cell / Screen.PixelsPerUnit }), .. cellParts]).Hidden()).Hidden();

    /// <summary>A hidden sheet of colour between the reels and the link layer.</summary>
    public Node Cover(string name, string color) => Spot(name, (this with { X = 0, Y = 0 }).Sheets(color, CoverOrder)).Hidden();

    /// <summary>
    /// Makes a <see cref="Standing.Symbol"/> cover several rows, its "Height" in the machine file. The game puts it into
    /// the lowest of its cells, so all its parts are raised to the middle of those rows.
    /// </summary>
    public Node Tall(Node symbol, int rows)
    {
        float raise = Units((rows - 1) * Cell.Y / 2);
        foreach (var part in symbol.Children)
        {
            var place = part.Layout?.Anchored ?? new Vector2(part.Position.X, part.Position.Y);
            part.At(place.X, place.Y + raise);
        }
        return symbol;
    }

    IEnumerable<Node> Sheets(string color, int order) =>
        EachReel(reel => Shade($"Reel{reel}", color)).Select((sheet, reel) =>
            // The symbols of a sixth reel rest higher than those that win on the first.
            sheet.OnStage(Math.Max(order, (reel + 1) * OrdersPerReel), Layers.SlotSymbol));

    IEnumerable<Node> ReelTemplates() => Uneven
        ? Rows.Select((_, reel) => Put(Spot($"ReelTemplate{reel}"), ReelMiddle(reel) - new Vector2(X, Y)))
        : [Spot("ReelTemplate").Hidden()];

    IEnumerable<Node> Masks()
    {
        var whole = Window("Mask", new Vector2(X, Y), new Vector2(Width, Height));
        // The game takes the size of the cells from the whole window, but it would show symbols beyond the shorter reels.
        return Uneven ? [whole.Hidden(), .. Rows.Select((_, reel) => Window($"Mask{reel}", ReelMiddle(reel), ReelSize(reel)))] : [whole];
    }

    static Node Window(string name, Vector2 middle, Vector2 size) => Put(Spot(name), middle).With(new Mask
    {
        Size = size / Screen.PixelsPerUnit,
        BackLayer = Layers.SlotSymbol,
        BackOrder = 0,
        FrontLayer = Layers.SlotSymbol,
        FrontOrder = LastMaskedOrder,
    });

    static Node Put(Node spot, Vector2 pixels) => spot.At(pixels / Screen.PixelsPerUnit);
}
