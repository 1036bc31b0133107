/*
 * Holds the state of the big reels and plays their winning symbols, where three or more rapid hits
 * win without a line. The panel state chooses symbols for the strips' flags, appear sounds and
 * what counts as a win. The animation controller repeats a cycle of rapid hits first, then each
 * line, and leaves it to the base class when there are no such hits. It keeps one timer for the
 * end of a shine, and StopAllBlinkAnimation must cancel it to break the cycle.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot.Machines.SevensAglow;

/// <summary>The big reels. Rapid hits count as a win of their own.</summary>
public class Slot111001PanelState(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    /// <summary>
    /// The lists run in parallel: a weight belongs to the symbol at the same index. The weights add
    /// up to 24 in normal play, so 1000 has 3 of 24; in free spins it has 3 of 18, in the super
    /// bonus 3 of 12, where 1004 to 1009 have none.
    /// </summary>
    static readonly List<int> selectSymbolIdsBase = [1000, 1001, 1002, 1003, 1004, 1005, 1006, 1007, 1008, 1009];
    static readonly List<int> selectSymbolNumProb = [3, 3, 3, 3, 2, 2, 2, 2, 2, 2];
    static readonly List<int> selectSymbolNumProbForFree = [3, 3, 3, 3, 1, 1, 1, 1, 1, 1];
    static readonly List<int> selectSymbolNumProbForSuperBonus = [3, 3, 3, 3, 0, 0, 0, 0, 0, 0];

    public List<Coordinate>? jackpotPositions { get; private set; } = [];

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        base.UpdateStateOnReceiveSpinResult(spinResult);
        if (spinResult.GetExtraInfo() is Slot111001ExtraInfo extraInfo)
            jackpotPositions = extraInfo.jackpotPositions;
    }

    /// <summary>
    /// If the base finds no info for this panel, the last one is taken; an empty or missing list
    /// gives null.
    /// </summary>
    protected override PanelInfo? FindInfo(List<PanelInfo>? infos) => base.FindInfo(infos) ?? infos?.LastOrDefault();

    public override bool HasWinLine() => base.HasWinLine() || jackpotPositions is { Count: > 2 };

    /// <summary>The second and third gem sound stronger.</summary>
    public override string GetAppearSoundName(int symbolId, int reelIndex)
    {
        string sound = base.GetAppearSoundName(symbolId, reelIndex);
        // The first gem keeps the plain sound, the second adds "_2", and the third and later ones
        // "_3".
        return symbolId == SymbolId.SYMBOL_ID_SCATTER && accumulateAppearCount[0][reelIndex] is > 1 and var gems
            ? $"{sound}_{Math.Min(gems, 3)}"
            : sound;
    }

    /// <summary>The strips hold flags that stand for one and the same ordinary symbol.</summary>
    public override int GetSimulateFlagSymbol(int col) => specialSymbolId > 0 ? specialSymbolId : GetSelectSymbol();

    int GetSelectSymbol()
    {
        var weights = !machineState.FreeSpin.isFreeSpin ? selectSymbolNumProb
            : machineState.Bonus().IsInSuperBonusGame ? selectSymbolNumProbForSuperBonus
            : selectSymbolNumProbForFree;
        return selectSymbolIdsBase[GameUtils.RandomSelect(weights, GameUtils.SumList(weights))];
    }
}

/// <summary>Three and more rapid hits blink too, in front of the lines.</summary>
public class Slot111001PanelAnimationPlayController(ISlotLogicContext context) : PanelAnimationPlayController(context, "SlotSymbol")
{
    // Above the shade on the reels, below the symbols that win.
    const int FrameOrder = 102;

    /// <summary>
    /// The pending end of the current shine; null when none is waiting.
    /// </summary>
    Routine? delayCall;

    /// <summary>
    /// Fewer than three hits count as none. The cells come from the special game state, which
    /// clears them as each sub round starts.
    /// </summary>
    List<Coordinate>? RapidHits =>
        ((Slot111001SpecialGameState)context.MachineState.SpecialGame).jackpotPositions is { Count: > 2 } cells ? cells : null;

    public override void PlayAllWinLineAnimation(Action? onPlayEnd)
    {
        // The base alone gets onPlayEnd. The hits shine alongside without a callback, so they
        // can't report the end a second time.
        base.PlayAllWinLineAnimation(onPlayEnd);
        if (RapidHits is { } cells)
            Shine(cells);
    }

    public override void PlayWinLineOneByOne()
    {
        if (RapidHits is not { } cells)
        {
            panelView.PlayWheelEffects("Normal");
            base.PlayWinLineOneByOne();
            return;
        }
        PlayCells(cells, () =>
        {
            // If the flag were still set from an earlier stop, OnBlinkOneLineEnd would return
            // after the first line.
            repeatActionStopped = false;
            if (panelView.PanelState.GetWinLineCount() > 0)
                BlinkWinLineByIndex(0, OnBlinkOneLineEnd);
            else // They rest for as long as a line would blink.
                oneLineBlinkEndDelayCall = context.DelayCall(panelView.PanelState.GetWinLineBlinkDuration(), PlayWinLineOneByOne);
        });
    }

    protected override void OnBlinkOneLineEnd(int lineIndex)
    {
        if (repeatActionStopped)
            return;
        if (lineIndex + 1 >= panelView.PanelState.GetWinLineCount())
            PlayWinLineOneByOne();
        else
            BlinkWinLineByIndex(lineIndex + 1, OnBlinkOneLineEnd);
    }

    /// <summary>Lets cells shine that win without a line, for as long as a line blinks, and darkens the others.</summary>
    public void PlayCells(IReadOnlyList<Coordinate> cells, Action? onEnd = null)
    {
        // The shade goes before onEnd runs. If the blinking is stopped or another shine begins
        // first, onEnd is never called, so no step of the game may depend on it.
        panelView.Dim(true);
        Shine(cells, () =>
        {
            panelView.Dim(false);
            onEnd?.Invoke();
        });
    }

    /// <summary>The same, until all blinking is stopped.</summary>
    public void LightCells(IReadOnlyList<Coordinate> cells)
    {
        // Also cancels a running shine, whose end would otherwise put out cells lit here.
        StopAllBlinkAnimation();
        panelView.Dim(true);
        Light(cells);
    }

    void Light(IReadOnlyList<Coordinate> cells)
    {
        foreach (var cell in cells)
            PlayBlinkSymbolAnimation(cell.col, cell.row);
        panelView.PlayWheelEffects("Win");
        panelView.ResetSymbolContainerDoneActionTag();
    }

    void Shine(IReadOnlyList<Coordinate> cells, Action? onEnd = null)
    {
        Light(cells);
        // Only one shine is timed at once. Without this, the end of an earlier one would stop the
        // new cells too soon.
        context.CancelDelayCall(delayCall);
        delayCall = context.DelayCall(panelView.PanelState.GetWinLineBlinkDuration(), () =>
        {
            // Cleared before onEnd, so that a shine started from there keeps its own timer.
            delayCall = null;
            foreach (var cell in cells)
                StopBlinkSymbolAnimation(cell.col, cell.row);
            panelView.ResetSymbolContainerDoneActionTag();
            winFrameView?.HideAllWinFrame();
            onEnd?.Invoke();
        });
    }

    protected override void PlayBlinkSymbolAnimation(int col, int row)
    {
        base.PlayBlinkSymbolAnimation(col, row);
        winFrameView?.ResetWinFrameSortingOrder(panelView.ReelViews[col].GetContainerByLogicIndex(row), FrameOrder);
    }

    public override void PlayScatterAnimation(Action? onPlayEnd)
    {
        base.PlayScatterAnimation(onPlayEnd);
        // The lamps stay on "Win" after the gems; the scatter handler turns them back in free
        // spins.
        panelView.PlayWheelEffects("Win");
    }

    public override void StopAllBlinkAnimation()
    {
        base.StopAllBlinkAnimation();
        // A timer left running would start the lines again after the stop, as the callback in
        // PlayWinLineOneByOne resets repeatActionStopped.
        context.CancelDelayCall(delayCall);
        delayCall = null;
    }
}
