/*
 * Marks winning cells with copies of one template node. Showing a cell takes a waiting frame from
 * the queue, or copies the template when none waits; hiding puts the frame back. So a frame is
 * either in the dictionary under its cell or in the queue.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Frames over the winning cells of a panel.</summary>
public class WinFrameView : SlotView
{
    const int FrameOrder = 500;

    readonly Queue<Node> winFrameQueue = [];
    readonly Dictionary<SymbolContainerView, Node> activeWinFrameDict = [];
    readonly Node? winFrameObj;
    readonly string SortingOrderName;

    public WinFrameView(Node parent, Node? template, string sortingOrderName) : base(parent)
    {
        SortingOrderName = sortingOrderName;
        winFrameObj = template;
        // Without a template ShowWinFrame returns at once, so the dictionary stays empty and the
        // other calls do nothing.
        if (template == null)
            return;
        template.Active = false;
        template.SetParent(parent, keepWorld: false);
    }

    public void ShowWinFrame(SymbolContainerView cell)
    {
        // A cell has one frame at most; adding its key twice would throw.
        if (winFrameObj == null || activeWinFrameDict.ContainsKey(cell))
            return;
        if (!winFrameQueue.TryDequeue(out var frame))
        {
            frame = winFrameObj.Copy(transform);
            frame.SortAt(Layers.Named(SortingOrderName), FrameOrder);
        }
        // The place is taken once, so a frame doesn't follow a cell that moves later.
        var place = cell.Transform.WorldPosition;
        frame.Position = new Vector3(transform.ToLocal(new Vector2(place.X, place.Y)), 0);
        frame.Scale = Vector3.One;
        frame.Active = true;
        activeWinFrameDict.Add(cell, frame);
    }

    public void HideWinFrame(SymbolContainerView cell)
    {
        if (activeWinFrameDict.Remove(cell, out var frame))
            PutBack(frame);
    }

    public void HideAllWinFrame()
    {
        foreach (var frame in activeWinFrameDict.Values)
            PutBack(frame);
        // Left in, these cells would count as framed and ShowWinFrame would pass them over.
        activeWinFrameDict.Clear();
    }

    public void ResetWinFrameSortingOrder(SymbolContainerView cell, int sortingOrder)
    {
        if (activeWinFrameDict.TryGetValue(cell, out var frame) && frame.Get<SortingGroup>() is { } group)
            group.Order = sortingOrder;
    }

    void PutBack(Node frame)
    {
        frame.Active = false;
        winFrameQueue.Enqueue(frame);
    }
}
