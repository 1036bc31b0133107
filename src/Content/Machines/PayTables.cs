using System.Globalization;
using System.Text.Json.Nodes;
using Parlune.Content.Build;
using Parlune.Engine;
using static Parlune.Content.Kit;

namespace Parlune.Content.Machines;

/// <summary>
/// A machine's pay table, for landscape or portrait as the machine is. The machine says what is on its pages; the cards
/// of a page share its room among themselves.
/// </summary>
/// <param name="background">A sprite that fills the screen.</param>
/// <param name="board">A sprite with borders, on which the cards lie.</param>
sealed class PayTables(int id, string background, string board = "panel", Paint ribbon = Paint.Red)
{
    /// <summary>A card is made when its size is known.</summary>
    public delegate Node Card(float width, float height);

    public sealed record Page(string Title, string Note, int Columns, Card[] Cards);

    sealed record Places(Box Board, Box Ribbon, Box Cards, Box Note, Box Number, Box Close, Box Previous, Box Next);

    /// <summary>Odds count their pays in fiftieths of the total bet.</summary>
    const float BetUnits = 50;

    const float Gap = 12;
    const float Padding = 12;
    const float TextSize = Styles.SmallestInPortrait;
    const float PayLineHeight = 32;
    const float HeadingHeight = 38;

    static readonly Places landscape = new(
        Board: new(60, 62, 1260, 664),
        Ribbon: new(400, 16, 580, 110),
        Cards: new(108, 130, 1164, 520),
        Note: new(108, 654, 1164, 32),
        Number: new(630, 730, 120, 32),
        Close: new(1270, 36, 74, 74),
        Previous: new(20, 352, 76, 76),
        Next: new(1284, 352, 76, 76));

    static readonly Places portrait = new(
        Board: new(6, 96, 756, 1164),
        Ribbon: new(104, 50, 560, 110),
        Cards: new(48, 168, 672, 988),
        Note: new(48, 1160, 672, 60),
        Number: new(324, 1296, 120, 40),
        Close: new(682, 56, 80, 80),
        Previous: new(200, 1270, 92, 92),
        Next: new(476, 1270, 92, 92));

    readonly JsonNode config = MachineFiles.Config(id);

    public bool IsPortrait { get; init; } = MachineFiles.IsPortrait(id);

    Places On => IsPortrait ? portrait : landscape;

    /// <summary>The frame with the buttons, and these pages, under the names that the machine file gives them.</summary>
    public Node[] Templates(params Page[] pages)
    {
        string[] names = config.At<string[]>("basicProperty/payTableConfig");
        if (names.Length != pages.Length)
            throw new ContentException($"The pay table of {id} has {pages.Length} pages, but its \"payTableConfig\" names {names.Length}.");
        return [Frame(), .. pages.Select((page, i) => Template(names[i], page, $"{i + 1} / {pages.Length}"))];
    }

    /// <summary>The symbols with their "pays" in the server's odds, whose last number is for a win on all reels.</summary>
    /// <param name="totalBet">The number that stands for one total bet there.</param>
    public Page SymbolPays(Func<int, string> sprite, float totalBet = BetUnits)
    {
        var pays = MachineFiles.Odds(id).At<OrderedDictionary<int, float[]>>("pays");
        int reels = config.At<int>("panels/0/ColNum");
        return Pays("SYMBOL PAYS", "Wins pay from left to right, times your total bet.", pays.Select(symbol => Pay(sprite(symbol.Key),
            symbol.Value.Reverse().Select((pay, fewer) => (Count: reels - fewer, Times: pay / totalBet)).Where(line => line.Times > 0))));
    }

    /// <summary>For a machine whose pays are not a list by symbol. The cards are those of <see cref="Pay"/>.</summary>
    public Page Pays(string title, string note, IEnumerable<Card> cards)
    {
        Card[] all = [.. cards];
        return new Page(title, note, Columns: IsPortrait ? 3 : (all.Length + 1) / 2, all);
    }

    /// <summary>Up to six cards of <see cref="Rule"/>.</summary>
    public Page Rules(string title, params Card[] cards) => new(title, "", Columns: IsPortrait ? 1 : 2, cards);

    /// <summary>The paylines of the first panel, as the machine file has them.</summary>
    public Page Paylines()
    {
        var chart = new PaylineChart(config);
        int columns = Enumerable.Range(1, chart.Count).MaxBy(columns =>
        {
            var (width, height) = CardSize(chart.Count, columns);
            return chart.CellSize(width, height);
        });
        var cards = Enumerable.Range(0, chart.Count).Select(line => (Card)((width, height) => chart.Card(line, width, height)));
        return new Page($"{chart.Count} PAYLINES", "All paylines are played. Each pays its highest win.", columns, [.. cards]);
    }

    /// <summary>A symbol above what so many of it pay, in total bets.</summary>
    public static Card Pay(string sprite, IEnumerable<(int Count, float Times)> pays) => (width, height) =>
    {
        const float countWidth = 36;
        const float payWidth = 96;
        (int Count, float Times)[] lines = [.. pays];
        float linesTop = Padding + lines.Length * PayLineHeight - height / 2;
        float symbolRoom = height / 2 - Padding / 2 - linesTop;
        return Field("Pay", width, height).With(
        [
            Fitted("Symbol", sprite, width - 2 * Padding, symbolRoom).At(0, linesTop + symbolRoom / 2),
            .. lines.Select((line, i) => Area($"Line{line.Count}",
                    Text("Count", $"{line.Count}", Styles.Lilac(26), countWidth).At(-payWidth / 2, 0),
                    Text("Times", $"x{Number(line.Times)}", Styles.Gold(28), payWidth, align: Align.End).At(countWidth / 2, 0))
                .At(0, linesTop - (i + .5f) * PayLineHeight)),
        ]);
    };

