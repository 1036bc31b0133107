/*
 * Holds the numbers that Machine111006 draws and compares with: chances, thresholds, counts and
 * weighted values.
 */
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.EmberRoost;

/// <summary>What the machine pays and how often; Odds_111006.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required PhoenixOdds Phoenix { get; init; }
    public required FreeSpinOdds FreeSpins { get; init; }
    public required RespinOdds Respins { get; init; }
    public required Weighted<int>[] RubyValues { get; init; }

    public sealed record PhoenixOdds(double Paid, double Free, Weighted<int>[] Rubies);

    public sealed record FreeSpinOdds(int Scatters, int Frames, int MarksForSuper, int SuperFrames);

    /// <summary>
    /// Rubies is both the fewest frames that can turn into link rubies and the number that turn
    /// before More adds others.
    /// </summary>
    public sealed record RespinOdds(int Rubies, double Chance, double More, int Count, double Landing, double LastCell);
}
