using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.FeatureDialogs;

namespace Parlune.Content.Machines.SevensAglow;

/// <summary>The machine's dialogs: a head with an emblem, a message or a sum, one button.</summary>
static class Dialogs
{
    public static IEnumerable<Node> All =>
    [
        Begin("Slot_111001_FreeBegin", "purple", "FREE SPINS"),
        Begin("Slot_111001_FreeSuperBonus", "orange", "SUPER FREE SPINS", Sprites.Panel + "blaze-orange"),
        End("Slot_111001_FreeEnd", won: true), End("Slot_111001_FreeNext", won: false),
        Extra(), RapidHit(), StarJackpot(), BonusBegin(), BonusEnd(),
    ];

    static Node Begin(string name, string color, string title, string? blaze = null) =>
        Board(name, color, title, 580, Emblem(Sprites.Symbols + "S2", blaze: blaze), Won());

    static Node End(string name, bool won) => Board(name, "purple", won ? "TOTAL WIN" : "NEXT TIME", 660, Emblem(Sprites.Symbols + "S2", coins: won),
    [
        .. won ? Sum(392, 110, 78) : [Text("Comfort", "THE GEMS STAY WITH YOU", Styles.White(34), 560).Written(690, 460)],
        .. InSpins(),
        Collect(574),
    ]);

    /// <summary>Comes and goes by itself.</summary>
    static Node Extra() => View("Slot_111001_FreeExtraspins", View("UI",
        Image("Rays", "SlotCommonAtlas/rays", 800).At(0, 0).Tinted("#a0ffffff"),
        Image("Head", Sprites.Feature + "head-purple").Place(330, 226, 720, 270),
        Image("Emblem", Sprites.Symbols + "S2", 180).Place(600, 230, 180, 180),
        Text("Title", "EXTRA FREE SPINS", Styles.Gold(52), 560).Written(690, 450),
        Text("FreeNumTxt", "", Styles.White(120)).Written(690, 600)))
        .Plays(Once("Open", Grow("UI", from: .6f, time: .35f), FadeIn("UI"),
            Move("UI", Channel.Alpha, new Key(.2f, 1), new Key(2, 1), new Key(2.3f, 0))));

    static Node RapidHit() => Board("Slot_111001_FreeJackpot", "red", "JACKPOT", 660, Emblem(Sprites.Symbols + "Slot_111001_JPrapidHit", blaze: Sprites.Panel + "blaze-orange", name: "JackpotHit"),
    [
        Image("jackpotCount", Sprites.Feature + "Slot_111001_sz_5").Place(436, 344, 126, 126),
        Text("Hits", "RAPID HITS", Styles.White(62), 420).Written(756, 434),
        .. Sum(478, 86, 66),
        Collect(576),
    ]);

    static Node StarJackpot() => Board("Slot_111001_JackpotEnd", "red", "JACKPOT", 660, Emblem(Sprites.Panel + "star-won-5", blaze: Sprites.Panel + "blaze-red"),
    [
        Image("Grand", Sprites.Feature + "Slot_111001_jackpotend_grand").Place(470, 342, 440, 118),
        .. Sum(466, 94, 70),
        Collect(576),
    ]);

    static Node BonusBegin() => Board("Slot_111001_BonusClassicBegin", "red", "SUPER BONUS", 620, Emblem(Sprites.Feature + "slot-blue"),
    [
        .. Enumerable.Range(0, 5).Select(i => Image($"Star{i}", $"{Sprites.Symbols}S{2001 + i}", 96).Place(434 + 104 * i, 366, 96, 96)),
        Text("Rule", "EVERY STAR OPENS ITS MACHINE", Styles.White(26), 560).Written(690, 516),
        Start(574),
    ]);

    static Node BonusEnd() => Board("Slot_111001_BonusClassicEnd", "red", "TOTAL WIN", 660, Emblem(Sprites.Feature + "slot-blue", coins: true),
        [.. Sum(392, 110, 78), Text("In", "IN THE SUPER BONUS", Styles.Lilac(24), 400).Written(690, 546), Collect(574)]);

    static Node Board(string name, string color, string title, float width, Node[] emblem, params IEnumerable<Node> parts) => Make(name,
        Image("Head", $"{Sprites.Feature}head-{color}").Place(330, 66, 720, 270),
        Image("Body", $"{Sprites.Panel}cabinet-{color}", 240, 240).Place(690 - width / 2, 300, width, 320), title, emblem, parts);
}
