using System.Numerics;

namespace Parlune.Engine;

/// <summary>What the pointer does, for those who listen. Places count in screen pixels from the lower left corner.</summary>
public sealed class PointerNotice
{
    public Vector2 Position { get; internal set; }
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The way since the last notice.</summary>
    public Vector2 Moved { get; internal set; }

    /// <summary>The wheel's way, in steps.</summary>
    public Vector2 Scrolled { get; internal set; }

    /// <summary>0 left, 1 right, 2 middle.</summary>
    public int Button { get; internal set; }

    /// <summary>Quick clicks in a row, this one included.</summary>
    public int Clicks { get; internal set; }

    /// <summary>The topmost node under the pointer.</summary>
    public Node? Hit { get; internal set; }

    /// <summary>The node that took the press: the hit node or its nearest parent that listens.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>The node that is being dragged.</summary>
    public Node? Dragged { get; internal set; }
}

public interface IPointerDown { void PointerDown(PointerNotice notice); }

public interface IPointerUp { void PointerUp(PointerNotice notice); }

/// <summary>Pressed and released on the same node, without a drag in between.</summary>
public interface IPointerClick { void PointerClick(PointerNotice notice); }

public interface IPointerEnter { void PointerEnter(PointerNotice notice); }

public interface IPointerExit { void PointerExit(PointerNotice notice); }

public interface IPointerScroll { void PointerScroll(PointerNotice notice); }

public interface IPointerDrag
{
    /// <summary>A press that may become a drag.</summary>
    void MayDrag(PointerNotice notice) { }
    void BeginDrag(PointerNotice notice);
    void Drag(PointerNotice notice);
    void EndDrag(PointerNotice notice);
}

/// <summary>Something was dragged here and let go.</summary>
public interface IPointerDrop { void PointerDrop(PointerNotice notice); }

/// <summary>Can be the one selected node: a press on it or below it selects it, a press elsewhere takes that away.</summary>
public interface ISelectable
{
    void Selected() { }
    void Deselected() { }
}
