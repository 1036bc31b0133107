namespace Hotfix.Slot;

/// <summary>
/// A link game that keeps the symbols which its answers name (<see cref="RespinExtraInfo"/>). Outside of a link game it has
/// those of the last spin, so that they can show their values.
/// </summary>
public class RespinState(MachineState state) : LinkGameState(state)
{
    protected readonly List<LinkSymbolConfig> receivedExtraResult = [];

    /// <summary>At most one for each cell, in the order in which they came.</summary>
    public IReadOnlyList<LinkSymbolConfig> Held => receivedExtraResult;

    /// <summary>Of the last answer.</summary>
    public List<LinkRewardConfig>? linkRewardInfos { get; private set; }
    public List<JackpotWinInfo>? jackpotWinInfos { get; private set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        if (roomEnterInfo.GetExtraInfo() is RespinExtraInfo extraInfo)
            Take(extraInfo, extraInfo.currentLinkInfos);
        // A finished game has been paid; it must not be collected again.
        if (IsLinkFinish)
            ClearLinkState();
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (!IsInLinkGame)
            receivedExtraResult.Clear();
        if (spinResult.GetExtraInfo() is RespinExtraInfo extraInfo)
            Take(extraInfo, extraInfo.newLinkInfos);
    }

    void Take(RespinExtraInfo extraInfo, List<LinkSymbolConfig>? symbols)
    {
        linkRewardInfos = extraInfo.linkRewardInfos;
        jackpotWinInfos = extraInfo.jackpotWinInfos;
        symbols?.ForEach(AddNewLockData);
    }

    /// <summary>A cell keeps its first symbol.</summary>
    public virtual void AddNewLockData(LinkSymbolConfig item)
    {
        if (GetReceivedExtraSpinResult(item.Col, item.Row) == null)
            receivedExtraResult.Add(item);
    }

    public LinkSymbolConfig? GetReceivedExtraSpinResult(int col, int row) =>
        receivedExtraResult.At(col, row, static item => (item.Col, item.Row));

    /// <summary>What a cell pays at the award.</summary>
    public long GetCurrentWinChips(int col, int row) =>
        linkRewardInfos?.Find(reward => reward.Col == col && reward.Row == row)?.WinChips ?? 0;

    public override int GetLinkResultSymbol(int reel, int row) =>
        GetReceivedExtraSpinResult(reel, row)?.SymbolId ?? SymbolId.SYMBOL_ID_INVALID;

    public void ClearLinkState()
    {
        UpdateStateOnRoundEnd();
        receivedExtraResult.Clear();
    }
}
