/*
 * Leads the super bonus from the landed stars to the collected sum. HandleLogic keeps the
 * continuation, lets the TYPE_CUSTOM_ONE handler go first if it has work, and StartBonusGame then
 * opens the bonus, resumes it, or goes on after a spin. SwitchBonusPanel takes a finished kind off
 * the shared SuperBonusTips list and turns the other machine to the front. A step normally closes
 * through End; at the award stage ShowCheckReward asks the server instead, and the answer leads
 * through OnEvent and Finish to End.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>
/// Collects the stars that have landed, then plays the super bonus: kind after kind on the small machines, each spin a
/// sub-round of the same round, and at the end the sum of all.
/// </summary>
public class Slot111001BonusGameLogicHandler(ISlotLogicContext context) : BonusGameLogicHandler(context)
{
    /// <summary>
    /// A count-up of .5 or less is not waited for; one of .6 shows the stop button and delays the
    /// next step.
    /// </summary>
    const float ShortCount = .5f;
    const float SwitchTime = 2;
    const float SwitchSoundDelay = .4f;
    const float DelayBeforeEnd = 1.5f;
    const float EndCountTime = 1;

    /// <summary>
    /// The way back to the caller of HandleLogic. It stays set while the server is asked for the
    /// sum, and End uses it up.
    /// </summary>
    Action? handleEndCallback;

    /// <summary>The way on after a count-up; a press on stop brings it forward.</summary>
    Routine? afterCounting;

    Slot111001BonusGameState Bonus => MachineState.Bonus();
    Slot111001StarJackpotView Stars => context.Stars();
    Slot111001SuperBonusView View => context.GetView<Slot111001SuperBonusView>()!;
    float PanelChangeDelay => MachineState.Seconds("panelBonusChangeDelay");

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        handleEndCallback = () => continuation(null);
        var collection = context.GetLogicHandler(LogicHandlerType.TYPE_CUSTOM_ONE);
        if (collection?.HasLogicToHandle(processType) == true)
            collection.HandleLogic(processType, _ => StartBonusGame());
        else
            StartBonusGame();
    }

    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        // The lock holds for the whole bonus; UpdateBonusEndState releases it.
        MachineState.Jackpot.LockJackpot(true);
        foreach (var tip in Bonus.SuperBonusTips)
            Stars.ShowBonusWinLoopState(tip.index);
    }

    void StartBonusGame()
    {
        bool resumed = MachineState.FirstSpinAfterEnterRoom;
        float counting = context.SpinUiView.GetNumAnimationEndTime();
        // Back in the room with all spins played: no dialog and no cut scene, the sum is requested
        // and the small machines are set up for the closing dialog.
        if (Bonus.IsGameInGameAwardStatus && resumed)
        {
            ShowCheckReward();
            UpdateBonusBeginState();
        }
        else if (Bonus.IsGameInGameTriggerStatus || resumed)
        {
            Begin();
        }
        else if (counting > ShortCount)
        {
            context.SpinUiView.ShowStopButton(true);
            afterCounting = context.DelayCall(counting, SwitchBonusPanel);
        }
        else
        {
            SwitchBonusPanel();
        }
    }

    void End()
    {
        // Taken out before the call, because the continuation may lead to a new HandleLogic that
        // stores its own callback; clearing afterwards would wipe that one. A second End finds
        // null and does nothing.
        var end = handleEndCallback;
        handleEndCallback = null;
        end?.Invoke();
    }

    void Begin()
    {
        FadeOutMusic();
        void Start() => CutScene.ChangeBehind(context, "super bonus begin", PanelChangeDelay, UpdateBonusBeginState,
            end => PlayCutSceneAnimation(() => context.DelayCall(MachineState.Seconds("freeSpinBeginDelay"), end)), End);
        // Without a dialog nobody would call Start and the round would hang, so it is then called
        // directly.
        if (SlotDialogUtil.Instance.ShowDialog<Slot111001BonusBeginDialog>("Slot_111001_BonusClassicBegin") is { } dialog)
            dialog.InitializeWith(Bonus.SuperBonusTips, Start);
        else
            Start();
    }

    void PlayCutSceneAnimation(Action callback) => CutScene.Play(context, "Slot_111001_Transitions1", callback);

    void UpdateBonusBeginState()
    {
        MachineState.Jackpot.LockJackpot(true);
        View.InitSuperBonusPanel(context);
        View.UpdateBonusBeginState(context);
        context.RapidHits().SetActive(false);
        var tips = Bonus.SuperBonusTips;
        for (int i = 0; i < tips.Count; i++)
        {
            Stars.PlayStarTipsAnimation(tips[i].index, "Open");
            // The first kind is the one being played and gets its title from InitTitlePlaying
            // below; only the kinds that wait get this one.
            if (i > 0)
                Stars.InitTitleTips(tips[i].index, tips[i].count);
        }
        // The list can be empty, for instance on a return at the award stage; there is then no
        // first kind to show.
        if (tips.Count == 0)
            return;
        var first = tips[0];
        Stars.InitTitlePlaying(first.index, first.CurrentSpin, first.totalCount);
        // The first two kinds dress machines 1 and 2. A third has to wait until a switch frees a
        // machine, and a single kind leaves machine 2 as it is.
        for (int i = 0; i < 2 && i < tips.Count; i++)
            View.InitSuperBonusSymbolSprites(context, context.PanelViews[1 + i], tips[i].index);
        context.SpinUiView.UpdateFreeSpinCountText(first.count, first.totalCount, enterRoomFromLink: false);
        context.SpinUiView.SetCountCaption("SUPER BONUS");
        if (MachineState.FreeSpin.isFreeSpin)
            return;
        context.SpinUiView.UpdateSpinUiState(true, false);
        context.SpinUiView.ShowStopButton(false);
    }

    void SwitchBonusPanel()
    {
        // Both the delayed call and a press on stop lead here. Cancelling keeps the step from
        // running twice, and the null makes OnEvent ignore further presses.
        if (afterCounting != null)
        {
            context.CancelDelayCall(afterCounting);
            afterCounting = null;
            context.SpinUiView.ShowStopButton(false);
        }
        var tips = Bonus.SuperBonusTips;
        // Counts of 0 and 4 switch to the second kind; 2 and 4 stay, and so does a single kind
        // with 0, which leaves only the award to check.
        if (tips.Count < 2 || tips[0].count > 0)
        {
            ShowCheckReward();
            return;
        }
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        Stars.RestoreNormalState(tips[0].index);
        // Closes the tips while the finished kind is still in the list; after RemoveAt it would be
        // left out.
        CloseTips();
        tips.RemoveAt(0);
        var next = tips[0];
        context.SpinUiView.UpdateFreeSpinCountText(next.count, next.count, enterRoomFromLink: false);
        // Dresses the machine behind before it turns into view. If it already wears this kind, as
        // the second kind does from the start, the call changes nothing.
        View.InitializeNextSymbolSprites(context, next.index);
        View.PlaySuperBonusAnimation("Switch");
        context.DelayCall(SwitchSoundDelay, () => PlaySound("Change_Machine"));
        // The panels change places only after SwitchTime, and the step ends in there too, so the
        // next spin cannot begin on the old machine.
        context.DelayCall(SwitchTime, () =>
        {
            View.SwitchSuperBonusPanel(context);
            View.PlaySuperBonusAnimation("Normal");
            foreach (var tip in tips)
                Stars.PlayStarTipsAnimation(tip.index, "Open");
            // No spin of the new kind has begun, so a kind with 4 spins shows 0 of 4; CurrentSpin
            // would already give 1.
            Stars.InitTitlePlaying(next.index, next.totalCount - next.count, next.totalCount);
            ShowCheckReward();
        });
    }

    void CloseTips()
    {
        foreach (var tip in Bonus.SuperBonusTips)
            Stars.PlayStarTipsAnimation(tip.index, "Close");
    }

    /// <summary>When all spins are played, the sum has to be asked for; its answer comes as an event.</summary>
    void ShowCheckReward()
    {
        // At the award stage End is not called here: the continuation waits until the answer has
        // been shown and collected.
        if (Bonus.IsGameInGameAwardStatus)
            context.GetSpinFromServer();
        else
            End();
    }

    public override void OnEvent(SlotEventType type, object[] args)
    {
        base.OnEvent(type, args);
        // The status read here is the one that the answer itself brings, so
        // Slot111001BonusGameState must have taken in the result before this event.
        if (type == SlotEventType.TYPE_SPIN_RESULT_RECEIVED && Bonus.IsGameInGameFinishStatus)
        {
            context.DelayCall(DelayBeforeEnd, Finish);
        }
        else if (type == SlotEventType.TYPE_SPIN_UI_STOP && afterCounting != null)
        {
            // Ends the count-up at the current win and goes on at once instead of waiting for the
            // delayed call.
            context.SpinUiView.StopWinAnimation(MachineState.WinChips.CurrentWinChips);
            SwitchBonusPanel();
        }
    }

    void Finish()
    {
        CloseTips();
        foreach (var tip in Bonus.SuperBonusTips)
            Stars.RestoreNormalState(tip.index);
        FadeOutMusic();
        void Collect() => CutScene.ChangeBehind(context, "super bonus end", PanelChangeDelay, UpdateBonusEndState, PlayCutSceneAnimation,
            () => ShowBonusWinEffect(End));
        long win = MachineState.StepSpin.TotalWinChips;
        string address = win > 0 ? "Slot_111001_BonusClassicEnd" : "Slot_111001_BonusClassicNext";
        // If no dialog comes up, Collect still has to run: it alone leads to UpdateBonusEndState
        // and End.
        if (SlotDialogUtil.Instance.ShowDialog<Slot111001FreeSpinEndDialog>(address) is { } dialog)
            dialog.InitializeWith(win, freeCount: 0, EndCountTime, Collect);
        else
            Collect();
    }

    void UpdateBonusEndState()
    {
        MachineState.Jackpot.LockJackpot(false);
        // Must come before the view's UpdateBonusEndState, which makes the main reels active: this
        // stops the small machine, while RestoreTriggerGrid below gets the main reels.
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        View.UpdateBonusEndState(context);
        context.RapidHits().SetActive(true);
        RestoreTriggerGrid(context.ActivePanelView);
        Bonus.SuperBonusTips.Clear();
        context.SpinUiView.SetCountCaption();
        var free = MachineState.FreeSpin;
        // A bonus won during free spins goes back to their look and their count; the spin buttons
        // are reset only outside them.
        if (free.isFreeSpin)
        {
            context.ShowFreeSpinLook();
            context.SpinUiView.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, enterRoomFromLink: false);
            return;
        }
        context.SpinUiView.UpdateSpinUiState(false, false);
        if (MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowAutoStopButton(true);
    }
}
