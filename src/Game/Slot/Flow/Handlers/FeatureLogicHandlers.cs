/*
 * Runs the flow steps for entering a machine and for its bonus, scatter and respin features. Each
 * HandleLogic gets a continuation, and the flow moves on when that is called: at once, after an
 * animation, or when a derived machine class reports that it is done. Entering rebuilds the panel
 * from the saved state and may jump to the end of free spins instead. The respin handler keeps its
 * continuation in a field, because its work is spread over overridable methods that all finish
 * through OnLinkHandleEnd.
 */
namespace Hotfix.Slot;

/// <summary>Shows the machine as the player left it, and goes straight to the end of free spins where that is due.</summary>
public class EnterRoomLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Must come first: the bet, the free-spin counter and the win label below are all read
        // from this state.
        MachineState.UpdateStateOnEnterRoom(context.GetRoomEnterInfo());
        UpdateEnterRoomBet();
        UpdateSpinUiFreeSpinState();
        UpdateEnterRoomWinChips();
        context.ActivePanelView?.UpdateInitializeSymbolSequence();
        OnHandleLogic(() =>
        {
            // One of two ways on: an award round jumps to the free-spin end and leaves the
            // continuation uncalled, as calling both would move the flow twice.
            if (MachineState.FreeSpin.IsAwardRound)
                context.EnterProcess(ProcessType.TYPE_FREE_SPIN_END, new ProcessArgs(isEnterRoomJump: true));
            else
                continuation(null);
        });
    }

    /// <summary>Machines show more of their own state here, and call back when the flow may go on.</summary>
    protected virtual void OnHandleLogic(Action callback) => callback();

    protected virtual void UpdateSpinUiFreeSpinState()
    {
        var free = MachineState.FreeSpin;
        if (!free.isFreeSpin)
            return;
        // The last argument lowers the counter by one during a respin game: with 6 of 10 left it
        // shows 4/10 instead of 5/10.
        context.SpinUiView?.UpdateFreeSpinCountText(free.LeftCount, free.TotalCount, MachineState.LinkGame.IsLinkNotEnd);
        context.SpinUiView?.UpdateSpinUiState(true, false);
    }

    /// <summary>Shows the bet; the player can't change one that a feature has fixed.</summary>
    protected void UpdateEnterRoomBet()
    {
        // "free" means that the bet may be changed, not that free spins run; the lock is its
        // opposite.
        bool free = MachineState.Bet.InitRecommendBet();
        UpdateSpinUiViewTotalBet(lockBet: !free);
    }

    protected void UpdateEnterRoomWinChips() => context.SpinUiView?.UpdateWinLabelChips(MachineState.WinChips.CurrentWinChips);
}

/// <summary>The place of a machine's own feature; on its own it does nothing.</summary>
public class SpecialGameLogicHandler(ISlotLogicContext context) : LogicHandler(context);

public class BonusGameLogicHandler : LogicHandler
{
    /// <summary>
    /// Names the presentations this step has to wait for: the win count-up, the blinking lines and
    /// the special game.
    /// </summary>
    public BonusGameLogicHandler(ISlotLogicContext context) : base(context) =>
        blockers =
        [
            ProcessBlockType.TYPE_WIN_NUM_ANIMATION,
            ProcessBlockType.TYPE_WIN_LINE_ANIMATION,
            ProcessBlockType.TYPE_SPECIAL_GAME,
        ];

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.BonusGame.HasBonusGame();

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Without a panel or a player for it there is no animation to wait for, so the flow goes
        // on at once.
        if (context.ActivePanelView?.AnimationPlayController is { } player)
            player.PlayBonusAnimation(() => continuation(null));
        else
            continuation(null);
    }
}

public class ScatterGameLogicHandler : LogicHandler
{
    public ScatterGameLogicHandler(ISlotLogicContext context) : base(context) =>
        blockers =
        [
            ProcessBlockType.TYPE_WIN_NUM_ANIMATION,
            ProcessBlockType.TYPE_WIN_LINE_ANIMATION,
            ProcessBlockType.TYPE_SPECIAL_GAME,
        ];

    /// <summary>
    /// Both a missing list and an empty one mean that there is no scatter game.
    /// </summary>
    public override bool HasLogicToHandle(ProcessType processType) => MachineState.ScatterGame.scatters is { Count: > 0 };

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (MachineState.machineConfig.audioConfig?.FreeRing is { Length: > 0 } ring)
            AudioUtil.Instance.PlayAudioFx(ring);
        // Needs an active panel with an animation controller; the flow goes on only when the
        // animation calls back.
        context.ActivePanelView!.AnimationPlayController!.PlayScatterAnimation(() => continuation(null));
    }
}

/// <summary>A game of respins; each respin is one more sub-round of the same round.</summary>
public class LinkGameLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    /// <summary>
    /// Set while a respin step is waiting to finish, otherwise null.
    /// </summary>
    protected Action<IProcessArgs?>? onLinkGameEndCallback;

    public override bool HasLogicToHandle(ProcessType processType) => MachineState.LinkGame.HasLinkGame;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Stored before the branches, since the default methods finish at once and OnLinkHandleEnd
        // already needs it.
        onLinkGameEndCallback = continuation;
        context.SpinUiView!.ShowSpinButton(false);
        var link = MachineState.LinkGame;
        // The award is tested before the start, so a state with both flags pays out.
        if (link.IsLinkAward)
            ProcessLinkGameReward();
        else if (link.IsLinkStart)
            ProcessLinkGameStart();
        else
            ProcessLinkGame();
    }

    /// <summary>
    /// Runs without a continuation: if PrepareLinkGame ends in OnLinkHandleEnd, the buttons are set
    /// but no step is advanced, unless one was waiting.
    /// </summary>
    public override void HandleRestoreStateLogic(ProcessType processType)
    {
        if (MachineState.LinkGame.HasLinkGame)
            PrepareLinkGame();
    }

    /// <summary>
    /// An override of this or the other Process methods has to end in OnLinkHandleEnd, or the flow
    /// stays in this step.
    /// </summary>
    protected virtual void ProcessLinkGame() => OnLinkHandleEnd();

    protected virtual void PrepareLinkGame() => OnLinkHandleEnd();

    protected virtual void ProcessLinkGameStart() => OnLinkHandleEnd();

    protected virtual void ProcessLinkGameReward() => OnLinkHandleEnd();

    protected virtual void OnLinkHandleEnd()
    {
        // Between respins the buttons stay as HandleLogic left them. After the last one, a coming
        // free spin takes precedence over auto spin, and a plain round gets a disabled stop
        // button.
        if (MachineState.LinkGame.IsLinkFinish)
        {
            if (MachineState.FreeSpin.NextIsFreeSpin)
                context.SpinUiView!.ShowSpinButton(false);
            else if (MachineState.AutoSpin.Enabled)
                context.SpinUiView!.ShowAutoStopButton(true);
            else
                context.SpinUiView!.ShowStopButton(false);
        }
        var continuation = onLinkGameEndCallback;
        // Cleared before the call, because the continuation may lead to the next respin, which
        // stores its own; clearing afterwards would wipe that one.
        onLinkGameEndCallback = null;
        continuation?.Invoke(null);
    }
}
