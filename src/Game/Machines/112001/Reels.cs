/*
 * Draws the coins' badges and keeps the symbols of the two panels apart. A badge works out its
 * text or jackpot picture once, when built, and can then be drawn on any coin node. The sequence
 * provider wipes old badges off coins that come without one. Mask and reel view shift their
 * drawing orders by the same step per panel, so the two must change together.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.Coinscale.Machine112001;

namespace Hotfix.Slot.Machines.Coinscale;

/// <summary>The badge on a coin: a sum, or the name of a jackpot.</summary>
public class Slot112001SymbolExtraInfo : SymbolExtraInfo
{
    const string TextPath = "Node/Node2/WinText", JackpotPath = "Node/Node2/JackpotSprite";

    /// <summary>
    /// At most one of the two is set; with neither, Draw leaves the coin bare.
    /// </summary>
    readonly string? text;
    readonly Sprite? jackpot;

    /// <param name="param">In total bets; -1 to -5 are the jackpots from mini to grand.</param>
    public Slot112001SymbolExtraInfo(ISlotResourceProvider provider, double param, long totalBet) : base(provider)
    {
        this.totalBet = totalBet;
        // A param of 2.5 at a total bet of 1000 gives 2500, with any fraction cut off. -1 gives
        // "mini" and -5 "grand"; 0 or -6 names no jackpot and is logged.
        if (param > 0)
            text = ((long)(param * totalBet)).GetAbbreviationFormat(2);
        else if (JackpotOf(param) is { } name)
            jackpot = provider.GetSpriteFromAtlas("SlotSymbolAtlas_112001", $"Slot_112001_BNgems_{name}");
        else
            GameDebugLog.Log("slot 112001 link symbol param error!");
    }

    public long totalBet { get; }

    public static void Clear(Node coin) => coin.Need(TextPath).Active = coin.Need(JackpotPath).Active = false;

    public override void UpdateExtraInfo(SymbolView symbolView) => Draw(symbolView.Transform);

    public void Draw(Node coin)
    {
        // Both nodes are switched on every draw, so a coin that showed a sum before does not keep
        // it beside a jackpot.
        var (label, picture) = (coin.Need<Label>(TextPath), coin.Need<Picture>(JackpotPath));
        (label.Node.Active, picture.Node.Active) = (text != null, jackpot != null);
        if (text != null)
            label.Text = text;
        if (jackpot != null)
            picture.Sprite = jackpot;
    }
}

public class Slot112001SymbolSequenceProvider(int subjectId, PanelState panelState, ISlotResourceProvider resources)
    : MultiActivePanelSymbolSequenceProvider(subjectId, panelState, resources)
{
    protected override void Show(ReelView reelView, SymbolContainerView cell, SymbolConfig config, SymbolExtraInfo? extraInfo)
    {
        // Has to come first, as the check below reads the symbol that the cell holds afterwards.
        base.Show(reelView, cell, config, extraInfo);

        // A coin out of the pool still has the badge that it showed last.
        if (extraInfo == null && cell.symbolView is { SymbolId: Coin } coin)
            Slot112001SymbolExtraInfo.Clear(coin.Transform);
    }
}

/// <summary>Each panel has drawing orders of its own, or one's mask would show the other's symbols.</summary>
public class Slot112001PanelView(Node node) : PanelView(node, hasLinkLayer: true)
{
    public const int OrdersPerPanel = 200;

    public override void InitializeMaskSortOrder()
    {
        base.InitializeMaskSortOrder();
        // Panel 0 gets orders 0 to 200, panel 1 gets 200 to 400.
        reelMask!.BackOrder = panelId * OrdersPerPanel;
        reelMask.FrontOrder = reelMask.BackOrder + OrdersPerPanel;
    }
}

public class Slot112001ReelView(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    public override void PreCalculateSortingOder()
    {
        base.PreCalculateSortingOder();
        // Moves the base's orders into the range of the panel's mask: an order of 30 becomes 230
        // on panel 1. An order outside that range would escape the mask.
        for (int i = 0; i < symbolContainerSortOrder.Length; i++)
            symbolContainerSortOrder[i] += PanelId * Slot112001PanelView.OrdersPerPanel;
    }
}
