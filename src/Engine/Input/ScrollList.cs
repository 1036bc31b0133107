using System.Numerics;

namespace Parlune.Engine;

/// <summary>
/// A long list in the <see cref="ScrollView"/> of the same node, of which only the visible rows exist. A row is a copy
/// of a template below the content and is used again for other items, with whatever is attached to it.
/// </summary>
public sealed class ScrollList : Component, ILateUpdate
{
    readonly List<Template> templates = [];
    ScrollView view = null!;
    Func<int, string?> templateOf = static _ => null;
    Action<int, Node> bind = static (_, _) => { };
    Item[] items = [];
    readonly List<int> kept = [];
    int first;
    int end;

    public int Count { get; private set; }

    /// <summary>So many rows keep their item when they leave the window, and come back as they were.</summary>
    public int KeptRows { get; set; }

    /// <summary>Makes the content's child of this name a row template; a gap follows each of its rows.</summary>
    public void AddTemplate(string name, float gap = 0)
    {
        if (Content?.Find(name) is not { Layout: { } layout } node)
        {
            Stage.Log.Warning($"'{Node.Path}' has no row template '{name}'.");
            return;
        }
        node.Active = false;
        templates.Add(new Template(node, view.Vertical ? layout.Height : layout.Width, gap));
    }

    /// <summary>
    /// Shows so many items from the start. <paramref name="template"/> tells the template of an item, null for none;
    /// <paramref name="bind"/> fills a row each time it gets another item.
    /// </summary>
    public void Open(int count, Func<int, string?> template, Action<int, Node> bind)
    {
        templateOf = template;
        this.bind = bind;
        SetCount(count);
        MoveTo(0);
    }

    /// <summary>Another number of items, or other ones; the place in the list stays.</summary>
    public void SetCount(int count)
    {
        Release(first, end);
        FreeKept(0);
        first = end = 0;
        Count = count;
        if (items.Length <= count)
            items = new Item[count + 1];
        float start = 0;
        for (int i = 0; i < count; i++)
        {
            var template = templateOf(i) is { } name ? templates.Find(item => item.Node.Name == name) : null;
            items[i] = new Item { Template = template, Start = start };
            start += template == null ? 0 : template.Length + template.Gap;
        }
        items[count] = new Item { Start = start };
        var offset = view.Offset;
        if (Content?.Layout is { } layout)
            layout.Size = view.Vertical ? layout.Size with { Y = start } : layout.Size with { X = start };
        view.Offset = Vector2.Clamp(offset, Vector2.Zero, view.Range);
        ShowRows();
    }

    /// <summary>Fills the visible rows anew.</summary>
    public void Refresh()
    {
        FreeKept(0);
        for (int i = first; i < end; i++)
        {
            if (items[i].Row is { } row)
                Fill(i, row);
        }
    }

    /// <summary>Brings an item to the start edge, as far as the list reaches.</summary>
    public void MoveTo(int index)
    {
        view.StopMovement();
        var place = new Vector2(items[Math.Clamp(index, 0, Count)].Start);
        view.Offset = Vector2.Clamp(view.Vertical ? place with { X = 0 } : place with { Y = 0 }, Vector2.Zero, view.Range);
        ShowRows();
    }

    /// <summary>The row that shows an item now.</summary>
    public Node? RowOf(int index) => index >= first && index < end ? items[index].Row : null;

    Node? Content => view.Content;

    protected override void OnCreated()
    {
        view = Node.GetOrAdd<ScrollView>();
        items = new Item[1];
    }

    void ILateUpdate.LateUpdate() => ShowRows();

    void ShowRows()
    {
        if (Content?.Parent?.Layout is not { } window)
            return;
        float from = view.Vertical ? view.Offset.Y : view.Offset.X;
        float to = from + (view.Vertical ? window.Height : window.Width);
        int begin = Math.Clamp(first, 0, Count);
        while (begin > 0 && items[begin].Start > from)
            begin--;
        while (begin < Count && items[begin + 1].Start <= from)
            begin++;
        int stop = begin;
        while (stop < Count && items[stop].Start < to)
            stop++;
        if (begin == first && stop == end)
            return;
        Release(first, Math.Min(begin, end));
        Release(Math.Max(stop, first), end);
        (first, end) = (begin, stop);
        for (int i = first; i < end; i++)
        {
            if (kept.Remove(i))
                items[i].Row!.Active = true;
        }
        FreeKept(KeptRows);
        for (int i = first; i < end; i++)
        {
            if (items[i].Row == null && items[i].Template is { } template)
                Show(i, template);
        }
    }

    void Show(int index, Template template)
    {
        var row = template.Spare.Count > 0 ? template.Spare.Pop() : template.Node.Copy(Content);
        items[index].Row = row;
        Place(row.Layout!, items[index].Start, template.Length);
        row.Active = true;
        Fill(index, row);
    }

    // An error in one row must not keep the following rows from being filled.
    void Fill(int index, Node row)
    {
        try
        {
            bind(index, row);
        }
        catch (Exception exception)
        {
            Stage.Log.Error(exception);
        }
    }

    void Place(Layout row, float start, float length)
    {
        if (view.Vertical)
        {
            row.AnchorMin = row.AnchorMin with { Y = 1 };
            row.AnchorMax = row.AnchorMax with { Y = 1 };
            row.SizeDelta = row.SizeDelta with { Y = length };
            row.Anchored = row.Anchored with { Y = -start - length * (1 - row.Pivot.Y) };
        }
        else
        {
            row.AnchorMin = row.AnchorMin with { X = 0 };
            row.AnchorMax = row.AnchorMax with { X = 0 };
            row.SizeDelta = row.SizeDelta with { X = length };
            row.Anchored = row.Anchored with { X = start + length * row.Pivot.X };
        }
    }

    void Release(int from, int to)
    {
        for (int i = from; i < to; i++)
        {
            if (items[i].Row is not { } row)
                continue;
            row.Active = false;
            kept.Add(i);
        }
    }

    /// <summary>Releases the oldest kept rows until only so many are left.</summary>
    void FreeKept(int most)
    {
        while (kept.Count > most)
        {
            ref var item = ref items[kept[0]];
            kept.RemoveAt(0);
            if (item.Row is { Gone: false } row)
                item.Template!.Spare.Push(row);
            item.Row = null;
        }
    }

    sealed record Template(Node Node, float Length, float Gap)
    {
        public Stack<Node> Spare { get; } = [];
    }

    struct Item
    {
        public Template? Template;
        public Node? Row;
        public float Start;
    }
}
