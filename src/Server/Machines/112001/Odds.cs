/*
 * Holds the machine's odds and chooses between two sets of coin odds by the total bet alone:
 * TwoPanels from DoublePowerBet upwards, OnePanel below it.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Coinscale;

/// <summary>What the machine pays and how often; Odds_112001.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required long DoublePowerBet { get; init; }
    public required FreeSpinOdds FreeSpins { get; init; }
    public required Weighted<double>[] CoinValues { get; init; }
    public required RespinOdds Respins { get; init; }
    public required CoinOdds OnePanel { get; init; }
    public required CoinOdds TwoPanels { get; init; }

    public sealed record FreeSpinOdds(int Scatters, int Won, int Added);

    public sealed record RespinOdds(int Coins, int Count, double PickChance, Weighted<int>[] Picks);

    public sealed record CoinOdds(double Dragons, double Landing);

    /// <summary>
    /// The limit itself counts: a bet equal to DoublePowerBet already has double power, and CoinsAt
    /// follows the same test.
    /// </summary>
    public bool HasDoublePower(long totalBet) => totalBet >= DoublePowerBet;

    public CoinOdds CoinsAt(long totalBet) => HasDoublePower(totalBet) ? TwoPanels : OnePanel;
}
