using Parlune.Shell;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>The area of reels that stop as one, and the window of them that spin as one so far. The window grows to the area.</summary>
public class PanelState112006(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    public const int FirstWindowLength = 2;

    public ExtraInfo112006.HitSpecialFeatureStatus? hitSpecialFeatureStatus;

    public int CurrentSelectIndex { get; private set; } = -1;
    public int CurrentSelectLength { get; private set; }
    public int CurrentSelectMaxIndex => CurrentSelectIndex + CurrentSelectLength - 1;
    public int DataSelectIndex { get; private set; } = -1;
    public int DataSelectLength { get; private set; } = -1;

    public override void UpdateStateOnReceiveSpinResult(SpinResult spinResult)
    {
        var extraInfo = spinResult.GetExtraInfo() as ExtraInfo112006;
        if (extraInfo?.currentSelectedArea is [var first, >= FirstWindowLength and var length])
        {
            (DataSelectIndex, DataSelectLength) = (first, length);
            CurrentSelectIndex = first + Launch.Stage.Random.Next(length - FirstWindowLength + 1);
            CurrentSelectLength = FirstWindowLength;
        }
        else
        {
            DataSelectIndex = DataSelectLength = -1;
            ClearRowSelect();
        }
        hitSpecialFeatureStatus = extraInfo?.winBigStates;
        base.UpdateStateOnReceiveSpinResult(spinResult);
    }

    /// <summary>A respin's answer has only the link panel's grid.</summary>
    protected override PanelInfo? FindInfo(List<PanelInfo>? infos) =>
        !machineState.Link().IsLinkGameRespin ? base.FindInfo(infos)
        : panelIndex == LinkPanel ? infos?.FirstOrDefault()
        : null;

    /// <summary>While the window has to grow, the reels from the area on wait until they are released.</summary>
    public override bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex) =>
        DataSelectLength != FirstWindowLength && reelIndex >= DataSelectIndex;

    /// <summary>The marked places of the strips show the symbol that was chosen for the free spins.</summary>
    public override int GetSimulateFlagSymbol(int col) =>
        machineState.Free().freeSpinSymbolId is > 0 and var chosen ? chosen : SymbolId.SYMBOL_ID_INVALID;

    public void ClearRowSelect() => (CurrentSelectIndex, CurrentSelectLength) = (-1, 0);

    public bool WheelIndexInArea(int wheelIndex) => wheelIndex >= CurrentSelectIndex && wheelIndex <= CurrentSelectMaxIndex;

    public bool CanExpland(int index) =>
        CurrentSelectLength != DataSelectLength && index >= DataSelectIndex && index < DataSelectIndex + DataSelectLength;

    /// <summary>Grows the window by a reel, to the left as long as it can, and returns that reel.</summary>
    public int Expland()
    {
        CurrentSelectLength++;
        return CurrentSelectIndex == DataSelectIndex ? CurrentSelectMaxIndex : --CurrentSelectIndex;
    }
}

/// <summary>Gives all reels of the window the same symbols, so that they look like one wide reel.</summary>
public class SymbolSequenceProvider112006(int subjectId, PanelState112006 panelState112006, ISlotResourceProvider resourceProvider)
    : SymbolSequenceProvider(subjectId, panelState112006, resourceProvider)
{
    /// <summary>More rows than a reel ever has to go, so that the cache doesn't grow while reels spin.</summary>
    const int LongestRun = 128;

    /// <summary>By the rows that are left to go.</summary>
    readonly Dictionary<int, SymbolConfig?> dicSymbolsCache = new(LongestRun);
    int enteringStep = NoEnd;

    public void ClearDicCache() => dicSymbolsCache.Clear();

    public override void UpdateNextShowingSymbol(ReelView reelView, SymbolContainerView symbolView, int leftRollingStep)
    {
        enteringStep = leftRollingStep;
        base.UpdateNextShowingSymbol(reelView, symbolView, leftRollingStep);
        enteringStep = NoEnd;
    }

    protected override SymbolConfig? GenerateNextShowingSymbolConfig(ReelView reelView, int limitHeight) =>
        GenerateNextShowingSymbolConfigByStep(reelView, limitHeight, enteringStep);

    public SymbolConfig? GenerateNextShowingSymbolConfigByStep(ReelView reelView, int limitHeight, int step)
    {
        if (step < 0 || !panelState112006.WheelIndexInArea(reelView.ReelIndex))
            return GetNextRandomSymbolConfig(reelView, limitHeight);
        if (!dicSymbolsCache.TryGetValue(step, out var config))
            dicSymbolsCache[step] = config = GetNextRandomSymbolConfig(reelView, limitHeight);
        return config;
    }
}
