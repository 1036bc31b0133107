using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>What the machine's steps look up again and again.</summary>
static class Machine111001
{
    public static Slot111001BonusGameState Bonus(this MachineState state) => (Slot111001BonusGameState)state.BonusGame;

    public static Slot111001StarJackpotView Stars(this ISlotLogicContext context) => (Slot111001StarJackpotView)context.JackpotViews[0];

    public static Slot111001RapidHitJackpotView RapidHits(this ISlotLogicContext context) => (Slot111001RapidHitJackpotView)context.JackpotViews[1];

    /// <summary>The lamps round the reels: "Normal" or "Win".</summary>
    public static void PlayWheelEffects(this PanelView panel, string stateName) => panel.Transform.Find<Animator>("WheelEffects")?.Play(stateName);

    /// <summary>Lets cells of the big reels shine.</summary>
    public static void PlayCells(this ISlotLogicContext context, IReadOnlyList<Coordinate> cells) =>
        ((Slot111001PanelAnimationPlayController)context.PanelViews[0].AnimationPlayController!).PlayCells(cells);

    /// <summary>Sky and reels as the running free spins have them.</summary>
    public static void ShowFreeSpinLook(this ISlotLogicContext context)
    {
        string look = context.MachineState.IsSuperFreeSpin() ? "SuperFree" : "Free";
        context.BackgroundView?.PlayBackgroundAnimation(look);
        context.PanelViews[0].PlayPanelBackgroundAnimation(look);
    }

    /// <summary>The kind that ten marks have won, played at the average bet.</summary>
    public static bool IsSuperFreeSpin(this MachineState state) => state.FreeSpin.typeId == 2;
}

public class Slot111001EnterRoomLogicHandler(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void UpdateSpinUiFreeSpinState()
    {
        base.UpdateSpinUiFreeSpinState();
        if (!MachineState.FreeSpin.isFreeSpin)
            return;
        context.ShowFreeSpinLook();
        if (MachineState.IsSuperFreeSpin())
            context.SpinUiView!.UpdateSpinUiState(true, true);
    }

    protected override void OnHandleLogic(Action callback)
    {
        context.Stars().UpdateUnlockBet();
        context.RapidHits().UpdateUnlockBet();
        context.RapidHits().UpdateSignNode(((Slot111001ScatterGameState)MachineState.ScatterGame).freeSpinCount);
        if (MachineState.Bet.NextSpinNotCostBet)
            EventBus.Dispatch(new EventToggleWidget(false));
        if (MachineState.Bonus().IsInSuperBonusGame)
            context.EnterProcess(ProcessType.TYPE_BONUS_GAME, new ProcessArgs(isEnterRoomJump: true));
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
            context.ActivePanelView.AnimationPlayController!.StopAllBlinkAnimation();
        // The step that follows runs inside the hand-over, so this one's own part comes after it.
        base.HandleLogic(processType, continuation);
        if (MachineState.Bet.NextSpinNotCostBet)
            EventBus.Dispatch(new EventToggleWidget(false));
        var bonus = MachineState.Bonus();
        if (bonus.SuperBonusTips.FirstOrDefault() is { } tip)
        {
            context.Stars().InitTitlePlaying(tip.index, tip.CurrentSpin, tip.totalCount);
            context.GetView<Slot111001SuperBonusView>()!.PlaySpinAnimation();
            context.SpinUiView!.UpdateFreeSpinCountText(tip.count, tip.totalCount, enterRoomFromLink: false);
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
    /// <summary>Every spin of the super bonus can be stopped early, in auto spin too.</summary>
    protected override bool HasStopButton =>
        base.HasStopButton || MachineState.Bonus() is { IsGameInGameRunningStatus: true } or { IsGameInGameAwardStatus: true };

    protected override bool ForgetsWin => base.ForgetsWin && !MachineState.Bonus().IsInSuperBonusGame;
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
