namespace Hotfix.Slot;

// Which reels spin longer in anticipation ("drum"), and which symbols play a landing animation ("appear").
// All of it is decided on the whole result, before the first reel stops.
public partial class PanelState
{
    /// <summary>For each group of symbols, how many there are from the left up to each reel.</summary>
    protected readonly List<List<int>> accumulateAppearCount = [];

    /// <summary>For each reel, the rows with a counted symbol.</summary>
    protected readonly List<List<int>> appearSymbolList = [];

    /// <summary>The reels with anticipation.</summary>
    protected readonly List<int> drumIndex = [];

    List<DrumAnimationGroupConfig> DrumGroups =>
        machineState.machineConfig.GetDrumGroupConfig(panelConfig.DrumConfigIndex)?.drumGroupConfig ?? [];

    public void CalculateDrumAndAppearInfo(List<List<int>> drumPanel)
    {
        accumulateAppearCount.Clear();
        appearSymbolList.Clear();
        drumIndex.Clear();
        var groups = DrumGroups;
        if (groups.Count == 0 || drumPanel.Count == 0)
            return;
        CalculateSymbolAccumulateAppearCount(groups, drumPanel);
        for (int reel = 1; reel < drumPanel.Count; reel++)
        {
            for (int group = 0; group < groups.Count; group++)
            {
                if (!HasDrumAnimationInColumn(reel) && !CheckHasDrum(group, groups[group], drumPanel, reel))
                    continue;
                drumIndex.Add(reel);
                break;
            }
        }
    }

    void CalculateSymbolAccumulateAppearCount(List<DrumAnimationGroupConfig> groups, List<List<int>> drumPanel)
    {
        foreach (var _ in drumPanel)
            appearSymbolList.Add([]);
        foreach (var group in groups)
        {
            var sums = new List<int>();
            int sum = 0;
            bool broken = false;
            for (int col = 0; col < drumPanel.Count; col++)
            {
                int count = broken && group.needConsecutive ? 0 : CountOnReel(group, col, appearSymbolList[col]);
                broken |= count == 0;
                sums.Add(sum += count);
            }
            accumulateAppearCount.Add(sums);
        }
    }

    /// <summary>Counts a group's symbols on a reel of the result and notes their rows. A tall symbol counts once.</summary>
    int CountOnReel(DrumAnimationGroupConfig group, int col, List<int>? rows = null)
    {
        int count = 0;
        for (int row = 0; col < panel.Count && row < panel[col].Count; row++)
        {
            if (group.symbolIds?.Contains(panel[col][row]) != true || !CheckSymbolSpriteCoordinates(col, row))
                continue;
            rows?.Add(row);
            count++;
            if (group.columnAppearOnce)
                break;
        }
        return count;
    }

    /// <summary>The cell is the lowest one of its symbol.</summary>
    protected bool CheckSymbolSpriteCoordinates(int col, int row) =>
        row == 0 || HeightOf(panel[col][row]) == 1 || panel[col][row - 1] != panel[col][row];

    int HeightOf(int symbolId) => GetSymbolConfigSet().GetSymbol(symbolId)?.Height ?? 1;

    /// <summary>Whether this reel can complete the group's feature with the reels to its left, or they have won it already.</summary>
    public virtual bool CheckHasDrum(int drumGroup, DrumAnimationGroupConfig group, List<List<int>> drumPanel, int reelIndex)
    {
        bool valid = machineState.FreeSpin.isFreeSpin ? group.validInFreeSpin : group.validInNormalSpin;
        if (!group.showDrumAnimation || !valid)
            return false;
        var symbols = GetValidSymbolForDrumGroup(group, reelIndex);
        if (symbols.Count == 0)
            return false;
        int before = accumulateAppearCount[drumGroup][reelIndex - 1];
        return before >= group.leastCount
            || before + MostOnReel(group, symbols, drumPanel[reelIndex].Count) >= group.leastCount;
    }

    protected static List<int> GetValidSymbolForDrumGroup(DrumAnimationGroupConfig group, int reelIndex) =>
        group.symbolIds?.FindAll(id => (group.MaskOf(id) & 1 << reelIndex) != 0) ?? [];

    int MostOnReel(DrumAnimationGroupConfig group, List<int> symbols, int rows)
    {
        if (group.columnAppearOnce)
            return 1;
        int most = group.maxScNumsInOneReel >= 1 ? group.maxScNumsInOneReel : rows;
        int height = Math.Max(1, symbols.Max(HeightOf));
        // Tall symbols may be cut off at both ends of the reel.
        return height == 1 ? most : (most - 2) / height + 2;
    }

