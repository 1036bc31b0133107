using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>
/// The dialogs in which a machine's features begin and end. A machine gives them its own head, body and emblem; what
/// stands on them has the names that the game looks for.
/// </summary>
static class FeatureDialogs
{
    /// <summary>Opens by itself; "Close" ends with the dialog gone. Positions are those on a drawing of the screen.</summary>
    public static Node Make(string name, Node head, Node body, string title, Node[] emblem, params IEnumerable<Node> parts) => View(name,
        Image("Rays", "SlotCommonAtlas/rays", 900).At(0, 14).Tinted("#a0ffffff"),
        View("UI", [body.Blocking(), head, .. emblem, Text("Title", title, Styles.Gold(64), 560).Written(690, 292), .. parts]))
        .Plays(
            Once("Open", Grow("UI", from: .8f, time: .28f), FadeIn(time: .12f), Turn("Rays", 18)),
            Once("Close", Scale("UI", new Key(0, 1), new Key(.14f, .92f, KeyCurve.In)), FadeOut(time: .14f)));

    /// <summary>How many spins the player has won, and the button that starts them.</summary>
    public static Node[] Won() =>
    [
        Text("Won", "YOU HAVE WON", Styles.Lilac(26)).Written(690, 384),
        Text("FreeNumTxt", "", Styles.White(136)).Written(690, 512),
        Start(574),
    ];

    /// <summary>A field in which the game counts a sum up.</summary>
    public static Node[] Sum(float y, float height, float size) =>
    [
        Field("SumField", 540, height).Place(420, y, 540, height),
        Text("WinNumTxt", "", Styles.Gold(size), 510).Written(690, y + height / 2 + size * .36f),
    ];

    /// <summary>In how many free spins it was won.</summary>
    public static Node[] InSpins() =>
    [
        Text("In", "FREE SPINS", Styles.Lilac(24), 300, align: Align.Start).Written(800, 546),
        Text("FreeNumTxt", "", Styles.Lilac(24), 60, align: Align.End).Written(610, 546),
    ];

    public static Node Start(float y) => Button("StartBtn", "START", Paint.Green, 300, 96).Place(540, y, 300, 96);

    public static Node Collect(float y) => Button("CollectBtn", "COLLECT", Paint.Green, 320, 96).Place(530, y, 320, 96);

    public static Node[] Emblem(string sprite, bool coins = false, string? blaze = null, string name = "Emblem") =>
    [
        .. coins ? new[] { Image("CoinLeft", "coin", 110).At(-95, 205).Turned(16), Image("CoinRight", "coin", 110).At(95, 205).Turned(-14) } : [],
        .. blaze == null ? Array.Empty<Node>() : [Image("Blaze", blaze, 240).At(0, 240)],
        Image(name, sprite, 180).At(0, 224),
    ];
}
