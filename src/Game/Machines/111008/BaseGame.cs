/*
 * Adapts the plain spin cycle to wilds that stay in free spins and to respins. The handlers keep
 * no state of their own: they read the link game and free spin states and steer the sockets, the
 * wild icons and the foreman. On entering the room the free spin board is rebuilt first, and
 * unfinished respins are resumed after that. In a respin the sockets start before the base spin
 * logic and stop reel by reel with the bounce. Once all reels stand, the reels' own wilds come
 * back and the foreman reacts.
 */
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Boltbelly;

public class PanelState111008(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    /// <summary>
    /// No anticipation in respins and free spins. The spin that starts respins keeps it, or anticipation would always mean a miss.
    /// </summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        !machineState.LinkGame.IsInLinkGame && !machineState.FreeSpin.isFreeSpin
        && base.CheckHasDrum(drumGroup, group, drumPanel, reelIndex);
}

public class EnterRoomLogicHandler111008(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    /// <summary>Respins come before the rest of the free spins that they were won in, and before their award.</summary>
    protected override void OnHandleLogic(Action callback)
    {
        var free = MachineState.Free();
        // Fewer left than in total means that free spins have already begun. With 10 of 10 left
        // nothing is restored here, as the begin step lays the icons itself; with 0 of 10 left the
        // board is still rebuilt for the award.
        if (free.LeftCount < free.TotalCount)
        {
            context.BackgroundView!.UpdateSceneBackground(true);
            context.ActivePanelView.UpdatePanelBackground(true);
            free.LockWildIcon();
        }
        // Either the jump or the callback runs, not both, or two processes would go on side by
        // side.
        if (MachineState.LinkGame.IsLinkNotEnd)
            ResumeIn(ProcessType.TYPE_LINK_GAME);
        else
            callback();
    }
}

public class SubRoundStartLogicHandler111008(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    protected override void UpdateBackgroundMusicVolume()
    {
        if (MachineState.LinkGame.IsLinkNotEnd)
            PlayMusic(MusicType.Link);
        else
            base.UpdateBackgroundMusicVolume();
    }
}

/// <summary>Respins can be stopped early too, even before their result has come.</summary>
public class SpinningLogicHandler111008(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    protected override bool ForgetsWin => base.ForgetsWin && !MachineState.LinkGame.HasLinkGame;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        if (MachineState.LinkGame.HasLinkGame)
        {
            var panel = context.ActivePanelView;
            for (int reel = 0; reel < panel.colsNum; reel++)
                panel.PlaySockets(reel, "Spin");
        }
        base.HandleLogic(processType, continuation);
    }

    protected override void OnSpinningLeaveEaseIn()
    {
        base.OnSpinningLeaveEaseIn();
        if (MachineState.LinkGame.HasLinkGame && !MachineState.AutoSpin.Enabled)
            context.SpinUiView.ShowStopButton(true);
    }
}

/// <summary>Serves the reels and the mini slots.</summary>
public class ReelAnimationLogicHandler111008(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    protected override string GetReelStopSound(PanelView panelView) =>
        panelView is MiniSlotView ? Sound("Mini_ReelStop") : base.GetReelStopSound(panelView);

    public override void ShowDrum(PanelView panelView, ReelView reelView)
    {
        base.ShowDrum(panelView, reelView);
        context.Foreman().Hope();
    }

    public override void OnReelStartBounce(PanelView panelView, ReelView reelView)
    {
        base.OnReelStartBounce(panelView, reelView);
        // Mini slots share this handler but are no part of the respin board, so they leave before
        // the socket lookup.
        if (panelView is MiniSlotView || !MachineState.LinkGame.IsInLinkGame)
            return;
        panelView.PlaySockets(reelView.ReelIndex, "Stop");
        if (MachineState.Link().LandsOn(reelView.ReelIndex))
            PlaySound("Robot_Land");
    }

    public override void OnAllReelSpinningEnd(PanelView panelView)
    {
        base.OnAllReelSpinningEnd(panelView);
        // The reels have stopped on wilds under the icons, and those must be seen when they win.
        MachineState.Free().ShowReelWilds(true);
        // Between free spins the icons give way to the reels' wilds until the next spin swaps them
        // back. After the last spin, with 0 left, the icon layer stays as it is until the end
        // handler destroys the icons.
        if (MachineState.FreeSpin is { isFreeSpin: true, LeftCount: > 0 })
            MachineState.Free().ShowWildIcons(false);
        if (!MachineState.LinkGame.HasLinkGame)
            React(context.Foreman());
    }

    /// <summary>
    /// The order of the cases matters. With a bet of 100, a win of 100 cheers, 40 nods, and 0 sulks
    /// only if the foreman was hoping. Triggering free spins cheers even without a win.
    /// </summary>
    void React(ForemanView foreman)
    {
        long win = MachineState.WinChips.PanelWinChips;
        if (win >= MachineState.Bet.TotalBet || MachineState.FreeSpin.IsTriggered)
            foreman.Cheer();
        else if (win > 0)
            foreman.Nod();
        else if (foreman.IsHoping)
            foreman.Sulk();
    }
}
