using Parlune.Engine;

namespace Hotfix.Slot.Machines.SevensAglow;

public class Slot111001EnterRoomLogicHandler(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void UpdateSpinUiFreeSpinState()
    {
        base.UpdateSpinUiFreeSpinState();
        if (!MachineState.FreeSpin.isFreeSpin)
            return;
        context.ShowFreeSpinLook();
        if (MachineState.FreeSpin.IsSuper)
            context.SpinUiView.UpdateSpinUiState(true, true);
    }

    protected override void OnHandleLogic(Action callback)
    {
        context.Stars().UpdateUnlockBet();
        context.RapidHits().UpdateUnlockBet();
        context.RapidHits().UpdateSignNode(MachineState.LitMarks());
        if (MachineState.Bonus().IsInSuperBonusGame)
            ResumeIn(ProcessType.TYPE_BONUS_GAME);
        else
            callback();
    }
}

public class Slot111001SubRoundStartLogicHandler(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // The spins of the super bonus follow each other without a pause in which the last win would be put away.
        if (MachineState.Bonus().IsInSuperBonusGame)
            context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        // The spin step begins inside this call, so what follows comes after its start.
        base.HandleLogic(processType, continuation);
        var bonus = MachineState.Bonus();
        if (bonus.SuperBonusTips.FirstOrDefault() is { } tip)
        {
            context.Stars().InitTitlePlaying(tip.index, tip.CurrentSpin, tip.totalCount);
            context.GetView<Slot111001SuperBonusView>()!.PlaySpinAnimation();
            context.SpinUiView.UpdateFreeSpinCountText(tip.count, tip.totalCount, enterRoomFromLink: false);
            tip.count--;
        }
        if (bonus.IsInSuperBonusGame)
            return;
        context.ActivePanelView.PlayWheelEffects("Normal");
        context.ActivePanelView.Transform.Find<Animator>("Lever")?.Play("Spin");
    }

    protected override void UpdateBackgroundMusicVolume()
    {
        if (MachineState.Bonus().IsInSuperBonusGame)
            AudioUtil.Instance.PlayMusic(MusicType.Bonus, loop: false);
        else
            base.UpdateBackgroundMusicVolume();
    }
}

public class Slot111001SpinningLogicHandler(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    const float LostLineTime = .6f;

    /// <summary>Every spin of the super bonus can be stopped early, in auto spin too.</summary>
    protected override bool HasStopButton =>
        base.HasStopButton || MachineState.Bonus() is { IsGameInGameRunningStatus: true } or { IsGameInGameAwardStatus: true };

    protected override bool ForgetsWin => base.ForgetsWin && !MachineState.Bonus().IsInSuperBonusGame;

    /// <summary>In the super bonus the next spin begins at once, so the player gets a moment to read a line without a win.</summary>
    protected override void OnSpinningLogicEnd()
    {
        var panel = context.ActivePanelView.PanelState;
        if (panel.PanelIndex == 0 || panel.HasWinLine())
        {
            base.OnSpinningLogicEnd();
            return;
        }
        context.SpinUiView.ShowSpinButton(false);
        context.DelayCall(LostLineTime, base.OnSpinningLogicEnd);
    }
}

public class Slot111001ReelAnimationLogicHandler(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    protected override string GetReelStopSound(PanelView panelView) =>
        panelView.PanelState.PanelIndex > 0 ? "Slot_111001_Bonus_ReelStop" : base.GetReelStopSound(panelView);
}

/// <summary>In the super bonus the lines blink without holding anything up.</summary>
public class Slot111001WinLineBlinkLogicHandler(ISlotLogicContext context) : WinLineBlinkLogicHandler(context)
{
    protected override bool BlinkBlocks => !MachineState.Bonus().HasBonusGame();
}

public class Slot111001PanelWinLogicHandler(ISlotLogicContext context) : PanelWinLogicHandler(context)
{
    protected override (string? Count, string? Stop) GetWinSounds(int winLevel) => MachineState.Bonus().HasBonusGame()
        ? ("Slot111001_Audio_Bonus_Win", "Slot_111001_Audio_Bonus_Term")
        : base.GetWinSounds(winLevel);
}

/// <summary>The running win goes on through free spins and the super bonus.</summary>
public class Slot111001WinChipsState(MachineState state) : WinChipsState(state)
{
    public override void ResetCurrentWinChips()
    {
        var free = machineState.FreeSpin;
        if (!machineState.Bonus().IsInSuperBonusGame && !free.isFreeSpin && !free.IsTriggered)
            CurrentWinChips = 0;
    }
}
