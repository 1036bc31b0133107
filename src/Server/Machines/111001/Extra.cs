using Parlune.Server.Slots;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>The machine's own part of an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>Lit marks, 0 to 10.</summary>
    public int FreeSpinCount { get; set; }

    /// <summary>The stage of the super bonus.</summary>
    public RunStage GameInGameStatus { get; set; }

    /// <summary>The symbol that fills the placeholders of the strips in this spin.</summary>
    public int? SpecialSymbolId { get; set; }

    /// <summary>Rapid-hit symbols.</summary>
    public Cell[]? JackpotPositions { get; set; }

    /// <summary>Where each kind of star landed; every star wins one spin of its kind.</summary>
    public Dictionary<string, Cell[]>? BonusGameResult { get; set; }

    /// <summary>On entering the room: spins of each kind still to play.</summary>
    public Dictionary<string, int>? GameInGameResult { get; set; }

    public long? FreeSpinAverageBet { get; set; }
}
