/*
 * Adapts spinning, stopping and cell drawing to the bubbles and the tall scatters. When a result
 * arrives, SpinningLogicHandler112007 asks the special game's handler whether a bubble is born,
 * and if so holds the reels through PanelSpinningController112007 until a delayed call releases
 * them. When a reel stops, its scatter animates. In the win presentation the bubbles' wilds blink
 * in place of the symbols beneath, and ReelView112007 sets the drawing order of cells when a
 * symbol changes or a win ends.
 */
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Driftbloom.Machine112007;

namespace Hotfix.Slot.Machines.Driftbloom;

/// <summary>Holds the reels while a bubble falls from the blooming tree.</summary>
public class SpinningLogicHandler112007(ISlotLogicContext context) : SpinningLogicHandler(context)
{
    const float HoldTime = 3;

    bool hasSpecial;
    Routine? release;

    protected override bool CanStopEarly => !hasSpecial && base.CanStopEarly;

    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        // Created once, and before the base call. SetWaitMode casts the controller to this type,
        // so another kind would throw there.
        spinningController ??= new PanelSpinningController112007(context.ActivePanelView, ReelAnimation)
        {
            LeaveEaseInMode = OnSpinningLeaveEaseIn,
        };
        base.HandleLogic(processType, continuation);
    }

    protected override void OnSpinResultReceived()
    {
        // Set before the base call, so that CanStopEarly already answers for this result.
        hasSpecial = context.Field().ProcessPaoPaoBirth();
        base.OnSpinResultReceived();
        if (!hasSpecial)
            return;
        SetWaitMode(true);
        context.SpinUiView.ShowSpinButton(false);
        release = context.DelayCall(HoldTime, Release);
    }

    protected override void OnEarlyStopClicked()
    {
        base.OnEarlyStopClicked();
        context.Field().OnEarlyStop();
    }

    protected override void OnSpinningLogicEnd()
    {
        // A release that came after the reels had stopped would put a stop button over the next step.
        context.CancelDelayCall(release);
        base.OnSpinningLogicEnd();
    }

    void SetWaitMode(bool wait) => ((PanelSpinningController112007)spinningController!).SetWaitMode(wait);

    void Release()
    {
        SetWaitMode(false);
        if (HasStopButton)
            context.SpinUiView.ShowStopButton(true);
        else
            context.SpinUiView.ShowAutoStopButton(true);
    }
}

public class PanelSpinningController112007(PanelView panelView, ReelAnimationLogicHandler handler)
    : PanelSpinningController(panelView, handler)
{
    bool oldWaitDrum;

    public override void OnSpinResultReceived()
    {
        base.OnSpinResultReceived();
        // An index of 5 or more means that no reel has anticipation: 3 gives true, 5 gives false.
        oldWaitDrum = panelState.GetDrumFistIndex() < Columns;
    }

    /// <summary>Holds or releases all reels, unless anticipation decides when they stop.</summary>
    public void SetWaitMode(bool wait)
    {
        // The flag has to be that of the current result, so OnSpinResultReceived must run before
        // this. With anticipation, both the hold and the release do nothing.
        if (oldWaitDrum)
            return;
        foreach (var updater in activateUpdaters)
            updater.OnSpinResultReceived(wait);
    }
}

public class ReelAnimationLogicHandler112007(ISlotLogicContext context) : ReelAnimationLogicHandler(context)
{
    public override void OnReelStop(PanelView panelView, ReelView reelView, Action continuation)
    {
        PlayAppearAnimation(panelView, reelView);
        PlaySound("reel_stop");
        // Called at once, so the game doesn't wait for the appear animation.
        continuation();
    }

    static void PlayAppearAnimation(PanelView panelView, ReelView reelView)
    {
        // The first scatter in the reel counts, and -1 means there is none.
        int row = panelView.PanelState.panel[reelView.ReelIndex].IndexOf(SymbolId.SYMBOL_ID_SCATTER);
        if (row >= 0)
            reelView.GetContainerByLogicIndex(row).PlayAnimation("Appear", visibleOutside: true);
    }
}

/// <summary>The wilds of the bubbles blink with their cells, and a fairy keeps her label's animation.</summary>
public class PanelAnimationPlayController112007(ISlotLogicContext context) : PanelAnimationPlayController(context, "LocalUI")
{
    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        var reel = panelView.ReelViews[col];
        var cell = reel.GetContainerByLogicIndex(row);
        // BlinkWild is asked first: when a bubble's wild takes the blink, the symbol under it is
        // neither claimed nor animated. The frame is shown in either case.
        if (!context.Field().BlinkWild(col, row, wins: true) && Claim(cell) is { } winner)
        {
            bool labelled = context.MachineState.Bubbles().GetJackpotsShowInfo(col, row, trigger: false) != null;
            winner.PlayAnimation(labelled ? "JackpotWin" : "Win", visibleOutside: false);
            reel.UpdateContainerWinSortingOrder(winner, true, panelView.PanelState.GetFixedWinBaseOrderValue(winner));
        }
        winFrameView?.ShowWinFrame(cell);
    }

    protected override void StopBlinkSymbolAnimation(int col, int row)
    {
        if (!context.Field().BlinkWild(col, row, wins: false))
            base.StopBlinkSymbolAnimation(col, row);
    }

    /// <summary>
    /// PanelState112007 gives a fairy extra info even without a label, so this holds for plain
    /// fairies too.
    /// </summary>
    protected override bool PlaysOn(SymbolContainerView winner) => winner.symbolView?.extraInfo != null;
}

/// <summary>Scatters are taller than their cells, so they rest over all other symbols.</summary>
public class ReelView112007(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    /// <summary>Under the wilds of the bubbles, and under the shade that darkens what doesn't win.</summary>
    const int ScatterOrder = 92;

    public override void UpdateSymbol(int index, SymbolView? symbolView)
    {
        base.UpdateSymbol(index, symbolView);
        // The order depends on the symbol, so it is worked out again once the base call has
        // handled the new one.
        UpdateContainerViewSortingOrder(symbolContainerViews[index], index);
    }

    /// <summary>
    /// Scatters get 92 to 96 on reels 0 to 4, whatever their row. Other symbols take the order of
    /// their index.
    /// </summary>
    public override void UpdateContainerViewSortingOrder(SymbolContainerView cell, int index) =>
        cell.UpdateSortingOrder(IsScatter(cell) ? ScatterOrder + ReelIndex : symbolContainerSortOrder[index]);

    public override void UpdateContainerWinSortingOrder(SymbolContainerView cell, bool win, int baseOrderValue)
    {
        // After a win the cell returns to its resting order, looked up by its index. It must
        // belong to this reel: otherwise IndexOf gives -1, and the lookup throws for anything but
        // a scatter.
        if (win)
            base.UpdateContainerWinSortingOrder(cell, win, baseOrderValue);
        else
            UpdateContainerViewSortingOrder(cell, Array.IndexOf(symbolContainerViews, cell));
    }

    static bool IsScatter(SymbolContainerView cell) => cell.symbolView?.SymbolId == SymbolId.SYMBOL_ID_SCATTER;
}
