namespace Hotfix.Slot;

/// <summary>The wins of a round, and of a whole run of free spins.</summary>
public class WinChipsState(MachineState state) : SemiState(state)
{
    /// <summary>What the spin panel shows: all that was presented so far.</summary>
    public long CurrentWinChips { get; set; }

    /// <summary>What the reels of the last spin have won.</summary>
    public long PanelWinChips { get; set; }

    /// <summary>What the round pays.</summary>
    public long FinalWinChips { get; set; }
    public float FinalWinRate { get; set; }

    /// <summary>The last spin's win; its level chooses the celebration.</summary>
    public WinInfo? TotalWinInfo { get; set; }

    public override void UpdateStateOnEnterRoom(RoomEnterInfo roomEnterInfo) =>
        CurrentWinChips = Math.Max(0, roomEnterInfo.stepSpinInfo?.finalWinChips ?? 0)
            + Math.Max(0, roomEnterInfo.freeSpinInfo?.finalWinChips ?? 0);

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        PanelWinChips = spinResult.panelInfos?.Sum(panel => panel.winInfo?.winChips ?? 0) ?? 0;
        TotalWinInfo = spinResult.totalWinInfo;
        if (spinResult.finalWinInfo is not { } final)
            return;
        FinalWinChips = final.winChips;
        FinalWinRate = final.winRate;
    }

    public virtual void AddCurrentWinChips(long deltaWin) => CurrentWinChips += deltaWin;

    /// <summary>The next round counts from 0, unless free spins go on.</summary>
    public virtual void ResetCurrentWinChips()
    {
        if (!machineState.FreeSpin.NextIsFreeSpin)
            CurrentWinChips = 0;
    }

    public override void UpdateStateOnSubRoundEnd()
    {
        TotalWinInfo = null;
        PanelWinChips = 0;
    }

    public override void UpdateStateOnRoundEnd()
    {
        ForgetRound();
        ResetCurrentWinChips();
    }

    /// <summary>Counts from 0 again, free spins or not.</summary>
    public void ForceUpdateStateToReset()
    {
        ForgetRound();
        CurrentWinChips = 0;
    }

    void ForgetRound()
    {
        FinalWinChips = 0;
        FinalWinRate = 0;
        TotalWinInfo = null;
    }
}
