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
