using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Hornwind.Machine112005;

namespace Hotfix.Slot.Machines.Hornwind;

public class EnterRoomLogicHandler112005(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void OnHandleLogic(Action callback)
    {
        var free = MachineState.Free();
        var wheel = new CircleWheelView112005(context.Reels().Transform.Need("UI/circleWheel/Slot_112005_CircleWheel"));
        MachineState.Panel().circleWheel = wheel;
        context.AddView(wheel);
        wheel.SetPanelSpinState(isSpinState: false, isNeedAnimation: false);
        MachineState.Wheel().ChangeCircleWheelContext();
        context.Album().ShowItemCount();
        context.Jackpots().UpdateCollectBtnState();

        if (free.freeWheelInfo != null && MachineState.HasWheelGame())
        {
            ResumeIn(ProcessType.TYPE_SCATTER_GAME);
            wheel.SetPanelSpinState(isSpinState: true, isNeedAnimation: false);
        }
        else if (free.NextIsFreeSpin)
        {
            context.Title().InitViewContent(free.refitRhinoInfo, isReconnect: true);
            ResumeIn(free.IsAwardRound ? ProcessType.TYPE_FREE_SPIN_END : ProcessType.TYPE_FREE_SPIN_BEGIN);
        }
        else
        {
            wheel.BeginSlowRollWheel();
            // The answer to a full page's claim leads on from here, so that no paid spin can come between.
            if (context.Album().CheckIsIntoFreeSpin())
                return;
            context.Reels().AddTipsPanel(context);
            callback();
        }
    }
}

public class WaitForSpinLogicHandler112005(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        context.Jackpots().isLocked = false;
        base.HandleLogic(processType, continuation);
    }

    /// <summary>No round begins while one of the album's cards may still start free spins.</summary>
    protected override bool CanStartRound => !context.Album().IsBusy && base.CanStartRound;

    public override void OnBetChanged()
    {
        MachineState.Wheel().ChangeCircleWheelContext();
        context.Jackpots().UpdateCollectBtnState();
    }

    /// <summary>Not under the album, whose cards may start free spins and take the lines away.</summary>
    protected override void ShowWinLines()
    {
        if (!context.Album().IsBusy)
            base.ShowWinLines();
    }

    /// <summary>Only a spin that really starts locks the album: one that the chips don't cover leaves it open.</summary>
    protected override void UpdateSpinUiStateAndWinNumAnimation()
    {
        // The album's coins have been paid already and are no part of this round.
        MachineState.WinChips.ResetCurrentWinChips();
        base.UpdateSpinUiStateAndWinNumAnimation();
        context.Reels().PlayTipsPrefabCloseAnimation();
        context.Jackpots().isLocked = true;
    }
}

/// <summary>The first free spin waits for the title, which counts in the gold rhinos of the wheel.</summary>
public class RoundStartLogicHandler112005(ISlotLogicContext context) : RoundStartLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) => base.HandleLogic(processType, args =>
    {
        var free = MachineState.Free();
        if (free.IsTriggered)
            context.Title().InitViewContent(free.refitRhinoInfo, isReconnect: free.typeId != WheelSpins, () => continuation(args));
        else
            continuation(args);
    });
}

public class SubRoundStartLogicHandler112005(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    protected override int GetStripSet() => MachineState.FreeSpin.NextIsFreeSpin ? MachineState.FreeSpin.typeId : PanelState.NormalStrips;
}

public class ReelAnimationLogicHandler112005(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        if (panelView.PanelState.panel[reelView.ReelIndex].Contains(GoldRhino))
            PlaySound("GoldRhinoAppear");
        if (reelView.ReelIndex == panelView.colsNum - 1 && MachineState.ScatterGame.HasScatterGame())
            MachineState.Jackpot.LockJackpot(true);
        continuation();
    }

    public override void OnAppearAnimationEnd(SymbolContainerView container) { }

    /// <summary>The frame's template has its own drawing order.</summary>
    protected override void SortDrum(Node drum) { }
}
