namespace Parlune.Server.Players;

/// <summary>What every feature may need to know of a player. What only one needs lies in its own <see cref="Saved{T}"/>.</summary>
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

    /// <summary>The address that the player has bound; empty for none.</summary>
    public string Email { get; init; } = "";
}
