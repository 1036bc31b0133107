using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

sealed record State : MachineState
{
    /// <summary>The cells that are wild in every spin of the running free spins.</summary>
    public Cell[] LockedWilds { get; init; } = [];
}
