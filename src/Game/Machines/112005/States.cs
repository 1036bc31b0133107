using static Hotfix.Slot.Machines.Hornwind.Machine112005;

namespace Hotfix.Slot.Machines.Hornwind;

public class StepSpinState112005(MachineState state) : StepSpinState(state)
{
    const int WheelGame = 1;

    public bool HasWheelGame() => stepSpinInfo != null && StepSpinTypeId == WheelGame;
}

/// <summary>The multiplier wilds of the last spin.</summary>
public class BonusGameState112005(MachineState state) : BonusGameState(state)
{
    public List<WildPosition>? wildPositions;

    public override bool HasBonusGame() => wildPositions is { Count: > 0 };

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is ExtraInfo112005 extra)
            wildPositions = extra.wildPositions;
    }
}

/// <summary>The gold rhinos and the added spins of the last free spin.</summary>
public class SpecialGameState112005(MachineState state) : SpecialGameState(state)
{
    public RefitRhinoInfo? refitRhinoInfo;

    public bool NeedChangeGoldRhino() => machineState.FreeSpin.isFreeSpin && refitRhinoInfo?.goldRhinoPositions is { Count: > 0 };

    public bool NeedFreeSpinRetrigger() => machineState.FreeSpin is { isFreeSpin: true, IsReTriggered: true };

    public override bool HasSpecialGame() => NeedChangeGoldRhino() || NeedFreeSpinRetrigger();

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is ExtraInfo112005 extra)
            refitRhinoInfo = extra.refitRhinoInfo;
    }
}

public class FreeSpinState112005(MachineState state) : FreeSpinState(state)
{
    public FreeWheelInfo? freeWheelInfo;

    /// <summary>The free spins at stake in the wheel game.</summary>
    public int wheelBaseFreeCount;
    public RefitRhinoInfo? refitRhinoInfo;
    public long totalCollectItemCount;

    /// <summary>The level that the title shows; it follows the server's as the gold rhinos arrive.</summary>
    public int collectLevel = -1;

    public bool IsFromAlbum => typeId is BonusSpins or SuperSpins;
    public override bool IsSuper => typeId == SuperSpins;

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        if (roomEnterInfo.GetExtraInfo() is ExtraInfo112005 extra)
            (freeWheelInfo, refitRhinoInfo) = (extra.freeWheelInfo, extra.collectGoldRhinoInfo);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is not ExtraInfo112005 extra)
            return;
        refitRhinoInfo = extra.refitRhinoInfo;
        wheelBaseFreeCount = extra.newFreeCount;
        totalCollectItemCount = extra.totalCollectItemCount;
    }
}

/// <summary>The wheel game: its stage, its totals, and what the last roll has won.</summary>
public class ScatterGameState112005(MachineState state) : ScatterGameState(state)
{
    public const int MostRolls = 5;

    public WheelRewardInfo? wheelRewardInfo;
    public int clientRhinos;
    public long clientRhinosWinChips;

    /// <summary>The rolls that have been made, which is the stage of the next one.</summary>
    public int wheelRollNumbers;
    public bool isReConnect;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is ExtraInfo112005 extra)
            wheelRewardInfo = extra.wheelRewardInfo;
    }

    /// <summary>Draws the wheel's prizes for the stage and the bet.</summary>
    public void ChangeCircleWheelContext()
    {
        if (wheelRollNumbers < MostRolls)
            machineState.Panel().circleWheel.ShowStage(wheelRollNumbers, machineState.Bet.TotalBet);
    }

    public void ResetWheelGame()
    {
        (clientRhinos, clientRhinosWinChips, wheelRollNumbers) = (0, 0, 0);
        ChangeCircleWheelContext();
    }
}

public class PanelState112005(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    const int WinOrder = 200;

    /// <summary>Set when the player enters the room.</summary>
    public CircleWheelView112005 circleWheel = null!;

    /// <summary>Animals that have been turned into rhinos roll by as such.</summary>
    public override int ReplaceToActualSymbolId(int col, int symbolId)
    {
        if (!machineState.FreeSpin.isFreeSpin || symbolId is < Lion or > Zebra)
            return symbolId;
        int level = machineState.Special().refitRhinoInfo?.collectLevel ?? machineState.Free().collectLevel;
        return symbolId >= Zebra - level ? Rhino : symbolId;
    }

    public override bool CheckSymbolIsNeedStop(int symbolId) => symbolId != GoldRhino;

    public override int GetFixedWinBaseOrderValue(SymbolContainerView container) => WinOrder;

    /// <summary>Whether the bet is high enough to open the album.</summary>
    public bool GetCollectBtnIsCanClickState() => machineState.Bet.GetFeatureUnlockLevel() >= 0;

    /// <summary>When all pages are open, the one whose free spins are running goes first.</summary>
    public override void CalculatePageData()
    {
        base.CalculatePageData();
        if (collectPageInfos?.FindIndex(page => page.status == CollectPageStatusType.TYPE_FINAL_FINISH) is >= 0 and int playing)
            collectPageIndex = playing;
    }
}
