using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>A cell of a panel: column 0 is the left one, row 0 the lowest.</summary>
public class Coordinate : IJsonParseable
{
    public int col;
    public int row;
    public int lineIndex;

    public Coordinate()
    {
    }

    public Coordinate(int col, int row)
    {
        this.col = col;
        this.row = row;
    }

    public void Parse(JsonNode? json)
    {
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        lineIndex = JsonHelper.Parse("lineIndex", 0, json);
    }

    public override string ToString() => $"({col},{row})";
}

/// <summary>A place on the screen.</summary>
public readonly record struct CoordinateNum(float x, float y);
