using System.Globalization;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The cards of the pick game. Each hides a jackpot level, and each level is there three times.</summary>
public class BonusGameState112003(MachineState state) : BonusGameState(state)
{
    public const int CardCount = 12;
    public const int Hidden = -1;

    const int OfEachKind = 3;

    /// <summary>The level of each card that has been turned.</summary>
    public int[] hasPickInfos { get; } = [.. Enumerable.Repeat(Hidden, CardCount)];

    /// <summary>The player has come back into the game and turned no card yet.</summary>
    public bool isEnterRoomTriggered { get; private set; }

    /// <summary>Of the last answer.</summary>
    public int pickValue { get; private set; }
    public bool pickIsFinish { get; private set; }

    public override bool HasBonusGame() => machineState.Step().HasPickGame();

    public void ResetInitData() => Array.Fill(hasPickInfos, Hidden);

    /// <summary>The levels under the cards that are still hidden.</summary>
    public int[] LeftValues() => [.. Enumerable.Range(0, CardCount / OfEachKind)
        .SelectMany(level => Enumerable.Repeat(level, OfEachKind - hasPickInfos.Count(card => card == level)))];

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        isEnterRoomTriggered = roomEnterInfo.stepSpinInfo?.typeId == StepSpinState112003.PickGame;
        foreach (var (position, level) in (roomEnterInfo.GetExtraInfo() as ExtraInfo112003)?.hasPickInfos ?? [])
            hasPickInfos[int.Parse(position, CultureInfo.InvariantCulture)] = level;
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is ExtraInfo112003 extra)
            (isEnterRoomTriggered, pickValue, pickIsFinish) = (false, extra.pickValue, extra.pickIsFinish);
    }
}
