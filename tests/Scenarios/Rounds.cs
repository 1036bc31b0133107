using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>Plays a machine as a patient player: spins, and presses whatever a feature or dialog waits for.</summary>
sealed class Rounds(HeadlessHost host, Finder finder, Hand hand)
{
    const string Spin = "Canvas/SpinButton";
    const double LongestRound = 900;

    // A feature that shows nothing new for so long waits for the player.
    const double Pause = 1.5;

    static readonly string[] notForPlaying = ["SlotSpinUI", "GameTitleUI", "MainMenuTop"];
    static readonly string[] leadOn = ["Collect", "Start", "Confirm", "Continue", "Close", "Yes"];

    public void PlayOne()
    {
        Begin();
        GoOnUntil(() => CanSpin, "The round does not end.");
    }

    public void Begin()
    {
        GoOnUntil(() => CanSpin, "The machine does not let the player spin.");
        hand.Press(finder.Find(Spin)!);
        host.RunUntil(() => !CanSpin, 2);
    }

    /// <summary>Plays on for so many seconds; true when the round has ended before.</summary>
    public bool GoOn(double seconds)
    {
        double end = host.Stage.Clock.Time + seconds;
        GoOnUntil(() => CanSpin || host.Stage.Clock.Time >= end, "The round does not go on.");
        return CanSpin;
    }

    bool CanSpin => finder.FindShown(Spin) is { } button && hand.Obstacle(button) == null;

    void GoOnUntil(Func<bool> over, string complaint)
    {
        double end = host.Stage.Clock.Time + LongestRound;
        while (!host.RunUntil(over, Pause))
        {
            if (host.Stage.Clock.Time > end)
                throw new StepException($"{complaint} {finder.Explain(Spin)}");
            if (Choice() is { } node)
                hand.Press(node);
        }
    }

    /// <summary>What can be pressed now, best what leads on.</summary>
    Node? Choice() => finder.Shown()
        .Where(node => node.Components.Any(item => item is Button { Interactable: true } or HitBox { Running: true }))
        .Where(node => !notForPlaying.Any(name => IsPartOf(node, name)) && hand.Obstacle(node) == null)
        .OrderBy(node => Array.FindIndex(leadOn, word => node.Name.Contains(word, StringComparison.OrdinalIgnoreCase)) is >= 0 and var at ? at : leadOn.Length)
        .FirstOrDefault();

    static bool IsPartOf(Node? node, string name)
    {
        while (node != null && !node.Name.StartsWith(name))
            node = node.Parent;
        return node != null;
    }
}
