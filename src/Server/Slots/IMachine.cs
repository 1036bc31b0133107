using System.Text.Json;

namespace Parlune.Server.Slots;

/// <summary>
/// The rules of one machine. They are pure: an answer follows from the saved state, the request and chance alone,
/// so that any spin can be replayed, simulated or tested without a server. Found by name: Machine, then the id.
/// </summary>
public interface IMachine
{
    int SubjectId { get; }
    Jackpot Jackpot { get; }

    /// <summary>The outcomes that can be forced while developing, by name.</summary>
    IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    /// <summary>The least total bet at which a jackpot level can be won.</summary>
    long JackpotBet(int level);

    MachineState Load(string? saved);
    string Save(MachineState state);

    /// <summary>What the player may choose now. Inside a feature he must; between rounds he may spin instead.</summary>
    IReadOnlyList<Choice> Choices(MachineState state);

    /// <summary>Finds the choice that "params" select. False if it is not on offer, or if one is needed and none was sent.</summary>
    bool TryChoose(MachineState state, JsonElement? sent, out Choice? choice);

    /// <summary>What the next request plays. Only a paid spin costs its bet.</summary>
    SpinKind Next(MachineState state, Choice? choice = null);

    RoomEntry Enter(MachineState state);
    Turn Play(MachineState state, in Play play);
}

[Flags]
public enum SpinKind
{
    Paid = 1,
    Free = 2,
    /// <summary>A step of a game inside the round: a respin, a pick, the answer to a waiting choice.</summary>
    Bonus = 4,
    /// <summary>The request that collects a feature's win.</summary>
    Award = 8,
    /// <summary>A choice made between rounds, such as trading in collected items.</summary>
    Redeem = 16,
}

/// <summary>One request, with all that its answer may depend on besides the saved state.</summary>
/// <param name="JackpotValue">The ticker's value now.</param>
/// <param name="Choice">One of the choices on offer.</param>
/// <param name="Force">The outcome wanted while developing.</param>
public readonly record struct Play(long TotalBet, double JackpotValue, Chance Chance, Choice? Choice = null, Force? Force = null);

/// <summary>An answer and the state after it.</summary>
public sealed record Turn(MachineState State, SpinPanel Panel)
{
    /// <summary>Chips taken for this request.</summary>
    public long Cost { get; init; }

    /// <summary>Chips given with this answer. A feature's wins are held back until its last one.</summary>
    public long Paid { get; init; }

    /// <summary>This request's wins by what won them, whether paid now or later.</summary>
    public Gain[] Gains { get; init; } = [];

    /// <summary>This answer triggers free spins, more of them, or a bonus game.</summary>
    public bool StartsFeature { get; init; }

    /// <summary>The feature that this answer finishes, with its own win.</summary>
    public Gain? Finished { get; init; }

    /// <summary>What the first panel shows, where this answer has one.</summary>
    public int[][] Grid => Panel.PanelInfos![0].Panel;

    /// <summary>The client stays in the same round and plays on inside it.</summary>
    public bool RoundGoesOn => State.Bonus is not null;
}

public readonly record struct Gain(string Source, long Chips, int? JackpotLevel = null);
