/*
 * Takes a round from the bet to the payout. The round start charges the bet once; after it, each
 * sub-round start sends a spin request, and the sub-round end tells the surrounding loop whether
 * to stop. The round end pays, updates the state, refreshes bets and jackpots, and announces the
 * result. These handlers call their continuation before HandleLogic returns, except the round end,
 * which may hold it back for a level-up board.
 */
namespace Hotfix.Slot;

/// <summary>Opens a round and takes the bet from the shown balance.</summary>
public class RoundStartLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        EventBus.Dispatch(new EventSpinRoundStart());
        // Comes before the bet is taken, as CostSpinBet and UpdateView read the state that this
        // leaves behind.
        MachineState.UpdateStateOnRoundStart();
        UpdateSpinUiViewTotalBet(true);
        CostSpinBet();
        UpdateView();
        continuation(null);
    }

    protected void CostSpinBet()
    {
        // The cost goes in as a negative change: a bet of 500 passes -500, and a spin that costs
        // nothing passes no change at all.
        if (!MachineState.Bet.NextSpinNotCostBet)
            UpdateBalanceWinChips(false, -MachineState.Bet.TotalBet);
    }

    protected virtual void UpdateView()
    {
        var autoSpin = MachineState.AutoSpin;
        // Free spins go before auto spin. A counted auto spin shows one less than LeftCount, so 10
        // becomes 9; an auto spin without a count changes nothing here.
        if (MachineState.FreeSpin.isFreeSpin || !autoSpin.Enabled)
            context.SpinUiView!.ShowSpinButton(false);
        else if (autoSpin.needUpdateAutoSpinCount)
            context.SpinUiView!.UpdateAutoSpinLeftCount(autoSpin.LeftCount - 1);
    }
}

/// <summary>Sends the spin request and picks the reel strips.</summary>
public class SubRoundStartLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.UpdateStateOnSubRoundStart();
        // Only sends the request; the flow goes on below without waiting for the answer.
        context.GetSpinFromServer();
        UpdateBackgroundMusicVolume();
        if (context.ActivePanelView?.PanelState is { } panel && panel.IsHaveReelSymbolSeqConfig())
        {
            // Respins go before free spins, so a respin inside free spins uses set 2, not 1.
            panel.SetReelSymbolSeqConfig(MachineState.LinkGame.IsLinkNotEnd ? 2 : MachineState.FreeSpin.NextIsFreeSpin ? 1 : 0);
            panel.CalculateSimulateReelIndex();
        }
        continuation(null);
    }

    protected virtual void UpdateBackgroundMusicVolume() =>
        AudioUtil.Instance.PlayMusic(MachineState.FreeSpin.NextIsFreeSpin ? MusicType.Free : MusicType.Normal, loop: true);
}

/// <summary>Closes a sub-round; the machine says whether another one follows.</summary>
public class SubRoundEndLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        MachineState.UpdateStateOnSubRoundEnd();
        continuation(null);
    }

    public override bool IsConditionType(ProcessType processType) => true;

    /// <summary>
    /// True means that the loop is finished. A context that is no SlotContext always gives false.
    /// </summary>
    public override bool CheckCondition(ProcessType processType) => context is SlotContext machine && machine.IsSubRoundLoopFinish();
}

/// <summary>Pays the win to the shown balance and hands the round to the rest of the game.</summary>
public class RoundEndLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const float LevelUpDelay = .5f;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Win and rate are read before the state updates below, so the end event reports this
        // round, even when it is sent late.
        long final = MachineState.WinChips.FinalWinChips;
        float rate = MachineState.WinChips.FinalWinRate;
        UpdateBalanceWinChips(true, 0);
        MachineState.UpdateStateBeforeCallRoundEnd();
        MachineState.UpdateStateOnRoundEnd();

        var bet = MachineState.Bet;
        if (bet.UpdateUnlockTotalBetList())
            UpdateJackpotViewLockStatus();
        // Read after the round-end update, so it locks the bet for the spin that comes next.
        bool locked = MachineState.FreeSpin.NextIsFreeSpin || MachineState.AutoSpin.Enabled;
        UpdateSpinUiViewTotalBet(locked);
        foreach (var view in context.JackpotViews)
            view.UpdateJackpotValue();
        if (context.ServiceProvider.IsBetListNeedUpdate())
        {
            bet.UpdateBetList(context.ServiceProvider.GetAvailableBetList(context.SubjectId));
            // The new list may change the bet or its limits, so it is shown again under the same
            // lock.
            UpdateSpinUiViewTotalBet(locked);
        }

        bool nextCost = !bet.NextSpinNotCostBet;
        void End()
        {
            EventBus.Dispatch(new EventSpinRoundEnd(final, rate, nextCost), null);
            continuation(null);
        }
        // The level-up board takes the stage: the count-up gives way to it.
        if (context.SpinUiView!.GetNumAnimationEndTime() > 0 && Client.Level?.HasBoardToShow() == true)
        {
            // The flow waits too: only after the delay does the label jump to its end and End send
            // the event and continue.
            context.DelayCall(LevelUpDelay, () =>
            {
                context.SpinUiView.StopWinAnimation(final);
                End();
            });
        }
        else
        {
            End();
        }
        // Sent on both paths, but the order differs: after the round-end event when End ran
        // directly, before it when End is delayed.
        EventBus.Dispatch(new EventToggleWidget(nextCost));
    }

    protected virtual void UpdateJackpotViewLockStatus()
    {
        // Asked once, so all jackpots are compared with the same level.
        int level = MachineState.Bet.GetFeatureUnlockLevel();
        foreach (var view in context.JackpotViews)
            view.UpdateJackpotLockStatus(level);
    }
}
