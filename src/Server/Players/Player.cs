namespace Parlune.Server.Players;

/// <summary>All the server knows of a player outside the machines. A request makes a new one, which is stored or dropped as a whole.</summary>
public sealed record Player
{
    public long Id { get; init; }

    /// <summary>Unix milliseconds, as all times here.</summary>
    public long Created { get; init; }
    public long LastLogin { get; init; }
    public long LastLogout { get; init; }

    public long Chips { get; init; }
    public long Level { get; init; } = 1;
    public long Experience { get; init; }
    public int VipLevel { get; init; } = 1;
    public long VipPoints { get; init; }
    public long Spins { get; init; }

    /// <summary>The version of the policy the player has agreed to.</summary>
    public int Policy { get; init; }

    /// <summary>What the client remembers of the steps it has guided the player through, as JSON text.</summary>
    public string Guide { get; init; } = "{}";
}
