using System.Numerics;

namespace Parlune.Engine;

/// <summary>What the pointer does, for those who listen. Places count in screen pixels from the lower left corner.</summary>
public sealed class PointerNotice
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The movement since the last notice.</summary>
    public Vector2 Moved { get; internal set; }

    /// <summary>How far the wheel turned, in steps.</summary>
    public Vector2 Scrolled { get; internal set; }

    /// <summary>The topmost node under the pointer.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>The node that took the press: the hit node or its nearest parent that listens.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>Set by a list that this press has stopped in its movement: it presses nothing in the list.</summary>
    public bool OnlyStops { get; set; }

    /// <summary>The node that is being dragged.</summary>
    public Node? Dragged { get; internal set; }

    /// <summary>Tells all of a node's components that listen. They may remove themselves in answer, and one that fails is logged.</summary>
    internal void Tell<T>(Node? node, Action<T, PointerNotice> tell) where T : class
    {
        for (int i = 0; i < node?.Components.Count;)
        {
            var component = node.Components[i];
            // A hidden node is told too when it loses the selection.
            if (component is T listener && !node.Gone && (component.Running || typeof(T) == typeof(ISelectable)))
            {
                try
                {
                    tell(listener, this);
                }
                catch (Exception exception)
                {
                    node.Stage?.Log.Error(exception);
                }
            }
            if (i < node.Components.Count && node.Components[i] == component)
                i++;
        }
    }
}