    /// <summary>A picture at the left of a heading and a sentence or two.</summary>
    public static Card Rule(string sprite, string heading, string text) => (width, height) =>
    {
        const float largestPicture = 150;
        const float tallestText = 150;
        float picture = Math.Min(height - 2 * Padding, largestPicture);
        float textWidth = width - picture - 4 * Padding;
        float textX = width / 2 - 2 * Padding - textWidth / 2;
        float room = Math.Min(height - Padding - HeadingHeight, tallestText);
        var body = Text("Text", text, Styles.White(TextSize + 2), textWidth, wraps: true, align: Align.Start).Sized(textWidth, room);
        var label = body.Get<Label>()!;
        label.Down = Align.Start;
        // Heading and text stand together in the middle of the card, however short the text is.
        float textHeight = Math.Min(room, MathF.Ceiling(label.PreferredSize.Y));
        body.Sized(textWidth, textHeight);
        return Field("Rule", width, height).With(
            Fitted("Picture", sprite, picture, picture).At(Padding + (picture - width) / 2, 0),
            Text("Heading", heading, Styles.Gold(28), textWidth, align: Align.Start).At(textX, textHeight / 2),
            body.At(textX, -HeadingHeight / 2));
    };

    /// <summary>An upright card: a large picture over what it wins and a note.</summary>
    public static Card Prize(string sprite, string worth, string note) => (width, height) =>
    {
        const float worthHeight = 64;
        const float noteHeight = 120;
        float inner = width - 2 * Padding;
        float noteTop = Padding + noteHeight - height / 2;
        float pictureRoom = height - noteHeight - worthHeight - 2 * Padding;
        return Field("Prize", width, height).With(
            Fitted("Picture", sprite, inner, pictureRoom).At(0, noteTop + worthHeight + pictureRoom / 2),
            Text("Worth", worth, Styles.Gold(50), inner).At(0, noteTop + worthHeight / 2),
            Text("Note", note, Styles.White(TextSize + 4), inner, wraps: true).Sized(inner, noteHeight).At(0, noteTop - noteHeight / 2));
    };

    /// <summary>"x20+": what a jackpot of the odds pays at the ticker's lowest.</summary>
    public static string LeastJackpot(JsonNode odds, int level) =>
        $"x{Number(odds.At<double>($"jackpot/jackpotLevelRatios/{level}") * odds.At<double>("jackpot/baseValue"))}+";

    /// <summary>"2.5" or "200,000", whatever the language of the computer that builds.</summary>
    public static string Number(double value) => value.ToString("#,0.##", CultureInfo.InvariantCulture);

    /// <summary>"10, 15 or 25".</summary>
    public static string OneOf(params double[] values) => $"{string.Join(", ", values[..^1].Select(Number))} or {Number(values[^1])}";

    /// <summary>"2 to 250".</summary>
    public static string FromTo(params double[] values) => $"{Number(values.Min())} to {Number(values.Max())}";

    Node Frame() => View(config.At<string>("basicProperty/PayTableButtonPath"),
        Put(IconButton("backBtn", "close"), On.Close),
        Put(IconButton("prevBtn", "round-back"), On.Previous),
        Put(IconButton("nextBtn", "round-next"), On.Next));

    Node Template(string name, Page page, string number) => View(name,
    [
        Image("Background", background).Blocking(),
        Shade("Dim", "#8012042a"),
        Put(Image("Board", board), On.Board),
        Put(Ribbon("Ribbon", ribbon, On.Ribbon.Width, On.Ribbon.Height), On.Ribbon),
        Put(Text("Title", page.Title, Styles.Gold(44)), Box.Around(On.Ribbon.MiddleX, On.Ribbon.MiddleY - 8, On.Ribbon.Width * .66f, 58)),
        .. Cards(page),
        Put(Text("Note", page.Note, Styles.Lilac(TextSize), wraps: true), On.Note),
        Put(Text("Number", number, Styles.White(26)), On.Number),
    ]);

    /// <summary>Row by row; a last row that is not full stands in the middle.</summary>
    IEnumerable<Node> Cards(Page page)
    {
        var (width, height) = CardSize(page.Cards.Length, page.Columns);
        foreach (var (row, cards) in page.Cards.Chunk(page.Columns).Index())
        {
            float left = On.Cards.X + (page.Columns - cards.Length) * (width + Gap) / 2;
            float top = On.Cards.Y + row * (height + Gap);
            foreach (var (column, card) in cards.Index())
                yield return Put(card(width, height), new Box(left + column * (width + Gap), top, width, height));
        }
    }

    (float Width, float Height) CardSize(int count, int columns)
    {
        int rows = (count + columns - 1) / columns;
        return ((On.Cards.Width + Gap) / columns - Gap, (On.Cards.Height + Gap) / rows - Gap);
    }

    Node Put(Node node, Box box) => node.Place(box, IsPortrait);

    /// <summary>As large as fits without changing its shape, since symbols may be tall or wide.</summary>
    static Node Fitted(string name, string sprite, float width, float height)
    {
        var size = Sprite(sprite).Size;
        var picture = Image(name, sprite, Math.Min(width, height * size.X / size.Y));

        // A figure's part has its pivot at a joint, which would push it into the text.
        picture.Layout!.Pivot = new(.5f);
        return picture;
    }
}
