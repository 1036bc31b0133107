using Parlune.Engine;
using Parlune.Shell;
using static Hotfix.Slot.MachineAudio;

namespace Hotfix.Slot.Machines.Driftbloom;

// The tree above the reels. It sleeps below the tree bet.
public partial class SpecialGameLogicHandler112007
{
    const float TreeChangeTime = 1;
    const float NoticeTime = 3;

    long activeTreeBet;
    bool treeBloom;
    bool isAwake;
    bool hasShowFreeDialog;

    Node Tree => context.ActivePanelView.Transform.Need("Slot_112007_tree");

    public void SetActiveTreeBet(long bet)
    {
        activeTreeBet = bet;
        Tree.Need<Label>("Bet").Text = bet == long.MaxValue ? "" : bet.GetAbbreviationFormat(2, false);
    }

    public bool IsActiveFreeSakura() => MachineState.Bet.TotalBet >= activeTreeBet;

    /// <summary>The tree wakes up or falls asleep where the bet has crossed the tree bet.</summary>
    public void UpdateTree()
    {
        if (IsActiveFreeSakura() == isAwake)
            return;
        if (isAwake)
            ResetNormalTree();
        else
            PlayTreeAnimation();
    }

    void PlayTreeAnimation()
    {
        isAwake = true;
        AnimationUtil.PlayAnimation(Tree, "Free");
        treeBloom = true;
        PlaySound("tree_activate");
        context.DelayCall(TreeChangeTime, () =>
        {
            if (treeBloom)
                PlayTreeAnimationLoop(force: true);
            treeBloom = false;
        });
    }

    public void PlayTreeAnimationLoop(bool force)
    {
        if (!force && !IsActiveFreeSakura())
            return;
        isAwake = true;
        AnimationUtil.PlayAnimation(Tree, "Loop");
    }

    void ResetNormalTree()
    {
        isAwake = false;
        AnimationUtil.PlayAnimation(Tree, "Out");
        treeBloom = false;
    }

    /// <summary>Awake or asleep at once, after the bet has changed without the player's doing.</summary>
    public void ShowTreeOfBet()
    {
        isAwake = IsActiveFreeSakura();
        AnimationUtil.PlayAnimation(Tree, isAwake ? "Loop" : "Asleep");
    }

    /// <summary>Tells the player once that a higher bet wakes the tree.</summary>
    public void ShowFreeSakuraDialog()
    {
        if (IsActiveFreeSakura() || hasShowFreeDialog)
            return;
        hasShowFreeDialog = true;
        var notice = SlotDialogUtil.Instance.ShowDialog<SlotDialog>("Slot_112007_FreeActivate")!;
        context.DelayCall(NoticeTime, notice.Close);
    }

    void PlayTreeBloomAnimation(bool big)
    {
        AnimationUtil.PlayAnimation(Tree, big ? "BigOpen" : "SmallOpen");
        context.DelayCall(TreeChangeTime, () => PlayTreeAnimationLoop(force: false));
    }
}