    /// <summary>The first reel with anticipation, or the number of reels when there is none.</summary>
    public int GetDrumFistIndex() => drumIndex.Count > 0 ? drumIndex[0] : panelConfig.ColNum;

    public bool HasDrumAnimationInReelIndex(int reelIndex) => drumIndex.Contains(reelIndex);

    /// <summary>The template of the anticipation frame.</summary>
    public string GetDrumPrefabName() => $"Slot_{machineState.machineConfig.SubjectId}_{panelIndex}_DrumMode";

    public List<int>? GetAppearAnimationRowIndexOnReelIndex(int reelIndex) => appearSymbolList.ElementAtOrDefault(reelIndex);

    /// <summary>"" when the symbol belongs to no group.</summary>
    public virtual string GetAppearSoundName(int symbolId, int reelIndex)
    {
        if (DrumGroups.Find(group => group.symbolIds?.Contains(symbolId) == true) is not { } group)
            return "";
        return group.playAppearSoundByCount ? $"{group.appearAnimationSoundName}{reelIndex}" : group.appearAnimationSoundName;
    }

    /// <summary>
    /// How many symbols play their landing when the reel stops: 0 when it has none, or when the feature is out of
    /// reach by now.
    /// </summary>
    public int CheckAppearAnimation(int colIndex)
    {
        if (!HasAppearAnimationInColumn(colIndex))
            return 0;
        foreach (var (index, group) in DrumGroups.Index())
        {
            if (!CheckDrumGroupIsValid(group))
                continue;
            if (CheckAndGetSymbolAppearCount(colIndex, group, index) is > 0 and int count)
                return count;
        }
        return 0;
    }

    int CheckAndGetSymbolAppearCount(int colIndex, DrumAnimationGroupConfig group, int drumConfigIndex)
    {
        int count = GetSymbolAppearCount(colIndex, group);
        int elsewhere = GetPrePanelAppearedCount(drumConfigIndex) + GetNextPanelExpectCount(drumConfigIndex);
        return count + elsewhere + GetSymbolExpectingAppearCount(colIndex, group) >= group.leastCount ? count : 0;
    }

    /// <summary>For machines whose panels count together: a group's symbols on the panels before this one.</summary>
    public virtual int GetPrePanelAppearedCount(int drumConfigIndex) => 0;

    /// <summary>The most that the panels after this one can add.</summary>
    public virtual int GetNextPanelExpectCount(int drumConfigIndex) => 0;

    /// <summary>A machine may give a reel anticipation for a reason of its own.</summary>
    public virtual bool HasDrumAnimationInColumn(int col) => false;

    /// <summary>A machine may keep a reel's symbols from playing their landing.</summary>
    public virtual bool HasAppearAnimationInColumn(int col) => true;

    bool CheckDrumGroupIsValid(DrumAnimationGroupConfig group) =>
        group.symbolIds?.TrueForAll(id => GetSymbolConfigSet().GetSymbol(id) != null) ?? true;

    int GetSymbolAppearCount(int colIndex, DrumAnimationGroupConfig group)
    {
        if (!group.showAppearAnimation)
            return 0;
        int sum = 0;
        for (int col = colIndex; col >= 0; col--)
        {
            int count = CountOnReel(group, col);
            if (count == 0 && (col == colIndex || group.needConsecutive))
                return 0;
            sum += count;
        }
        return sum;
    }

    /// <summary>The most that can still come on the reels to the right.</summary>
    int GetSymbolExpectingAppearCount(int colIndex, DrumAnimationGroupConfig group) =>
        group.symbolIds is { Count: > 0 } ids
            ? (panelConfig.ColNum - 1 - colIndex) * GetExceptCountOnNextColumn(ids, group)
            : 0;

    int GetExceptCountOnNextColumn(List<int> symbolIds, DrumAnimationGroupConfig group)
    {
        if (group.columnAppearOnce)
            return 1;
        int rows = panelConfig.RowNum[0];
        int[] heights = [.. symbolIds.Select(HeightOf).Order()];
        if (heights[0] == 1)
            return rows;
        int sum = 0;
        for (int count = 1; count <= heights.Length; count++)
        {
            sum += heights[count - 1];
            if (sum >= rows)
                return sum == rows ? count + 1 : count;
        }
        return 1;
    }
}
