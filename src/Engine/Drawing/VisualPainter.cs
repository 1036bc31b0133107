/*
 * Paints the visuals that a DrawOrder lists and finds out which of them changed. Follow has to run
 * before the rest: it fills the lists of fades and clip marks that Color and ClipMark read by
 * index, and updates the visuals' traces. Draw then paints a run of visuals, renewing the canvas
 * clip only where SameClip finds a difference, and Box tells where on a surface a visual can show.
 * Clips and masks are chains of indices that end at DrawOrder.None.
 */
using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Draws visuals in their order, each with the clips, masks and fades that act on it.</summary>
sealed class VisualPainter(DrawOrder order, Brush brush)
{
    readonly List<float> fades = new(DrawOrder.Room);
    readonly List<int> clipMarks = new(DrawOrder.Room);

    /// <summary>Reads what acts on the visuals, and finds out which have changed since the last frame.</summary>
    public void Follow(long frame)
    {
        fades.Clear();
        // An outer fade has to stand before its inner ones, as its product is read while the list
        // is still being filled: .5 inside .5 gives .25.
        foreach (var (fade, outer) in order.Fades)
            fades.Add(outer == DrawOrder.None ? fade.Alpha : fade.Alpha * fades[outer]);
        clipMarks.Clear();
        // Each mark takes in the outer one, so a moved outer area also shows in the marks of the
        // areas inside it.
        foreach (var (area, outer) in order.Clips)
            clipMarks.Add(HashCode.Combine(area.Node.World, area.Bounds, outer == DrawOrder.None ? 0 : clipMarks[outer]));
        var visuals = order.Visuals;
        for (int i = 0; i < visuals.Length; i++)
        {
            ref readonly var entry = ref visuals[i];
            var visual = entry.Visual!;
            visual.Trace.Index = i;
            // Color already holds the fades, so a fading parent counts as a change of the visual
            // itself.
            visual.Trace.Update(new Trace.Look(visual.Node.World, visual.Extent, Color(entry), visual.Version, ClipMark(entry)), frame);
        }
    }

    /// <summary>Draws some of the visuals, from bottom to top.</summary>
    public void Draw(int first, int count)
    {
        int before = brush.Save();
        // Stands for the unclipped canvas, so a first visual without clip or mask needs no new
        // clip.
        var last = new DrawOrder.Entry { Clip = DrawOrder.None, Mask = DrawOrder.None };
        foreach (ref readonly var entry in order.Visuals.Slice(first, count))
        {
            var visual = entry.Visual!;
            var color = Color(entry);
            // A determinant of 0 means squashed to a line or point. Skipping comes before the clip
            // is touched, so last still describes the canvas.
            if (color.Alpha <= 0 || visual.Node.World.GetDeterminant() == 0)
                continue;
            if (!SameClip(entry, last))
            {
                // Further clips can only narrow the canvas, so the old ones are undone before new
                // ones are set.
                brush.Restore(before);
                brush.Save();
                Clip(entry);
                last = entry;
            }
            brush.Begin(color, visual.Trace);
            brush.Enter(visual.Node.World);
            visual.Draw(brush);
        }
        brush.Restore(before);
    }

    /// <summary>The box on the surface in which a visual can be seen; empty when it can't.</summary>
    public SKRect Box(in DrawOrder.Entry entry, in Surface surface)
    {
        if (Color(entry).Alpha <= 0)
            return SKRect.Empty;
        var box = SKRect.Intersect(surface.Picture, entry.Visual!.Extent.In(entry.Visual.Node.World * surface.View));
        // Masks are left out here, so the box can be larger than what is seen.
        for (int i = entry.Clip; i != DrawOrder.None; i = order.Clips[i].Outer)
            box.Intersect(order.Clips[i].Area.Bounds.In(order.Clips[i].Area.Node.World * surface.View));
        return box is { Width: > 0, Height: > 0 } ? box : SKRect.Empty;
    }

    /// <summary>A visual's colour with its highlight and the fades above it.</summary>
    public SKColorF Color(in DrawOrder.Entry entry)
    {
        var color = entry.Visual!.Color;
        if (entry.Visual.Highlight is > 0 and var more)
            color = new SKColorF(color.Red + more, color.Green + more, color.Blue + more, color.Alpha);
        return entry.Fade == DrawOrder.None ? color : color.WithAlpha(color.Alpha * fades[entry.Fade]);
    }

    /// <summary>A number that changes with whatever clips the visual.</summary>
    int ClipMark(in DrawOrder.Entry entry)
    {
        int mark = entry.Clip == DrawOrder.None ? 0 : clipMarks[entry.Clip];
        for (int i = entry.Mask; i != DrawOrder.None; i = order.Masks[i].Next)
            mark = HashCode.Combine(mark, order.Masks[i].Mask.WorldBounds, entry.Visual!.Masking);
        return mark;
    }

    bool SameClip(in DrawOrder.Entry one, in DrawOrder.Entry other)
    {
        if (one.Clip != other.Clip)
            return false;
        int a = one.Mask, b = other.Mask;
        // Read only when both have masks, which also keeps the starting value of last, whose
        // Visual is null, out of it.
        if (a != DrawOrder.None && b != DrawOrder.None && one.Visual!.Masking != other.Visual!.Masking)
            return false;
        while (a != DrawOrder.None && b != DrawOrder.None && order.Masks[a].Mask == order.Masks[b].Mask)
            (a, b) = (order.Masks[a].Next, order.Masks[b].Next);
        // Equal only when both chains ran out together; a differing or surplus mask leaves the
        // indices apart.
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
        // The masks' WorldBounds are in world space already, unlike the areas' bounds above.
        brush.Enter(Matrix3x2.Identity);
        if (entry.Visual!.Masking == Masking.Outside)
        {
            for (int i = entry.Mask; i != DrawOrder.None; i = order.Masks[i].Next)
                brush.Canvas.ClipRect(order.Masks[i].Mask.WorldBounds.Down(), SKClipOperation.Difference);
        }
        else if (order.Masks[entry.Mask].Next == DrawOrder.None)
            brush.Canvas.ClipRect(order.Masks[entry.Mask].Mask.WorldBounds.Down());
        else
            ClipToAny(entry.Mask);
    }

    /// <summary>
    /// Clipping to one mask after another would leave only their overlap, so the rectangles are
    /// gathered first and applied together.
    /// </summary>
    void ClipToAny(int mask)
    {
        for (int i = mask; i != DrawOrder.None; i = order.Masks[i].Next)
            brush.AddWindow(order.Masks[i].Mask.WorldBounds.Down());
        brush.ClipWindows();
    }
}
