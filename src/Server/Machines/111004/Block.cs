using Parlune.Server.Slots;

namespace Parlune.Server.Machines.QueenNereb;

/// <summary>A rectangle of locked masks, from its lower left cell.</summary>
readonly record struct Block(int Col, int Row, int Rows, int Columns)
{
    const int panelColumns = 5, panelRows = 3;

    /// <summary>Every place for a block of several cells, the largest first. Masks in a single row don't merge.</summary>
    static readonly Block[] places =
    [
        .. from rows in Enumerable.Range(2, panelRows - 1)
           from columns in Enumerable.Range(1, panelColumns)
           from col in Enumerable.Range(0, panelColumns - columns + 1)
           from row in Enumerable.Range(0, panelRows - rows + 1)
           orderby rows * columns descending, rows descending
           select new Block(col, row, rows, columns),
    ];

    /// <summary>Rows by columns, such as "2x3".</summary>
    public string Kind() => $"{Rows}x{Columns}";

    public Cell[] Cells()
    {
        var cells = new Cell[Size()];
        for (int i = 0; i < cells.Length; i++)
            cells[i] = new Cell(Col + i / Rows, Row + i % Rows);
        return cells;
    }

    /// <summary>
    /// The blocks after new masks have landed, in the order in which the client pays them. A block only ever grows: a larger
    /// one forms where whole blocks fill it.
    /// </summary>
    public static Block[] Merge(IEnumerable<Block> standing, IEnumerable<Cell> landed)
    {
        List<Block> blocks = [.. standing, .. landed.Select(cell => new Block(cell.Col, cell.Row, 1, 1))];
        foreach (var place in places)
        {
            if (blocks.Sum(block => place.Holds(block) ? block.Size() : 0) < place.Size())
                continue;
            blocks.RemoveAll(place.Holds);
            blocks.Add(place);
        }
        return [.. blocks.OrderBy(block => block.Size()).ThenBy(block => block.Col).ThenByDescending(block => block.Row)];
    }

    int Size() => Rows * Columns;

    bool Holds(Block other) =>
        other.Col >= Col && other.Row >= Row && other.Col + other.Columns <= Col + Columns && other.Row + other.Rows <= Row + Rows;
}
