using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>One grid of reels.</summary>
public class SpinPanelConfig : IJsonParseable
{
    public int PanelId;
    public int ColNum;

    /// <summary>Visible rows: one number for all reels, or one a reel.</summary>
    public List<int> RowNum = [];

    /// <summary>The paylines' set; below 0 the panel has none.</summary>
    public int WinLineIndex;
    public int SymbolIndex;
    public int SymbolSequenceIndex;
    public int DrumConfigIndex;
    public int NormalEasingIndex;
    public int FreeEasingIndex;
    public int LinkEasingIndex;
    public int ExtraEasingIndex;
    public bool HasWinFrameAnim;

    /// <summary>The reel strips that roll by while the reels spin; -1 for symbols at random.</summary>
    public int SimulateReelIndex = -1;

    /// <summary>At rest the reels show a part of their strips instead of symbols at random.</summary>
    public bool InitDontRandomSymbols;

    /// <summary>Lower symbols are drawn over upper ones.</summary>
    public bool SymbolSortingOrderUpOverlapDown = true;

    public int RowsOf(int reel) => RowNum[RowNum.Count > 1 ? reel : 0];

    public void Parse(JsonNode? json)
    {
        PanelId = JsonHelper.Parse("PanelId", 0, json);
        ColNum = JsonHelper.Parse("ColNum", 0, json);
        RowNum = JsonHelper.ParseList("RowNum", 0, json) ?? [];
        WinLineIndex = JsonHelper.Parse("WinLineIndex", 0, json);
        SymbolIndex = JsonHelper.Parse("SymbolIndex", 0, json);
        SymbolSequenceIndex = JsonHelper.Parse("SymbolSequenceIndex", 0, json);
        DrumConfigIndex = JsonHelper.Parse("DrumConfigIndex", 0, json);
        NormalEasingIndex = FreeEasingIndex = LinkEasingIndex = ExtraEasingIndex = 0;
        ParseEasing(json);
        HasWinFrameAnim = JsonHelper.Parse("HasWinFrameAnim", false, json);
        SimulateReelIndex = JsonHelper.Parse("SimulateReelIndex", -1, json);
        InitDontRandomSymbols = JsonHelper.Parse("InitDontRandomSymbols", false, json);
        SymbolSortingOrderUpOverlapDown = JsonHelper.Parse("SymbolSortingOrderUpOverlapDown", true, json);
    }

    /// <summary>Reads the choice of timing curves alone; what is missing stays as it is.</summary>
    public void ParseEasing(JsonNode? json)
    {
        NormalEasingIndex = JsonHelper.Parse("NormalEasingIndex", NormalEasingIndex, json);
        FreeEasingIndex = JsonHelper.Parse("FreeEasingIndex", FreeEasingIndex, json);
        LinkEasingIndex = JsonHelper.Parse("LinkEasingIndex", LinkEasingIndex, json);
        ExtraEasingIndex = JsonHelper.Parse("ExtraEasingIndex", ExtraEasingIndex, json);
    }
}
