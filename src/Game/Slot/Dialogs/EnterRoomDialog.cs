using Parlune.Engine;

namespace Hotfix.Slot;

/// <summary>Closes itself when its first clip has ended.</summary>
public class EnterRoomDialog : SlotDialog
{
    public EnterRoomDialog(Node node) : base(node)
    {
        if (node.Get<Animator>() is { } animator)
            animator.ClipEnded = _ => Close();
    }
}
