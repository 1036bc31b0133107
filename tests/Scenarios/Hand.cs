using System.Numerics;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>Uses the pointer as a player does: what covers a node takes the tap.</summary>
/// <param name="pressing">Told of each node that a press may click.</param>
sealed class Hand(HeadlessHost host, Action<Node> pressing)
{
    const double PressTime = .08;

    // From the first press of a double click to the second.
    const double QuickestDouble = .15;
    const double SlowestDouble = .45;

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
        if (!hit.IsBelow(node) && (Taker(node) is not { } taker || taker != Taker(hit)))
            return $"'{hit.Path}' covers '{node.Path}'.";
        if (node.GetAbove<Button>() is { Interactable: false } button)
            return $"'{button.Node.Path}' is switched off.";
        return Stage.Pointer.IsTooNew(hit) ? $"'{node.Path}' has only just appeared." : null;
    }

    public Vector2 Place(Node node) => Stage.Screen.ToScreen(Middle(node));

    public void Press(Node node, double seconds = PressTime) => Press(Place(node), seconds);

    public void Press(Vector2 place, double seconds = PressTime)
    {
        Announce(place);
        Stage.Pointer.Move(place);
        Stage.Pointer.Press();
        host.Run(seconds);
        // What has come under the finger in the frame in which it went down is pressed too.
        Announce(place);
        Stage.Pointer.Release();
        host.Step();
    }

    void Announce(Vector2 place)
    {
        if (Taker(Stage.Pointer.HitAt(Stage.Screen.ToWorld(place))) is { } pressed)
            pressing(pressed);
    }

    /// <summary>The second click comes at the same place, whatever is there by then.</summary>
    public void DoubleClick(Vector2 place, Random chance)
    {
        Press(place);
        host.Run(double.Lerp(QuickestDouble, SlowestDouble, chance.NextDouble()) - PressTime);
        Press(place);
    }

    /// <summary>Without a fling the finger rests before it lets go, so that a list does not roll on.</summary>
    public void Drag(Node node, Vector2 way, bool fling = true)
    {
        const int steps = 12;
        const double rest = .5;
        var start = Place(node);
        Stage.Pointer.Move(start);
        Stage.Pointer.Press();
        for (int i = 0; i <= steps; i++)
        {
            Stage.Pointer.Move(start + way * i / steps);
            host.Step();
        }
        host.Run(fling ? 0 : rest);
        Stage.Pointer.Release();
        host.Step();
    }

    public void Key(string key)
    {
        foreach (var node in Finder.ShownBelow(Stage.Root).Where(node => node.Get<KeyPress>()?.Key == key))
            pressing(node);
        Stage.Keys.Press(key);
        host.Step();
        Stage.Keys.Release(key);
        host.Step();
    }

    /// <summary>A box needs no listener of its own: a machine may ask which one lies under the pointer.</summary>
    public static bool TakesTaps(Node node) => Listens(node) || node.Get<HitBox>() is { Running: true };

    static bool Listens(Node node) => node.Components.Any(item => item is IPointerClick or IPointerDown && item.Running);

    /// <summary>Who hears of a tap on this node.</summary>
    static Node? Taker(Node? node)
    {
        while (node != null && !Listens(node))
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
