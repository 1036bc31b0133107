/*
 * Handles the stopping of reels on the main panel and on the small wheels. When wheels spin over
 * the main panel, its reels only set the pace: each stop is passed on to the wheels above that
 * reel, without a stop effect or landing animation of its own. Otherwise a main reel's stop also
 * schedules the new frames of its column. A symbol that lands on a wheel goes through LandOnWheel,
 * which plays its animations and hides the cell's frame meanwhile. The frames are drawn by the
 * special game handler, while their indexes come from the lock frame state.
 */
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>What happens as the reels of all 21 panels stop: frames appear, wheels follow their reel, rubies and wilds land.</summary>
public class ReelAnimationLogicHandler111006(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    const float FrameDelay = .5f;
    /// <summary>
    /// Distance from the middle of the wheel within which a symbol counts as the one in the window.
    /// </summary>
    const float CentredWithin = .1f;

    /// <summary>
    /// Cells are numbered column by column, so index / Rows gives the column. If Rows were 4, index
    /// 6 would be column 1, row 2.
    /// </summary>
    readonly LockFrameState111006 state = context.MachineState.LockFrames();

    SpecialGameLogicHandler111006 Frames => context.Frames();

    /// <summary>Draws the last spin's frames on one reel, or on all.</summary>
    public void AddNewColLockedFrame(int col, bool forcedAdd) =>
        Frames.AddNewLockedFrame(state.newLockFrameIndexes?.FindAll(index => forcedAdd || index / Rows == col));

    public override void OnAllReelSpinningEnd(PanelView panelView)
    {
        // The references are refreshed before the base runs, so that it works with the symbols
        // that have come to rest.
        foreach (var reel in panelView.ReelViews)
            reel.UpdateSymbolContainerReferenceView();
        base.OnAllReelSpinningEnd(panelView);
    }

    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        if (IsCovered(panelView))
            Frames.StopReelSmall(reelView.ReelIndex);
        continuation();
    }

    public override void PlayReelStop(PanelView panelView, ReelView reelView, bool isForceStop)
    {
        if (!IsCovered(panelView) && !reelView.IsLocked)
            base.PlayReelStop(panelView, reelView, isForceStop);
    }

    public override void OnAppearAnimationEnd(SymbolContainerView container)
    {
        // A ruby on the main reels keeps its animation running; other symbols are halted once they
        // have appeared.
        if (container.symbolView?.SymbolId != Ruby)
            container.StopAnimation();
    }

    public override bool CheckAndPlayAppearAnimation(PanelView panelView, ReelView reelView)
    {
        // Returns before the frames are scheduled, so an unseen main reel adds none in a respin.
        if (IsCovered(panelView))
            return false;
        if (panelView.panelId == 0)
            CheckAddLockedFrame(reelView.ReelIndex);
        return base.CheckAndPlayAppearAnimation(panelView, reelView);
    }

    public override void PlaySymbolViewAnim(PanelView panelView, ReelView reelView, int row, SymbolContainerView container)
    {
        // An empty container is left without its done tag, as nothing was played on it.
        if (container.symbolView is not { } symbol)
            return;
        if (panelView.panelId > 0)
            LandOnWheel((PanelView111006)panelView, container, symbol);
        else if (symbol.SymbolId == Ruby && Frames.HasLockedFrame(CellIndex(reelView.ReelIndex, row)))
            container.PlayAnimation("Loop", visibleOutside: false);
        else
            base.PlaySymbolViewAnim(panelView, reelView, row, container);
        container.DoneActionTag = true;
    }

    /// <summary>The main reels in a respin: they turn unseen under the small wheels.</summary>
    bool IsCovered(PanelView panelView) => panelView.panelId == 0 && Frames.isSmallWheelSpinning;

    void CheckAddLockedFrame(int col)
    {
        if (state.newLockFrameIndexes is not { } landed)
            return;
        // The list is captured now and compared by reference when the delay ends, so a new list
        // counts as different even if it holds the same cells. An early stop drops the wait to 0.
        context.DelayCall(EarlyStopTriggered ? 0 : FrameDelay, () =>
        {
            // A quick player has the next answer by now, whose frames must not be given away.
            if (state.newLockFrameIndexes == landed)
                AddNewColLockedFrame(col, forcedAdd: false);
        });
    }

    void LandOnWheel(PanelView111006 wheel, SymbolContainerView container, SymbolView symbol)
    {
        int index = wheel.panelId - 1;
        bool centred = Math.Abs(container.Transform.Position.Y) < CentredWithin;
        bool inLink = MachineState.LinkGame.IsInLinkGame;
        string prefix = symbol.extraInfo is SymbolExtraInfo111006 value ? $"{value.animPrefix}_" : "";

        // The wheel becomes opaque at once. Clearing the flag keeps a later Brighten from fading
        // it in again.
        wheel.ChangeSpritesAnim = false;
        wheel.SetSpritesAlpha(1, 0);
        // The frame is hidden while the symbol appears and returns in the callback, after the
        // resting animation has begun.
        Frames.SetLockedFrameVisible(index, false);
        container.PlayAnimation($"{prefix}Appear", visibleOutside: centred, () =>
        {
            OnAppearAnimationEnd(container);
            container.PlayAnimation($"{prefix}Normal", visibleOutside: false);
            Frames.SetLockedFrameVisible(index, true);
        });
        if (inLink)
            Frames.CreasteNewLockFrame(index);
        // Containers outside the window land as well; without the check for the centre they would
        // sound too.
        if (centred && symbol.SymbolId is (LinkRuby or SymbolId.SYMBOL_ID_WILD))
            PlaySound(inLink ? "BaseFeature" : "BaseFeatureWheel");
    }
}
