using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

/// <summary>Tells a machine's view when the clips of a node end.</summary>
public sealed class AnimatorEventBridge : MonoAnimationEventProxy
{
    /// <summary>Calls with the name of each clip that ends. A node without an animator never calls.</summary>
    public static void Listen(Node node, Action<string> clipEnded)
    {
        var bridge = node.GetOrAdd<AnimatorEventBridge>();
        bridge.SetEndEventCallback(clipEnded);
        bridge.AddEndEventToAllAnimation();
    }
}
