/*
 * Draws the quest's road from the state in Client.Quest and plays the steps along it.
 * UpdateContent is the one full redraw: it either asks for a mode or shows the nodes and scrolls
 * to the place where the player has to act. Two routines animate a finished node and a claimed
 * chest, and both block input through SetEnabled while they run. The argument tells whether the
 * map was opened from a finished machine, which also decides where closing leads.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>From where the quest's map was opened.</summary>
public enum QuestMapTrigger { EntranceClick, TaskFinished }

/// <summary>The quest's map: a road with six machines, each followed by its chest.</summary>
public sealed class QuestMainUIDialog(string address) : BaseDialog(address)
{
    public const string Address = "dovid_quest_main_ui";

    const string Points = "ScrollView/Viewport/Content/_nodeAll/_nodePoints";
    const int FinalNode = FeatureQuest.NodeCount - 1;
    const float ScrollTime = .5f;
    const float NodeFinishTime = 1.666f;
    const float ChestTime = 1;
    const float FinalChestTime = 2;
    const float NodeUnlockTime = 1.333f;

    /// <summary>
    /// Both lists are indexed by node: entry i of one is the machine, entry i of the other its
    /// chest.
    /// </summary>
    readonly List<QuestMainMissionItemView> missionList = [];
    readonly List<QuestMainRewardItemView> rewardList = [];
    ActivityTitleView titleView = null!;
    ScrollView scrollView = null!;
    Button btnHow = null!;
    Tween? scrolling;

    static FeatureQuest Quest => Client.Quest;

    bool CameFromFinishedNode => data is QuestMapTrigger.TaskFinished;

    public static void Popup(QuestMapTrigger triggerType) =>
        DialogManager.ShowDialog<QuestMainUIDialog>(Address, triggerType, isFullScreenDialog: true);

    public override void BindingViewVariable()
    {
        scrollView = Get<ScrollView>("ScrollView");
        btnHow = BindClick("_nodeTitleReward/CCMenu/_btnHow", OnFaqClicked);
        titleView = AddChildView(new ActivityTitleView(Get("MainMenuTop")) { backCallback = CloseClicked });
        for (int i = 0; i < FeatureQuest.NodeCount; i++)
        {
            // Machines and chests alternate along the road: node 0 has CCNode_1 and CCNode_2, node
            // 5 has CCNode_11 and CCNode_12.
            missionList.Add(AddChildView(new QuestMainMissionItemView(Get($"{Points}/CCNode_{2 * i + 1}/CCBFile"), i)));
            rewardList.Add(AddChildView(new QuestMainRewardItemView(Get($"{Points}/CCNode_{2 * i + 2}/CCBFile"), i)));
        }
    }

    public override void Show()
    {
        base.Show();
        UpdateContent();
    }

    public void UpdateContent()
    {
        bool chosen = Quest.Mode != FeatureQuestModeType.UNSELECT;
        Get("_nodeTitleReward").Active = Get("_nodeTitleRewardLine").Active = Get(Points).Active = chosen;
        // Input is given back here too, because the end of a round leaves it blocked until the map
        // is redrawn.
        SetEnabled(true);
        if (!chosen)
        {
            // A map that is just opening is not on the stack of dialogs yet, and would not be dimmed.
            DelayCall(0, () => QuestLevelSelectDialog.Popup(this));
            return;
        }
        Get<Label>("_nodeTitleReward/CCNode_2/_lbFinalRewards").Text = Quest.GetNodeRewardCoin(FinalNode).GetCommaFormat();
        ShowWayDone(Quest.NodeIndex);
        // A finished node is celebrated only on the way from its machine; opened otherwise, the
        // map shows the chest as waiting at once.
        bool celebrates = Quest.IsNodeFinished && CameFromFinishedNode;
        bool chestWaits = Quest.IsNodeFinished && !celebrates;
        missionList.ForEach(item => item.UpdateContent());
        rewardList.ForEach(item => item.UpdateContent(chestWaits));
        // Past the last node there is nothing to scroll to, and the lists would be read out of
        // range.
        if (Quest.NodeIndex > FinalNode)
            return;
        ScrollToNode(chestWaits ? rewardList[Quest.NodeIndex] : missionList[Quest.NodeIndex], animated: false);
        if (celebrates)
            StartRoutine(PlayFinishAnim(Quest.NodeIndex));
    }

    public void PlayClaimAnim(int index) => StartRoutine(ClaimAnim(index));

    void SetEnabled(bool enabled)
    {
        titleView.SetEnabled(enabled);
        btnHow.Interactable = enabled;
        scrollView.Enabled = enabled;
        Get(Points).GetOrAdd<Fade>().Passive = !enabled;
    }

    void ShowWayDone(int nodes)
    {
        // The cast keeps the division from being done in integers: 3 of 6 fills .5, not 0.
        Get<Picture>("_nodeTitleRewardLine/ProgressBar").Fill = (float)nodes / FeatureQuest.NodeCount;
        Get<Label>("_nodeTitleRewardLine/Text").Text = $"{nodes} / {FeatureQuest.NodeCount} machines";
    }

    /// <summary>Brings a node or a chest to the middle of the screen, as far as the map reaches.</summary>
    void ScrollToNode(UIView item, bool animated)
    {
        float x = Get(Points).Position.X + item.transform.Parent!.Position.X;
        // With a screen 1200 wide and a range of 2000, a place at 900 gives 300, one at 400 gives
        // 0 and one at 2900 gives 2000.
        float offset = Math.Clamp(x - ViewController.ScreenWidth / 2, 0, scrollView.Range.X);
        // An older scroll or the player's own swing would otherwise go on moving the map against
        // this one.
        scrolling?.Stop();
        scrollView.StopMovement();
        if (animated)
            scrolling = Launch.Stage.Tweens.Number(transform, scrollView.Offset.X, offset, ScrollTime, MoveTo);
        else
            MoveTo(offset);

        void MoveTo(double place) => scrollView.Offset = new Vector2((float)place, 0);
    }

    IEnumerator<Wait> PlayFinishAnim(int index)
    {
        // The waits match the steps started before them: first the node's finish, then the scroll,
        // then the chest. Input returns only at the end.
        SetEnabled(false);
        missionList[index].PlayFinish();
        yield return Wait.Seconds(NodeFinishTime);
        ScrollToNode(rewardList[index], animated: true);
        yield return Wait.Seconds(ScrollTime);
        rewardList[index].Play("normal_claim");
        yield return Wait.Seconds(ChestTime);
        SetEnabled(true);
    }

    IEnumerator<Wait> ClaimAnim(int index)
    {
        SetEnabled(false);
        rewardList[index].Play("claim_finished");
        // The index counts from 0, so claiming chest 2 shows 3 of 6 done.
        ShowWayDone(index + 1);
        // After the final chest there is no next machine to unlock. Input stays blocked until the
        // next-round dialog is destroyed and the map redraws.
        if (index >= FinalNode)
        {
            yield return Wait.Seconds(FinalChestTime);
            QuestNextRoundDialog.Popup(this);
            yield break;
        }
        yield return Wait.Seconds(ChestTime);
        ScrollToNode(missionList[index + 1], animated: true);
        yield return Wait.Seconds(ScrollTime);
        missionList[index + 1].PlayUnlock();
        yield return Wait.Seconds(NodeUnlockTime);
        SetEnabled(true);
    }

    void Leave()
    {
        // A map on an upright screen is no sight, not even while it fades.
        if (Client.ViewCtrl.IsPortrait)
            Hide();
        OnCloseClickedNoSound();
    }

    static void OnFaqClicked() => QuestHowToPlayDialog.Popup();

    void CloseClicked()
    {
        // Blocks a second press while the screen is turning or the map is fading.
        SetEnabled(false);
        if (CameFromFinishedNode)
        {
            OnCloseClickedNoSound();
            EventBus.Dispatch(new EventSwitchScene(SceneType.TYPE_LOBBY));
        }
        else
        {
            // The map leaves only once the screen has its old orientation back, which is why Leave
            // is passed on and not called.
            Client.ViewCtrl.RestoreSceneOrientation(Leave);
        }
    }
}
