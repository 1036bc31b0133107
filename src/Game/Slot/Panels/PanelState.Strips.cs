using Parlune.Shell;

namespace Hotfix.Slot;

// Reel strips: while a reel spins it shows the symbols of its strip, from the place where the window stands. They shape
// only what rolls by; the result comes from the server.
public partial class PanelState
{
    public const int NormalStrips = 0;
    public const int FreeSpinStrips = 1;
    public const int LinkGameStrips = 2;

    protected int simulateReelIndex;
    protected List<List<int>> curReelSymbolSeq = [];

    /// <summary>For each reel, its strip and the place of the symbol that comes next.</summary>
    protected readonly List<List<int>> simulateColumnSymbolReel = [];
    protected readonly List<int> simulateColumnSymbolIndex = [];

    List<List<List<int>>>? StripSets => machineState.machineConfig.GetReelSymbolSeqConfig().ElementAtOrDefault(simulateReelIndex);

    public bool IsHaveReelSymbolSeqConfig() => StripSets is { Count: > 0 };

    public void InitReelSymbolSeqConfig()
    {
        SetReelSymbolSeqConfig(NormalStrips);
        CalculateSimulateReelIndex();
    }

    /// <summary>Chooses the strips for a kind of play; without their own it has the normal ones.</summary>
    public void SetReelSymbolSeqConfig(int index)
    {
        if (StripSets is not { Count: > 0 } sets)
            return;
        curReelSymbolSeq = sets.ElementAtOrDefault(index) ?? sets[NormalStrips];
        GameDebugLog.Log($"SetReelSymbolSeqConfig{index}");
    }

    public void CalculateSimulateReelIndex()
    {
        simulateColumnSymbolReel.Clear();
        simulateColumnSymbolIndex.Clear();
        for (int col = 0; col < Math.Min(panelConfig.ColNum, curReelSymbolSeq.Count); col++)
        {
            simulateColumnSymbolReel.Add(curReelSymbolSeq[col]);
            simulateColumnSymbolIndex.Add(FindStartIndexBySpinResult(col));
        }
    }

    /// <summary>The place on the strip where the reel stands; anywhere when it isn't on the strip.</summary>
    public int FindStartIndexBySpinResult(int column)
    {
        var strip = curReelSymbolSeq[column];
        int anywhere = Launch.Stage.Random.Next(strip.Count);
        if (At(column, 0) < 0)
            return anywhere;
        int rows = panelConfig.RowNum[0];
        // A window that runs over the end of the strip goes on at its start.
        int end = strip.Count + (rows < strip.Count ? rows : 0);
        int matches = 0;
        for (int i = 0; i < end; i++)
        {
            matches = strip[i % strip.Count] == At(column, matches) ? matches + 1 : 0;
            if (matches == Math.Max(1, rows - 1))
                return (i + 1) % strip.Count;
        }
        return anywhere;
    }

    /// <summary>Strips run backwards; past the start they go on at the end.</summary>
    public static int CalculateSimulateIndex(List<int> reels, int index, int increasing) =>
        index >= increasing ? index - increasing : reels.Count - 1;

    /// <summary>The reel's next symbol; -1 when its strip has none that the panel knows.</summary>
    public int GetSimulateReelSymbolId(int col)
    {
        if (col >= simulateColumnSymbolReel.Count)
            return SymbolId.SYMBOL_ID_INVALID;
        var strip = simulateColumnSymbolReel[col];
        int index = simulateColumnSymbolIndex[col];
        for (int i = 0; i < strip.Count; i++)
        {
            int id = strip[index] < 0 ? GetSimulateFlagSymbol(col) : strip[index];
            if (id >= 0 && GetSymbolConfigSet().GetSymbol(id) is { } config)
            {
                simulateColumnSymbolIndex[col] = CalculateSimulateIndex(strip, index, config.Height);
                return ReplaceToActualSymbolId(col, id);
            }
            index = CalculateSimulateIndex(strip, index, 1);
        }
        return SymbolId.SYMBOL_ID_INVALID;
    }

    /// <summary>The machine's own symbol for a marked place on the strip; -1 passes the place over.</summary>
    public virtual int GetSimulateFlagSymbol(int col) => SymbolId.SYMBOL_ID_INVALID;

    public virtual int ReplaceToActualSymbolId(int col, int symbolId) => symbolId;

    /// <summary>What the reels show when the player comes in, from the lowest row up; null for symbols at random.</summary>
    public List<List<int>>? GetInitialSymbols()
    {
        var config = machineState.machineConfig;
        if (machineState.FreeSpin.isFreeSpin || machineState.LinkGame.IsLinkNotEnd || GetIsFixedInitSymbolConfig())
            return config.GetReconnectSymbolSeqConfig() is { Count: > 0 } fixedSymbols ? fixedSymbols : null;
        if (config.GetReelSymbolSeqConfig().ElementAtOrDefault(panelIndex) is not { Count: > 0 } sets)
            return null;
        return [.. sets[NormalStrips].Select(strip => GetStripWindow(strip, Launch.Stage.Random.Next(strip.Count)))];
    }

    /// <summary>As many symbols as the panel has rows, marked places left out.</summary>
    public List<int> GetStripWindow(List<int> strip, int start)
    {
        var window = new List<int>();
        if (!strip.Exists(id => id >= 0))
            return window;
        for (int i = start; window.Count < panelConfig.RowNum[0]; i++)
        {
            if (strip[i % strip.Count] >= 0)
                window.Add(strip[i % strip.Count]);
        }
        return window;
    }
}
