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
        // Each reel has a few cells more than can be seen, and its visible ones lie round its middle.
        float height = reels.Min(HeightOfCell);
        int hidden = reels.Max(reel => reel.Children.Count) - (int)MathF.Round(window.Height / height);
        float rows = reels[col].Children.Count - hidden;
        return new Cell(col, (int)MathF.Floor((place.Y - reels[col].WorldPosition.Y) / height + rows / 2));
    }

    static float HeightOfCell(Node reel)
    {
        float[] heights = [.. reel.Children.Select(cell => cell.WorldPosition.Y).Order()];
        return heights.Zip(heights.Skip(1), (lower, upper) => upper - lower).Where(way => way > .01f).DefaultIfEmpty(float.MaxValue).Min();
    }
}
