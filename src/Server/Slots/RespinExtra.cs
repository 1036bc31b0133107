namespace Parlune.Server.Slots;

/// <summary>The keys of a respin game whose symbols carry values. A machine with more of its own derives from it.</summary>
public class RespinExtra : ExtraInfo
{
    /// <summary>The symbols with a value that have landed with this answer.</summary>
    public LockedCell[]? NewLinkInfos { get; set; }

    /// <summary>On entering the room: all that are locked.</summary>
    public LockedCell[]? CurrentLinkInfos { get; set; }

    /// <summary>At the award: what each locked symbol pays.</summary>
    public CellReward[]? LinkRewardInfos { get; set; }

    /// <summary>The jackpots that this answer wins; the client shows each that is listed.</summary>
    public JackpotWin[]? JackpotWinInfos { get; set; }
}

public readonly record struct CellReward(int Col, int Row, long WinChips)
{
    /// <summary>What the locked symbols of a respin game pay, where all values are in total bets.</summary>
    public static CellReward[] Of(FeatureRun respins) =>
        [.. respins.Locked!.Select(cell => new CellReward(cell.Col, cell.Row, cell.Chips(respins.TotalBet)))];
}
