/*
 * Mirrors the server's step spin record in flat properties, split into a stage part and a win
 * part. Entering a room or receiving a spin result fills both parts. Moving on to the next stage
 * replaces the stage part alone, so the wins stay readable after the last stage.
 */
namespace Hotfix.Slot;

public enum StepSpinStatusType
{
    TYPE_UNDEFINED,
    TYPE_TRIGGER,
    TYPE_RUNNING,
    TYPE_FINISH,
}

/// <summary>A feature in stages, as the server last told it.</summary>
public class StepSpinState(MachineState state) : SemiState(state)
{
    public StepSpinStatusType Status { get; set; }
    public long TotalBet { get; set; }
    public bool IsStepSpin { get; set; }
    public int StepSpinTypeId { get; set; }
    public WinInfo? winInfo { get; set; }
    public StepSpinInfo? stepSpinInfo { get; set; }
    public long TotalWinChips { get; set; }
    public long FinalWinChips { get; set; }
    public long StartWinChips { get; set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo)
    {
        if (roomEnterInfo.stepSpinInfo != null)
            Sync(roomEnterInfo.stepSpinInfo);
    }

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        // Unlike on entering a room, a missing record clears the state here, so a finished feature
        // does not linger into later spins.
        if (spinResult.stepSpinInfo != null)
            Sync(spinResult.stepSpinInfo);
        else
            RestStateToDefault();
    }

    /// <summary>Goes on to the stage that was announced with the current one, or ends. Wins stay.</summary>
    public virtual void UpdateToNextStepSpin() => SetStage(stepSpinInfo?.next);

    public void RestStateToDefault()
    {
        SetStage(null);
        SetWins(null);
    }

    void Sync(StepSpinInfo info)
    {
        SetStage(info);
        SetWins(info);
    }

    /// <summary>
    /// Null means no stage: status TYPE_UNDEFINED, bet 0 and type id -1.
    /// </summary>
    void SetStage(StepSpinInfo? info)
    {
        stepSpinInfo = info;
        // The server's number is cast unchecked, so the order of the enum members must match it: 2
        // becomes TYPE_RUNNING.
        Status = (StepSpinStatusType)(info?.status ?? 0);
        TotalBet = info?.totalBet ?? 0;
        StepSpinTypeId = info?.typeId ?? -1;
        IsStepSpin = info?.isStepSpin ?? false;
    }

    void SetWins(StepSpinInfo? info)
    {
        winInfo = info?.winInfo;
        StartWinChips = info?.startWinChips ?? 0;
        TotalWinChips = info?.totalWinChips ?? 0;
        FinalWinChips = info?.finalWinChips ?? 0;
    }
}
