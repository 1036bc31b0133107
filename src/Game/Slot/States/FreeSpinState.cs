namespace Hotfix.Slot;

/// <summary>A run of free spins, as the server last told it.</summary>
public class FreeSpinState : SemiState
{
    const int SuperTypeId = 2;

    public FreeSpinState(MachineState state) : base(state) => RestStateToDefault();

    /// <summary>This spin is a free one.</summary>
    public bool isFreeSpin { get; protected set; }

    /// <summary>Spins that were won with the last one.</summary>
    public int NewCount { get; protected set; }
    public long TotalBet { get; protected set; }
    public int LeftCount { get; protected set; }
    public int TotalCount { get; protected set; }
    public long finalWinChips { get; protected set; }

    /// <summary>The win of the spin that won the run.</summary>
    public long startWinChips { get; protected set; }
    public long totalWinChips { get; protected set; }
    public WinInfo? winInfo { get; protected set; }

    /// <summary>One of <see cref="FreeStatusType"/>.</summary>
    public int status { get; protected set; }
    public int typeId { get; protected set; }

    /// <summary>The reels as they stood when the run was won.</summary>
    public List<TriggerSymbolConfig>? triggerSymbolPanels { get; protected set; }

    /// <summary>The symbol with a value that lay on a cell of those reels.</summary>
    public LinkSymbolConfig? TriggerValueAt(int col, int row) =>
        triggerSymbolPanels?.FirstOrDefault()?.Extra?.GetValueOrDefault("newLinkInfos").At(col, row, static symbol => (symbol.Col, symbol.Row));

    /// <summary>Super free spins: something collected has won them, and they are played at the average bet.</summary>
    public virtual bool IsSuper => typeId == SuperTypeId;

    public bool IsInFreeSpin => isFreeSpin;
    public bool NextIsFreeSpin => status is not (FreeStatusType.TYPE_UNDEFINED or FreeStatusType.TYPE_FINISH);
    public bool IsTriggered => status == FreeStatusType.TYPE_TRIGGER;
    public bool IsAwardRound => status == FreeStatusType.TYPE_AWARD;
    public bool IsFinished => status == FreeStatusType.TYPE_FINISH;
    public bool IsReTriggered => NewCount > 0;

    public long GetCurrentWin() => totalWinChips;

    public WinInfo? GetWinInfo() => winInfo;

    public void RestStateToDefault() => SyncFreeSpinState(new FreeSpinInfo());

    public void SyncFreeSpinState(FreeSpinInfo info)
    {
        isFreeSpin = info.isFreeSpin;
        status = info.status;
        TotalCount = info.totalCount;
        NewCount = info.newCount;
        LeftCount = info.leftCount;
        TotalBet = info.totalBet;
        winInfo = info.winInfo;
        typeId = info.typeId;
        totalWinChips = info.totalWinChips;
        finalWinChips = info.finalWinChips;
        startWinChips = info.startWinChips;
        triggerSymbolPanels = info.triggerSymbolPanels;
    }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.freeSpinInfo != null)
            SyncFreeSpinState(roomEnterInfo.freeSpinInfo);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.freeSpinInfo != null)
            SyncFreeSpinState(spinResult.freeSpinInfo);
    }

    public override void UpdateStateOnRoundEnd()
    {
        if (IsFinished)
            RestStateToDefault();
    }
}
