using System.Text.Json.Nodes;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>One picture that can stand on the reels.</summary>
public class SymbolConfig : IJsonParseable
{
    const int AllReels = 255;

    /// <summary>Rows that the symbol covers on its reel.</summary>
    public int Height { get; set; } = 1;
    public int Width { get; set; } = 1;
    public int SymbolId { get; set; }

    /// <summary>The reels, one bit each, on which the symbol may roll by in free spins.</summary>
    public int FreeMask { get; private set; } = AllReels;
    public int BaseMask { get; private set; } = AllReels;

    /// <summary>The same in link games. Machines change it to bring a symbol in or to leave it out.</summary>
    public int LinkMask { get; set; } = AllReels;

    public string Name { get; set; } = "symbol";

    /// <summary>Lifts the symbol above its neighbours.</summary>
    public int ZOffset { get; set; }

    /// <summary>The symbol's template. Symbols that share one also share its pool.</summary>
    public string PrefabName { get; set; } = "";

    public Masking VisibleMask { get; set; } = Masking.Inside;

    public void Parse(JsonNode? json)
    {
        Height = JsonHelper.Parse("Height", Height, json);
        Width = JsonHelper.Parse("Width", Width, json);
        SymbolId = JsonHelper.Parse("SymbolId", SymbolId, json);
        FreeMask = JsonHelper.Parse("FreeMask", FreeMask, json);
        LinkMask = JsonHelper.Parse("LinkMask", LinkMask, json);
        BaseMask = JsonHelper.Parse("BaseMask", BaseMask, json);
        ZOffset = JsonHelper.Parse("ZOffset", ZOffset, json);
        Name = JsonHelper.Parse("Name", Name, json);
        PrefabName = JsonHelper.Parse("PrefabName", PrefabName, json);
        VisibleMask = JsonHelper.Parse("VisibleMask", VisibleMask, json);
    }
}
