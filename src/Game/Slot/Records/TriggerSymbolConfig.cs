using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The reels as they stood when a feature was won.</summary>
public class TriggerSymbolConfig : IJsonParseable
{
    /// <summary>Symbol ids by column and row.</summary>
    public List<List<int>>? Panel { get; private set; }
    public Dictionary<string, List<LinkSymbolConfig>>? Extra { get; private set; }

    /// <summary>The same extra data as machine 112007 reads it.</summary>
    public PaoPaoInfo? PaoPaoExtra { get; private set; }

    public void Parse(JsonNode? json)
    {
        Panel = JsonHelper.ParseListList("panel", 0, json)!;
        Extra = JsonHelper.ParseDict<List<LinkSymbolConfig>>("extra", [], json, ParseSymbols);
        PaoPaoExtra = JsonHelper.Parse<PaoPaoInfo?>("extra", null, json);
    }

    static List<LinkSymbolConfig> ParseSymbols(JsonNode? json) => JsonHelper.ParseListValue<LinkSymbolConfig>(null!, json) ?? [];
}

/// <summary>A symbol that a link or feature game put on a cell.</summary>
public class LinkSymbolConfig : IJsonParseable
{
    public int Col { get; set; }
    public int Row { get; set; }

    /// <summary>The symbol's value or multiplier.</summary>
    public double Param { get; set; }
    public int SymbolId { get; set; }

    public void Parse(JsonNode? json)
    {
        Col = JsonHelper.Parse("col", Col, json);
        Row = JsonHelper.Parse("row", Row, json);
        Param = JsonHelper.Parse("param", Param, json);
        SymbolId = JsonHelper.Parse("symbolId", SymbolId, json);
    }
}

/// <summary>Chips won on a cell.</summary>
public class LinkRewardConfig : IJsonParseable
{
    public int Col { get; set; }
    public int Row { get; set; }
    public long WinChips { get; set; }

    public void Parse(JsonNode? json)
    {
        Col = JsonHelper.Parse("col", Col, json);
        Row = JsonHelper.Parse("row", Row, json);
        WinChips = JsonHelper.Parse("winChips", WinChips, json);
    }
}
