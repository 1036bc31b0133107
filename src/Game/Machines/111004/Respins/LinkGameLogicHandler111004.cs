/*
 * Runs the respins on the main panel as a chain of delayed steps, each of which starts the next. A
 * fresh start goes through the win animation and the cut scene to ProcessLinkGame; a player who
 * comes back goes straight there. That method locks the new cells, merges the changed shapes, and
 * then awards another respin or ends the game. Two grids in the link state must keep up with the
 * blocks: filledCells for landed masks, and panelReelLockState for cells under a shape.
 */
using System.Numerics;
using Parlune.Engine;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The respins: masks lock where they land and merge into blocks, which are paid after the last respin.</summary>
public partial class LinkGameLogicHandler111004(ISlotLogicContext context) : LinkGameLogicHandler(context)
{
    const float FreezeDelay = .5f;
    const float BeginDelayAfterChoice = .1f;
    const float LockTime = 1;
    const float PopupTime = 1;
    /// <summary>
    /// Longer than PopupTime, so a merged block has gone over to its "Loop" before the next respin
    /// or the end is called for.
    /// </summary>
    const float PauseAfterMerge = 2;

    /// <summary>The size to which a block's "Disappear" shrinks it.</summary>
    const float MergeScale = .7f;

    readonly LinkUIView111004 linkUiView = context.GetView<LinkUIView111004>()!;

    LinkGameState111004 Link => MachineState.Link();
    PanelView Panel => context.PanelViews[0];

    /// <summary>The player has just chosen the respins, and has seen the cut scene on the way there.</summary>
    bool FromChoice => MachineState.Steps().HasChooseGame();

    /// <summary>
    /// Rebuilds the board from currentLinkShapes alone: each cell is locked and covered, then one
    /// block is added per shape. Single cells go through LockAppearNode too, and get their 1x1
    /// block there.
    /// </summary>
    protected override void PrepareLinkGame()
    {
        FreezeJackpots();
        PlayBonusBgMusic();
        PrepareRespin();
        foreach (var shape in Link.currentLinkShapes)
        {
            shape.ForEach(cell => LockCell(cell.col, cell.row));
            CoverCells(shape);
        }
        LockAppearNode([.. Link.currentLinkShapes.Select(GridInfo.Of)]);
    }

    protected override void ProcessLinkGameStart()
    {
        if (!Link.isReConnect)
        {
            PlayLinkWinAnimation();
            return;
        }
        // Cleared before going on, so that the flag skips the win animation and the cut scene for
        // one start only.
        Link.isReConnect = false;
        ProcessLinkGame();
    }

    protected override void ProcessLinkGameReward() => ProcessLinkGame();

    protected override void ProcessLinkGame()
    {
        // Tested before anything is locked, because the reward step comes in here as well.
        if (Link.IsLinkFinish)
        {
            OnLinkHandleEnd();
            return;
        }
        Link.receivedExtraResult.ForEach(mask => LockCell(mask.Col, mask.Row));
        context.DelayCall(Link.IsLinkStart ? 0 : LockTime, PlayPiggyFitAnimation);
    }

    void PlayLinkWinAnimation()
    {
        Panel.AnimationPlayController.StopAllBlinkAnimation();
        foreach (var mask in Link.receivedExtraResult)
            Panel.GetSymbolContainerView(mask.Col, mask.Row).PlayAnimation("Win", visibleOutside: true);
        if (Link.receivedExtraResult.Count > 0)
            PlaySound("Free_Ring");
        context.DelayCall(FromChoice ? 0 : Panel.PanelState.GetBonusBlinkDuration(), OnStartRespin);
    }

    void OnStartRespin()
    {
        FadeOutMusic(0);
        if (FromChoice)
        {
            ShowFirstBlocks();
            FreezeJackpots();
            CutSceneAnimationEnd();
            return;
        }
        context.DelayCall(FreezeDelay, FreezeJackpots);
        CutScene.ChangeBehind(context, "respins begin", MachineState.Seconds("panelLinkChangeDelay"), ShowFirstBlocks,
            PlayCutSceneAnimation, CutSceneAnimationEnd);
    }

    void ShowFirstBlocks()
    {
        PrepareRespin();
        foreach (var mask in Link.receivedExtraResult)
            Link.AddLockLinkSymbol(mask.Col, mask.Row, ShapeKind.Single.BlockSymbolId).PlayBoth("Loop");
    }

    void PlayCutSceneAnimation(Action callback) => CutSceneAnimationView111004.Play(context, () =>
    {
        FadeInMusic();
        callback();
    });

    void CutSceneAnimationEnd()
    {
        PlayBonusBgMusic();
        context.DelayCall(FromChoice ? BeginDelayAfterChoice : MachineState.Seconds("linkBeginDelay"), ProcessLinkGame);
    }

    static void PlayBonusBgMusic() => PlayMusic(MusicType.Link);

    void FreezeJackpots() => MachineState.Jackpot.LockJackpot(true);

