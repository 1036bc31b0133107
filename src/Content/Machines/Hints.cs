using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>What shows a new player the way at the spin panel.</summary>
static class Hints
{
    public static IEnumerable<Node> All => [TapToSpin(), RaiseBet("IncreaseBet", "RAISE YOUR BET FOR BIGGER WINS"), RaiseBet("IncreaseBet2", "HIGHER BETS OPEN MORE JACKPOTS")];

    /// <summary>Stands on the spin button, below its picture.</summary>
    static Node TapToSpin() => Area("TapSpinTip",
        Image("Ring", "glow", 330).Tinted("#c8ff90"),
        Bubble("Tip", "TAP TO SPIN!", 230, 70).At(-10, 92),
        Image("Hand", "hand", 110).At(-96, 34).Turned(-100))
        .Plays(Loop("Idle", Pulse("Ring", 1.15f), Bob("Tip", 10), Move("Hand", Channel.X, new Key(0, 0), new Key(.5f, 22, KeyCurve.InOut), new Key(1, 0, KeyCurve.InOut))));

    static Node RaiseBet(string name, string text) => Area(name, Area("Tip", Bubble("Bubble", text, 290, 84)))
        .Plays(Loop("Idle", Bob("Tip", 8)));
}
