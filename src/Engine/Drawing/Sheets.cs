using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>
/// Neighbours that stand still are kept as one picture, a sheet, so that a frame costs what moves in it. A sheet lasts
/// until one of its visuals changes, or others join or part them.
/// </summary>
sealed class Sheets(DrawOrder order, VisualPainter painter, Brush brush) : IDisposable
{
    /// <summary>Empty pixels that a sheet may have to copy for one more visual.</summary>
    const float MostWaste = 60_000;

    /// <summary>All sheets together, in sizes of the surface.</summary>
    const float MostArea = 6;

    /// <summary>More sheets than a scene has, so that the lists needn't grow.</summary>
    const int Room = 128;

    /// <summary>Holds so many visuals from the head on, whose seats count up from its own. The image's upper left corner shows the place.</summary>
    readonly record struct Sheet(Visual Head, long Seat, int First, int Count, SKRectI Place, SpareSurfaces.Spare Paper, SKImage Image)
    {
        public int End => First + Count;

        /// <summary>Has nothing below it, and is black where it shows nothing.</summary>
        public bool Lowest { get; } = First == 0;
    }

    readonly SpareSurfaces spares = new();
    List<Sheet> sheets = new(Room);
    List<Sheet> planned = new(Room);
    long nextSeat = 1;
    Surface surface;
    float area;

    /// <summary>The lowest sheet fills the whole picture, which then needn't be cleared.</summary>
    public bool CoverPicture => sheets is [{ Lowest: true } lowest, ..] && lowest.Place.Contains(surface.Picture);

    /// <summary>Caches what has stopped moving, and drops the sheets that are out of date.</summary>
    public void Plan(in Surface target, long frame)
    {
        if (target != surface)
            Clear();
        surface = target;
        area = 0;
        Locate();
        var visuals = order.Visuals;
        int first = 0;
        var box = SKRect.Empty;
        for (int i = 0; i < visuals.Length; i++)
        {
            var visual = visuals[i].Visual!;
            bool rests = visual.Trace.Rests(frame) && visual.Keeps(lowest: first == 0);
            var own = rests ? painter.Box(visuals[i], surface) : SKRect.Empty;
            var joined = own.IsEmpty ? box : box.IsEmpty ? own : SKRect.Union(box, own);
            if (rests && Area(joined) - Area(box) - Area(own) <= MostWaste)
            {
                box = joined;
                continue;
            }
            Close(first, i, box, frame);
            first = rests ? i : i + 1;
            box = own;
        }
        Close(first, visuals.Length, box, frame);
        foreach (var sheet in sheets)
        {
            if (!planned.Contains(sheet))
                Drop(sheet);
        }
        sheets.Clear();
        (sheets, planned) = (planned, sheets);
    }

    /// <summary>Draws visuals, with sheets in place of those that they hold.</summary>
    public void Draw(int first, int end)
    {
        foreach (var sheet in sheets)
        {
            if (sheet.First < first || sheet.End > end)
                continue;
            painter.Draw(first, sheet.First - first);
            brush.Copy(sheet.Image, sheet.Place, replaces: sheet.Lowest);
            first = sheet.End;
        }
        painter.Draw(first, end - first);
    }

    public void Dispose() => Clear();

    public void Clear()
    {
        foreach (var sheet in sheets)
            Drop(sheet);
        sheets.Clear();
        spares.Clear();
    }

    void Drop(Sheet sheet)
    {
        // While a snapshot lives, Skia would copy the surface before it is drawn on again.
        if (sheet.Image != sheet.Paper.View)
            sheet.Image.Dispose();
        spares.GiveBack(sheet.Paper, surface);
    }

    /// <summary>Finds where the sheets stand in the present order, and drops those that it has torn apart.</summary>
    void Locate()
    {
        for (int i = sheets.Count - 1; i >= 0; i--)
        {
            var sheet = sheets[i] = sheets[i] with { First = sheets[i].Head.Trace.Index };
            if (IsTrue(sheet))
                continue;
            Drop(sheet);
            sheets.RemoveAt(i);
        }
        sheets.Sort(static (one, other) => one.First - other.First);
    }

    bool IsTrue(Sheet sheet)
    {
        if (sheet.End > order.Visuals.Length || sheet.Lowest != (sheet.First == 0))
            return false;
        var present = order.Visuals[sheet.First..sheet.End];
        for (int i = 0; i < present.Length; i++)
        {
            if (present[i].Visual!.Trace.Seat != sheet.Seat + i)
                return false;
        }
        return true;
    }

    /// <summary>Keeps the sheet that holds these visuals, or makes it.</summary>
    void Close(int first, int end, SKRect box, long frame)
    {
        if (box.IsEmpty)
            return;
        area += Area(box);
        if (area > MostArea * surface.Width * surface.Height)
            return;
        foreach (var sheet in sheets)
        {
            if (sheet.First == first && sheet.End == end)
            {
                planned.Add(sheet);
                return;
            }
        }
        planned.Add(Make(first, end, box, frame));
    }

    Sheet Make(int first, int end, SKRect box, long frame)
    {
        var place = new SKRectI((int)MathF.Floor(box.Left), (int)MathF.Floor(box.Top), (int)MathF.Ceiling(box.Right), (int)MathF.Ceiling(box.Bottom));
        var paper = spares.Take(place.Size, surface);
        var canvas = paper.Surface.Canvas;
        int before = canvas.Save();
        canvas.ClipRect(SKRect.Create(place.Size));
        canvas.Clear(first == 0 ? SKColors.Black : SKColors.Transparent);
        brush.Begin(canvas, surface, place.Location, frame);
        Draw(first, end);
        canvas.RestoreToCount(before);
        long seat = nextSeat;
        foreach (ref readonly var entry in order.Visuals[first..end])
            entry.Visual!.Trace.Seat = nextSeat++;
        return new Sheet(order.Visuals[first].Visual!, seat, first, end - first, place, paper, paper.View ?? paper.Surface.Snapshot());
    }

    static float Area(SKRect box) => box.Width * box.Height;
}
