using System.Text.Json.Serialization;

namespace Parlune.Server.Slots;

/// <summary>
/// A machine's jackpot ticker: a value per unit of total bet that climbs with the clock and starts again above its
/// limit. The client keeps counting between two answers, so both must follow the same rule.
/// </summary>
public sealed record Jackpot
{
    const double headStartPerId = 7.31;

    public int JackpotId { get; init; }
    public int JackpotType { get; init; }
    public double BaseValue { get; init; }
    public double MaxValue { get; init; }
    public double IncPerSec { get; init; }

    /// <summary>One jackpot level's share of the value.</summary>
    public required double[] JackpotLevelRatios { get; init; }

    [JsonIgnore]
    public string Key => JackpotId.ToString();

    public double ValueAt(DateTimeOffset time)
    {
        // Each ticker has a head start of its own, or machines with the same limits would show one number in the lobby.
        double climbed = time.ToUnixTimeMilliseconds() / 1000d * IncPerSec + JackpotId * headStartPerId;
        return BaseValue + climbed % (MaxValue - BaseValue + 1);
    }

    /// <summary>A value of this ticker as answers carry it.</summary>
    public Dictionary<string, double> ValueMap(double value) => new() { [Key] = value };

    /// <summary>What a level pays, in total bets.</summary>
    public double Rate(int level, double value) => JackpotLevelRatios[level] * value;

    /// <summary>What a <see cref="Prize"/> pays, be it one of these jackpots or not.</summary>
    public long ChipsOf(double prize, double value, long totalBet) =>
        Prize.JackpotLevel(prize) is { } level ? Win(level, value, totalBet).WinChips : Prize.Chips(prize, totalBet);

    /// <summary>What a level pays: exactly what the client shows, rounding included.</summary>
    public JackpotWin Win(int level, double value, long totalBet)
    {
        long chips = (long)Math.Round(JackpotLevelRatios[level] * Math.Round(value * totalBet));
        return new JackpotWin(JackpotId, JackpotType, level, chips, (int)(chips / totalBet));
    }
}
