/*
 * Shows the quest's map as machines and chests that place themselves by comparing their own index
 * with Quest.NodeIndex: lower is done, equal is current, higher is still ahead. The views keep no
 * quest state, so UpdateContent has to be called after the quest changes. A machine hands its
 * subject id to a picture that loads its sprites asynchronously. A chest writes its coins into a
 * bubble, which taps open until the chest can be claimed.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>A machine on the quest's map.</summary>
public sealed class QuestMainMissionItemView(Node node, int index) : UIView(node)
{
    Animator animator = null!;
    Animator padlock = null!;
    QuestMachinePicture picture = null!;

    static FeatureQuest Quest => Client.Quest;

    public override void BindingViewVariable()
    {
        animator = transform.Get<Animator>()!;
        padlock = Get<Animator>("CCNode_2/_ccbLock");
        picture = AddChildView(new QuestMachinePicture(Get("CCNode_1/_spSubjectBg")));
        BindClick("CCNode_3/_btnSpin", OnSpinClicked);
        BindClick("CCNode_3/_btnSpinMask", OnSpinClicked);
    }

    public void UpdateContent()
    {
        bool locked = index > Quest.NodeIndex;
        // With NodeIndex 2, machine 3 plays "lock" and machine 1 "finished"; machine 2 plays
        // "unlock" until IsNodeFinished turns it to "finished".
        animator.Play(locked ? "lock" : index < Quest.NodeIndex || Quest.IsNodeFinished ? "finished" : "unlock");
        padlock.Play(locked ? "lock" : "unlock");
        picture.ShowMachine(Quest.GetNodeSubjectId(index));
    }

    public void PlayFinish()
    {
        animator.Play("unlock_finished");
        SoundManager.Instance?.PlaySfx("Quest_Step");
    }

    public void PlayUnlock()
    {
        animator.Play("lock_unlock");
        padlock.Play("lock_unlock");
        SoundManager.Instance?.PlaySfx("Quest_Step");
    }

    void OnSpinClicked()
    {
        // A locked machine only shakes its padlock: its index differs from NodeIndex, so the next
        // check returns.
        if (index > Quest.NodeIndex)
            padlock.Play("shake");
        if (index != Quest.NodeIndex || Quest.IsNodeFinished)
            return;
        SoundManager.PlaySlotClickSound();
        Quest.EnterNodeMachine();
    }
}

/// <summary>A chest on the quest's map. Until it can be claimed, a tap shows what it holds.</summary>
public sealed class QuestMainRewardItemView(Node node, int index) : UIView(node)
{
    QuestTipsPanelView tip = null!;

    static FeatureQuest Quest => Client.Quest;

    public override void BindingViewVariable()
    {
        tip = AddChildView(new QuestTipsPanelView(Get("_ccbRewardTips")));
        BindClick("_btnClaim", OnClaimClicked);
        BindClick("_btnClaimMask", OnClaimClicked);
    }

    public void UpdateContent(bool currentChestWaits)
    {
        tip.SetText(Quest.GetNodeRewardCoin(index).GetAbbreviationFormat());
        // The caller decides through currentChestWaits whether the current chest looks claimable;
        // a tap asks Quest.IsNodeFinished instead.
        Play(index < Quest.NodeIndex ? "finished" : index == Quest.NodeIndex && currentChestWaits ? "claim" : "normal");
    }

    public void Play(string state) => transform.Get<Animator>()!.Play(state);

    void OnClaimClicked()
    {
        if (index < Quest.NodeIndex)
            return;
        // The cast needs the chest to be a direct child of QuestMainUIDialog.
        if (index == Quest.NodeIndex && Quest.IsNodeFinished)
            QuestRewardDialog.Popup((QuestMainUIDialog)parentView!);
        else
            tip.Toggle();
    }
}

/// <summary>A bubble that a tap opens or closes, and that closes by itself after a while.</summary>
public sealed class QuestTipsPanelView(Node node) : UIView(node)
{
    const float ShowTime = 3;

    Routine? closing;

    Animator Animator => transform.Get<Animator>()!;

    public void SetText(string text) => Get<Label>("Bubble/Text").Text = text;

    public void Toggle()
    {
        // The animator's state doubles as the open flag, so renaming the "appear" state breaks
        // both Toggle and Close.
        if (Animator.State == "appear")
        {
            Close();
            return;
        }
        Animator.Play("appear");
        closing = DelayCall(ShowTime, Close);
    }

    public void Close()
    {
        // Without this, a bubble opened at 0 s, closed at 1 s and reopened at 2 s would be shut by
        // the first timer at 3 s instead of 5 s.
        CancelDelayCall(closing);
        if (Animator.State == "appear")
            Animator.Play("disappear");
    }
}

/// <summary>A machine as the quest shows it: its key picture on a disc, and its logo.</summary>
public sealed class QuestMachinePicture(Node node) : UIView(node)
{
    /// <summary>
    /// Holds the latest load, released before the next one starts and when the view is destroyed.
    /// </summary>
    AssetLoadingTask? atlasTask;

    /// <summary>It is seen once the atlas is there; until then it would be the template's own machine.</summary>
    public override void BindingViewVariable() => transform.GetOrAdd<Fade>().Alpha = 0;

    public void ShowMachine(int subjectId)
    {
        atlasTask?.Release();
        atlasTask = Client.Assets.LoadAsset("DovidQuestAtlas", task =>
        {
            // Without an atlas the picture keeps its current alpha, so one that has never loaded
            // stays invisible.
            if (task.GetAsset<Atlas>() is not { } atlas)
                return;
            Get<Picture>("Disc").Sprite = atlas[$"flagstone_{subjectId}"];
            Get<Picture>("Key").Sprite = atlas[$"dovid_quest_main_{subjectId}"];
            var logo = Get<Picture>("Logo");
            logo.Sprite = atlas[$"logo_{subjectId}"];
            logo.SetNativeSize();
            // Comes after the sprites are set, so that the template's machine is not revealed.
            transform.Get<Fade>()!.Alpha = 1;
        });
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        atlasTask?.Release();
    }
}
