namespace Hotfix.Slot;

/// <summary>
/// One panel of reels: its last result and wins, the reels in anticipation, and the strips that roll by.
/// Grids are read by column and row; row 0 is the lowest one that can be seen.
/// </summary>
public partial class PanelState : SemiState
{
    protected readonly int panelIndex;
    protected SymbolConfigSet? symbolConfigSet;
    readonly bool[] columnOverlapStatus;

    /// <summary>The last result's symbol ids.</summary>
    public List<List<int>> panel = [];

    /// <summary>Extra data of the cells, such as values; filled by machines.</summary>
    public List<List<SymbolExtraInfo?>> extra = [];

    /// <summary>The symbol that the last spin made special.</summary>
    public int specialSymbolId;

    public PanelState(MachineState state, int inPanelIndex) : base(state)
    {
        panelIndex = inPanelIndex;
        panelConfig = state.machineConfig.GetPanelConfig(inPanelIndex);
        columnOverlapStatus = new bool[panelConfig.ColNum];
        simulateReelIndex = panelConfig.SimulateReelIndex;
        InitReelSymbolSeqConfig();
    }

    public SpinPanelConfig panelConfig { get; }

    public int PanelIndex => panelIndex;

    public SpinPanelConfig GetPanelConfig() => panelConfig;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.GetExtraInfo() is { } extraInfo)
            EnterAlbum(extraInfo);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        winLineMap.Clear();
        if (FindInfo(spinResult.panelInfos) is { } info)
            TakeResult(info);
        ResetCollectData();
        if (spinResult.GetExtraInfo() is not { } extraInfo)
            return;
        specialSymbolId = extraInfo.specialSymbolId;
        UpdateAlbum(extraInfo);
    }

    /// <summary>This panel's part of a result.</summary>
    protected virtual PanelInfo? FindInfo(List<PanelInfo>? infos) => infos?.ElementAtOrDefault(panelIndex);

    void TakeResult(PanelInfo info)
    {
        UpdateState(info);
        winInfo = info.winInfo;
        winLines = info.winLines;
        foreach (var columns in info.winLineMap?.Values ?? Enumerable.Empty<List<List<int>>>())
            winLineMap.Add([.. columns.SelectMany((rows, col) => rows.Select(row => new Coordinate(col, row)))]);
        CalculateDrumAndAppearInfo(panel);
    }

    public override void UpdateStateBeforeCallRoundEnd()
    {
        if (machineState.FreeSpin.IsFinished)
            ClearWinLineInfo();
    }

    /// <summary>The symbol of a cell, -1 outside of the grid.</summary>
    public int At(int col, int row) => IsInside(panel, col, row) ? panel[col][row] : SymbolId.SYMBOL_ID_INVALID;

    public SymbolExtraInfo? ExtraAt(int col, int row) => IsInside(extra, col, row) ? extra[col][row] : null;

    static bool IsInside<T>(List<List<T>> grid, int col, int row) =>
        col >= 0 && col < grid.Count && row >= 0 && row < grid[col].Count;

    public void UpdateState(PanelInfo info) => panel = info.panel ?? [];

    public void UpdatePanelInfoState(int col, int row, int value) => panel[col][row] = value;

    public virtual void UpdateExtraInfo()
    {
    }

    public SymbolConfigSet GetSymbolConfigSet() =>
        symbolConfigSet ??= machineState.machineConfig.GetSymbolConfig(panelConfig.SymbolIndex);

    /// <summary>Changes symbols and reel strips for a feature. The strips roll by from the next choice of a set on.</summary>
    public SymbolConfigSet UpdateSymbolConfigSet(int symbolIndex, int newSimulateReelIndex)
    {
        simulateReelIndex = newSimulateReelIndex;
        return symbolConfigSet = machineState.machineConfig.GetSymbolConfig(symbolIndex);
    }

    /// <summary>How the reels move in the next spin.</summary>
    public ISpinningEasingConfig GetEasingConfig()
    {
        int index = panelConfig.NormalEasingIndex;
        if (machineState.LinkGame.IsInLinkGame)
            index = panelConfig.LinkEasingIndex;
        else if (machineState.FreeSpin.isFreeSpin)
            index = panelConfig.FreeEasingIndex;
        var config = machineState.machineConfig;
        return config.GetSpinningEasingConfig(index) ?? config.GetSpinningEasingConfig(0) ?? CubicBezierSpinningEasingConfig.Playable();
    }

    /// <summary>Something covers the column, so its reel stops without a sound.</summary>
    public void SetColumnOverlapStatus(int col, bool status)
    {
        if (col >= 0 && col < columnOverlapStatus.Length)
            columnOverlapStatus[col] = status;
    }

    public bool GetColumnOverlapStatus(int col) => col >= 0 && col < columnOverlapStatus.Length && columnOverlapStatus[col];

    /// <summary>What a symbol that rolls by shows besides its picture, where a machine has values on its symbols.</summary>
    public virtual SymbolExtraInfo? GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => null;

    /// <summary>The same for a symbol of the result.</summary>
    public virtual SymbolExtraInfo? GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row)
    {
        if (collectPageInfos == null || collectItemSymbolInfos == null)
            return null;
        foreach (var item in collectItemSymbolInfos)
        {
            if (item.symbolId == symbolConfig.SymbolId && item.col == reelView.ReelIndex && item.row == row)
                return new SymbolExtraInfo(machineState.Context.ResourceProvider) { collectItemCount = item.itemCount };
        }
        return null;
    }

    /// <summary>The same for a symbol on a reel at rest.</summary>
    public virtual SymbolExtraInfo? GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) => null;

    /// <summary>After coming back the reels show the machine's fixed symbols.</summary>
    public virtual bool GetIsFixedInitSymbolConfig() => false;

    /// <summary>How far a winning cell is lifted over the others.</summary>
    public virtual int GetFixedWinBaseOrderValue(SymbolContainerView container) => 100;

    /// <summary>The symbol's animation ends with the wins.</summary>
    public virtual bool CheckSymbolIsNeedStop(int symbolId) => true;

    /// <summary>Whether a reel may rest on this symbol where the server's result has that one.</summary>
    public virtual bool MayStopOn(int shown, int result) => shown == result;
}
