using System.Text.Json;

namespace Parlune.Server.Slots;

/// <summary>
/// The rules of one machine. They are pure: an answer follows from the saved state, the request and chance alone,
/// so that any spin can be played again, simulated or tested without a server. Found by name: Machine, then the id.
/// </summary>
public interface IMachine
{
    int SubjectId { get; }
    Jackpot Jackpot { get; }

    /// <summary>The least total bet for each jackpot level, ascending.</summary>
    long[] UnlockTotalBets { get; }

    /// <summary>Names of outcomes that can be forced while developing.</summary>
    IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    object Load(string? saved);
    string Save(object state);

    /// <summary>What the next request plays. Only a paid spin costs its bet.</summary>
    SpinKind Next(object state);

    RoomEntry Enter(object state);
    Turn Play(object state, in Play play);
}

[Flags]
public enum SpinKind
{
    Paid = 1,
    Free = 2,
    /// <summary>A step of a game inside the round.</summary>
    Bonus = 4,
    /// <summary>The request that collects a feature's win.</summary>
    Award = 8,
}

/// <summary>One request, with all that its answer may depend on besides the saved state.</summary>
/// <param name="JackpotValue">The ticker's value now.</param>
/// <param name="Choice">What the player chose, where a machine lets him.</param>
/// <param name="Force">The outcome wanted while developing.</param>
public readonly record struct Play(long TotalBet, double JackpotValue, Chance Chance, JsonElement? Choice = null, Force? Force = null);

/// <summary>An answer and the state after it.</summary>
public sealed record Turn(object State, SpinPanel Panel)
{
    /// <summary>Chips taken for this request.</summary>
    public long Cost { get; init; }

    /// <summary>Chips given with this answer. A feature's wins are held back until its last one.</summary>
    public long Paid { get; init; }

    /// <summary>This request's wins by what won them, paid now or later; for the simulation.</summary>
    public Gain[] Gains { get; init; } = [];

    /// <summary>The feature this answer starts.</summary>
    public string? Started { get; init; }

    /// <summary>The client stays in the same round and plays on inside it.</summary>
    public bool RoundGoesOn { get; init; }
}

public readonly record struct Gain(string Source, long Chips);

/// <summary>A wish for an outcome. It waits for the first request of the right kind.</summary>
/// <param name="What">What shall happen, in the machine's own words.</param>
public sealed record Force(SpinKind When, string What, int Amount = 0);
