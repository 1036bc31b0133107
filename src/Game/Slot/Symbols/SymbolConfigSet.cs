using System.Text.Json.Nodes;

namespace Hotfix.Slot;

/// <summary>The symbols of a panel, in the order of the machine's file.</summary>
public class SymbolConfigSet : IJsonParseable
{
    public readonly Dictionary<int, SymbolConfig> dict = [];
    public readonly List<int> symbols = [];

    /// <summary>Height of the tallest symbol, at least 1.</summary>
    public int SymbolMaxHeight { get; private set; } = 1;

    public void Parse(JsonNode? json)
    {
        foreach (var symbol in JsonHelper.ParseListValue<SymbolConfig>(null!, json) ?? [])
        {
            dict[symbol.SymbolId] = symbol;
            symbols.Add(symbol.SymbolId);
            SymbolMaxHeight = Math.Max(SymbolMaxHeight, symbol.Height);
        }
    }

    public SymbolConfig? GetSymbol(int symbolId) => dict.GetValueOrDefault(symbolId);

    public int GetSymbolCount() => symbols.Count;

    public SymbolConfig GetSymbolByIndex(int index) => dict[symbols[index]];

    public List<SymbolConfig> GetSymbolConfigs() => [.. dict.Values];
}
