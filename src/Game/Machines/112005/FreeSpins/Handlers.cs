/*
 * Begins and ends a run of free spins, with a dialog at each end whose layout and callbacks depend
 * on how the run was won. Both dialogs call back twice: the click starts a short delay and then
 * HandlerMidState, which swaps the reel layout, while the closed dialog hands over to the base
 * handler's cut scene or pays the win. The two classes mirror each other: the first stops the idle
 * wheel and shows the free layout, the second restores the base layout, the bet and the rolling
 * wheel. Runs that came from the album also return to it before the process goes on.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Hornwind.Machine112005;

namespace Hotfix.Slot.Machines.Hornwind;

public class FreeSpinBeginLogicHandler112005(ISlotLogicContext context) : FreeSpinBeginLogicHandler(context)
{
    const float LayoutDelay = 2;

    /// <summary>
    /// The last arm takes SuperSpins and any other type too, whereas the switch in
    /// ShowFreeSpinBegin does nothing for a type that it doesn't name.
    /// </summary>
    protected override string GetFreeSpinBeginAddress() => MachineState.FreeSpin.typeId switch
    {
        WheelSpins => "Slot_112005_FreespinBegin",
        BonusSpins => "Slot_112005_Collect_Tb_FreeGame",
        _ => "Slot_112005_Collect_Tb_SuperFreeGames",
    };

    protected override void ShowFreeSpinBegin()
    {
        var (free, wheel) = (MachineState.Free(), MachineState.Wheel());
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinBeginDialog112005>(GetFreeSpinBeginAddress())!;
        PlaySound("FreeStart");
        // The type must be set first: it decides which start button the dialog finds, and whether
        // the next call also writes the count into the money bag.
        dialog.InitializeDifferentFreeDialog(free.typeId);
        // The first callback runs when the dialog has closed, the second at the click, so the
        // layout changes two seconds after the click, whether or not the closing animation has
        // ended.
        dialog.InitializeWith2CallBack(free.LeftCount, ShowFreeSpinCutScene, () => context.DelayCall(LayoutDelay, HandlerMidState));
        MachineState.Panel().circleWheel.StopSlowRollWheel();
        context.SpinUiView.ShowStopButton(false);
        // A background that is already in its free state is left alone, or the transition would
        // play again.
        if (context.BackgroundView!.Transform.Get<Animator>()!.State != "Free")
            context.BackgroundView.PlayBackgroundAnimation("NormalToFree");

        switch (free.typeId)
        {
            case WheelSpins:
                // The layout's name is built from what the wheel gave: 3 rhinos, no chips and a
                // collectLevel of 0 show "win_times_rhino1", while chips without rhinos show
                // "win_times_money".
                dialog.HandlerFreeSpinDisplay(free.LeftCount, wheel.clientRhinos, wheel.clientRhinosWinChips, free.refitRhinoInfo);
                // The title comes into sight before it counts the wheel's rhinos in.
                context.Title().InitViewContent(null, isReconnect: true);
                break;
            case BonusSpins:
                context.Album().Custom2XFreeBeginDialog(dialog.Transform);
                break;
            case SuperSpins:
                context.Album().CustomSuperFreeBeginDialog(dialog.Transform);
                break;
        }
    }

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        // HandlerMidState is reached from here as well as from the click, so whatever is added to
        // it must bear running twice.
        HandlerMidState();
    }

    void HandlerMidState()
    {
        context.Jackpots().UpdateCollectBtnState();
        context.Reels().ShowFreeLayout();
        // Lifts the lock that ReelAnimationLogicHandler112005 sets when the last reel stops with a
        // scatter game.
        MachineState.Jackpot.LockJackpot(false);
        context.SpinUiView.UpdateSpinUiState(isFreeSpin: true, isAverage: MachineState.Free().IsFromAlbum);
    }
}

public class FreeSpinEndLogicHandler112005(ISlotLogicContext context) : FreeSpinEndLogicHandler(context)
{
    const float CountTime = 2;
    const float LayoutDelay = 1;
    const float IdleRollDelay = .1f;
    const float SymbolsFadeTime = .25f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) => base.HandleLogic(processType, args =>
    {
        // Runs before the continuation, so that the album is on show before the next process
        // starts.
        ReturnToAlbum();
        continuation(args);
    });

    /// <summary>
    /// Coming back to a run that has only its award left, the free layout must be put up first; the
    /// dialog's click then takes it down as usual.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        base.HandleRestoreStateLogic(processType);
        context.Reels().ShowFreeLayout();
        context.SpinUiView.UpdateSpinUiState(isFreeSpin: true, isAverage: MachineState.Free().IsFromAlbum);
    }

    /// <summary>
    /// A run without a win gets a different dialog; ShowFreeSpinEndDialog picks its sound by the
    /// same test, so the two must change together.
    /// </summary>
    protected override string GetFreeSpinEndAddress() =>
        MachineState.FreeSpin.totalWinChips != 0 ? "Slot_112005_FreespinEnd" : "Slot_112005_BetterLuck";

    protected override void ShowFreeSpinEndDialog()
    {
        var free = MachineState.Free();
        var dialog = SlotDialogUtil.Instance.ShowDialog<FreeSpinEndDialog112005>(GetFreeSpinEndAddress())!;
        PlaySound(free.totalWinChips != 0 ? "FreeWin" : "BetterLuck");
        // The win counts up for CountTime. The click brings the base layout back after
        // LayoutDelay, and the chips go to the balance only when the dialog has closed.
        dialog.InitializeWith2CallBack(free.totalWinChips, free.TotalCount, CountTime,
            AddFreeSpinWinChipsToBalance, () => context.DelayCall(LayoutDelay, HandlerMidState));
        // The run's own record is used only when its count is above zero; with no record, or a
        // zero in it, the total from the state is shown.
        dialog.UpdateCollectNum(
            free.refitRhinoInfo is { collectItemCount: > 0 } record ? record.collectItemCount : free.totalCollectItemCount);
    }

    /// <summary>
    /// The round may end only when the base layout is back. There is no cut scene to hide that, so the symbols fade while they
    /// change.
    /// </summary>
    protected override void PlayCutSceneAnimation(Action callback)
    {
        float delay = GetPanelFreeChangeOutDelay();
        // The fade starts early enough to end just as the callback runs: with a delay of 1 second
        // it starts at .75. UpdateFreeSpinState brings the container back into sight.
        context.DelayCall(delay - SymbolsFadeTime, () => context.Reels().ReelContainer.GetOrAdd<Fade>().TweenAlpha(0, SymbolsFadeTime));
        context.DelayCall(delay, callback);
    }

    protected override void UpdateFreeSpinState()
    {
        base.UpdateFreeSpinState();
        context.BackgroundView!.PlayBackgroundAnimation("FreeToNormal");
        context.Reels().PlayPanelBackgroundAnimation("FreeToNormal");
        context.Reels().ReelContainer.SetShown(true, SymbolsFadeTime);
        context.Jackpots().UpdateCollectBtnState();
    }

    /// <summary>No grid has won the album's free spins, and their last one has symbols that the base game lacks.</summary>
    protected override void RestoreTriggerSymbol()
    {
        if (!MachineState.Free().IsFromAlbum)
        {
            base.RestoreTriggerSymbol();
            return;
        }
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        context.ActivePanelView.UpdateInitializeSymbolSequence();
    }

    /// <summary>
    /// Also clears the finished wheel game. The wheel is stopped and its panel put at rest before
    /// the idle roll starts again a moment later, undoing the stop made when the run began.
    /// </summary>
    void HandlerMidState()
    {
        var wheel = MachineState.Panel().circleWheel;
        context.Reels().ShowBaseLayout();
        MachineState.Bet.RestoreTotalBet();
        MachineState.Wheel().ResetWheelGame();
        wheel.StopSlowRollWheel();
        wheel.SetPanelSpinState(isSpinState: false, isNeedAnimation: false);
        context.DelayCall(IdleRollDelay, wheel.BeginSlowRollWheel);
    }

    void ReturnToAlbum()
    {
        if (!MachineState.Free().IsFromAlbum)
            return;
        context.Album().ShowRewardBoard();
        // The reward board follows each album run, but the unlock dialog comes on top only after a
        // super run that leaves collectCurrentRound at 0.
        if (MachineState.FreeSpin.IsSuper && MachineState.Panel().collectCurrentRound == 0)
            context.Album().PopUpUnLockDialog();
    }
}
