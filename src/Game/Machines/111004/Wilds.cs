/*
 * Works out which wilds still have to move after a spin, and animates them. The state finds the
 * tall wilds that are partly in view and takes over the server's map of piles; the handler nudges
 * the former, then joins the latter, and only then calls the continuation. Joining fills the lists
 * of pile tops, from which PileWinState picks a win animation and which the next result clears.
 * Rows count upwards from 0 at the bottom.
 */
using System.Globalization;
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;
using static Hotfix.Slot.Machines.QueenNereb.Machine111004;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The wilds of the last result that still have to move: tall ones to nudge, and piles to join.</summary>
public class SpecialGameState111004(MachineState state) : SpecialGameState(state)
{
    /// <summary>
    /// Maps a reel number, as text, to the rows of its wilds in ascending order, since the last one
    /// is taken as the top. Null means that there is nothing to join.
    /// </summary>
    public Dictionary<string, List<int>>? pileSymbolPosMap;

    /// <summary>The top cells of the piles of two and of three wilds.</summary>
    public readonly List<SymbolContainerView> pileSymbol2List = [], pileSymbol3List = [];

    /// <summary>The reels to nudge, each with the row in which its tall wild begins; that may lie below the window.</summary>
    public readonly List<Coordinate> wildColumns = [];

    public IEnumerable<SymbolContainerView> Piles => pileSymbol2List.Concat(pileSymbol3List);

    public override bool HasSpecialGame() => HasWildMoveGame() || HasSymbolFitGame();

    public bool HasWildMoveGame() => wildColumns.Count > 0;

    public bool HasSymbolFitGame() => pileSymbolPosMap != null;

    /// <summary>Null for a cell that carries no pile.</summary>
    public string? PileWinState(SymbolContainerView cell) =>
        pileSymbol3List.Contains(cell) ? "WD3cleopatraWin" : pileSymbol2List.Contains(cell) ? "WD2cleopatraWin" : null;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        if (spinResult.GetExtraInfo() is ExtraInfo111004 extra)
            pileSymbolPosMap = extra.pileSymbolPosMap;
        pileSymbol2List.Clear();
        pileSymbol3List.Clear();
        wildColumns.Clear();
        // Tall wilds are looked for only if the next spin is a free one and the first panel has a
        // grid; otherwise the list stays empty and no nudge is played.
        if (machineState.FreeSpin.NextIsFreeSpin && spinResult.panelInfos is [{ panel: { } grid }, ..])
            wildColumns.AddRange(CalculateWildMoveResult(grid));
    }

    public static IEnumerable<Coordinate> CalculateWildMoveResult(List<List<int>> panelData)
    {
        foreach (var (col, reel) in panelData.Index())
        {
            // Counts the rows of the tall wild outside the window. With three rows, wilds in rows
            // 1 and 2 leave one hidden, and as the top cell is wild the symbol begins at row 1. A
            // wild in row 0 alone leaves two hidden, so it begins at row -2. A full reel gives 0
            // and a reel without wilds gives 3; neither is nudged.
            int hidden = Rows - reel.Count(symbol => symbol == TallWild);
            if (hidden is > 0 and < Rows)
                yield return new Coordinate(col, reel[^1] == TallWild ? hidden : -hidden);
        }
    }
}

/// <summary>Nudges the tall wilds, then joins the piles.</summary>
public class SpecialGameLogicHandler111004(ISlotLogicContext context) : SpecialGameLogicHandler(context)
{
    const int FillerSymbol = 1005;
    const int NudgeOrder = 111, PileLift = 50;

    SpecialGameState111004 Wilds => MachineState.Wilds();
    PanelView Panel => context.PanelViews[0];

    public override bool HasLogicToHandle(ProcessType processType) => Wilds.HasSpecialGame();

