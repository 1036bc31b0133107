using System.Numerics;
using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>A template that flies over the machine in a bow, from one place to another, and is gone.</summary>
public static class Flight
{
    /// <summary>How far it strays from the straight way, in parts of it.</summary>
    const float Bow = .3f;

    public static void Play(ISlotLogicContext context, string address, Vector3 from, Vector3 to, float time, float delay = 0, Action? arrived = null)
    {
        if (context.ResourceProvider.GetSlotPrefab(address) is not { } flying)
        {
            arrived?.Invoke();
            return;
        }
        flying.SetParent(context.GetTransform(), keepWorld: false);
        flying.WorldPosition = from;
        var side = new Vector3(from.Y - to.Y, to.X - from.X, 0) * Bow;
        // Towards the middle, not out of the picture.
        if (side.X * to.X > 0)
            side = -side;
        flying.TweenWorldAlong(Route.Bezier(from, from + side, to + side, to), time).Along(Curves.InOutQuad).After(delay).OnEnd(() =>
        {
            flying.Destroy();
            arrived?.Invoke();
        });
    }
}
