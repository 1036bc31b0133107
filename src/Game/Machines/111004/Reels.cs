/*
 * Handles symbols taller than one cell, both at rest and while they win. The reel swaps a whole
 * column for one tall symbol and records it in the panel state. The animation controller picks the
 * container that plays for a winning cell, and treats piles of wilds apart because they must stay
 * standing afterwards.
 */
using Parlune.Engine;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

public class ReelView111004(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    /// <summary>After a nudge: the tall symbol fills the window, and small ones lie out of sight above and below it.</summary>
    public virtual void ReplaceWholeColumnToBigSprite(ISlotLogicContext context, SymbolConfig smallConfig, SymbolConfig bigConfig)
    {
        for (int i = 0; i < reelSymbolCount; i++)
        {
            int row = i - GetLogicRowStartIndex();
            // The tall symbol sits at row 0 and covers the rows below its top. With a height of 3
            // and a start index of 1, index 0 gets a small symbol, 1 the tall one, 2 and 3
            // nothing, and 4 a small one again.
            bool covered = row > 0 && row < bigConfig.Height;
            UpdateSymbol(i, covered ? null : context.ResourceProvider.GetSlotSymbol(row == 0 ? bigConfig : smallConfig));
        }
        for (int row = 0; row < rowCount; row++)
            context.MachineState.Panels[0].UpdatePanelInfoState(ReelIndex, row, bigConfig.SymbolId);
        UpdateSymbolContainerViewsSortingOrder();
        UpdateSymbolContainerReferenceView();
        PlaceHolderCount = 0;
    }
}

/// <summary>Keeps tall wilds inside the window while they win, and piles of wilds standing when the blinking stops.</summary>
public class PanelAnimationPlayController111004(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    const float PileRestTime = 2;

    SpecialGameState111004 Wilds => context.MachineState.Wilds();

    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        var reel = panelView.ReelViews[col];
        var cell = reel.GetContainerByLogicIndex(row);
        if (Claim(cell) is { } winner)
        {
            winner.PlayAnimation(Wilds.PileWinState(winner) ?? "Win", visibleOutside: winner.symbolView!.SymbolId != TallWild);
            reel.UpdateContainerWinSortingOrder(winner, true, panelView.PanelState.GetFixedWinBaseOrderValue(winner));
            // Another container plays for this cell, so the cell's own symbol is hidden beneath
            // it.
            if (winner != cell)
                cell.symbolView?.SetActive(false);
        }
        winFrameView?.ShowWinFrame(cell);
    }

    protected override bool PlaysOn(SymbolContainerView winner) => Wilds.PileWinState(winner) != null;

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        foreach (var pile in Wilds.Piles)
        {
            // The start point is a share of the animation: 2 seconds into one of 4 is 0.5. This
            // follows the base call, which would otherwise stop the piles again.
            if (pile.GetSymbolGameObject()?.Get<Animator>() is { } animator && Wilds.PileWinState(pile) is { } state)
                animator.Play(state, from: PileRestTime / animator.Length(state));
        }
    }
}
