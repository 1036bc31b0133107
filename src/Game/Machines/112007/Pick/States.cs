/*
 * Keeps what the server says about the pick: its details in one state, and in the other the step
 * type that decides whether a pick is running. Both follow the spin results, and the pick's
 * handler reads them.
 */
namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>The pick as the server last told it.</summary>
public class BonusGameState112007(MachineState state) : BonusGameState(state)
{
    public PickInfos? pickExtraInfo;

    /// <summary>The player has come back into a running pick.</summary>
    public bool isEnterRoomTriggered;

    public override bool HasBonusGame() => pickExtraInfo is { triggerPick: true };

    public bool IsPickGameEnd() => machineState.HasPickGame() && pickExtraInfo is { finishPick: true };

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        // Without step info this is false, and without matching extra info the pick is null.
        isEnterRoomTriggered = roomEnterInfo.stepSpinInfo?.typeId == StepSpinState112007.PickGame;
        pickExtraInfo = (roomEnterInfo.GetExtraInfo() as ExtraInfo112007)?.pickExtraInfo;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        // The first such result after entering clears the flag, so the next pick begins with the
        // celebration. A result with other extra info changes nothing here.
        if (spinResult.GetExtraInfo() is ExtraInfo112007 extra)
            (isEnterRoomTriggered, pickExtraInfo) = (false, extra.pickExtraInfo);
    }
}

/// <summary>The jackpots stand still during a pick.</summary>
public class StepSpinState112007(MachineState state) : StepSpinState(state)
{
    public const int PickGame = 1;

    public bool HasPickGame() => stepSpinInfo?.typeId == PickGame;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        // HasPickGame reads the inherited stepSpinInfo, so the base call goes first.
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (HasPickGame())
            machineState.Jackpot.LockJackpot(true);
    }
}
