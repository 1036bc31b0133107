using Parlune.Engine;

namespace Hotfix.Slot.Machines.QueenNereb;

/// <summary>The counter of the respins that are left.</summary>
public class LinkUIView111004(Node node) : SlotView(node)
{
    readonly Label leftCountText = node.Need<Label>("respin_num");

    public void UpdateReSpinCount(int leftCount)
    {
        leftCountText.Write($"{Math.Max(0, leftCount)}");
        AnimationUtil.PlayAnimation(transform, "Count");
    }
}
