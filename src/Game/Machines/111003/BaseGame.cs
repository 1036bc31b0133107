/*
 * Adapts the steps of a spin to a machine whose respins, the link game, can interrupt base spins
 * and free spins. Entering the room resumes the link step or lets the flow go on, waiting restores
 * the normal look, a sub-round start picks strips and music, spinning locks cells, and a reel stop
 * lifts their masks. The handlers share no fields of their own: they branch on
 * MachineState.LinkGame and MachineState.FreeSpin and leave much of the work to their base
 * classes.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.PepperNoon;

public class Slot111003EnterRoomLogicHandler(ISlotLogicContext context) : EnterRoomLogicHandler(context)
{
    protected override void UpdateSpinUiFreeSpinState()
    {
        base.UpdateSpinUiFreeSpinState();
        if (!MachineState.FreeSpin.isFreeSpin)
            return;

        context.SpinUiView.UpdateSpinUiState(true, MachineState.FreeSpin.IsSuper);
        context.Town().UpdateSceneBackground(TownLook.Free);
    }

    /// <summary>
    /// Takes one of two ways: a link game in progress resumes at its own step, and callback isn't
    /// called here; otherwise callback lets the entry go on.
    /// </summary>
    protected override void OnHandleLogic(Action callback)
    {
        context.BannerHandler().InitUIByState(isRespin: true);
        if (MachineState.LinkGame.HasLinkGame)
            ResumeIn(ProcessType.TYPE_LINK_GAME);
        else
            callback();
    }
}

public class Slot111003WaitForSpinLogicHandler(ISlotLogicContext context) : WaitForSpinLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        base.HandleLogic(processType, continuation);
        // Free spins and a link game keep their own background, so the normal one returns when
        // neither holds. The mask and banner calls below run in either case.
        if (!MachineState.FreeSpin.isFreeSpin && !MachineState.LinkGame.HasLinkGame)
            context.Town().UpdateSceneBackground(TownLook.Normal);
        context.Panel().ShowLinkGameMask(false);
        context.BannerHandler().InitUIByState(isRespin: false);
    }

    public override void OnBetChanged() => context.BannerHandler().ShowUnLockAnime();
}

public class Slot111003SubRoundStartLogicHandler(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    const int SuperFreeSpinStrips = 2;
    const int RespinStrips = 3;

    /// <summary>
    /// The order of the tests matters: a respin within super free spins gets set 3, not 2. Plain
    /// free spins leave the choice to the base class.
    /// </summary>
    protected override int GetStripSet() => MachineState.LinkGame.IsLinkNotEnd ? RespinStrips
        : MachineState.FreeSpin.IsSuper ? SuperFreeSpinStrips
        : base.GetStripSet();

    protected override void UpdateBackgroundMusicVolume()
    {
        if (!MachineState.LinkGame.HasLinkGame)
        {
            base.UpdateBackgroundMusicVolume();
            return;
        }

        // The link handler stops the BonusReel sound at the start of its HandleLogic.
        PlayMusic(MusicType.Bonus);
        PlaySound("BonusReel");
    }
}

public class Slot111003SpinningLogicHandler(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    /// <summary>The spin that starts the respins can be stopped early; they can't.</summary>
    protected override bool CanStopEarly => !MachineState.LinkGame.IsInLinkGame && HasStopButton;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Built on the first spin and reused after that. It is in place before the base call, so
        // the base runs with this machine's controller.
        spinningController ??= new Slot111003PanelSpinningController(context.Panel(), ReelAnimation)
        {
            LeaveEaseInMode = OnSpinningLeaveEaseIn,
        };
        // Comes before the base call; the locks of a respin are set later, once its result has
        // arrived.
        foreach (var reel in context.Panel().Reels)
            reel.ClearIndex();
        base.HandleLogic(processType, continuation);
    }

    protected override void OnSpinResultReceived()
    {
        base.OnSpinResultReceived();
        if (!MachineState.LinkGame.IsLinkRespin)
            return;

        // Locks the row of every cell in the answer's bonusLines on its reel; a missing list locks
        // nothing.
        foreach (var cell in MachineState.BonusGame.bonusLines ?? [])
            context.Panel().Reel(cell.col).SetLockIndex(cell.row);
    }

    protected override void OnSpinningLogicEnd()
    {
        if (MachineState.Panels[0].HasWinLine() || MachineState.BonusGame.HasBonusGame() || MachineState.ScatterGame.HasScatterGame())
            context.Panel().Cheer();
        base.OnSpinningLogicEnd();
    }
}

public class Slot111003ReelAnimationLogicHandler(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    protected override string GetReelStopSound(PanelView panelView) =>
        MachineState.LinkGame.IsInLinkGame ? "Slot_111003_BonusReelDown" : base.GetReelStopSound(panelView);

    /// <summary>During respins the reels are covered, so nothing on them may be heard landing.</summary>
    public override bool CheckAndPlayAppearAnimation(PanelView panelView, ReelView reelView) =>
        !MachineState.LinkGame.IsInLinkGame && base.CheckAndPlayAppearAnimation(panelView, reelView);

    /// <summary>
    /// Undoes, reel by reel, the inside masking that the link handler puts on after a respin. It
    /// continues at once, so a stop waits for no animation. The reels must be of type
    /// Slot111003ReelView, or the cast throws.
    /// </summary>
    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        ((Slot111003ReelView)reelView).MaskLinkCells(Masking.None);
        continuation();
    }
}

/// <summary>The chilis that start the respins celebrate; those that land later don't.</summary>
public class Slot111003BonusGameLogicHandler(ISlotLogicContext context) : BonusGameLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Continuing with null straight away passes over both the sound and the base celebration.
        if (MachineState.LinkGame.IsInLinkGame)
        {
            continuation(null);
            return;
        }

        PlaySound("BonusWin");
        base.HandleLogic(processType, continuation);
    }
}
