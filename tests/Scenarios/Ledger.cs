using System.Globalization;
using Parlune.Engine;
using Parlune.Server.Slots;

namespace Parlune.Scenarios;

/// <summary>The running round as the server has played it, to hold against what the game shows.</summary>
sealed class Ledger
{
    readonly List<SpinPanel> answers = [];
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
        : paid == 0 ? "" : paid.ToString("N0", CultureInfo.InvariantCulture);

    public void Note(Turn turn, Node? machineScene)
    {
        if (!RoundGoesOn)
        {
            answers.Clear();
            paid = 0;
        }
        answers.Add(turn.Panel);
        paid += turn.Paid;
        scene = machineScene;
        RoundGoesOn = turn.RoundGoesOn || turn.Panel.NextNotCost;
        Turns++;
    }

    /// <summary>The last answer may have been no spin but a choice, whose win the panel need not show.</summary>
    public void ForgetWin() => scene = null;
}