    void PrepareRespin()
    {
        Panel.AnimationPlayController.StopAllBlinkAnimation();
        ShowLinkLook(true);
        linkUiView.UpdateReSpinCount(Link.LeftCount);
    }

    void ShowLinkLook(bool show)
    {
        Panel.SetEnableLinkLayer(show);
        Panel.Transform.Need("PanelReelContainer/blackLayer").Active = show;
        Panel.Transform.Need("Node/linkLine").Active = show;
        linkUiView.SetActive(show);
    }

    /// <summary>A block stands in the cell from now on, so nothing needs to roll under it.</summary>
    void LockCell(int col, int row)
    {
        Panel.GetSymbolContainerView(col, row).symbolView?.SetActive(false);
        Panel.ReelViews[col].LinkLayerView?.LinkCellViews[row].ClearSymbolView();
        Panel.SetLinkCellLocked(col, row, true);
        Link.filledCells[col, row] = true;
        // Reads the flag set just above, so the order matters. In a reel of three rows with two of
        // them filled, the status stays false until the third is filled too.
        Panel.PanelState.SetColumnOverlapStatus(col, IsWholeReel(Link.filledCells, col));
    }

    /// <summary>
    /// Marks the cells under a shape, and locks a reel once all its rows are covered. A mask that
    /// has only landed does not count here, since filledCells is a separate grid.
    /// </summary>
    void CoverCells(List<Coordinate> shape)
    {
        foreach (var cell in shape)
        {
            Link.panelReelLockState[cell.col, cell.row] = true;
            Panel.ReelViews[cell.col].IsLocked = IsWholeReel(Link.panelReelLockState, cell.col);
        }
    }

    static bool IsWholeReel(bool[,] cells, int col) => Enumerable.Range(0, Rows).All(row => cells[col, row]);

    /// <summary>The blocks inside each new shape go, and one block comes in their place.</summary>
    void PlayPiggyFitAnimation()
    {
        Link.changeShapes.ForEach(CoverCells);
        List<GridInfo> appearNodes = [.. Link.changeShapes.Where(shape => shape.Count > 1).Select(GridInfo.Of)];
        if (appearNodes.Count == 0)
        {
            CheckRespinAwardOrFinish();
            return;
        }

        float time = MachineState.Seconds("piggyFitTime");
        // The spread runs SlideTogether for each shape right now, which starts the tweens, and
        // keeps the blocks in a list. A lazy query would start them again each time the delayed
        // step went through it.
        List<LockedSymbolInfo> disappearNodes = [.. appearNodes.SelectMany(grid => SlideTogether(grid, time))];
        context.DelayCall(time, () =>
        {
            Link.lockedSymbolNodes.RemoveAll(disappearNodes.Contains);
            disappearNodes.ForEach(block => block.node.Destroy());
            LockAppearNode(appearNodes);
            context.DelayCall(disappearNodes.Count > 0 ? PauseAfterMerge : 0, CheckRespinAwardOrFinish);
        });
    }

    /// <summary>The blocks inside a shape shrink, and close the gaps between them. Returns those blocks.</summary>
    List<LockedSymbolInfo> SlideTogether(GridInfo shape, float time)
    {
        var centre = Link.GetPanelCellPositionFloat(shape.physicsCol, shape.physicsRow);
        // A block belongs to the shape if its own centre lies inside. For a shape over columns 1
        // and 2 the centre is 1.5 and the half width 1, so blocks at 1 and 2 are taken, as is an
        // earlier merged one at 1.5, but not one at 3.
        var blocks = Link.lockedSymbolNodes.FindAll(block => shape.Covers(block.col, block.row));
        foreach (var (node, _, _) in blocks)
        {
            node.PlayOuter("Disappear");
            node.PlayInner("Normal");
            // Each block keeps 70 percent of its distance from the centre: one that is 100 units
            // away stops at 70. This matches the shrunken size, so neighbours stay side by side.
            node.TweenPosition(Vector3.Lerp(centre, node.Position, MergeScale), time).Along(Curves.InOutQuad);
        }
        return blocks;
    }

    void LockAppearNode(List<GridInfo> appearNodes)
    {
        foreach (var grid in appearNodes)
        {
            // Two rows by three columns give the key "2x3". A size that ShapeKind.All does not
            // list, such as "1x2", makes the lookup throw.
            var kind = ShapeKind.Of(grid.Key);
            var block = Link.AddLockLinkSymbol(grid.physicsCol, grid.physicsRow, kind.BlockSymbolId);
            if (kind == ShapeKind.Single)
            {
                block.PlayBoth("Loop");
                continue;
            }
            block.PlayOuter("Popup");
            block.PlayInner("Normal");
            context.DelayCall(PopupTime, () => block.PlayBoth("Loop"));
        }
        if (appearNodes.Exists(grid => grid.Key != ShapeKind.Single.Key))
            PlaySound("PigChange");
    }

    void CheckRespinAwardOrFinish()
    {
        if (Link.IsLinkAward)
            AwardReSpin();
        else
            OnLinkHandleEnd();
    }
}
