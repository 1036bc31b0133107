using Parlune.Engine;

namespace Hotfix.Slot.Machines.Plumepaw;

/// <summary>The duel: what has started it, and its current fight.</summary>
public class BonusGameState111002(MachineState state) : BonusGameState(state)
{
    /// <summary>The wheel's ring of <see cref="WheelValues"/>.</summary>
    public List<int> vsRewardList = [];

    /// <summary>What the wheel stops on; 0 when the last answer was no fight.</summary>
    public int rewardValue;
    public int rewardIndex;
    public long rewardWinChips;

    /// <summary>The values in the wheel's rows when it has stopped.</summary>
    public List<int> vsFinalRewardList = [];

    public int leftVsGameTimes;
    public bool isOverVsGame;
    public int vsSymbolId;

    public Node? cavalierNode;
    public Node? npcNode;
    public bool firstSpinAfterEnterRoom = true;

    /// <summary>The place in the ring that rolls in next.</summary>
    int extraIndex;

    public List<Coordinate> cavalierPositions { get; private set; } = [];
    public List<KillSymbolPositionsInfo> vsSymbolPositions { get; private set; } = [];

    /// <summary>The value that rolled in last.</summary>
    public int extraDataSymbolValue { get; private set; }

    public override bool HasBonusGame()
    {
        bool resumes = firstSpinAfterEnterRoom && machineState.StepSpin.IsStepSpin;
        firstSpinAfterEnterRoom = false;
        return resumes || (cavalierPositions.Count > 0 && vsSymbolPositions.Count > 0);
    }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) => Take(roomEnterInfo.GetExtraInfo());

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult) => Take(spinResult.GetExtraInfo());

    public int GetFightSpinSymbolIdValue()
    {
        extraDataSymbolValue = vsRewardList[extraIndex];
        extraIndex = (extraIndex + 1) % vsRewardList.Count;
        return extraDataSymbolValue;
    }

    void Take(ExtraInfo? extraInfo)
    {
        if (extraInfo is not ExtraInfo111002 info)
            return;
        cavalierPositions = info.cavalierPositions ?? [];
        vsSymbolPositions = info.vsSymbolPositions ?? [];
        vsRewardList = info.vsRewardList ?? [];
        rewardValue = info.rewardValue;
        extraIndex = rewardIndex = info.rewardIndex;
        rewardWinChips = info.rewardWinChips;
        leftVsGameTimes = info.leftVsGameTimes;
        isOverVsGame = info.isOverVsGame;
        vsSymbolId = info.vsSymbolId;
        if (rewardValue != 0)
            CalculateFightReceivedSpinResult();
    }

    void CalculateFightReceivedSpinResult()
    {
        vsFinalRewardList = WheelValues.Column(vsRewardList, rewardIndex);
        machineState.Panels[1].panel = [vsFinalRewardList.ConvertAll(WheelValues.SymbolOf)];
    }
}
