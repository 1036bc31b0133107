using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>
/// The effects of stopping reels: sounds, the symbols' landing, and the frame over a reel that may still complete a
/// feature. No step runs it; the spinning controllers call it.
/// </summary>
public class ReelAnimationLogicHandler(ISlotLogicContext context) : LogicHandler(context)
{
    const int DrumOrder = 400;
    const int LiftedOrder = 100;

    readonly List<int> landed = [];

    /// <summary>The cells that were lifted over the shades in this spin, with their drawing order before and after.</summary>
    readonly List<(PanelView Panel, SymbolContainerView Cell, int Before, int After)> lifted = [];

    /// <summary>The player pressed stop in this spin.</summary>
    public bool EarlyStopTriggered { get; set; }

    protected virtual string GetReelStopSound(PanelView panelView) => MachineState.GetReelStopSound();

    string DrumSound => MachineState.GetDrumModeSound();

    public virtual void OnAllReelSpinningEnd(PanelView panelView)
    {
        if (EarlyStopTriggered)
            AudioUtil.Instance.PlayAudioFx(GetReelStopSound(panelView));
        AudioUtil.Instance.StopAudioFx(DrumSound);
        panelView.Dim(false);
        LowerLifted(panelView);
    }

    /// <summary>A reel is at rest; it counts as finished when the continuation is called.</summary>
    public virtual void OnReelStop(PanelView panelView, ReelView reelView, Action continuation) => continuation();

    public virtual void PlayReelStop(PanelView panelView, ReelView reelView, bool isForceStop)
    {
        if (!isForceStop && !EarlyStopTriggered && !panelView.PanelState.GetColumnOverlapStatus(reelView.ReelIndex))
            AudioUtil.Instance.PlayAudioFx(GetReelStopSound(panelView));
    }

    /// <summary>Shows the anticipation ("drum") on a reel that may still complete a feature.</summary>
    public virtual void ShowDrum(PanelView panelView, ReelView reelView)
    {
        panelView.DrumGameObject ??= MakeDrum(panelView);
        if (panelView.DrumGameObject is not { } drum)
            return;
        AudioUtil.Instance.StopAudioFx(DrumSound);
        AudioUtil.Instance.PlayAudioFx(DrumSound);
        drum.Active = true;
        drum.Position = reelView.originalLocalPos;
        panelView.Dim(true, reelView.ReelIndex);
        LiftLanded(panelView, reelView.ReelIndex);
    }

    /// <summary>Feature symbols on the reels that have stopped stay bright: they are lifted over the shades.</summary>
    void LiftLanded(PanelView panelView, int anticipatingReel)
    {
        for (int i = 0; i < anticipatingReel; i++)
        {
            var reel = panelView.ReelViews[i];
            foreach (int row in panelView.PanelState.GetAppearAnimationRowIndexOnReelIndex(i) ?? [])
            {
                var cell = reel.GetContainerByLogicIndex(row);
                cell = cell.ReferenceContainerView ?? cell;
                int before = cell.sortingGroup.Order;
                if (before > LiftedOrder)
                    continue;
                reel.UpdateContainerWinSortingOrder(cell, true, LiftedOrder);
                lifted.Add((panelView, cell, before, cell.sortingGroup.Order));
            }
        }
    }

    /// <summary>Undoes <see cref="LiftLanded"/>. An order that the machine has set meanwhile stays.</summary>
    void LowerLifted(PanelView panelView)
    {
        for (int i = lifted.Count - 1; i >= 0; i--)
        {
            var (panel, cell, before, after) = lifted[i];
            if (panel != panelView)
                continue;
            if (cell.sortingGroup.Order == after)
                cell.sortingGroup.Order = before;
            lifted.RemoveAt(i);
        }
    }

    Node? MakeDrum(PanelView panelView)
    {
        var drum = context.ResourceProvider.GetOptionalPrefab(panelView.PanelState.GetDrumPrefabName());
        if (drum == null)
            return null;
        drum.SetParent(panelView.Transform.Find("PanelReelContainer"), keepWorld: false);
        SortDrum(drum);
        return drum;
    }

    protected virtual void SortDrum(Node drum) => drum.SortAt(Layers.SlotSymbol, DrumOrder);

    /// <summary>A reel swings into its last row. Symbols with a landing sound of their own replace the reel's.</summary>
    public virtual void OnReelStartBounce(PanelView panelView, ReelView reelView) =>
        PlayReelStop(panelView, reelView, CheckAndPlayAppearAnimation(panelView, reelView));

    public virtual void OnAppearAnimationEnd(SymbolContainerView container) => container.StopAnimation();

    /// <summary>Plays the landing animation of the symbols that have one; true when one of them played a sound.</summary>
    public virtual bool CheckAndPlayAppearAnimation(PanelView panelView, ReelView reelView)
    {
        reelView.UpdateSymbolContainerReferenceView();
        var state = panelView.PanelState;
        if (state.CheckAppearAnimation(reelView.ReelIndex) < 1)
            return false;
        landed.Clear();
        foreach (int row in state.GetAppearAnimationRowIndexOnReelIndex(reelView.ReelIndex) ?? [])
        {
            var container = reelView.GetContainerByLogicIndex(row);
            PlaySymbolViewAnim(panelView, reelView, row, container);
            if (container.symbolView is { } symbol && !landed.Contains(symbol.SymbolId))
                landed.Add(symbol.SymbolId);
        }
        reelView.ResetSymbolContainerDoneActionTag();
        bool heard = false;
        foreach (int symbolId in landed)
        {
            string? sound = state.GetAppearSoundName(symbolId, reelView.ReelIndex);
            if (string.IsNullOrEmpty(sound))
                continue;
            AudioUtil.Instance.PlayAudioFx(sound);
            heard = true;
        }
        return heard;
    }

    public virtual void PlaySymbolViewAnim(PanelView panelView, ReelView reelView, int row, SymbolContainerView container)
    {
        var cell = container.IsEmpty ? container.ReferenceContainerView : container;
        if (cell == null || (cell != container && cell.DoneActionTag))
            return;
        cell.PlayAnimation("Appear", visibleOutside: false, () => OnAppearAnimationEnd(cell));
        cell.DoneActionTag = true;
    }
}
