using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Driftbloom;

sealed record State : MachineState
{
    /// <summary>Each total bet has its own bubbles, so none can be carried to a higher one.</summary>
    public Dictionary<long, Field> Fields { get; init; } = [];

    /// <summary>The bubbles of the free spins, from the spin that wins the pick until they are collected.</summary>
    public Field? FreeField { get; init; }

    /// <summary>The free games that the running pick has won so far.</summary>
    public int PickedGames { get; init; }
}

/// <summary>The bubbles on the reels, and those above them that enter with the next spin. Named as the client reads them.</summary>
sealed record Field(Bubble[] CurrentBubbles, Bubble[] NewBaseBubbles, Bubble[] NewSpecialBubbles)
{
    public static readonly Field Empty = new([], [], []);

    /// <summary>All bubbles one row lower, without those that have left the reels.</summary>
    public Bubble[] Sunk() =>
    [
        .. CurrentBubbles.Concat(NewBaseBubbles).Concat(NewSpecialBubbles)
            .Select(bubble => bubble with { Row = bubble.Row - 1 })
            .Where(bubble => bubble.Row + bubble.Type > 0),
    ];
}

/// <param name="Type">Its width and height in cells. Column and row are those of its lower left cell.</param>
readonly record struct Bubble(int Type, int Col, int Row)
{
    public const int Small = 1, Big = 2;
    public const int Columns = 5, Rows = 6;

    public bool Overlaps(Bubble other) =>
        Col < other.Col + other.Type && other.Col < Col + Type && Row < other.Row + other.Type && other.Row < Row + Type;

    /// <summary>The cells of the reels that it covers. A burst adds those around it; a big one doesn't reach its corners.</summary>
    public IEnumerable<Cell> Cells(bool bursts)
    {
        int reach = bursts ? 1 : 0;
        for (int col = Math.Max(0, Col - reach); col < Math.Min(Columns, Col + Type + reach); col++)
        {
            for (int row = Math.Max(0, Row - reach); row < Math.Min(Rows, Row + Type + reach); row++)
            {
                bool corner = (col < Col || col >= Col + Type) && (row < Row || row >= Row + Type);
                if (Type == Small || !corner)
                    yield return new Cell(col, row);
            }
        }
    }
}
