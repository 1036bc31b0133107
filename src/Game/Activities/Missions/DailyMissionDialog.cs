/*
 * Draws the day's missions and the score track from Client.Mission and redraws them on its events.
 * Show draws everything first and then has a reached milestone claimed. A mission's claim comes
 * back to ClaimSuccess, a milestone's to ClaimScoreSuccess, which moves the track and then opens
 * the reward dialog. The feature holds a milestone's chips back until ShowMilestoneChips, which
 * the reward dialog calls on collecting and this dialog on its destruction.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The day's three missions below the score track. It claims a milestone by itself as soon as one is reached.</summary>
[Popup(DialogId.MISSION_MAIN, Address)]
public sealed class DailyMissionDialog : BaseDialog
{
    const string Address = "DailyMissionDialog";
    const string GuideKey = "DailyMissionGuide";
    const int Rows = 3;
    const float GuideDelay = .1f;

    // The track moves when the reward dialog's points have flown into the cup.
    const float TrackDelay = 4;
    /// <summary>
    /// Counted from the milestone claim's answer, while TrackDelay runs from the mission claim's.
    /// </summary>
    const float TrackDelayBeforeMilestone = 3;
    const float MilestoneEffectTime = 1.5f;

    readonly List<DailyMissionItemView> itemList = [];
    MilestoneTrackView track = null!;

    public DailyMissionDialog(string address) : base(address) => SetPortraitScale(.6f);

    /// <summary>Where a mission's points fly to.</summary>
    public Node Cup => track.Cup;

    static FeatureDailyMission Mission => Client.Mission;

    public static void Popup() => DialogManager.ShowDialog<DailyMissionDialog>(Address);

    public override void BindingViewVariable()
    {
        BindClick("UI/CloseBtn", OnCloseClicked);
        BindClick("UI/DailyMissionGuide_1/ContinueBtn", () => CloseGuide("Guide1Close"));
        BindClick("UI/DailyMissionGuide_2/ContinueBtn", () =>
        {
            Get("UI/DailyMissionGuide_2").GetOrAdd<Fade>().Passive = true;
            CloseGuide("Guide2Close");
        });
        track = AddChildView(new MilestoneTrackView(Get("UI/MilestoneObj")));
        // The nodes are numbered from 1, itemList from 0.
        for (int row = 1; row <= Rows; row++)
            itemList.Add(AddChildView(new DailyMissionItemView(Get($"UI/DailyMissionItem{row}"))));
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventDailyMissionRefresh>(_ => UpdateContent());
        SubscribeEvent<EventDailyMissionClaimSuccess>(_ => ClaimSuccess());
        SubscribeEvent<EventDailyMissionClaimScoreSuccess>(e => StartRoutine(ClaimScoreSuccess(e.pointIndex)));
        EnableUpdate(2);
    }

    public override void Show()
    {
        base.Show();
        Log.LogStateEvent("ShowDailyMissionDialog");
        UpdateContent();
        // Picks up a milestone that was reached but not claimed before the dialog opened. The
        // answer arrives as an event, so the subscriptions in OnViewReady have to exist by now.
        Mission.CheckHaveScoreClaim();
        DelayCall(GuideDelay, PlayGuide);
    }

    /// <summary>
    /// UpdateRows calls this too, so that the times are right as soon as the rows change. Both
    /// labels are written, though just one of their parents is active.
    /// </summary>
    public override void Update()
    {
        string left = Utils.SecToTime(Mission.GetLeftTime());
        Get<Label>("UI/LeftTimeObj1/LeftTime_Txt").Text = left;
        Get<Label>("UI/MissionCompleteObj/LeftTime_Txt").Text = left;
        track.UpdateTime();
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Log.LogStateEvent("CloseDailyMissionDialog");
    }

    /// <summary>A player who leaves before a milestone's reward is shown has its chips all the same.</summary>
    public override void OnDestroy()
    {
        // Does nothing if the reward dialog has shown the chips already, because showing them
        // empties the feature's list.
        Mission.ShowMilestoneChips();
        base.OnDestroy();
    }

    void UpdateContent()
    {
        UpdateRows();
        UpdateTrack();
    }

    void UpdateRows()
    {
        bool complete = Mission.IsComplete();
        Get("UI/MissionCompleteObj").Active = complete;
        Get("UI/LeftTimeObj1").Active = !complete;
        // A null task hides its row: that happens to all three when the day is complete, and to
        // the last one when the list holds two tasks.
        for (int row = 0; row < Rows; row++)
            itemList[row].SetData(complete ? null : Mission.taskList.ElementAtOrDefault(row), row);
        Update();
    }

    void UpdateTrack()
    {
        track.UpdateScore();
        track.UpdateMileStonePointStatus();
    }

    void ClaimSuccess()
    {
        // If a milestone is being claimed, ClaimScoreSuccess will move the track later. Otherwise
        // it moves here after 4 seconds, while the rows change at once.
        if (!Mission.CheckHaveScoreClaim())
            DelayCall(TrackDelay, UpdateTrack);
        UpdateRows();
    }

    /// <summary>
    /// The waits add up to 3 + 1 + 1.5 = 5.5 seconds before the reward dialog opens. The bar has to
    /// be full up to the milestone before its chest plays the effect. An index outside the list
    /// gives a null point, for which the reward dialog shows 0.
    /// </summary>
    IEnumerator<Wait> ClaimScoreSuccess(int pointIndex)
    {
        // A new day may begin meanwhile, with another track.
        var point = Mission.scoreInfo.pointList.ElementAtOrDefault(pointIndex);
        yield return Wait.Seconds(TrackDelayBeforeMilestone);
        track.UpdateScore();
        yield return Wait.Seconds(MilestoneTrackView.FillTime);
        track.PlayPointEffect(pointIndex);
        yield return Wait.Seconds(MilestoneEffectTime);
        ShowMileStoneRewardDialog(point);
    }

    void ShowMileStoneRewardDialog(DailyMissionPointInfo? point)
    {
        // The chest changes to its claimed look only now, as playing that state earlier would cut
        // the effect short.
        track.UpdateMileStonePointStatus();
        DialogManager.ShowDialog<DailyMissionScoreRewardDialog>("MilestoneRewardDialog", point);
    }

    void PlayGuide()
    {
        if (Client.Storage.HasItem(GuideKey))
            return;
        // Stored before the guide plays, so a player who leaves halfway doesn't get it again.
        Client.Storage.SetItem(GuideKey, 1);
        Get<Animator>("UI").Play("Guide1Appear");
    }

    void CloseGuide(string state)
    {
        Get<Animator>("UI").Play(state);
        SoundManager.PlaySlotClickSound();
    }
}
