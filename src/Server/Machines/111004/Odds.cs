using Parlune.Server.Slots;

namespace Parlune.Server.Machines.QueenNereb;

/// <summary>What the machine pays and how often; Odds_111004.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public int FreeSpins { get; init; }
    public required RespinOdds Respins { get; init; }

    public sealed record RespinOdds(int Masks, int Count, double LandingChance, Dictionary<string, PrizeTable> Prizes);

    public sealed record PrizeTable(int[] Values, int[] Weights);
}
