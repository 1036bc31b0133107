using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Sevens;

/// <summary>The machine's dialogs: a head with an emblem, a message or a sum, one button.</summary>
static class Dialogs
{
    const string Feature = "SlotFeatureAtlas_111001/";
    const string Panel = "SlotPanelAtlas_111001/";
    const string Symbols = "SlotSymbolAtlas_111001/";

    public static IEnumerable<Node> All =>
    [
        Begin("Slot_111001_FreeSpinBeginDialog"), End("Slot_111001_FreeSpinEndDialog"),
    ];

    static Node Begin(string name) => Board(name, "purple", "FREE SPINS", 580, Emblem(Symbols + "S2"),
        Text("Won", "YOU HAVE WON", Styles.Lilac(26)).Written(690, 384),
        Text("FreeNumTxt", "", Styles.White(136)).Written(690, 512),
        Start(574));

    static Node End(string name) => Board(name, "purple", "TOTAL WIN", 660, Emblem(Symbols + "S2", coins: true),
        Field("SumField", 540, 110).Place(420, 392, 540, 110),
        Text("WinNumTxt", "", Styles.Gold(78), 510).Written(690, 474),
        Text("In", "FREE SPINS", Styles.Lilac(24), 300, align: Align.Start).Written(800, 546),
        Text("FreeNumTxt", "", Styles.Lilac(24), 60, align: Align.End).Written(610, 546),
        Collect(574));

    public static Node Start(float y) => Button("StartBtn", "START", Paint.Green, 300, 96).Place(540, y, 300, 96);

    public static Node Collect(float y) => Button("CollectBtn", "COLLECT", Paint.Green, 320, 96).Place(530, y, 320, 96);

    public static Node[] Emblem(string sprite, bool coins = false, string? blaze = null) =>
    [
        .. coins ? new[] { Image("CoinLeft", "coin", 110).At(-95, 205).Turned(16), Image("CoinRight", "coin", 110).At(95, 205).Turned(-14) } : [],
        .. blaze == null ? Array.Empty<Node>() : [Image("Blaze", Panel + blaze, 240).At(0, 240)],
        Image("Emblem", sprite, 180).At(0, 224),
    ];

    /// <summary>The looks that all of the machine's dialogs share; "Close" ends with the dialog gone.</summary>
    public static Node Board(string name, string color, string title, float width, Node[] emblem, params IEnumerable<Node> parts) => View(name,
        Image("Rays", "SlotCommonAtlas/rays", 900).At(0, 14).Tinted("#a0ffffff"),
        View("UI",
        [
            Image("Body", $"{Panel}cabinet-{color}", 240, 240).Place(690 - width / 2, 300, width, 320).Blocking(),
            Image("Head", $"{Feature}head-{color}").Place(330, 66, 720, 270),
            .. emblem,
            Text("Title", title, Styles.Gold(64), 560).Written(690, 292),
            .. parts,
        ]))
        .Plays(
            Once("Open", Grow("UI", from: .8f, time: .28f), FadeIn(time: .12f), Turn("Rays", 18)),
            Once("Close", Scale("UI", new Key(0, 1), new Key(.14f, .92f, KeyCurve.In)), FadeOut(time: .14f)));
}
