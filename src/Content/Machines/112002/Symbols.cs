/*
 * Builds two sets of symbol nodes. Base symbols go through Make, in groups that share a winning
 * movement, and the pearl adds a field for its value. The respin set has a faint, smaller Filler
 * for most ids and a LinkPearl with states for locking and collecting. Sprite and node names are
 * formed from the id, so an id cannot change without its sprites.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.Pearldeep;

/// <summary>The symbols by their ids in the machine file: those of the base reels, and smaller ones for the respin reels.</summary>
static class Symbols
{
    public const int Wild = 1, Scatter = 2, Pearl = 1000;

    /// <summary>
    /// Together with Ranks these must stay an unbroken run: All makes their fillers with
    /// Enumerable.Range, from 1001 for 1011 - 1001 + 1 = 11 ids, and a gap would ask for a sprite
    /// of an unused id.
    /// </summary>
    const int Mermaid = 1001, Dolphin = 1002, Turtle = 1003, Seahorse = 1004, Fish = 1005, Crab = 1006;
    const float LinkScale = .7f, LinkPearlScale = .76f;

    /// <summary>In respins only pearls count, so the others are faint.</summary>
    const string Faint = "#58ffffff";

    /// <summary>
    /// Kept in rising order, because All reads the last entry as the end of the run.
    /// </summary>
    static readonly int[] Ranks = [1007, 1008, 1009, 1010, 1011];

    public static IEnumerable<Node> All =>
    [
        .. Make([Mermaid, .. Ranks], WinMove.Pulse),
        .. Make([Dolphin, Crab], WinMove.Hop),
        .. Make([Turtle, Seahorse], WinMove.Swing),
        .. Make([Fish], WinMove.Flip),
        .. Make([Wild, Scatter], WinMove.Gleam, shines: true),
        Symbol($"Slot_112002_S{Pearl}", SpriteOf(Pearl), WinMove.Gleam, shines: true).With(Value(size: 38, width: 108)),
        LinkPearl(),
        Filler(Wild).With(Image("Link", Sprites.Symbols + "wild-link").Scaled(LinkScale).Tinted(Faint).OnStage()),
        .. Enumerable.Range(Mermaid, Ranks[^1] - Mermaid + 1).Select(Filler),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    static IEnumerable<Node> Make(int[] ids, WinMove move, bool shines = false) =>
        ids.Select(id => Symbol($"Slot_112002_S{id}", SpriteOf(id), move, shines));

    /// <summary>
    /// Starts empty. Both pearls use the same node names, so the amount is found under the path
    /// "Txt/TxtRedChips" in either.
    /// </summary>
    static Node Value(float size, float width) => Area("Txt",
        Text("TxtRedChips", "", Styles.Make(size, "#ffffff", "#fff2a8", "#ffc63a", "#5a0a3c"), width).At(0, 4)).OnStage();

    /// <summary>
    /// "Art" and "Rolling" are two pictures of one symbol at the same scale and tint; only "Art"
    /// shows at first, so whatever shows one has to hide the other.
    /// </summary>
    static Node Filler(int id) => Spot($"Slot_112002_Link_S{id}",
        Image("Art", SpriteOf(id)).Scaled(LinkScale).Tinted(Faint).OnStage(),
        Image("Rolling", $"{SpriteOf(id)}-rolling").Scaled(LinkScale).Tinted(Faint).Hidden().OnStage());

    /// <summary>The game shows "PearlLinkBg" when it locks the pearl. "Over" plays when it is collected, and leaves it faint.</summary>
    static Node LinkPearl() => Spot($"Slot_112002_Link_S{Pearl}",
        Image("PearlLinkBg", Sprites.Panel + "cell-held").Hidden().OnStage(),
        Image("Light", "glow", 190).Hidden().OnStage(),
        Image("Art", SpriteOf(Pearl)).Scaled(LinkPearlScale).OnStage(),
        Image("Rolling", $"{SpriteOf(Pearl)}-rolling").Scaled(LinkPearlScale).Hidden().OnStage(),
        Value(size: 32, width: 112),
        Effects.Glitter("Sparks", 110, 80, rate: .5f).Hidden().OnStage(),
        Effects.Burst("appear_flash_particle", radius: 110, count: 12).Hidden().OnStage())
        .Plays(
            Once("Normal"),
            Once("Appear", Bump("Art", 1.4f), Bump("Txt", 1.4f), Flare("Light"), Show("appear_flash_particle", until: Effects.BurstTime)),
            Once("Idle", Show("Sparks")),
            Once("Over", Bump("Art", 1.35f), Bump("Txt", 1.5f), Flare("Light"),
                Move("Art", Channel.Alpha, new Key(.25f, 1), new Key(.6f, .35f))));
}
