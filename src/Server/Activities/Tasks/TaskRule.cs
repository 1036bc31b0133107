using System.Text.Json.Serialization;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Tasks;

/// <summary>A task as a table describes it. Sums of chips are counted in the player's usual bets, so they grow with his level.</summary>
sealed record TaskRule
{
    [JsonConverter(typeof(JsonStringEnumConverter))]
    public TaskType Type { get; init; }

    public int Times { get; init; }
    public double Bets { get; init; }
    public int? Spins { get; init; }

    /// <param name="effort">Multiplies the target.</param>
    public PlayerTask Make(int id, UsualBet bet, double effort = 1) =>
        new(id, Type, Times > 0 ? (long)Math.Ceiling(Times * effort) : bet.Times(Bets * effort))
        {
            Over = Type == TaskType.WinsOver ? bet.Times(Bets) : null,
            Spins = (int?)(Spins * effort),
            SpinsUsed = Spins is null ? null : 0,
        };
}

/// <summary>What a player of some level can afford to bet for a long time: the measure of targets and rewards.</summary>
readonly record struct UsualBet(long Chips)
{
    const int betsInLevelReward = 20;

    public static UsualBet At(Progress progress, long level) => new(progress.Level(level).Chips / betsInLevelReward);

    /// <summary>Rounded to two leading digits, as the sums are shown to the player.</summary>
    public long Times(double bets)
    {
        double step = Math.Pow(10, Math.Floor(Math.Log10(Chips * bets)) - 1);
        return (long)(Math.Round(Chips * bets / step) * step);
    }
}
