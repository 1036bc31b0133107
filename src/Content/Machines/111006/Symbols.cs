/*
 * Makes one node for each symbol id, with the move it plays on a win. Make derives both the node's
 * name and its sprite from the id, and Valued then adds the sums and jackpot covers to the link
 * ruby.
 */
using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;
using static Parlune.Content.Machines.Standing;

namespace Parlune.Content.Machines.EmberRoost;

/// <summary>The symbols by their ids in the machine file.</summary>
static class Symbols
{
    /// <summary>
    /// The numbers go into node and sprite names: 1013 becomes Slot_111006_S1013 and S1013 in the
    /// symbol atlas. A changed id therefore needs a sprite of the same number.
    /// </summary>
    public const int Wild = 1, Scatter = 2, Ruby = 1000, Hatchling = 1001, LinkRuby = 1013;
    const int Crown = 1002, Salamander = 1003, Brazier = 1004, Plume = 1005, EmptyFace = 2000;

    static readonly int[] Ranks = [1006, 1007, 1008, 1009, 1010];

    public static IEnumerable<Node> All =>
    [
        .. Ranks.Append(EmptyFace).Select(id => Make(id, WinMove.Pulse)),
        Make(Hatchling, WinMove.Hop),
        Make(Crown, WinMove.Gleam),
        Make(Salamander, WinMove.Shake),
        Make(Brazier, WinMove.Pulse),
        Make(Plume, WinMove.Swing),
        Make(Wild, WinMove.Pulse, shines: true),
        Make(Scatter, WinMove.Gleam, shines: true),
        Make(Ruby, WinMove.Gleam, shines: true).AlsoPlays(Loop("Loop", Pulse("Art", 1.08f), Show("Sparks"))),
        Valued(Make(LinkRuby, WinMove.Pulse, shines: true)),
    ];

    public static string SpriteOf(int id) => $"{Sprites.Symbols}S{id}";

    public static string JackpotRuby(string name) => $"{Sprites.Symbols}ruby-{name.ToLowerInvariant()}";

    static Node Make(int id, WinMove move, bool shines = false) => Symbol($"Slot_111006_S{id}", SpriteOf(id), move, shines);

    /// <summary>A link ruby shows its sum, or is covered by the ruby of a jackpot. Each look has a resting and a landing state.</summary>
    static Node Valued(Node ruby)
    {
        // The last jackpot name is left out, so it gets neither a covering ruby nor states.
        string[] jackpots = Counters.JackpotNames[..^1];
        static AnimatorState[] States(string prefix, string shown) =>
        [
            Once($"{prefix}_Normal", Show(shown)),
            Once($"{prefix}_Appear", Show(shown), Bump(shown, 1.35f), Bump("Art", 1.35f), Flare("Light")),
        ];

        // The sum and the covers start hidden, and each state shows just one of them. The sum's
        // states are WinText_Normal and WinText_Appear but show Node, the text's parent; a
        // jackpot's states and picture share its name.
        return ruby
            .With(Area("Node", Text("WinText", "", Styles.Gold(36), width: 108).At(0, 2)).Hidden().OnStage())
            .With(jackpots.Select(name => Image(name, JackpotRuby(name)).Hidden().OnStage()))
            .AlsoPlays([.. States("WinText", "Node"), .. jackpots.SelectMany(name => States(name, name))]);
    }
}
