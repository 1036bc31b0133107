using System.Numerics;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>Uses the pointer as a player does: what covers a node takes the tap.</summary>
sealed class Hand(HeadlessHost host)
{
    const double PressTime = .08;

    Stage Stage => host.Stage;

    /// <summary>Why a node can't be tapped now; null when it can.</summary>
    public string? Obstacle(Node node)
    {
        var middle = Middle(node);
        var place = Stage.Screen.ToScreen(middle);
        if (place.X < 0 || place.Y < 0 || place.X > Stage.Screen.Width || place.Y > Stage.Screen.Height)
            return $"'{node.Path}' lies outside the screen, at {place.X:0}, {place.Y:0}.";
        if (Stage.Pointer.HitAt(middle) is not { } hit)
            return $"'{node.Path}' takes no taps.";
        if (hit.IsBelow(node) || (Taker(node) is { } taker && taker == Taker(hit)))
            return node.GetAbove<Button>() is { Interactable: false } button ? $"'{button.Node.Path}' is switched off." : null;
        return $"'{hit.Path}' covers '{node.Path}'.";
    }

    public void Press(Node node, double seconds = PressTime)
    {
        Stage.Pointer.Move(Stage.Screen.ToScreen(Middle(node)));
        Stage.Pointer.Press();
        host.Run(seconds);
        Stage.Pointer.Release();
        host.Step();
    }

    public void Drag(Node node, Vector2 way)
    {
        const int steps = 12;
        var start = Stage.Screen.ToScreen(Middle(node));
        Stage.Pointer.Move(start);
        Stage.Pointer.Press();
        for (int i = 0; i <= steps; i++)
        {
            Stage.Pointer.Move(start + way * i / steps);
            host.Step();
        }
        Stage.Pointer.Release();
        host.Step();
    }

    /// <summary>Who hears of a tap on this node.</summary>
    static Node? Taker(Node? node)
    {
        while (node != null && !node.Components.Any(item => item is IPointerClick or IPointerDown && item.Running))
            node = node.Parent;
        return node;
    }

    public static Vector2 Middle(Node node)
    {
        if (node.Get<HitBox>() is { } box)
            return node.ToWorld(box.Center);
        if (node.Layout is { } layout)
            return node.ToWorld((layout.Min + layout.Max) / 2);
        if (node.GetBelow<Visual>() is not { } visual)
            return node.ToWorld(Vector2.Zero);
        var bounds = visual.Bounds;
        return visual.Node.ToWorld(new Vector2(bounds.MidX, bounds.MidY));
    }
}
