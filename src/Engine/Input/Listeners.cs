namespace Parlune.Engine;

/// <summary>The node or something below it was pressed.</summary>
public interface IPointerDown { void PointerDown(PointerNotice notice); }

/// <summary>The press has ended, wherever the pointer is now.</summary>
public interface IPointerUp { void PointerUp(PointerNotice notice); }

/// <summary>Pressed and released on the same node, without a drag in between.</summary>
public interface IPointerClick { void PointerClick(PointerNotice notice); }

/// <summary>The pointer has come over the node or something below it.</summary>
public interface IPointerEnter { void PointerEnter(PointerNotice notice); }

public interface IPointerExit { void PointerExit(PointerNotice notice); }

/// <summary>The wheel was turned over the node.</summary>
public interface IPointerScroll { void PointerScroll(PointerNotice notice); }

/// <summary>A press that goes on while the pointer moves.</summary>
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
