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

    sealed class Sheet(int first, Visual[] content, SKRectI place, SpareSurfaces.Spare paper)
    {
        public int First { get; set; } = first;
        public int End => First + Content.Length;
        public Visual[] Content { get; } = content;
        public SKRectI Place { get; } = place;
        public SpareSurfaces.Spare Paper { get; } = paper;

        /// <summary>Shows the place in its upper left corner.</summary>
        public SKImage Image { get; } = paper.Surface.Snapshot();

        /// <summary>Has nothing below it, and is black where it shows nothing.</summary>
        public bool Lowest { get; } = first == 0;
    }

    readonly SpareSurfaces spares = new();
    List<Sheet> sheets = [];
    List<Sheet> planned = [];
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
        // While the image lives, Skia would copy the surface before it is drawn on again.
        sheet.Image.Dispose();
        spares.GiveBack(sheet.Paper, surface);
    }

    /// <summary>Finds where the sheets stand in the present order, and drops those that it has torn apart.</summary>
    void Locate()
    {
        for (int i = sheets.Count - 1; i >= 0; i--)
        {
            var sheet = sheets[i];
            sheet.First = sheet.Content[0].Trace.Index;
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
            if (present[i].Visual != sheet.Content[i])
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
        var content = new Visual[end - first];
        for (int i = 0; i < content.Length; i++)
            content[i] = order.Visuals[first + i].Visual!;
        return new Sheet(first, content, place, paper);
    }

    static float Area(SKRect box) => box.Width * box.Height;
}
