using System.Numerics;
using Parlune.Engine;
using Parlune.Server.Slots;

namespace Parlune.Scenarios;

/// <summary>A panel of reels as it stands on the screen. A prize reel or a mini slot lies in the window of a larger one.</summary>
sealed class ReelWindow(Node panel, ReelWindow? outer)
{
    public const string Content = "PanelReelContainer";

    Mask? Mask => panel.Find<Mask>("Mask");

    public bool Shows(Vector2 place) => Mask?.WorldBounds.Contains(place.X, place.Y) != false && outer?.Shows(place) != false;

    /// <summary>The cell of the machine's reels that covers a place.</summary>
    public Cell? CellAt(Vector2 place)
    {
        if (outer != null)
            return outer.CellAt(place);
        var reels = panel.Find($"{Content}/ReelLayer")?.Children.Where(reel => reel.Active).ToList();
        if (Mask is not { } mask || reels is not { Count: > 1 })
            return null;
        var window = mask.WorldBounds;
        int col = reels.FindIndex(reel => Math.Abs(place.X - reel.WorldPosition.X) < window.Width / reels.Count / 2);
        if (col < 0)
            return null;
        // Counted from the window's lower edge: a rolling reel moves as a whole, and a symbol that is held above it doesn't.
        return new Cell(col, (int)MathF.Floor((place.Y - window.Top) / reels.Min(HeightOfCell)));
    }

    static float HeightOfCell(Node reel)
    {
        float[] heights = [.. reel.Children.Select(cell => cell.WorldPosition.Y).Order()];
        return heights.Zip(heights.Skip(1), (lower, upper) => upper - lower).Where(way => way > .01f).DefaultIfEmpty(float.MaxValue).Min();
    }
}
