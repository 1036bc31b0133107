/*
 * Shows the number of respins left by playing the animation named after it, such as "2", and skips
 * a number that is already shown.
 */
using System.Globalization;
using Parlune.Engine;

namespace Hotfix.Slot.Machines.Pearldeep;

/// <summary>The sign that counts the respins.</summary>
public class LinkTitleView112002(Node node) : SlotView(node)
{
    const int NoCount = -1;

    int respinCount = NoCount;

    public void Appear()
    {
        // Forgets the last game's number, so that the first count plays even if it is the same.
        respinCount = NoCount;
        transform.Replay("Appear");
    }

    public void Close() => AnimationUtil.PlayAnimation(transform, "Close");

    public void UpdateReSpinCount(int leftCount)
    {
        leftCount = Math.Max(0, leftCount);
        if (leftCount == respinCount)
            return;
        respinCount = leftCount;
        AnimationUtil.PlayAnimation(transform, leftCount.ToString(CultureInfo.InvariantCulture));
    }
}
