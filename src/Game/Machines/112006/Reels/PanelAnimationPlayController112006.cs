/*
 * Plays the win animation for rounds in which one symbol fills the wide reel.
 * PlayAllWinLineAnimation starts two things side by side: the winning cells outside the wide reel
 * blink, and a big prefab is laid over it. Both last for the blink duration of the state, but only
 * the big symbol's end reports onPlayEnd. Prefabs on screen are kept in shown, so that an early
 * stop can remove them.
 */
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>Shows a symbol that fills the wide reel and wins as one big symbol; the winning cells beside it blink as usual.</summary>
public class PanelAnimationPlayController112006(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    const int FirstBigSymbol = 1001, FirstRank = 1005;

    /// <summary>
    /// Ordered by symbol id from FirstBigSymbol: 1001 gives M1medusa, 1005, which is FirstRank,
    /// gives R1a, and 1009 gives R5ten.
    /// </summary>
    static readonly string[] bigSymbols = ["M1medusa", "M2andromeda", "M3perseus", "M4soldier", "R1a", "R2k", "R3q", "R4j", "R5ten"];

    readonly List<Node> shown = [];
    Routine? bigSymbolEnd;

    PanelState112006 State => (PanelState112006)panelView.PanelState;

    /// <summary>
    /// Null for an id outside the table, such as 1000 or 1010; the caller then falls back to the
    /// usual win animation.
    /// </summary>
    public static string? GetAnimeBySymbolId(int id) =>
        bigSymbols.ElementAtOrDefault(id - FirstBigSymbol) is { } name ? $"Slot_112006_{name}Big" : null;

    public override void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        if (State.HasWinLine() && State.hitSpecialFeatureStatus is { isHit: true } hit && GetAnimeBySymbolId(hit.symbolId) != null)
        {
            AllWinLittleSymbols(hit.startCol, hit.length);
            WinBigSymbol(hit, onPlayEnd);
        }
        else
        {
            base.PlayAllWinLineAnimation(onPlayEnd);
        }
    }

    /// <summary>A big symbol must not stand over the next spin.</summary>
    public override void StopAllBlinkAnimation()
    {
        // The cancelled call would also have invoked onPlayEnd, so a stopped animation doesn't
        // report its end.
        context.CancelDelayCall(bigSymbolEnd);
        RemoveBigSymbol();
        base.StopAllBlinkAnimation();
    }

    void AllWinLittleSymbols(int startIndex, int length)
    {
        var cells = State.GetSymbolCoordinatesInLines(0, allWinLine: true);
        // Cells under the big symbol are left out: with a start of 1 and a length of 3 only
        // columns 0 and 4 and beyond go on blinking.
        cells.RemoveAll(cell => cell.col >= startIndex && cell.col < startIndex + length);
        panelView.Dim(true);
        cells.ForEach(cell => PlayBlinkSymbolAnimation(cell.col, cell.row));
        panelView.ResetSymbolContainerDoneActionTag();
        // Only tidies up. Calling onPlayEnd here too would move the flow on twice.
        oneLineBlinkEndDelayCall = context.DelayCall(State.GetWinLineBlinkDuration(), () =>
        {
            oneLineBlinkEndDelayCall = null;
            cells.ForEach(cell => StopBlinkSymbolAnimation(cell.col, cell.row));
            winFrameView?.HideAllWinFrame();
            panelView.ResetSymbolContainerDoneActionTag();
            panelView.Dim(false);
        });
    }

    void WinBigSymbol(ExtraInfo112006.HitSpecialFeatureStatus hit, Action? onPlayEnd)
    {
        PlaySound("BigSymbol");
        AnimationUtil.PlayAnimation(Show(GetAnimeBySymbolId(hit.symbolId)!, hit), $"4X{hit.length}");
        if (hit.symbolId >= FirstRank)
            Show("Slot_112006_WinBigBorder", hit);
        bigSymbolEnd = context.DelayCall(State.GetWinLineBlinkDuration(), () =>
        {
            // Removed before the callback, which may already start the next step.
            RemoveBigSymbol();
            onPlayEnd?.Invoke();
        });
    }

    Node Show(string address, ExtraInfo112006.HitSpecialFeatureStatus hit)
    {
        var node = context.ResourceProvider.GetSlotPrefab(address)!;
        SetTransformPos(node, hit.startCol, hit.length);
        shown.Add(node);
        return node;
    }

    void SetTransformPos(Node node, int startIndex, int length)
    {
        node.SetParent(panelView.Transform);
        // The middle between the first and last covered reel: for a start of 1 and a length of 3
        // that is reel 2, for a length of 2 the point halfway between both. The length must be at
        // least 1.
        node.WorldPosition = Middle(panelView.ReelViews.ConvertAll(reel => reel.Transform.WorldPosition), startIndex, length);
        node.Scale = Vector3.One;
    }

    void RemoveBigSymbol()
    {
        // Destroyed before the list is cleared, since the list holds the references needed for it.
        shown.ForEach(node => node.Destroy());
        shown.Clear();
        bigSymbolEnd = null;
    }
}
