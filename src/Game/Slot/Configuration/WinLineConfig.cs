using System.Text.Json.Nodes;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>A payline: the row that it crosses on each reel.</summary>
public class WinLineConfig : IJsonParseable
{
    public SKColorF color;
    public List<int> rows = [];

    public void Parse(JsonNode? json)
    {
        if (JsonHelper.ParseList("color", 0f, json) is { Count: > 0 } parts)
            color = new SKColorF(parts[0] / 255, parts[1] / 255, parts[2] / 255, parts[3] / 255);
        rows = JsonHelper.ParseList("rows", 0, json) ?? [];
    }
}

/// <summary>How classic reels pay: by the symbols on a line, not by their number.</summary>
public class SpecialPayTableConfig : IJsonParseable
{
    /// <summary>Each reel has a list of its own.</summary>
    public const int TypeByReel = 0;

    /// <summary>Any of the symbols on any reel.</summary>
    public const int TypeAnywhere = 1;

    public int index;
    public int type;
    public List<List<int>> symbols = [];
    public List<long>? pays;

    public void Parse(JsonNode? json)
    {
        index = JsonHelper.Parse("index", 0, json);
        type = JsonHelper.Parse("type", 0, json);
        symbols = (JsonHelper.ParseListList("symbols", 0, json) ?? [])!;
        pays = JsonHelper.ParseList("pays", 0L, json);
    }
}
