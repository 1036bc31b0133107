using Parlune.Shell;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>What the last answer has told of coins and respins, and what rolls by in the cells between the held coins.</summary>
public class Slot112001LinkGameState(MachineState state) : MultiActiveLinkGameState(state)
{
    static readonly double[] coinRefitValueList = [.5, 1, 2, 5, 8, -1, -2, -3, -4, -5];
    static readonly List<int> coinRefitProb = [1000, 500, 200, 100, 20, 100, 20, 5, 2, 1];
    static readonly int upperValue = coinRefitProb.Sum();

    /// <summary>After a spin the coins that have landed, after entering the room all that are held.</summary>
    List<List<LinkSymbolConfig>?>? receivedExtraResult;
    List<List<LinkRewardConfig>?>? linkRewardInfos;

    /// <summary>Made once for each bet, so that spinning reels allocate nothing.</summary>
    Slot112001SymbolExtraInfo[] rollingValues = [];

    public bool isTriggerDoublePanel { get; private set; }
    public bool isHitSpecialFeature { get; private set; }
    public long linkTotalWinChips { get; private set; }

    /// <summary>The respins that a pick wins, and the numbers on the buttons that were not picked; null without a pick.</summary>
    public int extraReSpinTimes { get; private set; }
    public List<int>? extraReSpinTimesList { get; private set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        if (roomEnterInfo.GetExtraInfo() is not Slot112001ExtraInfo extraInfo)
            return;
        isTriggerDoublePanel = extraInfo.isTriggerDoublePanel;
        Take(extraInfo, extraInfo.currentLinkInfos);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is not Slot112001ExtraInfo extraInfo)
            return;
        if (IsLinkStart || IsLinkFinish)
            isTriggerDoublePanel = extraInfo.isTriggerDoublePanel;
        Take(extraInfo, extraInfo.newLinkInfos);
    }

    void Take(Slot112001ExtraInfo extraInfo, List<List<LinkSymbolConfig>?>? coins)
    {
        receivedExtraResult = coins;
        linkRewardInfos = extraInfo.linkRewardInfos;
        linkTotalWinChips = extraInfo.linkTotalWinChips;
        isHitSpecialFeature = extraInfo.isHitSpecialFeature;
        extraReSpinTimes = extraInfo.extraReSpinTimes;
        extraReSpinTimesList = extraInfo.extraReSpinTimesList;
        if (extraReSpinTimesList == null)
            return;
        extraReSpinTimesList.Remove(extraReSpinTimes);
        if (Launch.Stage.Random.Next(2) == 1)
            extraReSpinTimesList.Reverse();
    }

    /// <summary>A panel's coins reel by reel from the left, each from the top down.</summary>
    public IEnumerable<LinkSymbolConfig> CoinsOn(int panelId) =>
        Received(panelId)?.OrderBy(coin => coin.Col).ThenByDescending(coin => coin.Row) ?? Enumerable.Empty<LinkSymbolConfig>();

    public LinkSymbolConfig? GetReceivedExtraSpinResult(int panelId, int col, int row) =>
        Received(panelId).At(col, row, static coin => (coin.Col, coin.Row));

    /// <summary>What a cell pays at the award.</summary>
    public long GetCurrentWinChips(int panelId, int col, int row) =>
        linkRewardInfos?.ElementAtOrDefault(panelId)?.Find(reward => reward.Col == col && reward.Row == row)?.WinChips ?? 0;

    /// <summary>Null where the answer names no coin.</summary>
    public Slot112001SymbolExtraInfo? ValueAt(int panelId, int col, int row) =>
        GetReceivedExtraSpinResult(panelId, col, row) is { } coin ? ValueOf(coin.Param) : null;

    public Slot112001SymbolExtraInfo ValueOf(double param) => new(machineState.Context.ResourceProvider, param, machineState.Bet.TotalBet);

    /// <summary>A value for a coin that only rolls by.</summary>
    public Slot112001SymbolExtraInfo RandomValue()
    {
        if (rollingValues.Length == 0 || rollingValues[0].totalBet != machineState.Bet.TotalBet)
            rollingValues = Array.ConvertAll(coinRefitValueList, ValueOf);
        return rollingValues[GameUtils.RandomSelect(coinRefitProb, upperValue)];
    }

    public override int RandomNextSymbolId() => NeedGenerateNextLinkSymbol() ? Coin : SymbolId.SYMBOL_ID_INVALID;

    public override SymbolExtraInfo? RandomNextSymbolExtraData(
        int panelId, SingleCellReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => RandomValue();

    public override int GetLinkResultSymbol(int panelId, int reel, int row) =>
        GetReceivedExtraSpinResult(panelId, reel, row) != null ? Coin : SymbolId.SYMBOL_ID_INVALID;

    public override SymbolExtraInfo? GetLinkResultSymbolExtraData(
        int panelId, SingleCellReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        ValueAt(panelId, reelView.ReelIndex, reelView.GetLogicRowIndex());

    List<LinkSymbolConfig>? Received(int panelId) => receivedExtraResult?.ElementAtOrDefault(panelId);
}

/// <summary>Gives the coins on a panel's reels their values.</summary>
public class Slot112001PanelState(MachineState state, int inPanelIndex) : MultiActivePanelState(state, inPanelIndex)
{
    public override SymbolExtraInfo? GenerateSymbolExtraData(
        int panelId, ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) => RandomValue(symbolConfig);

    /// <summary>The grid that won free spins comes back with the values that its coins had.</summary>
    public override SymbolExtraInfo? GetInitializeSymbolExtraData(int panelId, ReelView reelView, SymbolConfig symbolConfig, int row) =>
        symbolConfig.SymbolId == Coin && machineState.FreeSpin.TriggerValueAt(reelView.ReelIndex, row) is { } coin
            ? new Slot112001SymbolExtraInfo(machineState.Context.ResourceProvider, coin.Param, machineState.FreeSpin.TotalBet)
            : RandomValue(symbolConfig);

    public override SymbolExtraInfo? GetResultSymbolExtraData(int panelId, ReelView reelView, SymbolConfig symbolConfig, int row) =>
        symbolConfig.SymbolId == Coin ? machineState.Link().ValueAt(panelIndex, reelView.ReelIndex, row) : null;

    Slot112001SymbolExtraInfo? RandomValue(SymbolConfig config) => config.SymbolId == Coin ? machineState.Link().RandomValue() : null;
}

/// <summary>In respins the upper panel stops first.</summary>
public class Slot112001PanelsRunningState : PanelsRunningState
{
    public Slot112001PanelsRunningState(MachineState state) : base(state) => panelExecuteOrder.Reverse();
}
