using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>The sprites of a machine's dialogs, and the names by which its code finds their parts and states.</summary>
/// <param name="Head">What the title stands on.</param>
/// <param name="Body">A picture with borders; it is stretched.</param>
sealed record DialogStyle(string Head, string Body)
{
    public Box HeadBox { get; init; } = new(330, 66, 720, 270);

    /// <summary>The path of the node that holds the parts, such as "Node/UI"; with "" they are children of the root.</summary>
    public string Holder { get; init; } = "UI";
    public string OpenState { get; init; } = "Open";
    public string CloseState { get; init; } = "Close";

    /// <summary>For a machine without a head of its own: one of the kit's ribbons.</summary>
    public static DialogStyle Ribbon(Paint paint) =>
        new($"ribbon-{paint.ToString().ToLowerInvariant()}", "panel") { HeadBox = new(320, 208, 740, 140) };
}

/// <summary>
/// The dialogs in which a machine's features begin and end: a board, and parts to put on it. Boxes are measured on a landscape
/// screen; the board keeps to the middle and is narrow enough for a portrait one as it is. Each part that the game looks for
/// has its usual name, and takes another.
/// </summary>
static class FeatureDialogs
{
    const float TextWidth = 560;
    const float NoticeTime = 2;

    static readonly Box Body = Line(460, 320, width: 660);
    static readonly Box Title = Line(270, 84);
    static readonly Box EmblemBox = Line(160, 180, width: 180);
    static readonly Box ButtonBox = Line(622, 96, width: 320);

    /// <summary>The body has room for a headline above a low sum, or for a sum above a footnote.</summary>
    public static readonly Box Headline = Line(402, 118);
    public static readonly Box LowSum = Line(514, 92, width: 540);
    static readonly Box MiddleSum = Line(440, 110, width: 540);
    static readonly Box Footnote = Line(534, 36);

    /// <summary>A box in the middle of the board; y is the height of its own middle.</summary>
    public static Box Line(float y, float height, float width = TextWidth) => Box.Around(Box.Landscape.MiddleX, y, width, height);

    /// <summary>Good news, with rays and sparks. Where the game counts a sum up on it, the celebration grows with the prize.</summary>
    public static Node Make(string name, DialogStyle style, string title, params IEnumerable<Node> parts) =>
        Board(name, style, title, [Celebration()], [.. parts, Effects.Glitter("Sparks", Body.Width, Body.Height + Title.Height)]);

    /// <summary>A feature that has paid nothing: no rays, no coins, nothing to collect.</summary>
    public static Node Loss(string name, DialogStyle style, Node emblem, string comfort, string button = "CollectBtn") =>
        Board(name, style, "NO WIN", [],
        [
            emblem,
            Text("Comfort", "BETTER LUCK NEXT TIME", Styles.White(44)).Place(MiddleSum),
            Note(comfort),
            Press(button, "CONTINUE"),
        ]);

    /// <summary>Good news without a button: it has faded when its opening state ends.</summary>
    public static Node Notice(string name, DialogStyle style, string title, params IEnumerable<Node> parts) =>
        Make(name, style, title, parts).AlsoPlays(Once(style.OpenState,
            Grow(style.Holder, from: .6f, time: .35f),
            Move("", Channel.Alpha, new Key(0, 0), new Key(.15f, 1), new Key(NoticeTime, 1), new Key(NoticeTime + .3f, 0))));

    /// <summary>The picture over the title.</summary>
    public static Node Emblem(string sprite, string name = "Emblem") =>
        Image(name, sprite).Place(EmblemBox).Plays(Loop("Idle", Pulse(to: 1.06f, time: 1.4f)));

    /// <summary>Goes before the emblem, to lie behind it.</summary>
    public static Node Blaze(string sprite) => Image("Blaze", sprite).Place(EmblemBox.Resized(240, 240).Moved(down: -16));

    /// <summary>Go before the emblem, to lie behind it.</summary>
    public static Node Coins() => Area("Coins",
        Image("Left", "coin", 110).At(-95, 0).Turned(16),
        Image("Right", "coin", 110).At(95, 0).Turned(-14))
        .Place(EmblemBox.Moved(down: 19));

    /// <summary>How many spins the player has won.</summary>
    public static Node[] Won(string number = "FreeNumTxt") =>
    [
        YouHaveWon(),
        Text(number, "", Styles.White(136)).Place(Line(470, 180)),
    ];

    /// <summary>How many spins come on top of the running ones: "+5".</summary>
    public static Node[] WonMore(string number = "FreeNumTxt")
    {
        var line = Line(480, 180);
        return
        [
            YouHaveWon(),
            Text("Plus", "+", Styles.White(136), align: Align.End).Place(line.Column(0, 2).Moved(right: -10)),
            Text(number, "", Styles.White(136), align: Align.Start).Place(line.Column(1, 2).Moved(right: -10)),
        ];
    }

