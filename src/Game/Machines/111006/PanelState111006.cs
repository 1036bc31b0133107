using Parlune.Engine;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>What a link ruby is worth: so many total bets, or with -1, -2 and -3 a jackpot.</summary>
public class SymbolExtraInfo111006 : SymbolValue
{
    public SymbolExtraInfo111006(MachineState state, double inRatio)
        : base(state.Context.ResourceProvider, "Node/WinText", inRatio * state.Bet.TotalBet)
    {
        ratio = inRatio;
        animPrefix = ratio switch { -1 => "Mini", -2 => "Minor", -3 => "Major", _ => "WinText" };
        RestingState = $"{animPrefix}_Normal";
    }

    public double ratio { get; }
    public string animPrefix { get; }
    public string RestingState { get; }

    public override void UpdateExtraInfo(SymbolView symbolView)
    {
        if (ratio > 0)
            base.UpdateExtraInfo(symbolView);

        // Not through the view, whose pool would then restore every ruby that has rolled by.
        symbolView.Transform.Get<Animator>()?.Play(RestingState);
    }
}

/// <summary>The main panel, or one small wheel, which finds its result in the machine's own keys.</summary>
public class PanelState111006 : PanelState
{
    public enum ReplaceRubyType { WILD = 1, LINK = 2 }

    static readonly List<int> listWeight = [10, 9, 8, 7, 6, 5, 4, 4, 4, 4];
    static readonly int[] listRatio = [1, 2, 5, 10, 20, 50, 100, -1, -2, -3];
    static readonly int sumWeight = listWeight.Sum();

    /// <summary>Made once for each bet, so that spinning wheels allocate nothing.</summary>
    SymbolExtraInfo111006[] rollingValues = [];
    long rollingValuesBet = -1;
    SpinResult? spinResult;

    public PanelState111006(MachineState state, int inPanelIndex) : base(state, inPanelIndex) => panel.Add([0]);

    /// <summary>The marks on the super bonus counter.</summary>
    public int FreeSpinCount { get; set; }

    bool IsWheel => panelIndex > 0;

    public void AddFreeSpinCount() => FreeSpinCount++;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.GetExtraInfo() is ExtraInfo111006 extraInfo)
            FreeSpinCount = extraInfo.freeSpinCount;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult result)
    {
        var extraInfo = result.GetExtraInfo() as ExtraInfo111006;
        if (IsWheel)
        {
            panel[0][0] = WheelResult(extraInfo, panelIndex - 1);
            CalculateSmallPanelDrum();
            return;
        }
        spinResult = result;
        base.UpdateStateOnReceiveSpinResult(result);
    }

    static int WheelResult(ExtraInfo111006? extraInfo, int index)
    {
        if (extraInfo?.lockFrameShowList?.Find(item => item.Index == index) is { } frame)
            return frame.IsWild ? SymbolId.SYMBOL_ID_WILD : LinkRuby;
        return extraInfo?.newLinkInfos?.Exists(ruby => CellIndex(ruby.Col, ruby.Row) == index) == true ? LinkRuby : EmptyFace;
    }

    /// <summary>Both cells of a wheel play their landing, the one above the window too.</summary>
    public void CalculateSmallPanelDrum()
    {
        CalculateDrumAndAppearInfo(panel);
        appearSymbolList.Clear();
        appearSymbolList.Add([0, 1]);
    }

    /// <summary>In respins the main reels are covered, and their scatters don't count.</summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        !machineState.LinkGame.IsInLinkGame && base.CheckHasDrum(drumGroup, group, drumPanel, reelIndex);

    /// <summary>The link game has been introduced; its respins begin without a further answer.</summary>
    public void SetInLinkState()
    {
        if (spinResult?.linkBonusInfo is not { } link)
            return;
        link.status = LinkStatusType.RE_SPIN;
        machineState.LinkGame.SyncLinkBonusInfo(link);
    }

    public override bool HasWinLine() => IsWheel || base.HasWinLine();

    public override List<Coordinate> GetSymbolCoordinatesInLines(int lineIndex, bool allWinLine) =>
        IsWheel ? [new Coordinate(0, 0)] : base.GetSymbolCoordinatesInLines(lineIndex, allWinLine);

    public override SymbolExtraInfo? GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        GenerateExtraInfo(symbolConfig);

    public override SymbolExtraInfo? GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        GenerateExtraInfo(symbolConfig);

    public override SymbolExtraInfo? GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        machineState.Link().GetReceivedExtraSpinResult(panelIndex) is { } ruby ? new SymbolExtraInfo111006(machineState, ruby.Param) : null;

    /// <summary>A value for a link ruby that only rolls by.</summary>
    public SymbolExtraInfo111006? GenerateExtraInfo(SymbolConfig config) => config.SymbolId == LinkRuby
        ? machineState.MainPanel().RollingValues()[GameUtils.RandomSelect(listWeight, sumWeight)]
        : null;

    SymbolExtraInfo111006[] RollingValues()
    {
        if (rollingValuesBet == machineState.Bet.TotalBet)
            return rollingValues;
        rollingValuesBet = machineState.Bet.TotalBet;
        return rollingValues = Array.ConvertAll(listRatio, ratio => new SymbolExtraInfo111006(machineState, ratio));
    }
}
