using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>One panel of reels. Its mask is the window through which they are seen, and gives them their size.</summary>
public class PanelView(Node node, bool hasLinkLayer) : SlotView(node)
{
    /// <summary>The drawing orders that the mask covers, all reels' cells.</summary>
    const int MaskFrontOrder = 200;

    const float DimTime = .12f;

    protected readonly bool hasLinkLayer = hasLinkLayer;
    protected List<ReelView> reelViews = [];

    public int panelId { get; protected set; }
    public int colsNum { get; protected set; }
    public Mask? reelMask { get; protected set; }

    /// <summary>The window, and one reel's part of it.</summary>
    public Vector2 panelRegion { get; protected set; }
    public Vector2 reelContentSize { get; protected set; }

    /// <summary>The reels have different numbers of rows.</summary>
    protected bool rowNumIsNotEqual;

    public PanelState PanelState { get; set; } = null!;

    /// <summary>Panels that never win on their own may have none.</summary>
    public IPanelAnimationPlayController AnimationPlayController { get; set; } = null!;

    /// <summary>The anticipation frame, made when it is first needed.</summary>
    public Node? DrumGameObject { get; set; }
    public List<ReelView> ReelViews { get => reelViews; set => reelViews = value; }
    public Node ReelLayerTransform { get; protected set; } = null!;
    public float PanelWidth => reelContentSize.X * colsNum;
    public float PanelHeight => reelContentSize.Y;
    public ISlotCollectController? slotCollectController { get; private set; }

    /// <summary>The cells of all reels, those outside the window too.</summary>
    public IEnumerable<SymbolContainerView> AllCells => reelViews.SelectMany(reel => reel.SymbolContainerViews);

    /// <summary>Makes the reels, all of one class with a constructor (node, lower symbols over upper ones, link layer).</summary>
    public virtual void BuildPanel<T>(
        PanelState panelState, IReelSymbolSequenceProvider sequenceProvider, IPanelAnimationPlayController? playController)
        where T : ReelView
    {
        PanelState = panelState;
        transform.Get<Animator>()?.KeepsState = true;
        var config = panelState.GetPanelConfig();
        InitializePanelConstant(config);
        ReelLayerTransform = transform.Need("PanelReelContainer/ReelLayer");
        for (int i = 0; i < colsNum; i++)
        {
            var reelNode = rowNumIsNotEqual ? ReelLayerTransform.Need($"ReelTemplate{i}") : CopyReel(i);
            var reel = (ReelView)Activator.CreateInstance(typeof(T), reelNode, config.SymbolSortingOrderUpOverlapDown, hasLinkLayer)!;
            var size = reelContentSize with { Y = reelContentSize.Y * config.RowsOf(i) / config.RowNum.Max() };
            reel.BuilderReel(panelId, i, config.RowsOf(i), size, sequenceProvider);
            reelViews.Add(reel);
        }
        if (playController == null)
            return;
        AnimationPlayController = playController;
        playController.BindPanelView(this);
    }

    Node CopyReel(int index)
    {
        var reel = ReelLayerTransform.Need("ReelTemplate").Copy(ReelLayerTransform);
        reel.Position = new Vector3((index - (colsNum - 1) * .5f) * reelContentSize.X, 0, 0);
        reel.Active = true;
        return reel;
    }

    public void InitializePanelConstant(SpinPanelConfig config)
    {
        panelId = config.PanelId;
        colsNum = config.ColNum;
        rowNumIsNotEqual = config.RowNum.Count > 1;
        reelViews = [];
        reelMask = transform.Find<Mask>("Mask");
        if (reelMask == null)
            return;
        panelRegion = reelMask.Size * new Vector2(reelMask.Node.Scale.X, reelMask.Node.Scale.Y);
        reelContentSize = panelRegion with { X = panelRegion.X / colsNum };
        InitializeMaskSortOrder();
    }

    public virtual void InitializeMaskSortOrder()
    {
        reelMask!.BackLayer = reelMask.FrontLayer = Layers.SlotSymbol;
        reelMask.BackOrder = 0;
        reelMask.FrontOrder = MaskFrontOrder;
    }

    public void SetSlotCollectController(ISlotCollectController? controller) => slotCollectController = controller;