    /// <summary>A field in which the game counts a sum up.</summary>
    public static Node[] Sum(string name = "WinNumTxt", Box? box = null)
    {
        var field = box ?? MiddleSum;
        return
        [
            Field("SumField", field.Width, field.Height).Place(field),
            Text(name, "", Styles.Gold(MathF.Round(field.Height * .72f))).Place(field.Resized(field.Width - 30, field.Height)),
        ];
    }

    /// <summary>"IN 12 FREE SPINS" below the sum.</summary>
    public static Node[] InSpins()
    {
        var count = Footnote.Resized(46, Footnote.Height).Moved(right: -56);
        var words = count with { Width = 200 };
        return
        [
            Text("In", "IN", Styles.Lilac(26), align: Align.End).Place(words.Moved(right: -words.Width)),
            Text("FreeNumTxt", "", Styles.White(26)).Place(count),
            Text("Spins", "FREE SPINS", Styles.Lilac(26), align: Align.Start).Place(words.Moved(right: count.Width)),
        ];
    }

    /// <summary>A small line above the button.</summary>
    public static Node Note(string text) => Text("Note", text, Styles.Lilac(26)).Place(Footnote);

    public static Node Start(string name = "StartBtn") => Press(name, "START");

    public static Node Collect(string name = "CollectBtn") => Press(name, "COLLECT");

    public static Node Press(string name, string caption) =>
        Button(name, caption, Paint.Green, ButtonBox.Width, ButtonBox.Height).Place(ButtonBox);

    /// <summary>A small line of text; y is the height of its middle.</summary>
    public static Node SmallLine(string name, string text, float y) => Text(name, text, Styles.Lilac(26)).Place(Line(y, Footnote.Height));

    /// <summary>Hides one of a finished dialog's parts, such as the title where its head has one drawn in.</summary>
    public static Node Without(this Node dialog, string path)
    {
        dialog.Find(path)!.Hidden();
        return dialog;
    }

    static Node YouHaveWon() => SmallLine("Won", "YOU HAVE WON", y: 374);

    static Node Board(string name, DialogStyle style, string title, Node[] behind, Node[] parts)
    {
        var dialog = View(name, behind);
        var holder = dialog;
        foreach (string step in style.Holder.Split('/', StringSplitOptions.RemoveEmptyEntries))
            holder = holder.With(View(step)).Children[^1];
        holder.With(
        [
            Image("Body", style.Body).Place(Body).Blocking(),
            Image("Head", style.Head, style.HeadBox.Width, style.HeadBox.Height).Place(style.HeadBox),
            .. parts,
            Text("Title", title, Styles.Gold(64)).Place(Title),
        ]);
        return dialog.Plays(
            Once(style.OpenState, Grow(style.Holder, from: .8f, time: .28f), FadeIn(time: .12f)),
            Once(style.CloseState, Scale(style.Holder, new Key(0, 1), new Key(.14f, .92f, KeyCurve.In)), FadeOut(time: .14f)));
    }

    /// <summary>Lies behind the board. The game's <c>Celebration</c> chooses the state; places are parts of the screen's size.</summary>
    static Node Celebration()
    {
        var fireworks = View("Fireworks",
            Scenery.Firework("Gold", Effects.Gold, radius: 190, pause: .2f).Pinned(.14f, .76f),
            Scenery.Firework("Cyan", "#70e8ff", radius: 170, pause: .5f).Pinned(.86f, .8f),
            Scenery.Firework("Pink", "#ff80d0", radius: 150, pause: .75f).Pinned(.16f, .26f),
            Scenery.Firework("Green", "#90ff80", radius: 160, pause: .35f).Pinned(.85f, .24f));
        var fountains = View("Fountains",
            Effects.CoinFountain("Left", height: 620, handful: 8, rate: 7).Pinned(.13f, 0),
            Effects.CoinFountain("Right", height: 620, handful: 8, rate: 7).Pinned(.87f, 0));
        return View("Celebration",
            Effects.Rays("Rays"),
            fireworks.Hidden(),
            Effects.CoinFountain("Handful", height: 460, handful: 20, rate: 0).Hidden(),
            fountains.Hidden(),
            Effects.CoinRain("Rain", rate: 16).Hidden(),
            Shade("Flash", "#80ffffff").Hidden())
            .Plays(
                Once("Rest"),
                Once("Small", Show("Handful")),
                Once("Medium", Show("Handful"), Show("Fountains")),
                Once("Big", Show("Handful"), Show("Fountains"), Show("Rain")),
                Once("Grand", Show("Handful"), Show("Fountains"), Show("Rain"), Show("Fireworks"),
                    Show("Flash", until: .5f), FadeOut("Flash", time: .5f)));
    }
}
