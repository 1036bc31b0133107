using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>All visuals of a stage in the order in which they are drawn, and hit from the top down.</summary>
sealed class DrawList(Stage stage) : IDisposable
{
    readonly DrawOrder order = new();
    readonly Brush brush = new();
    readonly List<float> fades = [];
    bool stale = true;

    public void TreeChanged() => stale = true;

    public void Changed() { }

    public void Draw(SKCanvas canvas, int width, int height)
    {
        Sort();
        WeighFades();
        canvas.Clear(SKColors.Black);
        brush.Begin(canvas, width, height, stage.Screen);
        int outside = brush.Save();
        ClipToScreen();
        int inside = brush.Save();
        var last = new DrawOrder.Entry { Clip = DrawOrder.None, Mask = DrawOrder.None };
        foreach (ref readonly var entry in order.Entries)
        {
            if (entry.Visual is not { } visual)
                continue;
            var color = visual.Color;
            float alpha = entry.Fade == DrawOrder.None ? color.Alpha : color.Alpha * fades[entry.Fade];
            if (alpha <= 0)
                continue;
            if (!SameClip(entry, last))
            {
                brush.Restore(inside);
                brush.Save();
                Clip(entry);
                last = entry;
            }
            brush.Color = color.WithAlpha(alpha);
            brush.Mode = SKBlendMode.SrcOver;
            brush.Enter(visual.Node.World);
            visual.Draw(brush);
        }
        brush.Restore(outside);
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

    public void Dispose() => brush.Dispose();

    void Sort()
    {
        if (!stale)
            return;
        stale = false;
        order.Read(stage.Root);
    }

    void WeighFades()
    {
        fades.Clear();
        foreach (var (fade, outer) in order.Fades)
            fades.Add(outer == DrawOrder.None ? fade.Alpha : fade.Alpha * fades[outer]);
    }

    // ---- clips ----

    void ClipToScreen()
    {
        var half = new SKSize(stage.Screen.Width / 200f, stage.Screen.Height / 200f);
        brush.Enter(Matrix3x2.Identity);
        brush.Canvas.ClipRect(new SKRect(-half.Width, -half.Height, half.Width, half.Height));
    }

    bool SameClip(in DrawOrder.Entry one, in DrawOrder.Entry other)
    {
        if (one.Clip != other.Clip)
            return false;
        int a = one.Mask, b = other.Mask;
        if (a != DrawOrder.None && b != DrawOrder.None && one.Visual!.Masking != other.Visual!.Masking)
            return false;
        while (a != DrawOrder.None && b != DrawOrder.None && order.Masks[a].Mask == order.Masks[b].Mask)
            (a, b) = (order.Masks[a].Next, order.Masks[b].Next);
        return a == b;
    }

    void Clip(in DrawOrder.Entry entry)
    {
        for (int i = entry.Clip; i != DrawOrder.None; i = order.Clips[i].Outer)
        {
            var area = order.Clips[i].Area;
            brush.Enter(area.Node.World);
            brush.Canvas.ClipRect(area.Bounds.Down());
        }
        if (entry.Mask == DrawOrder.None)
            return;
        brush.Enter(Matrix3x2.Identity);
        if (entry.Visual!.Masking == Masking.Outside)
        {
            for (int i = entry.Mask; i != DrawOrder.None; i = order.Masks[i].Next)
                brush.Canvas.ClipRect(order.Masks[i].Mask.WorldBounds.Down(), SKClipOperation.Difference);
            return;
        }
        if (order.Masks[entry.Mask].Next == DrawOrder.None)
        {
            brush.Canvas.ClipRect(order.Masks[entry.Mask].Mask.WorldBounds.Down());
            return;
        }
        using var windows = new SKPathBuilder();
        for (int i = entry.Mask; i != DrawOrder.None; i = order.Masks[i].Next)
            windows.AddRect(order.Masks[i].Mask.WorldBounds.Down());
        using var path = windows.Detach();
        brush.Canvas.ClipPath(path);
    }

    // ---- hits ----

    bool Takes(in DrawOrder.Entry entry, Vector2 world)
    {
        if (entry.Component is HitBox box)
            return box.Contains(world) && Open(entry, world);
        var visual = entry.Visual!;
        return visual.TakesHits && visual.Bounds.Contains(visual.Node.ToLocal(world)) && Open(entry, world);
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
