using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Closes itself when its first clip has ended.</summary>
public class EnterRoomDialog : SlotDialog
{
    public EnterRoomDialog(Node node) : base(node) => AnimatorEventBridge.Listen(node, _ => Close());
}
