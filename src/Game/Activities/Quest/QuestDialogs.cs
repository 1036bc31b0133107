/*
 * Holds the quest's smaller dialogs, which lead the player from the unlocking through a node's
 * tasks to its chest and the next round. Each reads the current node from Client.Quest, and most
 * are opened by a static Popup. Inside a machine, the unlock and finish dialogs close themselves
 * and open the map. On the map, the reward dialog claims the chest and hands the animation back to
 * the map, and the next-round dialog makes the map redraw when it is destroyed.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public sealed class QuestHowToPlayDialog(string address) : BaseDialog(address)
{
    public static void Popup() => DialogManager.ShowDialog<QuestHowToPlayDialog>("dovid_quest_how_to_play");
}

/// <summary>Announces the quest to a player who has just reached its level. The round's chain waits for it.</summary>
public sealed class QuestUnlockDialog : BaseDialog
{
    public QuestUnlockDialog(string address) : base(address) => SetPortraitScale(.81f);

    /// <summary>
    /// Tied to destruction and not to a button, so the chain goes on whichever way the dialog is
    /// closed.
    /// </summary>
    public static void Popup(Action handleEndAction) =>
        DialogManager.ShowDialog<QuestUnlockDialog>("dovid_quest_unlocked_panel").SetOnDestroyCallback(handleEndAction);

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("_btnConfirm", () =>
        {
            OnCloseClicked();
            Client.Quest.PopupMainUIDialog(QuestMapTrigger.EntranceClick);
        });
        SoundManager.Instance?.PlaySfx("Quest_Done");
    }

    public override void OnCloseClicked()
    {
        // The widget could not be made on entering the machine, since the quest was locked then.
        // Doing it here covers both the confirm button and a plain close.
        Client.Quest.CreateWidgetView();
        base.OnCloseClicked();
    }
}

/// <summary>Welcomes the player to a node's machine and lists what he has to do there.</summary>
public sealed class QuestMissionDetailDialog : BaseDialog
{
    public QuestMissionDetailDialog(string address) : base(address) => SetPortraitScale(.75f);

    public static void Popup() => DialogManager.ShowDialog<QuestMissionDetailDialog>("dovid_quest_mission_detail_panel");

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("play", OnCloseClicked);
    }

    public override void OnViewReady()
    {
        int subjectId = Client.Quest.GetNodeSubjectId(Client.Quest.NodeIndex);
        Get<Label>("_lbSubjectName").Text = $"Welcome to {FeatureQuest.GetSubjectName(subjectId)}";
        AddChildView(new QuestMachinePicture(Get("_spSubjectBg"))).ShowMachine(subjectId);
        // Rows are numbered from 1 and tasks from 0: row 1 shows task 0. A row without a task is
        // hidden, so a node may have fewer tasks than there are rows.
        for (int row = 1; row <= QuestWidgetTaskPanelView.TaskCount; row++)
        {
            var task = Client.Quest.GetTask(row - 1);
            Get($"{row}").Active = task != null;
            Get<Label>($"{row}/_lbDesc{row}").Text = task?.GetDescLine() ?? "";
            Get($"{row}/_nodeRight").Active = task?.IsReached() == true;
        }
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        AudioUtil.Instance.UnPauseMusic();
        // The widget may be gone by now, and then there is no timer to start.
        Client.Quest.widgetView?.ScheduleShowTimer();
    }
}

/// <summary>A node's tasks are done; the way leads on to the map.</summary>
public sealed class QuestTaskFinishDialog : BaseDialog
{
    public QuestTaskFinishDialog(string address) : base(address) => SetPortraitScale(.9f);

    public static void Popup() => DialogManager.ShowDialog<QuestTaskFinishDialog>("dovid_quest_coins_result");

    public override void BindingViewVariable() => BindClick("_btnConfirm", () =>
    {
        OnCloseClicked();
        // TaskFinished makes the map play the finish of this node, and makes its back button lead
        // to the lobby.
        Client.Quest.PopupMainUIDialog(QuestMapTrigger.TaskFinished);
    });

    public override void OnViewReady()
    {
        int subjectId = Client.Quest.GetNodeSubjectId(Client.Quest.NodeIndex);
        Get<Label>("_lbSubjectName").Text = FeatureQuest.GetSubjectName(subjectId);
        AddChildView(new QuestMachinePicture(Get("_spSubjectBg"))).ShowMachine(subjectId);
        SoundManager.Instance?.PlaySfx("Quest_Done");
    }
}

/// <summary>Claims the chest of the current node.</summary>
public sealed class QuestRewardDialog(string address) : BaseDialog(address)
{
    // Taken before the claim, which moves the quest on.
    readonly int index = Client.Quest.NodeIndex;
    /// <summary>
    /// The same node is needed for the request, the amount shown and the balance update. It must
    /// exist, so the dialog may only be opened while a mode is chosen.
    /// </summary>
    readonly FeatureTaskNode node = Client.Quest.CurrentNode!;
    Button btnClaim = null!;

    public static void Popup(QuestMainUIDialog map) => DialogManager.ShowDialog<QuestRewardDialog>("dovid_quest_reward_panel", map);

    public override void BindingViewVariable() => btnClaim = BindClick("_btnClaim", OnClaimClicked);

    public override void OnViewReady()
    {
        // Indexes start at 0, so with six nodes index 5 is the final prize; indexes 0 to 4 show
        // the machine's picture instead.
        bool final = index >= FeatureQuest.NodeCount - 1;
        Get<Label>("_lbReward").Text = node.RewardChips.GetCommaFormat();
        Get<Label>("Title").Text = final ? "FINAL PRIZE" : "QUEST REWARD";
        Get("_spQuest").Active = final;
        Get("_spSubjectBg").Active = !final;
        AddChildView(new QuestMachinePicture(Get("_spSubjectBg"))).ShowMachine(Client.Quest.GetNodeSubjectId(index));
    }

    void OnClaimClicked()
    {
        // Stays off for good, so one dialog sends one claim: success ends in the flight of coins,
        // failure closes the dialog.
        btnClaim.Interactable = false;
        Client.Quest.ClaimQuestReward(index, node.nodeId, OnClaimSuccess, OnCloseClickedNoSound);
        SoundManager.PlaySlotClickSound();
    }

    void OnClaimSuccess()
    {
        // The balance is updated even if the dialog was destroyed while the answer was on its way;
        // only the flight and the map's animation need the dialog.
        EventBus.Dispatch(new EventBalanceUpdate(node.RewardChips, "QuestClaim", hasAnimation: true, mute: true));
        if (isDestroyed)
            return;
        FlyUtils.Fly(btnClaim.Node, () =>
        {
            // Uses the index kept from before the claim, as Client.Quest.NodeIndex may already
            // point to the next node.
            GetArgument<QuestMainUIDialog>()!.PlayClaimAnim(index);
            OnCloseClickedNoSound();
        });
    }
}

/// <summary>The round is complete. However it is left, the map goes on to the next choice of a mode.</summary>
public sealed class QuestNextRoundDialog(string address) : BaseDialog(address)
{
    public static void Popup(QuestMainUIDialog map) =>
        DialogManager.ShowDialog<QuestNextRoundDialog>("dovid_quest_new_round").SetOnDestroyCallback(() =>
        {
            // The map can be closed before this dialog is destroyed. If it is still there,
            // UpdateContent finds the new mode and asks for a choice when none is set.
            if (map.isLoaded)
                map.UpdateContent();
        });

    public override void BindingViewVariable()
    {
        BindClick("_btnConfirm", OnCloseClicked);
        SoundManager.Instance?.PlaySfx("Quest_Done");
    }
}
