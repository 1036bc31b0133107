namespace Hotfix.Slot;

/// <summary>The base of all logic handlers. Machines derive their own from the generic ones.</summary>
public class LogicHandler(ISlotLogicContext slotContext) : IProcessLogicHandler
{
    const int LargeWinLevel = 2;
    const int LastCountedWinLevel = 4;
    const float PlainCountTime = .5f;

    protected readonly ISlotLogicContext context = slotContext;

    /// <summary>What this handler's logic waits for.</summary>
    protected List<ProcessBlockType>? blockers;

    /// <summary>Blockers for a feature that begins only after all wins of the spin have been presented.</summary>
    protected static List<ProcessBlockType> AllPresentations =>
        [ProcessBlockType.TYPE_WIN_NUM_ANIMATION, ProcessBlockType.TYPE_WIN_LINE_ANIMATION, ProcessBlockType.TYPE_SPECIAL_GAME];

    protected MachineState MachineState { get; } = slotContext.MachineState;

    /// <summary>The handler that a spinning panel tells when its reels stop.</summary>
    protected ReelAnimationLogicHandler ReelAnimation =>
        (ReelAnimationLogicHandler)context.GetLogicHandler(LogicHandlerType.TYPE_REEL_ANIMATION)!;

    public virtual void Initialize(ProcessType processType)
    {
    }

    public virtual void OnEvent(SlotEventType type, object[] args)
    {
    }

    public virtual void OnBetChanged()
    {
    }

    public virtual void HandleRestoreStateLogic(ProcessType processType)
    {
    }

    public virtual void OnBlockerRemoved(ProcessBlockType blockType)
    {
    }

    public virtual bool HasLogicToHandle(ProcessType processType) => true;

    public virtual void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) => continuation(null);

    public virtual void OnEnterProcess(ProcessType processType, IProcessArgs? args)
    {
        if (args?.IsEnterRoomJump() == true)
            HandleRestoreStateLogic(processType);
    }

    public virtual void OnLogicUpdate(ProcessType processType)
    {
    }

    public virtual bool CheckCondition(ProcessType processType) => true;

    public virtual bool IsConditionType(ProcessType processType) => false;

    public virtual IProcessArgs? GetLeaveArgs(ProcessType processType) => null;

    public virtual void OnDestroy()
    {
    }

    public virtual List<ProcessBlockType>? GetProcessBlocker(ProcessType processType) => blockers;

    public bool CheckCanStartHandleLogic(ProcessType processType, ProcessBlockType blockType)
    {
        var list = GetProcessBlocker(processType);
        if (list == null || list.Count == 0)
            return blockType == ProcessBlockType.TYPE_NULL;
        return (blockType == ProcessBlockType.TYPE_NULL || list.Contains(blockType)) && !context.HasBlockers(list);
    }

    /// <summary>Plays the big-win celebration; for smaller wins it calls back at once.</summary>
    protected void ShowWinEffect(WinInfo? winInfo, Action endAction, bool isAfterNeedQuiet)
    {
        if (winInfo == null || WinEffectDialog.GetEffectAddress(winInfo.winLevel) is not { } address)
        {
            endAction();
            return;
        }
        MachineAudio.FadeOutMusic();
        void End()
        {
            if (!isAfterNeedQuiet)
                MachineAudio.FadeInMusic();
            endAction();
        }
        if (SlotDialogUtil.Instance.ShowDialog<WinEffectDialog>(address) is { } dialog)
            dialog.InitWith(winInfo, End);
        else
            End();
    }

    /// <summary>Celebrates the win of the bonus game that has just ended, if it is a big one.</summary>
    protected void ShowBonusWinEffect(Action endAction, bool isAfterNeedQuiet = false) =>
        ShowWinEffect(MachineState.StepSpin.winInfo, endAction, isAfterNeedQuiet);

    /// <summary>Shows the grid on which the bonus game was won.</summary>
    protected void RestoreTriggerGrid(PanelView panel)
    {
        if (MachineState.StepSpin.stepSpinInfo?.triggerSymbolPanels is [var trigger, ..])
            panel.UpdateSymbolSequence(trigger.Panel);
    }

    /// <summary>Adds a win to the running one and counts the spin panel's label up to it.</summary>
    public virtual void AddWinChipsToSpinUiView(long winChips, bool withAudio, bool withAutoAni)
    {
        if (winChips <= 0)
            return;
        MachineState.WinChips.AddCurrentWinChips(winChips);
        int level = MachineState.Bet.GetWinLevel(winChips);
        float duration = PlainCountTime;
        bool large = false;
        string? sound = null;
        string? stopSound = null;
        if (level <= LastCountedWinLevel && withAutoAni)
        {
            duration = GetWinCountTime(level);
            large = level > LargeWinLevel;
            if (withAudio)
                (sound, stopSound) = GetWinSounds(level);
        }
        context.SpinUiView.UpdateWinLabelChipsWithAnimation(
            MachineState.WinChips.CurrentWinChips, duration, large, sound, stopSound);
    }

    /// <summary>Adds a prize to the round's win, and counts the spin panel's label up without a sound.</summary>
    protected void CollectPrize(long chips, float countTime, bool large = false)
    {
        MachineState.WinChips.AddCurrentWinChips(chips);
        context.SpinUiView.UpdateWinLabelChipsWithAnimation(MachineState.WinChips.CurrentWinChips, countTime, large, null, null);
    }

    protected virtual float GetWinCountTime(int winLevel) => MachineConfig.winNumAnimationDurations[winLevel];

    /// <summary>The sound of a count-up, and the one that ends it.</summary>
    protected virtual (string? Count, string? Stop) GetWinSounds(int winLevel)
    {
        bool free = MachineState.FreeSpin.isFreeSpin;
        var config = MachineState.machineConfig;
        return (config.GetWinAudioConfig(winLevel, free, false), config.GetWinAudioConfig(winLevel, free, true));
    }

    /// <summary>Takes the bet from the shown balance, or, without a cost, pays the round's win to it.</summary>
    protected virtual void UpdateBalanceWinChips(bool hasAnimation, long costChips)
    {
        if (costChips != 0)
        {
            EventBus.Dispatch(new EventBalanceUpdate(costChips, "Spin_Cost", false, true));
            return;
        }
        var state = MachineState.WinChips;
        long final = state.FinalWinChips;
        if (final <= 0)
            return;
        if (final != state.CurrentWinChips)
            GameDebugLog.LogError($"Chips Mismatch Error: FinalWinChips[{final}],CurrentWinChips[{state.CurrentWinChips}]");
        state.FinalWinChips = 0;
        EventBus.Dispatch(new EventBalanceUpdate(final, "Spin_Win", hasAnimation, true));
    }

    /// <summary>While a feature's closing request is on its way, only auto spin can be stopped.</summary>
    protected void ShowClosingButton()
    {
        if (MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowAutoStopButton(true);
        else
            context.SpinUiView.ShowStopButton(false);
    }

    protected void UpdateSpinUiViewTotalBet(bool lockBet)
    {
        var bet = MachineState.Bet;
        context.SpinUiView.SetTotalBet(bet.TotalBet, bet.IsMaxBet(), bet.IsMinBet(), lockBet);
    }
}
