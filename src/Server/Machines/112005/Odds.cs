/*
 * Holds the settings, many of which are looked up by position: SpinsWon by scatters, SpinsAdded by
 * drums, Wheel by roll and then by sector. LevelOf works out the progress from the count of gold
 * rhinos, so the state needs no level of its own.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Hornwind;

/// <summary>What the machine pays and how often; Odds_112005.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required int[] SpinsWon { get; init; }
    public required int[] SpinsAdded { get; init; }
    public required int[][] Wheel { get; init; }
    public required int[] SectorWeights { get; init; }
    public required int[] RhinosPerLevel { get; init; }
    public required Weighted<int>[] Multipliers { get; init; }
    public required int WheelMultiplier { get; init; }
    public required AlbumOdds Album { get; init; }

    /// <summary>The level that so many gold rhinos reach, from -1 up, and how many more the next one needs.</summary>
    public (int Level, int Needed) LevelOf(int rhinos)
    {
        // With [4, 6], 7 rhinos pass the 4 and leave 3, which is under 6: level 0, and 3 more
        // needed. No rhinos give (-1, 4), and 10 or more give (1, 0).
        foreach (var (level, needed) in RhinosPerLevel.Index())
        {
            if (rhinos < needed)
                return (level - 1, needed - rhinos);
            rhinos -= needed;
        }
        return (RhinosPerLevel.Length - 1, 0);
    }
}

sealed record AlbumOdds
{
    public required int[] Badges { get; init; }
    public required Weighted<int>[] BadgeCounts { get; init; }
    public required Weighted<Gift>[] Gifts { get; init; }
    public required int BonusSpins { get; init; }
    public required Weighted<int>[] BonusMultipliers { get; init; }
    public required PageOdds[] Pages { get; init; }

    public sealed record Gift(GiftType Type, int Coins);

    public sealed record PageOdds(int CardPrice, int DoublingWorth, int Spins, int Rhinos, int Multiplier);
}
