/*
 * Builds an engine stage from a frame's items and draws it at given times. The constructor makes
 * one node for each item and lists those that have a path; Draw puts these where their paths say,
 * steps the stage once and only then draws it. An item with a window becomes a cell with two
 * copies of its content, one of them active.
 */
using System.Numerics;
using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>The same frame as nodes on a stage, moved as the game moves them.</summary>
sealed class Staged : IDisposable
{
    readonly HeadlessHost host = new(new StageOptions { DataFolder = Path.Combine(Path.GetTempPath(), "parlune-bench") });
    readonly List<(Node Node, Func<double, Place> Path)> moving = [];

    public Staged(Frame frame)
    {
        var root = new Node("Pixels", host.Stage.Root) { Scale = new Vector3(.01f, .01f, 1) };
        foreach (var item in frame.Items)
            Add(item, root);
    }

    public void Draw(SKCanvas canvas, double time)
    {
        foreach (var (node, path) in moving)
        {
            var place = path(time);
            // Must come before the position is set, since it compares the new height with the
            // last: from Y 40 to 30 nothing is swapped, from -300 to 300 the copies are. Add gives
            // child nodes to cells only.
            if (node.Children.Count > 0 && place.Y > node.Position.Y)
                Renew(node);
            node.Position = new Vector3(place.X, place.Y, 0);
            node.Rotation = place.Turn;
        }
        host.Stage.Step(HeadlessHost.FrameTime);
        host.Stage.Draw(canvas, Screen.Long, Screen.Short);
    }

    public void Dispose() => host.Dispose();

    void Add(Item item, Node root)
    {
        var node = new Node("item", root) { Position = new Vector3(item.Place.X, item.Place.Y, 0) };
        if (item.Path != null)
            moving.Add((node, item.Path));
        if (item.Window is { } window)
        {
            // The root has one mask, so the first window's size holds for later items too.
            if (root.Get<Mask>() == null)
                root.Add(new Mask { Size = new Vector2(window.Width, window.Height) });
            node.Add<SortingGroup>();
            Show(item, new Node("shown", node), Masking.Inside);
            Show(item, new Node("spare", node) { Active = false }, Masking.Inside);
        }
        else
            Show(item, node, Masking.None);
    }

    static void Show(Item item, Node node, Masking masking)
    {
        node.AddLayout().Size = new Vector2(item.Width, item.Height);
        node.Add(item.Text != null ? new Label { Text = item.Text, Style = item.Style! } : new Picture { Sprite = item.Sprite, Masking = masking });
    }

    /// <summary>A cell that starts again at the top gets another symbol out of the pool.</summary>
    static void Renew(Node cell)
    {
        foreach (int i in (ReadOnlySpan<int>)[0, 1])
            cell.Children[i].Active = !cell.Children[i].Active;
    }
}
