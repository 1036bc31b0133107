using System.Globalization;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.PepperNoon;

/// <summary>Numbers the chilis of a result: reel by reel from the left, and on each reel from the top.</summary>
public class Slot111003PanelState(MachineState state) : PanelState(state, 0)
{
    const int BonusId = Slot111003LinkGameState.SymbolBonus;

    /// <summary>Symbols come out of a pool, so a chili without a number must be told to hide its last one.</summary>
    readonly Symbol111003ExtraInfo noNumber = new(state.Context.ResourceProvider, 0);

    public override SymbolExtraInfo? GenerateSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int leftRollingStep) =>
        symbolConfig.SymbolId == BonusId ? noNumber : null;

    public override SymbolExtraInfo? GetInitializeSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        GenerateSymbolExtraData(reelView, symbolConfig, row);

    public override SymbolExtraInfo? GetResultSymbolExtraData(ReelView reelView, SymbolConfig symbolConfig, int row) =>
        symbolConfig.SymbolId == BonusId
            ? new Symbol111003ExtraInfo(machineState.Context.ResourceProvider, NumberOf(reelView.ReelIndex, row))
            : null;

    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        !machineState.LinkGame.HasLinkGame && base.CheckHasDrum(drumGroup, group, drumPanel, reelIndex);

    int NumberOf(int col, int row) => panel.Take(col).SelectMany(reel => reel).Concat(panel[col].Skip(row)).Count(id => id == BonusId);
}

/// <summary>The number on a chili; 0 for none.</summary>
public class Symbol111003ExtraInfo(ISlotResourceProvider provider, int showIndex) : SymbolExtraInfo(provider)
{
    public override void UpdateExtraInfo(SymbolView symbolView)
    {
        var number = symbolView.Transform.Need<Label>("TextMesh");
        number.Node.Active = showIndex > 0;
        if (showIndex > 0)
            number.Text = showIndex.ToString(CultureInfo.InvariantCulture);
    }
}

/// <summary>No sun rests just outside the window, where a bounce would show it.</summary>
public class Slot111003SymbolSequenceProvider(int subjectId, PanelState state, ISlotResourceProvider resources)
    : SymbolSequenceProvider(subjectId, state, resources)
{
    bool besideResult;

    public override void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        besideResult = IsResultInReach(reelView, leftRollingStep);
        base.UpdateNextShowingSymbol(reelView, symbolView, leftRollingStep);
    }

    protected override bool CheckSymbolValid(int mask, int reelIndex, int limitHeight, SymbolConfig config) =>
        !(besideResult && config.SymbolId == SymbolId.SYMBOL_ID_SCATTER) && base.CheckSymbolValid(mask, reelIndex, limitHeight, config);
}

public class Slot111003ReelView(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    /// <summary>The rows whose chilis are locked when the reel stops.</summary>
    readonly List<int> drop = [];

    public IReadOnlyList<SingleCellReelView> LinkCells => linkLayerView!.LinkCellViews;

    /// <summary>The node of a link cell that stands still and holds its cover and its pot.</summary>
    public Node LinkCell(int row) => LinkCells[row].Transform.Parent!;

    public Node BlockView(int row) => LinkCell(row).Need("BlockView");

    public void ClearIndex() => drop.Clear();

    public void SetLockIndex(int row) => drop.Add(row);

    public void UpdateLockSymbol()
    {
        foreach (int row in drop)
            BlockView(row).Active = true;
    }

    public void MaskLinkCells(Masking masking)
    {
        for (int row = 0; row < LinkCells.Count; row++)
        {
            foreach (var container in LinkCells[row].SymbolContainerViews)
                container.UpdateMaskInteraction(masking);
        }
    }
}

public class Slot111003PanelSpinningController(PanelView panel, ReelAnimationLogicHandler handler) : PanelSpinningController(panel, handler)
{
    protected override void OnUpdaterSpinningEndCallback(IReelSpinningUpdater updater)
    {
        var reel = (Slot111003ReelView)panelView.ReelViews[updater.ReelIndex];
        base.OnUpdaterSpinningEndCallback(updater);
        reel.UpdateLockSymbol();
    }
}

public class Slot111003PanelView(Node node) : PanelView(node, hasLinkLayer: true)
{
    /// <summary>The drawing order of the top row's covers; each row below lies over the one above it.</summary>
    const int TopBlockOrder = 29000;

    public IEnumerable<Slot111003ReelView> Reels => reelViews.Cast<Slot111003ReelView>();

    public Slot111003ReelView Reel(int col) => (Slot111003ReelView)reelViews[col];

    public void ShowLinkGameMask(bool value) =>
        transform.Need("Mask_Black").Active = transform.Need("BonusCross").Active = value;

    public void ResetBlockOrder()
    {
        foreach (var reel in Reels)
        {
            for (int row = 0; row < reel.RowCount; row++)
                reel.BlockView(row).Get<SortingGroup>()!.Order = TopBlockOrder + reel.RowCount - 1 - row;
        }
    }

    public void HideBlockViews()
    {
        foreach (var reel in Reels)
        {
            for (int row = 0; row < reel.RowCount; row++)
                reel.BlockView(row).Active = false;
        }
    }

    public void HideWinEffects()
    {
        foreach (var cell in AllCells)
            cell.Transform.Find("WinEff")?.Active = false;
    }

    /// <summary>The chili who dances beside the reels throws his hat.</summary>
    public void Cheer() => transform.Need<Animator>("Pepe").Play("Cheer");
}
