using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

sealed record State : MachineState
{
    /// <summary>The cells that are wild in every spin of the running free spins.</summary>
    public Cell[] LockedWilds { get; init; } = [];

    /// <summary>The award of the respins, drawn with the last one and paid when it is collected.</summary>
    public MiniSpin[] MiniSpins { get; init; } = [];
    public long Grand { get; init; }
}
