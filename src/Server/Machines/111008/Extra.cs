using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

sealed class Extra : ExtraInfo
{
    public Cell[]? LockWildPositions { get; set; }
}
