using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ThreeRoofs;

/// <summary>The houses are the locked cells of the bonus: a cell's symbol is the type of its house, its value the hidden prize.</summary>
sealed record State : MachineState;
