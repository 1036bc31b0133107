/*
 * Picks the cells that blink for wins on classic reels. Each win's num is an index into the
 * special pay tables, and the line's cell in each column is tested against that table. A table of
 * TypeAnywhere accepts a symbol from any of its lists, while TypeByReel looks in the column's own
 * list and then asks ShouldSymbolBlink.
 */
namespace Hotfix.Slot;

/// <summary>For classic reels, where a win names the pay table that paid instead of a number of reels.</summary>
public class ClassicPanelState(MachineState state, int inPanelIndex) : PanelState(state, inPanelIndex)
{
    public override List<Coordinate> GetSymbolCoordinatesInLines(List<WinLineInfo> lines)
    {
        var cells = new List<Coordinate>();
        // A negative index means the panel has no line layout to look up rows in, so nothing
        // blinks.
        if (panelConfig.WinLineIndex < 0)
            return cells;
        foreach (var line in lines)
        {
            var rows = GetLineConfig(line.lineIndex)!.rows;
            var payTable = machineState.machineConfig.SpecialPayTables![line.num];
            for (int col = 0; col < panelConfig.ColNum; col++)
            {
                if (IsPaid(payTable, At(col, rows[col]), col, line.matchColMask))
                    cells.Add(new Coordinate(col, rows[col]) { lineIndex = line.lineIndex });
            }
        }
        return cells;
    }

    bool IsPaid(SpecialPayTableConfig payTable, int symbolId, int col, int matchColMask) => payTable.type switch
    {
        SpecialPayTableConfig.TypeAnywhere => payTable.symbols.Exists(list => list.Contains(symbolId)),
        SpecialPayTableConfig.TypeByReel => ShouldSymbolBlink(
            payTable.symbols.ElementAtOrDefault(col)?.Contains(symbolId) == true, symbolId, col, payTable, matchColMask),
        _ => false,
    };

    /// <summary>
    /// Wilds blink even when the column's list lacks them. The other arguments are unused here and
    /// serve overrides.
    /// </summary>
    public virtual bool ShouldSymbolBlink(
        bool isInSymbolDict, int symbolId, int localCol, SpecialPayTableConfig enumPayTableItem, int matchColMask) =>
        isInSymbolDict || SymbolId.isWild(symbolId);
}
