/*
 * Holds the tables that Machine112006 and its forced outcomes read, several of them by position,
 * so their order and length matter.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Stonehiss;

/// <summary>What the machine pays and how often; Odds_112006.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required Weighted<int[]>[] PaidAreas { get; init; }
    public required Weighted<int[]>[] FreeAreas { get; init; }
    /// <summary>
    /// Indexed by the width of the joined reels minus 2.
    /// </summary>
    public required double[] FeatureSymbolStays { get; init; }
    public required int SymbolsForFeature { get; init; }
    public required FixedOffer[] Offers { get; init; }
    public required Weighted<Offer>[] RandomOffers { get; init; }
    /// <summary>
    /// Indexed by the bonus symbols beyond SymbolsForFeature.
    /// </summary>
    public required int[] Respins { get; init; }
    /// <summary>
    /// Indexed by reel, which is also the jackpot level.
    /// </summary>
    public required Tower[] Towers { get; init; }

    public sealed record FixedOffer(int SymbolId, int SpinCount, double Fills);

    public sealed record Tower(int Gems, double Chance);
}
