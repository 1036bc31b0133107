using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>The map, the meter and the gold clocks. Phase and clocks outlast an answer that says nothing of them.</summary>
public class ExtraInfoState111007(MachineState state) : SemiState(state)
{
    public MapInfo MapInfo { get; private set; } = new();
    public LinkInfo LinkInfo { get; private set; } = new();
    public List<Coordinate> scatterGolds { get; private set; } = [];
    /// <summary>The gold clocks that are new in the last spin.</summary>
    public List<Coordinate> addScattetGolds { get; private set; } = [];
    public LinkGameType linkGameType { get; private set; }

    public bool HasLinkGame => linkGameType != LinkGameType.UNDEFINED;
    public bool IsCoinReward => linkGameType == LinkGameType.COIN_REWARD;
    public bool IsCoinFinish => linkGameType == LinkGameType.COIN_FINISH;
    public bool IsLinkStart => linkGameType == LinkGameType.START;
    /// <summary>The meter is full, and the coach has not moved yet.</summary>
    public bool IsWaitAnime => IsCoinReward || IsLinkStart;
    public bool IsLinkPick => linkGameType is LinkGameType.PICK or LinkGameType.WHEEL;
    public bool IsLinkWheel => linkGameType == LinkGameType.WHEEL;
    public bool IsInAward => linkGameType == LinkGameType.REWARD;
    public bool IsInWheelReward => linkGameType == LinkGameType.WHEELREWARD;
    public bool IsLinkFinish => linkGameType == LinkGameType.FINISH;
    public bool IsLinkNotEnd => IsLinkPick || IsInAward;

    public bool GetIsLockReel(int reelIndex) => scatterGolds.Count(cell => cell.col == reelIndex) == Rows;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) => Take(roomEnterInfo.GetExtraInfo() as ExtraInfo111007);

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult) => Take(spinResult.GetExtraInfo() as ExtraInfo111007);

    void Take(ExtraInfo111007? extraInfo)
    {
        MapInfo = extraInfo?.mapInfo ?? new();
        LinkInfo = extraInfo?.linkInfo ?? new();
        linkGameType = extraInfo?.linkInfo?.status ?? linkGameType;
        if (extraInfo?.fixSymbols is { } clocks)
            (scatterGolds, addScattetGolds) = (clocks.goldScatterSymbols, clocks.addGoldScatterSymbols);
    }
}

public class PanelState111007(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    const int ClocksForAnticipation = 5;

    /// <summary>What the reels have stopped on beneath the gold clocks.</summary>
    public readonly Dictionary<(int Col, int Row), int> dicDropIndexs = new(Columns * Rows);

    public override bool MayStopOn(int shown, int result) => result == GoldClock || shown == result;

    /// <summary>Clocks count only on neighbouring reels from the left.</summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex)
    {
        var symbols = GetValidSymbolForDrumGroup(group, reelIndex);
        int[] counts = [.. drumPanel.Take(reelIndex).Select(reel => reel.Count(symbols.Contains))];
        return !counts.Contains(0) && counts.Sum() >= ClocksForAnticipation;
    }
}
