namespace Hotfix.Slot;

public partial class PanelState
{
    /// <summary>The last result's wins on paylines.</summary>
    public List<WinLineInfo>? winLines;

    /// <summary>Its other wins, each as its cells. They count only where there are no paylines.</summary>
    public readonly List<List<Coordinate>> winLineMap = [];
    public WinInfo? winInfo;

    bool HasPaylineWin => winLines is { Count: > 0 };

    public virtual bool HasWinLine() => GetWinLineCount() > 0;

    public int GetWinLineCount() => HasPaylineWin ? winLines!.Count : winLineMap.Count;

    public void ClearWinLineInfo()
    {
        winLines = null;
        winLineMap.Clear();
    }

    public WinLineConfig? GetLineConfig(int lineIndex) =>
        machineState.machineConfig.GetPanelWinLine(panelConfig.WinLineIndex)?.ElementAtOrDefault(lineIndex);

    /// <summary>The cells of one win, by its number, or of all.</summary>
    public virtual List<Coordinate> GetSymbolCoordinatesInLines(int lineIndex, bool allWinLine)
    {
        if (HasPaylineWin)
            return GetSymbolCoordinatesInLines(allWinLine ? winLines! : [winLines![lineIndex]]);
        return GetSymbolCoordinatesInLines(allWinLine ? winLineMap : [winLineMap[lineIndex]]);
    }

    /// <summary>The cells of wins on paylines, which count from the left.</summary>
    public virtual List<Coordinate> GetSymbolCoordinatesInLines(List<WinLineInfo> lines)
    {
        if (panelConfig.WinLineIndex < 0)
            return [];
        var cells = new List<Coordinate>();
        foreach (var line in lines)
        {
            var rows = GetLineConfig(line.lineIndex)?.rows;
            for (int col = 0; col < line.num; col++)
            {
                if (col < rows?.Count)
                    cells.Add(new Coordinate(col, rows[col]));
                else
                    GameDebugLog.LogError($"line index:{line.lineIndex}");
            }
        }
        return SortCells(cells);
    }

    public List<Coordinate> GetSymbolCoordinatesInLines(List<List<Coordinate>>? lines) =>
        SortCells(lines?.SelectMany(cells => cells) ?? []);

    /// <summary>Each cell once, column by column and from the top down.</summary>
    static List<Coordinate> SortCells(IEnumerable<Coordinate> cells) =>
        [.. cells.DistinctBy(cell => (cell.col, cell.row)).OrderBy(cell => cell.col).ThenByDescending(cell => cell.row)];

    public float GetWinLineBlinkDuration() => machineState.machineConfig.Get<float>("winLineBlinkDuration");

    public float GetScatterBlinkDuration() => machineState.machineConfig.Get<float>("scatterBlinkDuration");

    public float GetBonusBlinkDuration() => machineState.machineConfig.Get<float>("bonusBlinkDuration");
}
