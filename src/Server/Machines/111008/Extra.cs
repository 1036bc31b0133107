using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

sealed class Extra : RespinExtra
{
    public Cell[]? LockWildPositions { get; set; }
    public MiniSpin[]? SmallGameSpinResult { get; set; }
    public WinInfo? GrandJackpotRewardInfo { get; set; }
}
