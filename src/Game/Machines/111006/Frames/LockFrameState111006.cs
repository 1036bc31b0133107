using System.Globalization;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>The frames of each bet's cycle and of the free spins, and what the last answer says about frames.</summary>
public class LockFrameState111006(MachineState state) : SemiState(state)
{
    Dictionary<string, LockedGirdInfo> dicLockRubyFrameState = [];
    LockedGirdInfo? freeLockRubyFrame;
    bool canUseFreeFrameData;

    /// <summary>Frames of the rubies that land, and of those that the phoenix drops.</summary>
    public List<int>? newLockFrameIndexes;
    public List<int>? tipOutRubyPosIndexes;

    /// <summary>The frames that are to spin; the special game takes them away.</summary>
    public List<FrameShowItem>? lockFrameShowList;

    public List<int>? freeInintLockFrameIndexes;

    /// <summary>The cycle that is being played.</summary>
    public LockedGirdInfo? GetTotalBetLockedData()
    {
        if (canUseFreeFrameData)
            return freeLockRubyFrame;
        string bet = machineState.Bet.TotalBet.ToString(CultureInfo.InvariantCulture);
        if (!dicLockRubyFrameState.TryGetValue(bet, out var record))
            dicLockRubyFrameState.Add(bet, record = new LockedGirdInfo());
        return record;
    }

    public void AppendLockFrame(List<int>? landed, List<int>? dropped) =>
        GetTotalBetLockedData()?.lockFrameIndexes.AddRange([.. landed ?? [], .. dropped ?? []]);

    /// <summary>What is seen of the frames stays until the next spin, but another bet and back doesn't light them again.</summary>
    public void EndCycle()
    {
        if (GetTotalBetLockedData() is not { } cycle)
            return;
        cycle.spinCount = 0;
        cycle.lockFrameIndexes.Clear();
    }

    public void SetCanUseFreeLockState(bool use) => canUseFreeFrameData = use;

    public void ResetFreespinEnd() => freeLockRubyFrame = null;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        var extraInfo = roomEnterInfo.GetExtraInfo() as ExtraInfo111006;
        dicLockRubyFrameState = extraInfo?.lockRubyFrameState ?? [];

        // Free spins that are won but not begun have their frames already; those take over behind the cut scene.
        freeLockRubyFrame = extraInfo?.freeLockRubyFrameMap;
        canUseFreeFrameData = machineState.FreeSpin is { isFreeSpin: true, IsTriggered: false };
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is not ExtraInfo111006 extraInfo)
            return;
        newLockFrameIndexes = extraInfo.newLockFrameIndexes;
        tipOutRubyPosIndexes = extraInfo.tipOutRubyPosIndexes;
        lockFrameShowList = extraInfo.lockFrameShowList;
        freeInintLockFrameIndexes = extraInfo.freeInintLockFrameIndexes;
        if (freeInintLockFrameIndexes is { Count: > 0 })
            freeLockRubyFrame = new LockedGirdInfo { lockFrameIndexes = freeInintLockFrameIndexes };
        AppendLockFrame(newLockFrameIndexes, tipOutRubyPosIndexes);
    }
}
