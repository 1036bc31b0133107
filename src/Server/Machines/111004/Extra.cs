using System.Text.Json.Serialization;
using Parlune.Server.Slots;

namespace Parlune.Server.Machines.QueenNereb;

/// <summary>The machine's own part of an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>What the waiting choice offers.</summary>
    public int? TriggerFreeSpinTimes { get; set; }
    public int? TriggerRespinCount { get; set; }

    /// <summary>The rows of each pile of wilds from the lowest up, by column.</summary>
    public Dictionary<int, int[]>? PileSymbolPosMap { get; set; }

    /// <summary>The masks that landed in this spin.</summary>
    public LockedCell[]? NewLinkInfos { get; set; }

    /// <summary>The cells of every block, single masks included.</summary>
    public Cell[][]? CurrentLinkShapes { get; set; }

    /// <summary>The blocks that formed or grew in this spin.</summary>
    public Cell[][]? ChangeShapes { get; set; }

    /// <summary>The blocks to pay. The client looks for them under this spelling.</summary>
    [JsonPropertyName("finalRespinLinkSahpes")]
    public Cell[][]? FinalRespinLinkShapes { get; set; }

    public Reward[]? LinkRewardInfos { get; set; }
    public long? LinkTotalWinChips { get; set; }
}

readonly record struct Reward(int WinRate, long WinChips);
