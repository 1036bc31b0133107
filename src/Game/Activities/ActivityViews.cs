using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>What the views of several activities do alike.</summary>
static class ActivityViews
{
    static readonly Vector3 smallScreenScale = new(.8f, .8f, 1);

    /// <summary>Runs when the player presses something else, which is how a button's tip closes.</summary>
    public static void OnDeselected(this Button button, Action action) =>
        button.Node.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(action);

    public static void ShrinkOnSmallScreen(this Node node)
    {
        if (Utils.isSmallScreen)
            node.Scale = smallScreenScale;
    }
}
