namespace Hotfix.Slot.Machines.ThreeRoofs;

/// <summary>The house game as the server last told it.</summary>
public class BonusGameState112004(MachineState state) : BonusGameState(state)
{
    /// <summary>Null after a spin that has nothing to do with a house game.</summary>
    public LinkBonusInfo? linkBonusInfo { get; private set; }
    public List<ChangeHouses112004>? changeHousesInfos { get; private set; }
    public List<LinkRewardInfos112004>? linkArawInfos { get; private set; }

    /// <summary>The houses of a player who has come back, until they stand again.</summary>
    public List<ChangeHouses112004>? currentLockHouseInfo { get; set; }

    public int LeftCount => linkBonusInfo?.leftCount ?? 0;
    public bool IsRunning => linkBonusInfo?.IsFinishStatus() == false;

    public override bool HasBonusGame() => linkBonusInfo != null;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        linkBonusInfo = roomEnterInfo.linkBonusInfo;
        if (roomEnterInfo.GetExtraInfo() is ExtraInfo112004 extra)
            (currentLockHouseInfo, linkArawInfos) = (extra.currentLockHouseInfo, extra.LinkRewardInfos);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        linkBonusInfo = spinResult.linkBonusInfo;
        if (spinResult.GetExtraInfo() is ExtraInfo112004 extra)
            (changeHousesInfos, linkArawInfos) = (extra.changeHousesInfo, extra.LinkRewardInfos);
    }
}

public class ScatterGameState112004(MachineState state) : ScatterGameState(state)
{
    /// <summary>The last spin came with the wolf's warning.</summary>
    public bool triggerSpecialFeature { get; private set; }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is ExtraInfo112004 extra)
            triggerSpecialFeature = extra.triggerSpecialFeature;
    }
}

public class PanelState112004(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    const int FirstStackSymbol = 1005;

    static readonly string[] landingSounds =
        ["Slot_112004_Audio_scatter_land1", "Slot_112004_Audio_scatter_land2", "Slot_112004_Audio_scatter_land3"];

    List<int>? specialSymbolIds;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is ExtraInfo112004 extra)
            specialSymbolIds = extra.specialSymbolIds;
    }

    public override int GetSimulateFlagSymbol(int col) => specialSymbolIds?[col] ?? FirstStackSymbol;

    /// <summary>Each scatter of a spin sounds higher than the one before.</summary>
    public override string GetAppearSoundName(int symbolId, int reelIndex)
    {
        int before = panel.Take(reelIndex).Count(reel => reel.Contains(symbolId));
        return landingSounds[Math.Min(before, landingSounds.Length - 1)];
    }

    /// <summary>In the house game nearly every spin has two scatters, and a third one wins nothing more.</summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        !machineState.LinkGame.IsInLinkGame && base.CheckHasDrum(drumGroup, group, drumPanel, reelIndex);
}