    public void UpdateSymbol(int column, int index, SymbolView? symbolView) => reelViews[column].UpdateSymbol(index, symbolView);

    /// <summary>The cell of a visible row.</summary>
    public SymbolContainerView GetSymbolContainerView(int column, int row) => reelViews[column].GetContainerByLogicIndex(row);

    public Vector3 GetPanelCellPosition(int column, int row) => GetSymbolContainerView(column, row).Transform.WorldPosition;

    public virtual void ResetSymbolContainerDoneActionTag()
    {
        foreach (var reel in reelViews)
            reel.ResetSymbolContainerDoneActionTag();
    }

    public void SetAllSymbolStatus(bool active)
    {
        foreach (var reel in reelViews)
            reel.SetAllSymbolStatus(active);
    }

    /// <summary>Changes symbols and reel strips for a feature.</summary>
    public void UpdateSymbolConfigSet(int symbolIndex, int simulateReelIndex)
    {
        foreach (var reel in reelViews)
            reel.SequenceProvider.UpdateSymbolConfigSet(symbolIndex, simulateReelIndex);
    }

    public void ClearSymbolSequence()
    {
        foreach (var reel in reelViews)
            reel.ClearSymbolSequence();
    }

    /// <summary>Fills the reels at rest, each with its list of symbols from the bottom up; without one at random.</summary>
    public void UpdateSymbolSequence(List<List<int>>? sequenceList)
    {
        for (int i = 0; i < reelViews.Count; i++)
            reelViews[i].UpdateSymbolSequence(sequenceList?.ElementAtOrDefault(i));
    }

    /// <summary>Gives the symbols back to their pools, or they would be destroyed with the panel.</summary>
    public void ReleaseSymbols()
    {
        foreach (var cell in AllCells)
            cell.UpdateSymbol(null);
    }

    /// <summary>Shows what the machine wants to be seen when the player comes in.</summary>
    public virtual void UpdateInitializeSymbolSequence()
    {
        if (PanelState.GetPanelConfig().InitDontRandomSymbols)
            UpdateSymbolSequence(PanelState.GetInitialSymbols());
    }

    /// <summary>
    /// Panels may have a shade for each reel, above the symbols at rest and below those that are lifted. One reel can
    /// be left out. They fade, so that switching them off and on again at once doesn't flicker.
    /// </summary>
    public void Dim(bool dim, int exceptReel = -1)
    {
        if (transform.Find<Fade>("Dim") is not { } shades || (!dim && !shades.Node.Active))
            return;
        var node = shades.Node;
        Launch.Stage.Tweens.Stop(node);
        if (!dim)
        {
            shades.TweenAlpha(0, DimTime).OnEnd(() => node.Active = false);
            return;
        }
        node.Active = true;
        for (int i = 0; i < node.Children.Count; i++)
            node.Children[i].Active = i != exceptReel;
        shades.TweenAlpha(1, DimTime);
    }

    public void UpdatePanelBackground(bool isFreeSpin) => PlayPanelBackgroundAnimation(isFreeSpin ? "Free" : "Normal");

    public void PlayPanelBackgroundAnimation(string stateName) => transform.Get<Animator>()?.Play(stateName);

    public virtual void StopDrumAnimation()
    {
        if (DrumGameObject != null)
            DrumGameObject.Active = false;
        AudioUtil.Instance.StopAudioFx(PanelState.GetMachineState().GetDrumModeSound());
    }

    /// <summary>Whether this is the first reel that is not locked, and it has anticipation.</summary>
    public bool IsFirstSpecialDrumReelIndex(int reelIndex) =>
        reelViews.FindIndex(reel => !reel.IsLocked) == reelIndex && PanelState.HasDrumAnimationInReelIndex(reelIndex);

    public void SetEnableLinkLayer(bool enabled)
    {
        foreach (var reel in reelViews)
            reel.SetEnableLinkLayer(enabled);
    }

    public void ClearAllLinkCells()
    {
        foreach (var reel in reelViews)
            reel.LinkLayerView?.ClearAllLinkCells();
    }

    public void SetLinkCellLocked(int column, int row, bool locked) => reelViews[column].SetLinkCellLocked(row, locked);
}
