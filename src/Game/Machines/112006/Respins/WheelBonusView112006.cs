using Parlune.Engine;
using static Hotfix.Slot.Machines.Stonehiss.Machine112006;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>The respin counter, and the slabs that cover the reels whose jackpots are won.</summary>
public class WheelBonusView112006(Node node) : SlotView(node)
{
    readonly Label txtCurrent = node.Need<Label>("UI/Num1");
    readonly Label txtTotal = node.Need<Label>("UI/Num2");
    readonly List<Node> wheelMasks = [.. Jackpots.Select(name => node.Need($"Slot_112006_WheelBonus_{name.ToUpperInvariant()}"))];

    public void ClearMaskShow() => wheelMasks.ForEach(mask => mask.Active = false);

    public void ShowMask(int index) => wheelMasks.ElementAtOrDefault(index)?.Active = true;

    /// <summary>Shows the respin that comes next. After the last one none does, so a player who comes back then sees that one.</summary>
    public void UpdateTimeShow(ExtraInfo112006.LinkInfo linkInfo)
    {
        txtCurrent.Write($"{Math.Min(linkInfo.currentRespinCount + 1, linkInfo.respinTotalCount)}");
        txtTotal.Write($"{linkInfo.respinTotalCount}");
    }
}
