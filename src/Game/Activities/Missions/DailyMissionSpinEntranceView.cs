/*
 * Shows the current mission on the spin panel as locked, complete, ready to claim or under way.
 * UpdateContent chooses among these on mission events and at the end of a spin round; ShowProgress
 * fills the ring, and ShowState sets the caption and the animation. missionLocked remembers the
 * lock as it was last seen, so that the end of a round can announce the unlocking once. The lock
 * tip and that announcement share the messages animator.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The missions' button on the spin panel. Its ring fills with the current mission.</summary>
[Entrance("DaliyMission")]
public sealed class DailyMissionSpinEntranceView(Node node) : UIView(node)
{
    const float FillTime = .5f;

    Animator animator = null!;

    // The messages have an animator of their own, so that redrawing the button doesn't cut them short.
    Animator messages = null!;
    Label bottomTxt = null!;
    Picture circleImg = null!;
    bool missionLocked;

    static FeatureDailyMission Mission => Client.Mission;
    /// <summary>
    /// A missing mission counts as locked, since null != false is true. Code behind !IsLocked can
    /// therefore use Mission without a null check.
    /// </summary>
    static bool IsLocked => Mission?.IsLock() != false;

    public override void BindingViewVariable()
    {
        animator = transform.Get<Animator>()!;
        messages = Get<Animator>("Messages");
        bottomTxt = Get<Label>("Caption");
        circleImg = Get<Picture>("MissionBtn/jindu");
        BindClick("MissionBtn", OnMissionClick).OnDeselected(CloseLockTip);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventDailyMissionRefresh>(_ => UpdateContent());
        SubscribeEvent<EventDailyMissionClaimSuccess>(_ => UpdateContent());
        SubscribeEvent<EventSpinRoundEnd>(SpinRoundEnd, HandlerPriorityWhenSpinEnd.DailyMission);
        missionLocked = IsLocked;
        EnableUpdate(1);
        UpdateContent();
    }

    public override void Update()
    {
        // The caption is a countdown just for a completed day; in the other states it stays as
        // ShowState set it.
        if (!IsLocked && Mission.IsComplete())
            bottomTxt.Text = Utils.SecToTime(Mission.GetLeftTime());
    }

    void UpdateContent()
    {
        // A fill that is still running would go on writing over the ring set below.
        Launch.Stage.Tweens.Stop(circleImg);
        if (IsLocked)
        {
            ShowState("Locked", "Locked");
        }
        else if (Mission.IsComplete())
        {
            circleImg.Fill = 0;
            ShowState("Complete", Utils.SecToTime(Mission.GetLeftTime()));
        }
        else if (Mission.GetCurrentTask() is { } task)
        {
            ShowProgress(task);
        }
    }

    void ShowProgress(FeatureTask task)
    {
        var filling = circleImg.TweenFill(task.GetProgress(), FillTime);
        TweenCanNotPause.AddTween(filling);
        filling.OnEnd(() => TweenCanNotPause.RemoveTween(filling));
        // A finished mission turns to Claim when the ring has filled, half a second later. The
        // other states show at once: the remaining count for a FeatureTaskWinChipInCount,
        // otherwise Spin.
        if (task.IsFinish())
            filling.OnEnd(() => ShowState("Claim", "Claim!"));
        else if (task is FeatureTaskWinChipInCount limited)
            ShowState("Number", $"{limited.GetRemainCount()}");
        else
            ShowState("Spin", "Spin!");
    }

    void ShowState(string state, string caption)
    {
        bottomTxt.Text = caption;
        // UpdateContent runs often with an unchanged state, and playing it again would restart its
        // animation. The caption may change within a state, so it is set regardless.
        if (animator.State != state)
            animator.Play(state);
    }

    void SpinRoundEnd(Action next, EventSpinRoundEnd e, IEventHandlerScheduler scheduler)
    {
        // True once at most, as the flag is cleared here and not set again after OnViewReady.
        if (missionLocked && !IsLocked)
        {
            missionLocked = false;
            messages.Play("UnLockMessageAppear");
            Log.LogStateEvent("CompleteUnlockDailyMissionTask", stepId: StepId.ID_GUIDE_UNLOCK_DAILY_MISSION);
        }
        UpdateContent();
        // Hands the end of the round on to the next handler; without this call the round would
        // stall here.
        next();
    }

    void OnMissionClick()
    {
        SoundManager.PlaySlotClickSound();
        if (!IsLocked)
        {
            DailyMissionDialog.Popup();
        }
        else if (Mission != null)
        {
            Get<Label>("Messages/LockTipObj/Text").Text = $"Unlock at lv {Mission.LimitLevel}";
            // A second press while the tip is open closes it. Without a mission feature there is
            // no level to name, so the press just makes its sound.
            messages.Play(messages.State == "LockedMessageAppear" ? "LockedMessageClose" : "LockedMessageAppear");
        }
    }

    void CloseLockTip()
    {
        // Leaves the animator alone unless the lock tip is open, so that the unlock message isn't
        // cut off.
        if (messages.State == "LockedMessageAppear")
            messages.Play("LockedMessageClose");
    }
}
