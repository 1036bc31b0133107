using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Coins and fireworks behind a dialog, the more the greater its prize.</summary>
public static class Celebration
{
    // Prizes in total bets.
    const int Medium = 10;
    const int Big = 50;
    const int Grand = 500;

    /// <summary>A dialog without the child "Celebration" stays as it is.</summary>
    public static void Play(Node dialog, long win, long totalBet) => dialog.Find<Animator>("Celebration")?.Play(StateFor(win, totalBet));

    static string StateFor(long win, long totalBet) => win <= 0 ? "Rest" : ((double)win / totalBet) switch
    {
        < Medium => "Small",
        < Big => "Medium",
        < Grand => "Big",
        _ => "Grand",
    };
}
