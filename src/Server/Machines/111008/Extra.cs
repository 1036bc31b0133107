using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

sealed class Extra : RespinExtra
{
    public Cell[]? LockWildPositions { get; set; }

    /// <summary>At the award: a spin for each robot, in the order in which they are played.</summary>
    public SmallGame[]? SmallGameSpinResult { get; set; }

    /// <summary>At the award of a full board.</summary>
    public WinInfo? GrandJackpotRewardInfo { get; set; }
}

/// <summary>The spin of a mini slot as the client reads it.</summary>
sealed record SmallGame(long TotalBet, SpinPanel SpinPanel)
{
    public static SmallGame Of(MiniSpin spin, long totalBet) => new(totalBet, new SpinPanel
    {
        PanelInfos = [new PanelInfo { Panel = Grids.Classic(spin.Symbols) }],
        TotalWinInfo = WinInfo.Of(spin.WinChips, totalBet),
        ExtraInfo = new { Pos = new Cell(spin.Col, spin.Row) },
    });
}
