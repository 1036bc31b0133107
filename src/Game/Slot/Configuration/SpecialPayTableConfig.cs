using System.Text.Json.Nodes;

namespace Hotfix.Slot;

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
