using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Coinscale;

/// <summary>Nothing is collected between rounds: only free spins and respins are saved.</summary>
sealed record State : MachineState;
