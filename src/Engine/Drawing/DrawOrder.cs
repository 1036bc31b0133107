using System.Runtime.InteropServices;

namespace Parlune.Engine;

/// <summary>
/// All that can be seen or hit, from bottom to top. The tree is walked once; a sorting group is closed as soon as its
/// subtree was seen, and then stands among its neighbours as one unit.
/// </summary>
sealed class DrawOrder
{
    public const int None = -1;

    /// <summary>A visual or a hit box, with the places of what acts on it in the lists below.</summary>
    public struct Entry
    {
        public Component Component;
        public Visual? Visual;
        public int Clip;
        public int Fade;
        public int Mask;

        /// <summary>Where the entry stands, or the outermost group round it.</summary>
        public int Layer;
    }

    public readonly record struct ClipLink(ClipArea Area, int Outer);
    public readonly record struct FadeLink(Fade Fade, int Outer);
    public readonly record struct MaskLink(Mask Mask, int Next);

    /// <summary>What a node passes down to its children. Only below a canvas there is a canvas rank.</summary>
    readonly record struct Surroundings(long? CanvasRank, int Clip, int Fade);

    /// <summary>What is sorted as one: an entry, or the entries of a closed group. They stand in <see cref="closed"/>.</summary>
    readonly record struct Unit(long Rank, int Number, int Start, int Count) : IComparable<Unit>
    {
        public int CompareTo(Unit other) => Rank != other.Rank ? Rank.CompareTo(other.Rank) : Number.CompareTo(other.Number);
    }

    /// <summary>Enough for a busy machine, so that no list grows while its reels spin.</summary>
    public const int Room = 2048;

    readonly List<Entry> found = new(Room);
    readonly List<Unit> units = new(Room);
    readonly List<int> closed = [];
    readonly List<Mask> openMasks = [];
    readonly List<Entry> sorted = new(Room);
    readonly List<Entry> visuals = new(Room);

    public ReadOnlySpan<Entry> Entries => CollectionsMarshal.AsSpan(sorted);

    /// <summary>The entries without the boxes.</summary>
    public ReadOnlySpan<Entry> Visuals => CollectionsMarshal.AsSpan(visuals);
    public List<ClipLink> Clips { get; } = new(Room);
    public List<FadeLink> Fades { get; } = new(Room);
    public List<MaskLink> Masks { get; } = new(Room);

    public void Read(Node root)
    {
        found.Clear();
        units.Clear();
        closed.Clear();
        openMasks.Clear();
        sorted.Clear();
        visuals.Clear();
        Clips.Clear();
        Fades.Clear();
        Masks.Clear();
        Visit(root, new Surroundings(null, None, None));
        foreach (var unit in units)
        {
            for (int i = 0; i < unit.Count; i++)
                At(unit, i).Layer = (int)((unit.Rank - int.MinValue) >> 32);
        }
        int start = Close(0, 0);
        foreach (int entry in CollectionsMarshal.AsSpan(closed)[start..])
        {
            sorted.Add(found[entry]);
            if (found[entry].Visual != null)
                visuals.Add(found[entry]);
        }
    }

    /// <summary>Layer and order as one number that sorts like both.</summary>
    public static long Rank(int layer, int order) => ((long)layer << 32) + order;

    ref Entry At(Unit unit, int i) => ref CollectionsMarshal.AsSpan(found)[closed[unit.Start + i]];

    void Visit(Node node, Surroundings around)
    {
        if (!node.ActiveInTree)
            return;
        SortingGroup? group = null;
        for (int i = 0; i < node.Components.Count; i++)
        {
            var component = node.Components[i];
            if (!component.Running)
                continue;
            switch (component)
            {
                case Canvas canvas when canvas.SortsItself || around.CanvasRank == null:
                    around = around with { CanvasRank = Rank(canvas.Layer, canvas.Order) };
                    break;
                case ClipArea area:
                    Clips.Add(new ClipLink(area, around.Clip));
                    around = around with { Clip = Clips.Count - 1 };
                    break;
                case Fade fade:
                    Fades.Add(new FadeLink(fade, around.Fade));
                    around = around with { Fade = Fades.Count - 1 };
                    break;
                case SortingGroup own:
                    group = own;
                    break;
            }
        }
        if (group == null)
        {
            VisitInside(node, around);
            return;
        }
        int firstUnit = units.Count;
        int firstMask = openMasks.Count;
        VisitInside(node, around with { CanvasRank = null });
        int start = Close(firstUnit, firstMask);
        if (closed.Count > start)
            units.Add(new Unit(Rank(group.Layer, group.Order), units.Count, start, closed.Count - start));
    }

    void VisitInside(Node node, Surroundings around)
    {
        HitBox? box = null;
        long? rank = null;
        int firstUnit = units.Count;
        for (int i = 0; i < node.Components.Count; i++)
        {
            var component = node.Components[i];
            if (!component.Running)
                continue;
            switch (component)
            {
                case Visual visual:
                    rank = around.CanvasRank ?? Rank(visual.Layer, visual.Order);
                    Add(visual, rank.Value, around);
                    break;
                case Mask mask:
                    openMasks.Add(mask);
                    break;
                case HitBox hitBox:
                    box = hitBox;
                    break;
            }
        }
        for (int i = 0; i < node.Children.Count; i++)
            Visit(node.Children[i], around);
        if (box != null)
            Add(box, around.CanvasRank ?? rank ?? Highest(firstUnit), around);
    }

    void Add(Component component, long rank, Surroundings around)
    {
        units.Add(new Unit(rank, units.Count, closed.Count, 1));
        closed.Add(found.Count);
        found.Add(new Entry
        {
            Component = component, Visual = component as Visual, Clip = around.Clip, Fade = around.Fade, Mask = None,
        });
    }

    /// <summary>A box without a picture of its own lies as high as what is below its node.</summary>
    long Highest(int firstUnit)
    {
        long highest = units.Count > firstUnit ? long.MinValue : 0;
        foreach (var unit in CollectionsMarshal.AsSpan(units)[firstUnit..])
            highest = Math.Max(highest, unit.Rank);
        return highest;
    }

    /// <summary>Sorts the units of a group, and puts their entries in this order at the end of <see cref="closed"/>.</summary>
    int Close(int firstUnit, int firstMask)
    {
        var members = CollectionsMarshal.AsSpan(units)[firstUnit..];
        foreach (var mask in CollectionsMarshal.AsSpan(openMasks)[firstMask..])
        {
            foreach (var unit in members)
            {
                if (mask.Covers(unit.Rank))
                    Apply(mask, unit);
            }
        }
        members.Sort();
        int start = closed.Count;
        foreach (var unit in members)
        {
            for (int i = 0; i < unit.Count; i++)
                closed.Add(closed[unit.Start + i]);
        }
        units.RemoveRange(firstUnit, units.Count - firstUnit);
        openMasks.RemoveRange(firstMask, openMasks.Count - firstMask);
        return start;
    }

    void Apply(Mask mask, Unit unit)
    {
        for (int i = 0; i < unit.Count; i++)
        {
            ref var entry = ref At(unit, i);
            if (entry.Visual is not { Masking: not Masking.None })
                continue;
            Masks.Add(new MaskLink(mask, entry.Mask));
            entry.Mask = Masks.Count - 1;
        }
    }
}