    /// <summary>
    /// Each step calls its end action at once when it has nothing to do, so the continuation is
    /// reached in every combination of nudges and piles.
    /// </summary>
    public override void HandleLogic(ProcessType processType, Action<IProcessArgs?> continuation) =>
        PlayWildMoveAnimation(() => PlayFitAnimation(() => continuation(null)));

    void PlayWildMoveAnimation(Action end)
    {
        if (!Wilds.HasWildMoveGame())
        {
            end();
            return;
        }

        float time = MachineState.Seconds("nudgingWildsTime");
        PlaySound("3Wild");
        foreach (var wild in Wilds.wildColumns)
            Nudge(wild, time);
        // The nudges run side by side for the same time, so one delay serves them all.
        context.DelayCall(time, () =>
        {
            foreach (var wild in Wilds.wildColumns)
                FillReel(wild);
            end();
        });
    }

    void Nudge(Coordinate wild, float time)
    {
        var cell = Panel.GetSymbolContainerView(wild.col, wild.row);
        if (cell.symbolView is not { } symbol)
            return;
        cell.UpdateSortingOrder(wild.col * ReelView.OrdersPerReel + NudgeOrder);
        symbol.transformDirty = true;
        // Row 0 is the goal from both sides: a wild that begins higher moves down, and one that
        // begins below the window moves up.
        symbol.Symbol.TweenWorldPosition(Panel.GetPanelCellPosition(wild.col, 0), time);
    }

    void FillReel(Coordinate wild)
    {
        // The symbol goes back to its pool, where the last frame of its move must not reach it.
        if (Panel.GetSymbolContainerView(wild.col, wild.row).GetSymbolGameObject() is { } moved)
            Launch.Stage.Tweens.Stop(moved);
        var symbols = Panel.PanelState.GetSymbolConfigSet();
        var reel = (ReelView111004)Panel.ReelViews[wild.col];
        reel.ReplaceWholeColumnToBigSprite(context, symbols.GetSymbol(FillerSymbol)!, symbols.GetSymbol(TallWild)!);
        reel.GetContainerByLogicIndex(0).PlayAnimation("Filled", visibleOutside: false);
    }

    void PlayFitAnimation(Action end)
    {
        if (Wilds.pileSymbolPosMap is not { } piles)
        {
            end();
            return;
        }

        PlaySound("WildExpandinng");
        // A lone wild makes no pile. Rows 1 and 2 differ by 1 and give a height of 2; rows 0 to 2
        // differ by 2 and give the full height.
        foreach (var (col, rows) in piles.Where(pile => pile.Value.Count > 1))
            JoinPile(Panel.ReelViews[int.Parse(col, CultureInfo.InvariantCulture)], rows[^1], rows[^1] - rows[0] == 1 ? 2 : Rows);
        context.DelayCall(MachineState.Seconds("wildFitTime"), end);
    }

    void JoinPile(ReelView reel, int top, int height)
    {
        var anchor = reel.GetContainerByLogicIndex(top);
        // The lift is capped: an anchor 20 below HighestRestingOrder rises by 20, not by 50.
        anchor.sortingGroup.Order = Math.Min(anchor.sortingGroup.Order + PileLift, ReelView.HighestRestingOrder);
        for (int below = 1; below < height; below++)
            Cover(reel.GetContainerByLogicIndex(top - below), anchor);
        (height == Rows ? Wilds.pileSymbol3List : Wilds.pileSymbol2List).Add(anchor);
        anchor.PlayAnimation($"WD{height}cleopatraPopup", visibleOutside: true);
    }

    /// <summary>The covered wild shrinks to nothing: a hidden one would be shown again before the pile has rolled away.</summary>
    static void Cover(SymbolContainerView cell, SymbolContainerView anchor)
    {
        // Set before the symbol is looked at, so a covered cell refers to the top of its pile even
        // when it holds no symbol.
        cell.ReferenceContainerView = anchor;
        if (cell.symbolView is not { } wild)
            return;
        wild.transformDirty = true;
        wild.Symbol.Scale = Vector3.Zero;
    }
}
