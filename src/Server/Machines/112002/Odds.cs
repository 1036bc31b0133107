using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Pearldeep;

/// <summary>What the machine pays and how often; Odds_112002.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required FreeSpinOdds FreeSpins { get; init; }
    public required Weighted<double>[] PearlValues { get; init; }
    public required RespinOdds Respins { get; init; }

    public sealed record FreeSpinOdds(int Scatters, int Won, int Added);

    public sealed record RespinOdds(int Pearls, int Count, double[] Landing, double[] LastCell);

    /// <summary>The chance that a pearl lands on an empty cell of a reel.</summary>
    public double LandingChance(long totalBet, int reel, bool fillsReel)
    {
        int unlocked = UnlockTotalBets.Count(least => least <= totalBet);
        return fillsReel ? Respins.LastCell[reel] : Respins.Landing[Math.Max(0, unlocked - 1)];
    }
}
