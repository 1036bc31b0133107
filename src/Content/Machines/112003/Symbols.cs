/*
 * Builds the template of each symbol and names its sprite, which the pay table shows too. Make
 * covers what all symbols share and gives each a win move. Link takes a symbol from Make and adds
 * a bed, room for figures and further states. All pairs the ids with their moves or beds, so a new
 * symbol needs an entry there besides its constant.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Jadelight;

/// <summary>The symbols by their ids in the machine file.</summary>
static class Symbols
{
    /// <summary>
    /// The ids go into node and sprite names, so changing one also changes which sprite is looked
    /// up.
    /// </summary>
    public const int Wild = 1, Bronze = 1000, Gold = 1012, Jade = 1013, Pagoda = 1014, Drum = 1015;
    public const int GoldTeaser = 1016, JadeTeaser = 1017;

    const int Lion = 1001, Koi = 1002, Lantern = 1003, Fan = 1004;
    const float ValueY = -22, ValueWidth = 100, TagY = -54;

    static readonly int[] Ranks = [1005, 1006, 1007, 1008];

    public static IEnumerable<Node> All =>
    [
        .. Ranks.Select(id => Make(id, WinMove.Pulse)),
        Make(Lion, WinMove.Shake),
        Make(Koi, WinMove.Hop),
        Make(Lantern, WinMove.Swing),
        Make(Fan, WinMove.Swing),
        Make(GoldTeaser, WinMove.Pulse),
        Make(JadeTeaser, WinMove.Pulse),
        Make(Wild, WinMove.Gleam, shines: true).AlsoPlays(Once("appear", Bump("Art", 1.25f), Flare("Light"))),
        Link(Bronze, "cell-bronze", Value()),
        Link(Gold, "cell-gold", Value()),
        Link(Jade, "cell-jade", Value()),
        Link(Pagoda, "cell-gold"),
        Link(Drum, "cell"),
    ];

    /// <summary>
    /// SpriteOf(1000) gives "SlotSymbolAtlas_112003/S1000".
    /// </summary>
    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_112003_S{id}", SpriteOf(id), move, shines);

    /// <summary>
    /// A method rather than a shared field, so bronze, gold and jade each get nodes of their own.
    /// Label and tag start hidden.
    /// </summary>
    static Node[] Value() =>
    [
        Text("WinLabel", "", Styles.White(27), ValueWidth).At(0, ValueY).Hidden(),
        Image("Slot_112003_FSaddspin1", Sprites.Symbols + "add-spin-tag").At(0, TagY).Hidden(),
    ];

    /// <summary>The game shows its bed when it locks it. After "WinCollect" it stays faint.</summary>
    static Node Link(int id, string bed, params Node[] figures)
    {
        // Order -1 puts the bed behind the art. CCNode is made even without figures, as for the
        // pagoda and the drum, because the tracks below address it in every link symbol.
        var symbol = Make(id, WinMove.Gleam, shines: true).With(
            Image("Bed", Sprites.Panel + bed).Hidden().OnStage(order: -1),
            Area("CCNode", figures).OnStage());

        // Art and CCNode are siblings, so each movement is given to both; otherwise the figures
        // would stand still on a moving coin.
        Track[] Swell(float to, float time = .4f) => [.. Bump("Art", to, time), .. Bump("CCNode", to, time)];
        Track[] Beat() => [.. Pulse("Art", 1.14f, WinMoves.Time), .. Pulse("CCNode", 1.14f, WinMoves.Time)];
        // Ends at 0, leaving the symbol upright. Its 1.4 seconds match the swelling and the sparks
        // of "AddSpin".
        Track[] Rock(string path) => Through(path, Channel.Rotation, time: 1.4f, 0, 12, -12, 12, -12, 8, 0);
        // These states join those from Make. In "WinCollect" the art stays opaque until .25
        // seconds and then sinks to .4.
        return symbol.AlsoPlays(
            Once("Appear", Swell(1.3f), Flare("Light")),
            Loop("Win", Beat(), Show("Light"), Show("Sparks")),
            Once("AddSpin", Swell(1.25f, time: 1.4f), Rock("Art"), Rock("CCNode"), Show("Sparks", until: 1.4f)),
            Once("Give", Swell(.85f, time: .3f)),
            Once("AbsorbChips", Swell(1.25f, time: .3f), Flare("Light", time: .3f)),
            Then("CheckAllWin", "Normal", Beat(), Show("Sparks", until: 1.5f)),
            Once("WinCollect", Swell(1.3f), Flare("Light"), Move("Art", Channel.Alpha, new Key(.25f, 1), new Key(.6f, .4f))));
    }
}
