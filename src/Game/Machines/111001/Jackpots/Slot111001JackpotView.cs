using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>
/// A board whose levels open with the bet. The rapid hits and the stars share one list of jackpots, in turn.
/// </summary>
public abstract class Slot111001JackpotView(Node node, int firstRatio) : JackpotView(node)
{
    protected override int GetRatioIndex(int level) => 2 * (level - 1) + firstRatio;

    public override void HandleEvent(SlotEventType eventType, object[] args)
    {
        if (eventType == SlotEventType.TYPE_SLOT_BET_CHANGED)
            UpdateJackpotLockStatus(UnlockLevel);
    }

    protected int UnlockLevel => machineState.Bet.GetFeatureUnlockLevel();

    protected void ShowUnlockBets(List<Label> betTexts, int decimals)
    {
        var bets = machineState.Bet.UnlockTotalBetList;
        for (int i = 0; i < betTexts.Count && i < bets.Count; i++)
            betTexts[i].Text = $"BET {bets[i].GetAbbreviationFormat(decimals)}";
    }

    /// <summary>The parts with a number in their name, as far as there are any.</summary>
    protected static List<T> Numbered<T>(int from, int to, Func<int, T?> find) where T : class
    {
        var found = new List<T>();
        for (int n = from; n <= to; n++)
        {
            if (find(n) is { } part)
                found.Add(part);
        }
        return found;
    }
}
