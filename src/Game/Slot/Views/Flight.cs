using System.Numerics;
using Parlune.Engine;
using SkiaSharp;

namespace Hotfix.Slot;

/// <summary>What is different from the template in one flight: the picture, the colour of light, trail and impact, the size.</summary>
/// <param name="Straight">It takes the shortest way at an even pace.</param>
public readonly record struct FlightLook(Sprite? Art = null, SKColor? Color = null, float Scale = 1, bool Straight = false);

/// <summary>
/// A template that flies over the machine in a bow, from one place to another. There it plays its state "Land", if it has one,
/// and is gone.
/// </summary>
public static class Flight
{
    /// <summary>How far it strays from the straight way, in parts of it.</summary>
    const float Bow = .3f;

    /// <param name="arrived">Called at the moment of impact.</param>
    public static void Play(ISlotLogicContext context, string address, Vector3 from, Vector3 to, float time, float delay = 0,
        Action? arrived = null, FlightLook? look = null)
    {
        if (context.ResourceProvider.GetSlotPrefab(address) is not { } flying)
        {
            arrived?.Invoke();
            return;
        }
        if (look != null)
            Dress(flying, look.Value);
        flying.SetParent(context.GetTransform(), keepWorld: false);
        flying.WorldPosition = from;
        var flight = look is { Straight: true }
            ? flying.TweenWorldPosition(to, time).Along(Curves.Linear)
            : flying.TweenWorldAlong(BowBetween(from, to), time).Along(Curves.InOutQuad);
        flight.After(delay).OnEnd(() =>
        {
            Land(flying);
            arrived?.Invoke();
        });
    }

    static Route BowBetween(Vector3 from, Vector3 to)
    {
        var side = new Vector3(from.Y - to.Y, to.X - from.X, 0) * Bow;
        // Towards the middle, not out of the picture.
        if (Vector3.Dot(side, from + to) > 0)
            side = -side;
        return Route.Bezier(from, from + side, to + side, to);
    }

    static void Dress(Node flying, FlightLook look)
    {
        flying.Scale *= look.Scale;
        if (look.Art != null)
            flying.Need<Picture>("Art").Sprite = look.Art;
        if (look.Color is not { } color)
            return;
        foreach (var visual in flying.Need("Light").GetAllBelow<Visual>(hidden: true))
            visual.Color = color;
    }

    static void Land(Node flying)
    {
        if (flying.Get<Animator>() is { } animator && animator.Find("Land") != null)
            animator.Play("Land", flying.Destroy);
        else
            flying.Destroy();
    }
}
