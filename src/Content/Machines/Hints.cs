using Parlune.Engine;
using static Parlune.Content.Kit;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>What shows a new player the way at the spin panel.</summary>
static class Hints
{
    const float BobHeight = 9;

    /// <summary>How far the hand moves towards the button.</summary>
    const float Reach = 22;

    public static IEnumerable<Node> All =>
    [
        TapToSpin(),
        RaiseBet("IncreaseBet", "RAISE YOUR BET FOR BIGGER WINS"),
        RaiseBet("IncreaseBet2", "HIGHER BETS WIN BIGGER JACKPOTS"),
    ];

    /// <summary>Stands on the spin button, below its picture.</summary>
    static Node TapToSpin() => Area("TapSpinTip",
        Image("Ring", "glow", width: 330).Tinted("#c8ff90"),
        Bubble("Tip", "TAP TO SPIN!", width: 230, height: 70).At(-10, 92),
        Image("Hand", "hand", width: 110).At(-96, 34).Turned(-100))
        .Plays(Loop("Idle",
            Pulse("Ring", to: 1.15f),
            Bob("Tip", BobHeight),
            Through("Hand", Channel.X, time: 1, 0, Reach, 0)));

    static Node RaiseBet(string name, string text) => Area(name,
        Area("Tip", Bubble("Bubble", text, width: 290, height: 84)))
        .Plays(Loop("Idle", Bob("Tip", BobHeight)));
}
