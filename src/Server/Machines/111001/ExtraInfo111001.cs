using Parlune.Server.Slots;

namespace Parlune.Server.Machines;

/// <summary>The machine's own part of an answer.</summary>
public sealed record ExtraInfo111001
{
    /// <summary>Lit marks, 0 to 10.</summary>
    public int FreeSpinCount { get; init; }
    public RunStage GameInGameStatus { get; init; }

    /// <summary>What the player's flagged reel stops show in this spin.</summary>
    public int? SpecialSymbolId { get; init; }

    /// <summary>Gems, only when they won free spins.</summary>
    public Cell[]? Scatters { get; init; }

    /// <summary>Rapid-hit symbols.</summary>
    public Cell[]? JackpotPositions { get; init; }

    /// <summary>The ticker at the moment of a jackpot, shown while it is celebrated.</summary>
    public Dictionary<string, double>? RecordJackpotValues { get; init; }

    /// <summary>Tells the client to let the ticker run on after it.</summary>
    public Dictionary<string, double>? RefreshJackpotValues { get; init; }

    /// <summary>Where each kind of star landed; as many spins of its kind are won.</summary>
    public Dictionary<string, Cell[]>? BonusGameResult { get; init; }

    /// <summary>On entering the room: spins of each kind still to play.</summary>
    public Dictionary<string, int>? GameInGameResult { get; init; }

    public long? FreeSpinAverageBet { get; init; }
}
