/*
 * Plays a level-up as a chain of callbacks: the tip slides in, the balance is raised and the coins
 * fly, the tip slides out, and a newly unlocked machine is announced. Each step starts the next
 * when it ends. The Content node's active flag is the state that IsShown reports.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Slides in under the title bar when a new level needs no dialog, and brings its coins.</summary>
public sealed class LevelUpTipView(Node node) : UIView(node)
{
    const float SlideInTime = 1;
    const float SlideOutTime = .25f;
    /// <summary>
    /// The offset at which the tip ends after sliding out; its shown place is zero.
    /// </summary>
    static readonly Vector3 hidden = new(0, 270, 0);

    /// <summary>From its first movement until it has slid out again.</summary>
    public bool IsShown => Get("Content").Active;

    public void ShowLevelTipView(LevelUpData? levelUp)
    {
        if (levelUp == null)
            return;
        Log.LogStateEvent("ShowLevelUpTip");
        var chips = MiscUtil.GetFeatureItem<FeatureItemChipsSettlement, FeatureItemSettlement>(levelUp.settlements);
        var vipPoints = MiscUtil.GetFeatureItem<FeatureItemVipPointSettlement, FeatureItemSettlement>(levelUp.settlements);
        Get<Label>("Content/LevelNum").Text = $"Level {levelUp.level}";
        // Without such a settlement the delta is null, which hides the node; a delta of 0 is still
        // shown.
        Reward("Content/CoinsNode", "CoinsNum", chips?.delta);
        Reward("Content/VipNode", "VipPointsNum", vipPoints?.delta);
        SetActive("Content", true);
        Get("Content").TweenPosition(Vector3.Zero, SlideInTime).Along(Curves.InBack).OnEnd(() =>
        {
            // Waits for the tip to arrive, so that the balance rises while the player can see why.
            if (chips != null)
                EventBus.Dispatch(new EventBalanceUpdate(chips, hasAnimation: true, mute: false));
            // Flies even when there are no coins, because the end of the flight is what hides the
            // tip.
            FlyUtils.Fly(Get("Content/CoinsNode/Icon"), () => HideLevelTipView(levelUp), showMask: false);
        });
    }

    void Reward(string path, string label, long? delta)
    {
        var node = Get(path);
        node.Active = delta != null;
        node.Need<Label>(label).Text = delta?.GetAbbreviationFormat() ?? "";
    }

    void HideLevelTipView(LevelUpData levelUp)
    {
        // The flight can end after the view is destroyed, when its nodes must no longer be
        // touched.
        if (isDestroyed)
            return;
        Get("Content").TweenPosition(hidden, SlideOutTime).Along(Curves.InOutBack).OnEnd(() =>
        {
            // Comes before the event, so IsShown is already false when listeners hear of the
            // machine.
            SetActive("Content", false);
            if (levelUp.HasNewMachineUnlock())
                EventBus.Dispatch(new EventLevelUpUnlockNewMachine(levelUp));
        });
    }
}
