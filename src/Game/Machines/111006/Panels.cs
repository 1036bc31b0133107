/*
 * Draws the machine's panels: the main one, with id 0, and the small wheels, numbered from 1, one
 * over each main cell. The view derives its mask and symbol orders from the panel id and fades a
 * wheel in two ways, by a dark mask over it or by its own transparency. Reel views raise and
 * enlarge a wheel's symbols, and the sequence provider filters what comes next on a wheel. The
 * blink controller runs per panel: the main panel's darkens the losing wheels and hands a covered
 * cell's blink to the wheel above it.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.EmberRoost.Machine111006;

namespace Hotfix.Slot.Machines.EmberRoost;

/// <summary>The main panel, or a small wheel. Each has its own band of drawing orders, so that no mask shows another's symbols.</summary>
public class PanelView111006 : PanelView
{
    /// <summary>
    /// Wheel 1 has its back mask at 600, symbols at 610, win frame at 611 and front mask at 619;
    /// wheel 2 starts at 620. A smaller interval has to leave room for all four.
    /// </summary>
    public const int ORDER_START = 600, ORDER_INTERVAL = 20;
    const int MainMaskFrontOrder = 300;

    readonly Picture? spriteMaskHide;
    readonly Animator? linkResetAnimator;
    readonly Node? goBorder;

    /// <summary>All of a wheel but its hiding mask. Fading these leaves the pooled symbols as they are.</summary>
    readonly Fade[] fades;

    public PanelView111006(Node node, bool hasLinkLayer) : base(node, hasLinkLayer)
    {
        spriteMaskHide = node.Find<Picture>("MaskHide");
        spriteMaskHide?.Alpha = 0;
        linkResetAnimator = node.Find<Animator>("Slot_111006_RespinWheelParticle");
        goBorder = node.Find("LinkKuang");
        // A node without LinkKuang gets an empty list, so SetSpritesAlpha does nothing there.
        fades = goBorder == null ? [] : [node.Need("Face").Add<Fade>(), goBorder.Add<Fade>(), node.Need("PanelReelContainer").Add<Fade>()];
    }

    public int WinFrameOrder => SymbolOrder(panelId) + 1;

    /// <summary>The link game has darkened the wheel, or made it transparent; its first respin undoes that.</summary>
    public bool ChangeHideMaskAnim { get; set; }
    public bool ChangeSpritesAnim { get; set; }

    public static int SymbolOrder(int panelId) => BackOrder(panelId) + ORDER_INTERVAL / 2;

    static int BackOrder(int panelId) => ORDER_START + ORDER_INTERVAL * (panelId - 1);

    public override void InitializeMaskSortOrder()
    {
        base.InitializeMaskSortOrder();
        reelMask!.BackOrder = panelId == 0 ? 0 : BackOrder(panelId);
        // A wheel's front mask ends one below the next wheel's back mask, which keeps the bands
        // apart. The main panel stays outside this scheme, from 0 to 300, below the first wheel's
        // 600.
        reelMask.FrontOrder = panelId == 0 ? MainMaskFrontOrder : BackOrder(panelId + 1) - 1;
    }

    public void SetHideMaskAlpha(float alpha, float duration)
    {
        if (spriteMaskHide == null)
            return;
        // A tween still running would go on writing its own values over the new one, so it is
        // stopped even when the alpha is set at once.
        Launch.Stage.Tweens.Stop(spriteMaskHide);
        if (duration > 0)
            spriteMaskHide.TweenAlpha(alpha, duration);
        else
            spriteMaskHide.Alpha = alpha;
    }

    public void SetSpritesAlpha(float alpha, float duration)
    {
        foreach (var fade in fades)
        {
            Launch.Stage.Tweens.Stop(fade);
            if (duration > 0)
                fade.TweenAlpha(alpha, duration);
            else
                fade.Alpha = alpha;
        }
    }

    /// <summary>Makes a wheel opaque and takes its darkness away.</summary>
    public void Brighten(float duration)
    {
        // Only a wheel whose flag is set takes time to fade; the others jump to their end values.
        // The flags are read before they are cleared, so a second call acts at once.
        SetSpritesAlpha(1, ChangeSpritesAnim ? duration : 0);
        SetHideMaskAlpha(0, ChangeHideMaskAnim ? duration : 0);
        ChangeSpritesAnim = ChangeHideMaskAnim = false;
    }

    public void SetBorderVisible(bool visible) => goBorder?.Active = visible;

    public void PlayLinkCountResetAnim()
    {
        if (linkResetAnimator?.Node is not { } effect)
            return;
        // The node has to be active before its animation plays, and the end callback hides it
        // again.
        effect.Active = true;
        linkResetAnimator.Play("Win", () => effect.Active = false);
    }
}

public class ReelView111006(Node node, bool sortingOrderUpOverlapDown, bool needLinkLayer)
    : ReelView(node, sortingOrderUpOverlapDown, needLinkLayer)
{
    /// <summary>A wheel's symbols are enlarged, and the waiting one is raised so that it stays out of the window.</summary>
    const float WheelScale = 1.05f, Raise = .1f;

    public override void PreCalculateSortingOder()
    {
        base.PreCalculateSortingOder();
        // Replaces the orders the base has worked out: all symbols of a wheel share one order, in
        // the middle of its band, so both of its masks enclose them.
        if (PanelId > 0)
            Array.Fill(symbolContainerSortOrder, PanelView111006.SymbolOrder(PanelId));
    }

    public override void BuildSymbolContainerViews()
    {
        base.BuildSymbolContainerViews();
        if (PanelId == 0)
            return;
        foreach (var (i, cell) in symbolContainerViews.Index())
        {
            // The raised height is stored as well as applied, so that the array and the transform
            // agree. Container 0 keeps its height, because it is the one that shows in the window.
            symbolContainerInitializePosition[i] += i > 0 ? Raise : 0;
            cell.Transform.Name = "SymbolView";
            cell.Transform.Position = new Vector3(0, symbolContainerInitializePosition[i], 0);
            cell.Transform.Scale = new Vector3(WheelScale, WheelScale, 1);
        }
    }
}

/// <summary>Feeds a small wheel: link rubies never follow each other, and in respins empty faces tend to come in pairs.</summary>
public class SymbolSequenceProvider111006(
    int inSubjectId, MachineState machineState, PanelState inPanelState, ISlotResourceProvider provider)
    : SymbolSequenceProvider(inSubjectId, inPanelState, provider)
{
    protected override SymbolConfig? GenerateNextShowingSymbolConfig(ReelView reelView, int limitHeight)
    {
        var pick = GetNextRandomSymbolConfig(reelView, limitHeight);
        var cells = reelView.SymbolContainerViews;
        // The last container holds the symbol that the new pick will follow. An empty container
        // gives null here, which never counts as a ruby.
        bool secondRuby = pick?.SymbolId == LinkRuby && cells[^1].symbolView?.SymbolId == LinkRuby;
        // Outside the link game a second ruby turns into a wild, and the rule for empty faces is
        // not applied.
        if (!machineState.LinkGame.IsInLinkGame)
            return secondRuby ? symbolConfigSet.GetSymbol(SymbolId.SYMBOL_ID_WILD) : pick;

        // True for a lone empty face: the last container has one and the container before it has
        // not. This reads two containers, so a wheel's reel needs at least two.
        bool oneEmpty = cells[^1].symbolView?.SymbolId == EmptyFace && cells[^2].symbolView?.SymbolId != EmptyFace;
        // After ruby, a ruby becomes an empty face for certain. After a lone empty face, one pick
        // in two is replaced by another; after two empty faces the pick stands.
        return secondRuby || (oneEmpty && Launch.Stage.Random.Next(2) == 0) ? symbolConfigSet.GetSymbol(EmptyFace) : pick;
    }
}

/// <summary>A small wheel that covers a winning cell blinks in its place.</summary>
public class PanelAnimationPlayController111006(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    /// <summary>Over all small wheels.</summary>
    const int WinFrameLift = 2000, ScatterOrder = 3000;
    const float DarkAlpha = .7f, DarkenTime = .12f;

    /// <summary>The wheels that win nothing. They lie above the shade of the main reels.</summary>
    readonly List<PanelView111006> darkened = [];

    bool IsWheel => panelView.panelId > 0;

    protected override void BlinkWinLine(int lineIndex, Action? onBlinkEnd)
    {
        // A negative index asks for the cells of all lines together. Only the main panel darkens,
        // so on a wheel the list stays empty and brightening does nothing.
        if (!IsWheel)
            DarkenWheels(panelView.PanelState.GetSymbolCoordinatesInLines(lineIndex, allWinLine: lineIndex < 0));
        base.BlinkWinLine(lineIndex, () =>
        {
            BrightenWheels();
            onBlinkEnd?.Invoke();
        });
    }

    void DarkenWheels(List<Coordinate> winners)
    {
        var winning = winners.Select(cell => context.Wheel(CellIndex(cell.col, cell.row)));
        // Inactive wheels are left out. Those that cover a winning cell stay bright, since the
        // blink is shown on them.
        darkened.AddRange(context.Wheels().Where(wheel => wheel.Transform.Active).Except(winning));
        darkened.ForEach(wheel => wheel.SetHideMaskAlpha(DarkAlpha, DarkenTime));
    }

    void BrightenWheels()
    {
        darkened.ForEach(wheel => wheel.SetHideMaskAlpha(0, DarkenTime));
        darkened.Clear();
    }

    public override void PlayScatterAnimation(Action? onPlayEnd)
    {
        base.PlayScatterAnimation(onPlayEnd);
        foreach (var scatter in context.MachineState.ScatterGame.scatters ?? [])
        {
            // The order of 3000 beats a wheel's lifted win frame: with symbols at 610, that frame
            // lies at 2610.
            var reel = panelView.ReelViews[scatter.col];
            reel.UpdateContainerWinSortingOrder(reel.GetContainerByLogicIndex(scatter.row), true, ScatterOrder);
        }
    }

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        BrightenWheels();
        // The call goes down one level only: the main panel passes it on to the visible wheels,
        // and a wheel returns here.
        if (IsWheel)
            return;
        foreach (var wheel in context.Wheels().Where(wheel => wheel.Transform.Active))
            wheel.AnimationPlayController.StopAllBlinkAnimation();
    }

    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        // The main symbol is hidden under an active wheel, so the wheel blinks all its own lines
        // instead. The wheel's controller then comes through this method too and takes the path
        // below.
        if (!IsWheel && context.Wheel(CellIndex(col, row)) is { Transform.Active: true } wheel)
        {
            wheel.AnimationPlayController.PlayAllWinLineAnimation(null);
            return;
        }
        base.PlayBlinkSymbolAnimation(col, row);
        var cell = panelView.GetSymbolContainerView(col, row);
        if (IsWheel)
            winFrameView?.ResetWinFrameSortingOrder(cell, cell.sortingGroup.Order + WinFrameLift);
    }
}
