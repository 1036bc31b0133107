using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>Brings back frames and counters, and sends a player who has left during respins straight into them.</summary>
public class EnterRoomLogicHandler111006(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void UpdateSpinUiFreeSpinState()
    {
        base.UpdateSpinUiFreeSpinState();
        if (!MachineState.FreeSpin.isFreeSpin)
            return;
        context.SpinUiView.UpdateSpinUiState(true, MachineState.FreeSpin.IsSuper);
        context.BackgroundView?.UpdateSceneBackground(true);
        context.ActivePanelView.UpdatePanelBackground(true);
    }

    protected override void OnHandleLogic(Action callback)
    {
        // Only now is the bet known by which the link rubies show their values.
        foreach (var wheel in context.Wheels())
            wheel.UpdateSymbolSequence(null);
        context.ShowSuperBonusCount();
        context.ShowSpinCount();

        if (MachineState.LinkGame.HasLinkGame)
        {
            ResumeIn(ProcessType.TYPE_LINK_GAME);
            return;
        }
        InitializeLockedFrame(MachineState.LockFrames());
        callback();
    }

    void InitializeLockedFrame(LockFrameState111006 state) =>
        context.Frames().AddNewLockedFrame(state.GetTotalBetLockedData()?.lockFrameIndexes);
}

/// <summary>Another bet shows its own cycle.</summary>
public class WaitForSpinLogicHandler111006(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    public override void OnBetChanged()
    {
        context.ActivePanelView.AnimationPlayController.StopAllBlinkAnimation();
        context.Frames().RefreshLockFrame();
    }
}

/// <summary>Counts the spin, as the server does; respins are not counted.</summary>
public class SubRoundStartLogicHandler111006(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        UpdateSpinCount();
        base.HandleLogic(processType, continuation);
    }

    protected override void UpdateBackgroundMusicVolume()
    {
        if (!MachineState.LinkGame.IsLinkNotEnd)
            base.UpdateBackgroundMusicVolume();
    }

    void UpdateSpinCount()
    {
        context.Frames().ReSetLockedFrameLoop();
        if (MachineState.LinkGame.HasLinkGame)
            return;
        HandWildsToReels();
        context.HideWheels();
        if (MachineState.LockFrames().GetTotalBetLockedData() is not { } cycle)
            return;

        cycle.spinCount = cycle.spinCount % CycleSpins + 1;
        if (cycle.spinCount == CycleSpins)
            PlaySound("BaseFeatureEnd");
        context.ReelEffects().AddNewColLockedFrame(0, forcedAdd: true);
        if (cycle.spinCount == 1 && !MachineState.FreeSpin.NextIsFreeSpin)
            context.Frames().ClearAllLockedFrame();
        context.ShowSpinCount();
    }

    /// <summary>The wilds in the frames lie on small wheels, which don't move with the reels.</summary>
    void HandWildsToReels()
    {
        var reels = context.ActivePanelView;
        var wild = reels.PanelState.GetSymbolConfigSet().GetSymbol(SymbolId.SYMBOL_ID_WILD)!;
        for (int index = 0; index < Cells; index++)
        {
            if (context.Wheel(index) is { Transform.Active: true } wheel && wheel.PanelState.At(0, 0) == wild.SymbolId)
                reels.GetSymbolContainerView(index / Rows, index % Rows).UpdateSymbol(context.ResourceProvider.GetSlotSymbol(wild));
        }
    }
}

/// <summary>Small wins are counted up more slowly than on other machines.</summary>
public class PanelWinLogicHandler111006(ISlotLogicContext context) : PanelWinLogicHandler(context)
{
    const int SmallWin = 1;
    const float SmallWinCountTime = 2;

    protected override float GetWinCountTime(int winLevel) => winLevel == SmallWin ? SmallWinCountTime : base.GetWinCountTime(winLevel);
}
