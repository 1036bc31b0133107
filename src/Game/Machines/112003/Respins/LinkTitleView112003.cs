/*
 * Writes the figures of the respin board and plays its animations. Update follows
 * link.currentLeftCount by itself, while the other figures change only when
 * LinkGameLogicHandler112003 calls for it, so a change to link.Processed needs UpdateJadeWin after
 * it.
 */
using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.Machines.Jadelight.Machine112003;

namespace Hotfix.Slot.Machines.Jadelight;

/// <summary>The board over the respins: how many are left, what gold and jade are worth, and at the end their win.</summary>
public class LinkTitleView112003(Node node, LinkGameState112003 link) : SlotView(node)
{
    readonly Node board = node.Need("Slot_112003_title2");
    readonly Node figures = node.Need("Slot_112003_title2/CCNode");
    /// <summary>
    /// Null before the first Update, so that even a count of 0 is written then.
    /// </summary>
    int? shownCount;

    public Node Spins => figures.Need("Spins");
    public Node Collected => figures.Need("Win11/WinSj");

    public override void Update()
    {
        if (shownCount == link.currentLeftCount)
            return;
        shownCount = link.currentLeftCount;
        Write("Spins", $"{shownCount}");
        // Only a count of 1 uses SpinBg; 0, 2 and above use SpinsBg.
        figures.Need("SpinsBg").Active = shownCount != 1;
        figures.Need("SpinBg").Active = shownCount == 1;
    }

    public void ShowNormalUI(long goldWin)
    {
        SetActive(true);
        AnimationUtil.PlayAnimation(board, "Normal");
        Write("GoldWin", Abbreviated(goldWin));
        // Empties the label that PlayLinkWinAnimation fills, or the last total would still stand
        // there.
        Write("Win11/WinSj", "");
        UpdateJadeWin();
    }

    public void AddRespin()
    {
        // Changes the shared state only; the next Update writes the new number.
        link.currentLeftCount++;
        AnimationUtil.PlayAnimation(board, "WinRespin");
    }

    public void SetLinkCount(int count) => Write("Win", $"{count}");

    public void UpdateJadeWin() => Write("JadeWin", Abbreviated(link.jadeWin));

    public void ShowCollectUI()
    {
        AnimationUtil.PlayAnimation(board, "Collect");
        Write("Win", "");
    }

    public void PlayLinkWinAnimation(long winChips)
    {
        AnimationUtil.PlayAnimation(board, "CollectWin");
        Write("Win11/WinSj", winChips.GetCommaFormat());
    }

    void Write(string path, string text) => figures.Need<Label>(path).Text = text;
}
