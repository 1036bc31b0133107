using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Coinscale;

/// <summary>The machine's own keys. Coins and rewards come in one list for each panel.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The dragons wake before the reels stop.</summary>
    public bool? IsHitSpecialFeature { get; set; }
    public bool? IsTriggerDoublePanel { get; set; }

    /// <summary>The coins that have landed with this answer.</summary>
    public LockedCell[][]? NewLinkInfos { get; set; }

    /// <summary>On entering the room: all that are held.</summary>
    public LockedCell[][]? CurrentLinkInfos { get; set; }

    /// <summary>The three numbers of a pick, and the one among them that is won whatever the player picks.</summary>
    public int[]? ExtraRespinTimesList { get; set; }
    public int? ExtraRespinTimes { get; set; }

    /// <summary>At the award: what each coin pays, doubled already on a full panel.</summary>
    public CellReward[][]? LinkRewardInfos { get; set; }
    public long? LinkTotalWinChips { get; set; }
}
