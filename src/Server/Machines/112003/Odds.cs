/*
 * Holds the figures by which Machine112003 draws and pays, with a record each for free spins,
 * respins and the pot.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Jadelight;

/// <summary>What the machine pays and how often; Odds_112003.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required int CoinsForChoice { get; init; }
    public required Weighted<double>[] CoinValues { get; init; }
    public required FreeSpinOdds FreeSpins { get; init; }
    public required RespinOdds Respins { get; init; }
    public required PotOdds Pot { get; init; }

    public sealed record FreeSpinOdds(int Won, int IngotsForMore, int Added, double Grand);

    public sealed record RespinOdds(int Count, Weighted<int>[] Landings, double AddsRespin);

    /// <summary>
    /// Jackpots has one weight per level, at the level's index; the last of Levels caps the wilds.
    /// </summary>
    public sealed record PotOdds(double Opens, int[] Levels, int[] Jackpots);
}
