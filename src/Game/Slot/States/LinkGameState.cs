using Parlune.Shell;

namespace Hotfix.Slot;

public static class LinkStatusType
{
    public const string UNDEFINED = "undefined";
    public const string START = "start";
    public const string RE_SPIN = "respin";
    public const string PICK = "pick";
    public const string AWARD = "award";
    public const string FINISH = "finish";
}

/// <summary>A game in which symbols stay and the others spin again. It lasts for one round.</summary>
public class LinkGameState(MachineState state) : SemiState(state)
{
    const int RollingSymbol = 1009;

    /// <summary>One of <see cref="LinkStatusType"/>.</summary>
    public string status { get; protected set; } = LinkStatusType.UNDEFINED;

    /// <summary>Respins in all and left, now and before the last answer.</summary>
    public int TotalCount { get; protected set; }
    public int LeftCount { get; protected set; }
    public int LastTotalCount { get; protected set; }
    public int LastLeftCount { get; protected set; }

    public bool IsLinkStart => status == LinkStatusType.START;
    public bool IsLinkRespin => status == LinkStatusType.RE_SPIN;
    public bool IsLinkPick => status == LinkStatusType.PICK;
    public bool IsLinkAward => status == LinkStatusType.AWARD;
    public bool IsLinkFinish => status == LinkStatusType.FINISH;
    public bool HasLinkGame => status != LinkStatusType.UNDEFINED;
    public bool IsInLinkGame => HasLinkGame && !IsLinkStart;
    public bool IsLinkNotEnd => HasLinkGame && !IsLinkFinish;

    public virtual void SyncLinkBonusInfo(LinkBonusInfo info)
    {
        status = info.status;
        LastTotalCount = IsLinkStart ? info.totalCount : TotalCount;
        LastLeftCount = IsLinkStart ? info.leftCount : LeftCount;
        TotalCount = info.totalCount;
        LeftCount = info.leftCount;
    }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.linkBonusInfo != null)
            SyncLinkBonusInfo(roomEnterInfo.linkBonusInfo);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.linkBonusInfo != null)
            SyncLinkBonusInfo(spinResult.linkBonusInfo);
    }

    public override void UpdateStateOnRoundEnd() => status = LinkStatusType.UNDEFINED;

    public virtual bool NeedGenerateNextLinkSymbol() => Launch.Stage.Random.Next(10) == 1;

    /// <summary>What rolls by on the link layer; below 0 an empty cell.</summary>
    public virtual int RandomNextSymbolId() => NeedGenerateNextLinkSymbol() ? RollingSymbol : SymbolId.SYMBOL_ID_INVALID;

    public virtual SymbolExtraInfo? RandomNextSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => null;

    /// <summary>What a cell of the link layer stops on; below 0 it stays empty.</summary>
    public virtual int GetLinkResultSymbol(int reel, int row) => SymbolId.SYMBOL_ID_INVALID;

    public virtual SymbolExtraInfo? GetLinkResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => null;
}
