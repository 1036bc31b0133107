namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>Which game inside the round is running.</summary>
public class StepSpinState112003(MachineState state) : StepSpinState(state)
{
    public const int PickGame = 1, ChooseGame = -1, LinkGame = 2;

    public bool HasPickGame() => stepSpinInfo?.typeId == PickGame;

    public bool HasChooseGame() => stepSpinInfo?.typeId == ChooseGame;

    public bool HasLinkGame() => stepSpinInfo?.typeId == LinkGame;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (HasPickGame())
            machineState.Jackpot.LockJackpot(true);
    }
}

/// <summary>What is collected when the reels have stopped: wilds into the pot, and in free spins the link symbols.</summary>
public class SpecialGameState112003(MachineState state) : SpecialGameState(state)
{
    public List<Coordinate>? wildPositions { get; private set; }

    /// <summary>The pot's level after the last result, and the one that it shows.</summary>
    public int collectLevel { get; set; }
    public int restoreCollectLevel { get; set; }

    public List<LinkItemInfo>? newLinkInfos { get; private set; }
    public JackpotWinInfo? jackpotWinInfo { get; private set; }

    /// <summary>The pot is opening for the pick game.</summary>
    public bool isOpening { get; set; }

    /// <summary>When the spin's last charms set off.</summary>
    public double calFuTime { get; set; }

    public override bool HasSpecialGame() => NeedCollectWild() || NeedCollectLink();

    public bool NeedCollectWild() => wildPositions is { Count: > 0 };

    public bool NeedCollectLink() => newLinkInfos is { Count: > 0 };

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        var extra = roomEnterInfo.GetExtraInfo() as ExtraInfo112003;
        collectLevel = restoreCollectLevel = Math.Max(0, extra?.collectLevel ?? 0);
        jackpotWinInfo = extra?.jackpotWinInfo;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is not ExtraInfo112003 extra)
            return;
        wildPositions = extra.wildPositions;
        if (extra.collectLevel >= 0)
            collectLevel = extra.collectLevel;
        newLinkInfos = machineState.FreeSpin.isFreeSpin ? extra.newLinkInfos : null;
        jackpotWinInfo = extra.jackpotWinInfo;
    }
}

/// <summary>The choice between free spins and respins.</summary>
public class ScatterGameState112003(MachineState state) : ScatterGameState(state)
{
    /// <summary>The choice was waiting when the player came in.</summary>
    public bool enterRoomTriggerSpecialGame { get; set; }
    public bool isTriggerSpecialGame { get; set; }

    /// <summary>The sum of the coins that won the choice.</summary>
    public long baseLinkWinChips { get; private set; }

    /// <summary>What link symbols show as they roll by in free spins.</summary>
    public long rollingFreeWinChips { get; set; }
    public int triggerFreeSpinTimes { get; private set; }
    public List<LinkItemInfo>? newLinkInfos { get; private set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        enterRoomTriggerSpecialGame = roomEnterInfo.stepSpinInfo?.typeId == StepSpinState112003.ChooseGame;
        if (roomEnterInfo.GetExtraInfo() is ExtraInfo112003 extra)
            TakeOffer(extra);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is not ExtraInfo112003 extra)
            return;
        TakeOffer(extra);
        newLinkInfos = extra.newLinkInfos;
        isTriggerSpecialGame = extra.isTriggerSpecialGame;
    }

    void TakeOffer(ExtraInfo112003 extra)
    {
        baseLinkWinChips = extra.baseLinkWinChips;
        triggerFreeSpinTimes = extra.triggerFreeSpinTimes;

        // Each choice has its own sum, also after one that was played as respins.
        if (baseLinkWinChips != 0)
            rollingFreeWinChips = baseLinkWinChips;
    }
}

public class FreeSpinState112003(MachineState state) : FreeSpinState(state)
{
    /// <summary>What the link symbols of these free spins have paid.</summary>
    public long fortuneBonusWin { get; set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        base.UpdateStateOnEnterRoom(roomEnterInfo);
        if (roomEnterInfo.GetExtraInfo() is ExtraInfo112003 extra)
            fortuneBonusWin = extra.starBonusWinChips;
    }
}
