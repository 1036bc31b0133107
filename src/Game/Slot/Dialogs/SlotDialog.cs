using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>A dialog of the machine, made on a fresh copy of its template.</summary>
public class SlotDialog(Node node)
{
    public Node Transform => node;

    public void Close() => SlotDialogUtil.Instance.CloseDialog(node);
}
