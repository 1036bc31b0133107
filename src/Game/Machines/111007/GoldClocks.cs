using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.ElevenChimes.Machine111007;

namespace Hotfix.Slot.Machines.ElevenChimes;

/// <summary>What several steps of the free spins do with the gold clocks.</summary>
static class GoldClocks
{
    const int MorphLift = 5, LastMaskedOrder = 199;

    /// <summary>Shows the clocks that have won free spins and are not gold yet.</summary>
    public static void RestoreSymbols(ISlotLogicContext context) =>
        context.MachineState.Extra().scatterGolds.ForEach(cell => context.ShowSymbol(cell, SilverClock));

    public static void LockFullReels(ISlotLogicContext context) =>
        context.ActivePanelView.ReelViews.ForEach(reel => reel.IsLocked = context.MachineState.Extra().GetIsLockReel(reel.ReelIndex));

    /// <summary>Turns clocks to gold, and calls back after the time that the machine file has under this key.</summary>
    public static void Morph(ISlotLogicContext context, List<Coordinate> cells, string timeKey, Action end)
    {
        if (cells.Count == 0)
        {
            end();
            return;
        }
        PlaySound("ScatterChange");
        cells.ForEach(cell => Morph(context, cell));
        context.DelayCall(context.MachineState.Seconds(timeKey), () =>
        {
            cells.ForEach(cell => context.CellAt(cell).StopAnimation());
            end();
        });
    }

    static void Morph(ISlotLogicContext context, Coordinate cell)
    {
        var container = context.CellAt(cell);
        int order = container.sortingGroup.Order;
        container.sortingGroup.Order = Math.Min(order + MorphLift, LastMaskedOrder);
        container.PlayAnimation("Morph", visibleOutside: true, () =>
        {
            context.Locks().ShowGoldClock(cell, container.Transform.WorldPosition);
            context.Locks().PlayWinAnime(cell.col, cell.row);
            container.sortingGroup.Order = order;
            if (context.MachineState.Panel().At(cell.col, cell.row) == GoldClock)
                context.ShowSymbol(cell, GoldClock);
        });
    }
}

/// <summary>The gold clocks that lie over the reels and stand still while those spin.</summary>
public class SymbolLockView(Node node, ISlotResourceProvider resProvider) : SlotView(node)
{
    const int WinningOrder = 304;

    readonly Dictionary<(int Col, int Row), Node> showObjs = [];

    public void ShowGoldClock(Coordinate cell, Vector3 position)
    {
        if (showObjs.ContainsKey((cell.col, cell.row)))
            return;
        var clock = showObjs[(cell.col, cell.row)] = resProvider.AddBelow("Slot_111007_LockItem", transform);
        clock.WorldPosition = position;
        Rest(cell.col, cell.row);
    }

    public void PlayWinAnime(int col, int row)
    {
        if (!showObjs.TryGetValue((col, row), out var clock))
            return;
        clock.SortAt(Layers.SlotSymbol, WinningOrder + col * Rows - row);
        AnimationUtil.PlayAnimation(clock, "Win", () => Rest(col, row));
    }

    public void StopAllWinAnime()
    {
        foreach (var (col, row) in showObjs.Keys)
            Rest(col, row);
    }

    public void HideAllClock()
    {
        transform.DestroyChildren();
        showObjs.Clear();
    }

    void Rest(int col, int row)
    {
        var clock = showObjs[(col, row)];
        clock.Play("Normal");
        // Over its reel's symbols, and under the shade when it wins nothing.
        clock.SortAt(Layers.SlotSymbol, (col + 1) * ReelView.OrdersPerReel - 1);
    }
}

/// <summary>The reels never stop on a gold clock: it lies over them already. No clock stops just outside the window.</summary>
public class SymbolSequenceProvider111007(int inSubjectId, PanelState inPanelState, ISlotResourceProvider provider)
    : SymbolSequenceProvider(inSubjectId, inPanelState, provider)
{
    public override void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        int row = GetSpinResultRowIndex(reelView, leftRollingStep);
        bool inWindow = row >= 0 && row < reelView.RowCount;
        if (!IsResultInReach(reelView, leftRollingStep) || inWindow && panelState.At(reelView.ReelIndex, row) != GoldClock)
        {
            base.UpdateNextShowingSymbol(reelView, symbolView, leftRollingStep);
            return;
        }
        if (GetFinishRandomSymbolConfig(reelView) is not { } filler)
            return;
        if (inWindow)
            ((PanelState111007)panelState).dicDropIndexs[(reelView.ReelIndex, row)] = filler.SymbolId;
        Show(reelView, symbolView, filler, null);
    }

    SymbolConfig? GetFinishRandomSymbolConfig(ReelView reelView)
    {
        for (int tries = symbolConfigSet.GetSymbolCount(); tries > 0; tries--)
            if (GetNextRandomSymbolConfig(reelView, 1) is { SymbolId: not (SymbolId.SYMBOL_ID_SCATTER or SilverClock) } config)
                return config;
        return null;
    }
}

/// <summary>What rolls away from under a gold clock is the symbol that stopped there.</summary>
public class SubRoundStartLogicHandler111007(ISlotLogicContext context) : SubRoundStartLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        base.HandleLogic(processType, continuation);
        if (!MachineState.FreeSpin.isFreeSpin)
            return;
        foreach (var cell in MachineState.Extra().scatterGolds)
            context.ShowSymbol(cell, MachineState.Panel().dicDropIndexs.GetValueOrDefault((cell.col, cell.row), GoldClock));
        context.Locks().StopAllWinAnime();
    }

    protected override void UpdateBackgroundMusicVolume()
    {
        FadeInMusic();
        base.UpdateBackgroundMusicVolume();
    }
}

/// <summary>Gold clocks blink with their lines.</summary>
public class PanelAnimationPlayController111007(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        base.PlayBlinkSymbolAnimation(col, row);
        context.Locks().PlayWinAnime(col, row);
    }

    protected override void StopBlinkSymbolAnimation(int col, int row)
    {
        base.StopBlinkSymbolAnimation(col, row);
        context.Locks().StopAllWinAnime();
    }
}

/// <summary>A blinking symbol grows beyond the gold clock over it, so it has to be a gold clock too.</summary>
public class WinLineBlinkLogicHandler111007(ISlotLogicContext context) : WinLineBlinkLogicHandler(context)
{
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation)
    {
        var extra = MachineState.Extra();
        if (MachineState.FreeSpin.isFreeSpin)
        {
            foreach (var cell in extra.scatterGolds.Where(cell => !extra.addScattetGolds.Exists(cell.IsAt)))
                context.ShowSymbol(cell, GoldClock);
        }
        base.HandleLogic(processType, continuation);
    }
}
