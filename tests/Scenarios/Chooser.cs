using System.Runtime.CompilerServices;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>Decides what the player presses when the scenario does not say it.</summary>
sealed class Chooser(Random chance)
{
    // A dialog that still opens may ignore a press.
    const int Attempts = 3;

    static readonly string[] waysOut =
        ["Close", "XBtn", "Leave", "Cancel", "Later", "Skip", "Collect", "Claim", "Agree", "Confirm", "Continue", "Spin", "Start"];
    static readonly string[] lastResorts = ["Buy", "Purchase", "Yes", "Disagree"];

    readonly Dictionary<string, int> picks = [];
    readonly ConditionalWeakTable<Node, StrongBox<int>> attempts = [];

    /// <summary>By chance among those that were pressed least in this scenario, so that every pick and every option has its turn.</summary>
    public Node Pick(List<Node> nodes)
    {
        var least = nodes.GroupBy(node => picks.GetValueOrDefault(Key(node))).MinBy(group => group.Key)!;
        var chosen = least.ElementAt(chance.Next(least.Count()));
        picks[Key(chosen)] = least.Key + 1;
        return chosen;
    }

    /// <summary>What gets rid of a pop-up with the least harm. Where that does not help, its other buttons follow.</summary>
    public Node WayOut(List<Node> nodes)
    {
        var chosen = nodes.MinBy(node => (attempts.GetOrCreateValue(node).Value + Reluctance(node), Rank(node)))!;
        attempts.GetOrCreateValue(chosen).Value++;
        return chosen;
    }

    static int Rank(Node node) => node.Name == "No" ? 0 : Array.FindIndex(waysOut, word => Says(node, word));

    static int Reluctance(Node node) => Attempts * (lastResorts.Any(word => Says(node, word)) ? 2 : Rank(node) < 0 ? 1 : 0);

    static bool Says(Node node, string word) => node.Name.Contains(word, StringComparison.OrdinalIgnoreCase);

    /// <summary>The same for a node in every copy of its dialog, and different for the copies of one item in it.</summary>
    public static string Key(Node node) => node.Parent is { } parent
        ? $"{Key(parent)}/{node.Name}{parent.Children.TakeWhile(other => other != node).Count(other => other.Name == node.Name)}"
        : "";
}
