using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>All visuals of a stage in the order in which they are drawn, and hit from the top down.</summary>
sealed class DrawList : IDisposable
{
    readonly Stage stage;
    readonly DrawOrder order = new();
    readonly Brush brush = new();
    readonly VisualPainter painter;
    readonly Sheets sheets;
    readonly Margins margins;
    bool stale = true;
    long frame;

    public DrawList(Stage stage)
    {
        this.stage = stage;
        painter = new VisualPainter(order, brush);
        sheets = new Sheets(order, painter, brush);
        margins = new Margins(order, painter);
    }

    /// <summary>Nodes or visuals have come, gone or changed their order.</summary>
    public void TreeChanged() => stale = true;

    public void Draw(SKCanvas canvas, int width, int height)
    {
        Sort();
        frame++;
        var surface = new Surface(width, height, new Vector2(stage.Screen.Width, stage.Screen.Height), canvas.Context);
        painter.Follow(frame);
        sheets.Plan(surface, frame);
        margins.Draw(canvas, surface);
        int before = canvas.Save();
        canvas.ClipRect(surface.Picture);
        if (!sheets.CoverPicture)
            canvas.Clear(SKColors.Black);
        brush.Begin(canvas, surface, default, frame);
        sheets.Draw(0, order.Visuals.Length);
        canvas.RestoreToCount(before);
    }

    /// <summary>The topmost node that takes the pointer at a point of the world.</summary>
    public Node? Hit(Vector2 world)
    {
        Sort();
        var entries = order.Entries;
        for (int i = entries.Length - 1; i >= 0; i--)
        {
            if (Takes(entries[i], world))
                return entries[i].Component.Node;
        }
        return null;
    }

    /// <summary>
    /// The topmost box at a point of the world. Buttons in front of it do no harm, but what else takes the pointer on
    /// a higher layer (a dialog, a dim layer) covers it.
    /// </summary>
    public HitBox? HitBox(Vector2 world)
    {
        Sort();
        var entries = order.Entries;
        int covered = int.MinValue;
        for (int i = entries.Length - 1; i >= 0; i--)
        {
            ref readonly var entry = ref entries[i];
            if (entry.Layer < covered)
                return null;
            if (!Takes(entry, world))
                continue;
            if (entry.Component is HitBox box)
                return box;
            if (entry.Component.Node.GetAbove<Button>() == null)
                covered = entry.Layer;
        }
        return null;
    }

    public void DropCaches()
    {
        sheets.Clear();
        brush.DropCaches();
    }

    public void Dispose()
    {
        sheets.Dispose();
        margins.Dispose();
        brush.Dispose();
    }

    void Sort()
    {
        if (!stale)
            return;
        stale = false;
        order.Read(stage.Root);
    }

    bool Takes(in DrawOrder.Entry entry, Vector2 world)
    {
        if (entry.Component.Node.World.GetDeterminant() == 0)
            return false;
        if (entry.Component is HitBox box)
            return box.Contains(world) && Open(entry, world);
        var visual = entry.Visual!;
        return (visual.TakesHits || (visual.Covers && Opacity(entry) > .5f))
            && visual.Bounds.Contains(visual.Node.ToLocal(world)) && Open(entry, world);
    }

    float Opacity(in DrawOrder.Entry entry)
    {
        float alpha = entry.Visual!.Alpha;
        for (int i = entry.Fade; i != DrawOrder.None; i = order.Fades[i].Outer)
            alpha *= order.Fades[i].Fade.Alpha;
        return alpha;
    }

    /// <summary>Not cut off at this point, and below no passive fade.</summary>
    bool Open(in DrawOrder.Entry entry, Vector2 world)
    {
        for (int i = entry.Fade; i != DrawOrder.None; i = order.Fades[i].Outer)
        {
            if (order.Fades[i].Fade.Passive)
                return false;
        }
        for (int i = entry.Clip; i != DrawOrder.None; i = order.Clips[i].Outer)
        {
            var area = order.Clips[i].Area;
            if (!area.Bounds.Contains(area.Node.ToLocal(world)))
                return false;
        }
        if (entry.Mask == DrawOrder.None)
            return true;
        bool inside = false;
        for (int i = entry.Mask; i != DrawOrder.None; i = order.Masks[i].Next)
            inside |= order.Masks[i].Mask.WorldBounds.Contains(world);
        return inside == (entry.Visual!.Masking == Masking.Inside);
    }
}
