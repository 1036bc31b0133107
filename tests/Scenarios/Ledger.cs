using System.Globalization;
using System.Text.Json;
using System.Text.RegularExpressions;
using Parlune.Engine;
using Parlune.Server.Slots;

namespace Parlune.Scenarios;

/// <summary>The running round as the server has played it, to hold against what the game shows.</summary>
sealed class Ledger
{
    readonly List<SpinPanel> answers = [];
    readonly List<(string Path, string Sum, bool OnPlate)> sums = [];
    readonly HashSet<string> jackpots = [];
    long paid;
    Node? scene;

    /// <summary>How many requests the machines have answered.</summary>
    public int Turns { get; private set; }

    public bool RoundGoesOn { get; private set; }

    public bool HasPlayedInThisVisit => scene is { Gone: false };

    /// <summary>
    /// What the spin panel shows when the round is over. Null when the player has left the machine since its last answer,
    /// and after free spins that no spin has won: they lead back to the album that gave them, which clears the panel.
    /// </summary>
    public string? Win => !HasPlayedInThisVisit || answers is [{ PanelInfos: null }, _, ..] ? null
        : paid == 0 ? "" : Sum(paid);

    public void Note(Turn turn, Node? machineScene)
    {
        if (!RoundGoesOn)
        {
            answers.Clear();
            sums.Clear();
            jackpots.Clear();
            paid = 0;
        }
        answers.Add(turn.Panel);
        paid += turn.Paid;
        jackpots.UnionWith(turn.Gains.Where(gain => gain.JackpotLevel != null).Select(gain => Sum(gain.Chips)));
        scene = machineScene;
        RoundGoesOn = turn.RoundGoesOn || turn.Panel.NextNotCost;
        Turns++;
    }

    /// <summary>A dialog shows a sum. The answer that confirms it may come only after the player has collected.</summary>
    /// <param name="onPlate">The machine shows the same sum beside the dialog.</param>
    public void NoteSum(Label label, bool onPlate) => sums.Add((label.Node.Path, label.Text, onPlate));

    /// <summary>The last answer may have been no spin but a choice, whose win the panel need not show.</summary>
    public void ForgetWin() => scene = null;

    /// <summary>
    /// Fails when a dialog has shown a sum that is no amount of chips in any answer of the round, or a jackpot whose plate
    /// has shown another one.
    /// </summary>
    public void CheckSums()
    {
        foreach (var (path, sum, onPlate) in sums)
        {
            var amount = new Regex($"(Win|Chips)\\w*\":{Regex.Escape(sum.Replace(",", ""))}[,}}]", RegexOptions.IgnoreCase);
            if (!answers.Any(answer => amount.IsMatch(JsonSerializer.Serialize(answer))))
                throw new StepException($"'{path}' has shown \"{sum}\", which the server has not named. The round has paid {paid:N0}.");
            if (jackpots.Contains(sum) && !onPlate)
                throw new StepException($"'{path}' has shown the jackpot \"{sum}\", which stood on no plate.");
        }
        sums.Clear();
    }

    static string Sum(long chips) => chips.ToString("N0", CultureInfo.InvariantCulture);
}
