/*
 * Holds the tables that Machine111003 and ChiliBonus draw from.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.PepperNoon;

/// <summary>What the machine pays and how often; Odds_111003.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required FreeSpinOdds FreeSpins { get; init; }
    public required RespinOdds Respins { get; init; }
    public required PickOdds Picks { get; init; }

    /// <summary>
    /// Both arrays are indexed by the suns beyond three, so five suns read entry 2 and need three
    /// entries.
    /// </summary>
    public sealed record FreeSpinOdds(int[] Won, int[] Added);

    public sealed record RespinOdds(int Count, double Landing, double ExtraChanceWithoutSuns);

    public sealed record PickOdds(Weighted<double>[] Coins, Weighted<Pot>[] Extras);
}
