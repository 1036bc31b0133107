using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>Idles between rounds and starts the next one: by hand, by auto spin or as a free spin.</summary>
public class WaitForSpinLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const float PauseAfterWin = 1;
    const float TipTime = 2.5f;

    readonly List<ProcessBlockType> toCheckBlockers = [ProcessBlockType.TYPE_WIN_LINE_ANIMATION];
    protected Action<IProcessArgs?>? waitForSpinHandleEndCallback;
    Routine? nextStart;
    bool winLinesShown;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        waitForSpinHandleEndCallback = continuation;
        winLinesShown = false;
        if (MachineState.FreeSpin.NextIsFreeSpin)
        {
            if (context.SpinUiView.GetNumAnimationEndTime() > 0)
                context.SpinUiView.ShowStopButton(true);
            StartLater(StartNextSpin);
        }
        else if (MachineState.AutoSpin.Enabled)
        {
            StartLater(CheckAndStartAutoSpin);
        }
        else
        {
            WaitForPlayer();
        }
    }

    /// <summary>Nothing starts by itself, and only here is the bet the player's.</summary>
    protected virtual void WaitForPlayer()
    {
        UpdateSpinUiViewTotalBet(lockBet: false);
        context.SpinUiView.ShowSpinButton(true);
        if (!context.HasBlockers(toCheckBlockers))
            ShowWinLinesOnce();
    }

    /// <summary>They blink already where auto spin has given way to the player.</summary>
    void ShowWinLinesOnce()
    {
        if (winLinesShown)
            return;
        winLinesShown = true;
        ShowWinLines();
    }

    protected virtual void ShowWinLines() => context.ActivePanelView.AnimationPlayController.PlayWinLineOneByOne();

    /// <summary>The next automatic spin starts a moment after the last win was counted.</summary>
    protected virtual float GetNextSpinInterval() => context.SpinUiView.GetNumAnimationEndTime() + PauseAfterWin;

    /// <summary>A round begins with a press or by itself, and either asks here first.</summary>
    protected virtual bool CanStartRound => context.IsWithinReach;

    void StartLater(Action start) => nextStart = context.StartCoroutine(WaitAndStart(GetNextSpinInterval(), start));

    /// <summary>
    /// What covers the machine holds the start up. The spin that is due when auto spin is stopped still comes, unless the
    /// player has turned to something else.
    /// </summary>
    IEnumerator<Wait> WaitAndStart(float delay, Action start)
    {
        for (float elapsed = 0; elapsed < delay || !CanStartRound;)
        {
            if (CanStartRound)
            {
                elapsed += Launch.Stage.Clock.Delta;
            }
            else if (!MachineState.FreeSpin.NextIsFreeSpin && !MachineState.AutoSpin.Enabled)
            {
                WaitForPlayer();
                yield break;
            }
            yield return Wait.Frame;
        }
        start();
    }

    public override void OnBlockerRemoved(ProcessBlockType blockType)
    {
        if (blockType == ProcessBlockType.TYPE_WIN_LINE_ANIMATION)
            ShowWinLinesOnce();
    }

    public override void OnEvent(SlotEventType type, object[] args)
    {
        if (!CanStartRound)
            return;
        switch (type)
        {
            case SlotEventType.TYPE_SPIN_UI_SPIN: HandleSpinButton(); break;
            case SlotEventType.TYPE_SPIN_UI_STOP: HandleStopButton(); break;
            case SlotEventType.TYPE_SPIN_UI_AUTO_SPIN: HandleAutoSpinButton((int)args[0]); break;
            case SlotEventType.TYPE_SPIN_UI_ADD_BET: HandleAddBetButton(); break;
            case SlotEventType.TYPE_SPIN_UI_MINUS_BET: HandleMinusBetButton(); break;
            case SlotEventType.TYPE_SPIN_UI_MAX_BET: HandleMaxBetButton(); break;
        }
    }

    void HandleAddBetButton() => ChangeBet(1);

    void HandleMinusBetButton() => ChangeBet(-1);

    void ChangeBet(int levels)
    {
        if (MachineState.Bet.ChangeBetLevel(levels))
            UpdateSpinUiViewTotalBet(false);
    }

    void HandleMaxBetButton()
    {
        if (!MachineState.Bet.UseMaxBet())
            return;
        UpdateSpinUiViewTotalBet(false);
        context.SpinUiView.ShowMexBetTip();
    }

    void HandleSpinButton()
    {
        if (!CanStartNextSpin())
            return;
        if (MachineState.Bet.IsBetEnough())
            StartNextSpin();
        else
            OnBetIsNotEnough();
    }

    void HandleStopButton()
    {
        if (MachineState.FreeSpin.NextIsFreeSpin)
            StartNextSpin();
    }

    void HandleAutoSpinButton(int option)
    {
        if (!MachineState.Bet.IsBetEnough())
        {
            OnBetIsNotEnough();
            return;
        }
        MachineState.AutoSpin.OnSelectAutoSpin(option);
        context.SpinUiView.ShowAutoStopButton(true);
        context.SpinUiView.UpdateAutoSpinLeftCount(MachineState.AutoSpin.LeftCount - 1);
        CheckAndStartAutoSpin();
    }

    bool CanStartNextSpin() => !MachineState.FreeSpin.NextIsFreeSpin;

    void CheckAndStartAutoSpin()
    {
        if (!CanStartNextSpin())
            return;
        if (MachineState.Bet.NextSpinNotCostBet || MachineState.Bet.IsBetEnough())
        {
            StartNextSpin();
            return;
        }
        MachineState.AutoSpin.OnDisableAutoSpin();
        WaitForPlayer();
        OnBetIsNotEnough();
    }

    /// <summary>Shows an offer of chips or, without one, a message that the chips are not enough.</summary>
    static void OnBetIsNotEnough()
    {
        EventBus.Dispatch(new EventTriggerDialogPopup(PopUpTriggerType.TRIGGER_OUT_OF_CHIPS, null));
        if (DialogPopExecutor.CanPopNextDialog)
            MiscUtil.ShowSystemTextTips("You don't have enough chips for this bet.", TipTime);
    }

    protected void StartNextSpin()
    {
        // A manual start cancels the delayed one, which would otherwise start an extra paid spin.
        if (nextStart != null)
            context.CancelDelayCall(nextStart);
        nextStart = null;
        if (waitForSpinHandleEndCallback is not { } continuation)
            return;
        UpdateSpinUiStateAndWinNumAnimation();
        GameDebugLog.Log("StartNextSpin");
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        waitForSpinHandleEndCallback = null;
        continuation(null);
    }

    /// <summary>Leaving during auto spins must allow the screen to sleep again.</summary>
    public override void OnDestroy() => MachineState.AutoSpin.OnDisableAutoSpin();

    protected virtual void UpdateSpinUiStateAndWinNumAnimation()
    {
        var panel = context.SpinUiView;
        if (MachineState.FreeSpin.NextIsFreeSpin)
            panel.ShowStopButton(false);
        else if (!MachineState.AutoSpin.Enabled)
            panel.ShowSpinButton(false);
        panel.StopWinAnimation(MachineState.WinChips.CurrentWinChips);
        context.ClearAllBlocker();
    }
}
