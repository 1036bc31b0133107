using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Pearldeep;

/// <summary>Nothing is collected between rounds, so the running features are all that is saved.</summary>
sealed record State : MachineState;
