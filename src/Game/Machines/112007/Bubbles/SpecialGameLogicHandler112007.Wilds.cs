using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Driftbloom;

// The wilds that the bubbles leave. They lie over the symbols, which stay as they are.
public partial class SpecialGameLogicHandler112007
{
    const float HideBubblesDelay = .2f;

    /// <summary>Among the symbols, above the shade that darkens what doesn't win.</summary>
    const int WinningWildOrder = 250;

    /// <summary>All that were ever needed; they are kept from spin to spin.</summary>
    readonly List<SakuraItem> wildLists = [];
    readonly List<SakuraItem> openWilds = [];

    public void OnEnterBonusGame() => CloseAllWilds();

    public void CloseAllWilds()
    {
        foreach (var wild in openWilds)
            wild.View.PlayAnimation("WildOpacity", visibleOutside: true, () => wild.Node.Active = false);
        openWilds.Clear();
    }

    /// <summary>The wild on a cell blinks and rests in place of the symbol that it hides; false where there is none.</summary>
    public bool BlinkWild(int col, int row, bool wins)
    {
        if (openWilds.Find(open => open.Col == col && open.Row == row) is not { } wild)
            return false;
        wild.View.DrawAt(Layers.SlotSymbol, wins ? WinningWildOrder : ReelView.HighestRestingOrder);
        wild.Play(wins ? "Win" : "Normal");
        return true;
    }

    void ShowWilds()
    {
        var cells = State.GetCoordinates();
        CreateWilds(cells.Count - wildLists.Count);
        foreach (var (cell, wild) in cells.Zip(wildLists))
            OpenWild(wild, cell.col, cell.row);
        context.DelayCall(HideBubblesDelay, () =>
        {
            HideOrShowCurrentSakura(false);
            RemoveBurstSakura();
        });
        PlaySound("sakura_switch");
    }

    void CreateWilds(int count)
    {
        for (int i = 0; i < count; i++)
            wildLists.Add(new SakuraItem(context.TakeBubble()));
    }

    void OpenWild(SakuraItem wild, int col, int row)
    {
        var jackpot = State.GetJackpotsShowInfo(col, row, trigger: true);
        (wild.Col, wild.Row, wild.Flag) = (col, row, jackpot == null ? 0 : SakuraFlag.JACKPOT);
        if (jackpot != null)
        {
            var label = wild.Node.Need("CCNode/Jackpot");
            var (word, plate) = (label.Need<Picture>("Slot_112007_wild_zi_grand"), label.Need<Picture>("Plate"));
            SymbolExtraInfo112007.ShowLabel(context.ResourceProvider, word, plate, jackpot.jackpotLevel);
        }
        wild.Node.Active = true;
        wild.Node.WorldPosition = context.PanelViews[0].GetPanelCellPosition(col, row);
        wild.View.DrawAt(Layers.SlotSymbol, ReelView.HighestRestingOrder);
        wild.Play("Open");
        openWilds.Add(wild);
    }
}
