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
        // The payline is the middle row of classic reels, on which blanks lie between the symbols.
        PanelInfos = [new PanelInfo { Panel = [.. spin.Symbols.Select(symbol => new[] { Symbol.Blank, symbol, Symbol.Blank })] }],
        TotalWinInfo = WinInfo.Of(spin.WinChips, totalBet),
        ExtraInfo = new { Pos = new Cell(spin.Col, spin.Row) },
    });
}
