/*
 * Holds the pieces of the machine's screen that the wheel game and the free spins show, hide, move
 * or fade, and runs the tip shown over the reels. ShowFreeLayout restores at once what the wheel
 * game's intro has changed, while ShowBaseLayout swaps title and wheel gradually. The tip borrows
 * the overlay canvas of SelectUIView112005, raises its sorting while it is up, and gives it back
 * hidden and with its usual sorting when its closing clip ends.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.Hornwind;

/// <summary>The reels with all that stands round them, and the tip that greets the player.</summary>
public class PanelView112005(Node node) : PanelView(node, hasLinkLayer: true)
{
    const float LayoutTime = .4f;
    const float TipTime = 2;
    const int TipOrder = 1;

    static readonly Vector3 TipPlace = new(10, -25, 0);
    static readonly Vector3 WheelRestPlace = new(-4.91f, 1.05f, 0);
    static readonly Vector3 WheelRestScale = new(.78f, .78f, 1);

    Node? tipsPrefab;
    bool isTipClosing;
    /// <summary>
    /// Set by AddTipsPanel. The close method returns before touching it when no tip exists, so it
    /// is not read while still null.
    /// </summary>
    SelectUIView112005 selectUi = null!;

    public Node Frame { get; } = node.Need("UI/frame");
    public Node ReelBacks { get; } = node.Need("UI/wheel");
    public Node ReelContainer { get; } = node.Need("PanelReelContainer");
    public Node JackpotArea { get; } = node.Need("UI/jackpot");
    public Node WheelHolder { get; } = node.Need("UI/circleWheel");
    public Node BonusPanel { get; } = node.Need("UI/bonusPanel");

    Node TipBox => transform.Need("allScreenTipBox");

    /// <summary>Undoes all that the wheel game has moved and faded, and puts the title in the wheel's place.</summary>
    public void ShowFreeLayout()
    {
        // Both switches are needed: the wheel game fades these parts to 0 and also deactivates
        // some, so restoring one alone would leave them invisible.
        foreach (var part in (Node[])[Frame, ReelBacks, ReelContainer, JackpotArea])
        {
            part.Active = true;
            part.GetOrAdd<Fade>().Alpha = 1;
        }
        transform.Need("UI/freeTitle").Active = true;
        WheelHolder.Active = BonusPanel.Active = false;
        (WheelHolder.Position, WheelHolder.Scale) = (WheelRestPlace, WheelRestScale);
        // Takes back the shift that SetScatterGameInitDisplay gave the jackpots to make room for
        // the wheel.
        JackpotArea.Position = default;
    }

    /// <summary>
    /// Touches just the wheel and the title, so the reels and jackpots must already be back, as
    /// ShowFreeLayout leaves them.
    /// </summary>
    public void ShowBaseLayout()
    {
        WheelHolder.SetShown(true, LayoutTime);
        transform.Need("UI/freeTitle").SetShown(false, LayoutTime);
    }

    /// <summary>
    /// Needs the overlay to be registered. The canvas is activated and raised first, then the tip
    /// is created beneath it, and a tap or the two second timer closes it.
    /// </summary>
    public void AddTipsPanel(ISlotLogicContext context)
    {
        selectUi = context.Overlay();
        selectUi.SetActive(true);
        selectUi.SetSortingPara(Layers.UI, TipOrder);
        tipsPrefab = context.AddToMachine("Slot_112005_Collect_Tips", selectUi.dialogCanvas.Node);
        tipsPrefab.Need("Node").Position = TipPlace;
        AnimationUtil.Play(tipsPrefab, "Tips_Open");
        TipBox.Active = true;
        TipBox.GetOrAdd<PointerEventCustomHandler>().BindingPointerClick(_ => PlayTipsPrefabCloseAnimation());
        context.DelayCall(TipTime, PlayTipsPrefabCloseAnimation);
    }

    public void PlayTipsPrefabCloseAnimation()
    {
        // The box goes at once, so it catches no further taps while the closing clip plays.
        TipBox.Active = false;
        // Tap and timer both end here. The later one finds the tip gone or already closing and
        // does nothing, so the clip is not restarted and the tip is not destroyed twice.
        if (tipsPrefab is not { } tip || isTipClosing)
            return;
        isTipClosing = true;
        AnimationUtil.PlayAnimation(tip, "Tips_Close", () =>
        {
            // The canvas is shared with the wheel game's boards, which do not set a sorting of
            // their own, so the default must be restored here.
            selectUi.ResetSorting();
            selectUi.SetActive(false);
            tip.Destroy();
            (tipsPrefab, isTipClosing) = (null, false);
        });
    }
}

/// <summary>A canvas over the reels, for the album's tip and the boards of the wheel game.</summary>
public class SelectUIView112005(Node node) : SlotView(node)
{
    const int Order = 8;

    public readonly Canvas dialogCanvas = node.Need<Canvas>("SelectCanvas");

    public void InitSelectContext()
    {
        dialogCanvas.Resolution = new Vector2(Screen.Short, Screen.Long);
        ResetSorting();
    }

    /// <summary>
    /// Sets layer and order as a pair; ResetSorting brings back the local layer with order 8 after
    /// the tip has raised the canvas.
    /// </summary>
    public void SetSortingPara(int layer, int order) => (dialogCanvas.Layer, dialogCanvas.Order) = (layer, order);

    public void ResetSorting() => SetSortingPara(Layers.LocalUI, Order);
}
