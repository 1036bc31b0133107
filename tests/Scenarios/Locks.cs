using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>What a bet opens in a machine, as its padlocks, shades and signs tell it. Some name the bet, too.</summary>
static class Locks
{
    /// <summary>
    /// The nodes that are seen only while something is shut, in the order of the bets that open it: a row for each board.
    /// </summary>
    static readonly string[][] locks =
    [
        [.. Enumerable.Range(5, 5).Select(hits => $"Bet{hits}/text_bet")],
        [.. Enumerable.Range(1, 5).Select(star => $"Slot_111001_Up{star}/text_bet")],
        ["jackpotTitle/mask_1", "jackpotTitle/mask_2", "jackpotTitle/mask_3"],
        ["Slot_111003_SuperBonusCounter/Locked"],
        ["Slot_112001_Logo/UI/Padlock"],
        ["Mini/Padlock", "Minor/Padlock", "Major/Padlock", "Grand/Padlock"],
        ["Collectbg_mask"],
        ["Slot_112007_tree/Bet"],
    ];

    public static string? Fault(Finder finder, long bet, long[] opening)
    {
        foreach (string[] board in locks)
        {
            foreach (var (name, least) in board.Zip(opening))
            {
                if (finder.Find(name) is not { } node)
                    continue;
                if (node.ActiveInTree != bet < least)
                    return $"'{node.Path}' is {(node.ActiveInTree ? "seen" : "hidden")} at a bet of {bet:N0}. {least:N0} opens it.";
                if (node.ActiveInTree && node.GetBelow<Label>() is { } sign && !NamedChips.FormsOf(least).Intersect(sign.Text.Split(' ')).Any())
                    return $"'{node.Path}' says \"{sign.Text}\", and {least:N0} opens it.";
            }
        }
        return null;
    }
}
