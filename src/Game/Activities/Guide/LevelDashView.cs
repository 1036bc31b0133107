/*
 * Shows the current level task at the edge of a machine, gives the guide's tips and claims the
 * reward of a finished task. FeatureGuide creates it and calls OnSpinRoundEnd with the rest of the
 * round's event chain, which is held back through nested callbacks while the reward is shown. A
 * normal reward goes through OnClaimed and leaves a switch to the next task owed; a piggy reward
 * opens its own dialog, then the guide's closing one, and removes the widget. The flags speaking
 * and claiming tell FeatureGuide that the widget is acting.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>The guide's widget in a machine: the next level to reach and what it brings. It claims that reward by itself.</summary>
public sealed class LevelDashView(FeatureGuide guide) : EdgeWidget(Client.ViewCtrl.IsPortrait ? "LevelDashV" : "LevelDash")
{
    /// <summary>Named as the icons in the template.</summary>
    enum IconType { None, Coin, Piggy, DailyMission, FreePiggy }

    const int PiggyLevel = 10;
    const int MissionLevel = 20;
    const int FreePiggyLevel = 30;
    const float EntryDistance = 300;
    const float EntryTime = 1.5f;
    const float FirstTipDelay = 1;
    const float TipGrowTime = .5f;
    const float TipStayTime = 4;
    const float TipShrinkTime = .25f;
    const float RewardDelay = .5f;
    const float FreePiggyDelay = 1;
    const float IconSwapTime = 1.1f;
    const float TextSwapTime = .25f;

    Animator animator = null!;
    /// <summary>
    /// Set while the widget still shows the claimed task; PlayOwedSwitch pays the debt and clears
    /// it.
    /// </summary>
    bool needPlayTaskSwitchAnimation;
    bool speaking;
    bool claiming;

    /// <summary>She gives tips or a reward, or is coming in for them.</summary>
    public bool IsActing => speaking || claiming;

    protected override Node Extent => Get("Canvas/Content");
    protected override float PortraitStartY => 140;

    public override void BindingViewVariable()
    {
        animator = Get<Animator>("Canvas/Content");
        InitializeTask();
        SubscribeEvent<EventSpinRoundEnd>(PlayOwedSwitch, HandlerPriorityWhenSpinEnd.AllEnd);
    }

    /// <summary>Hides the picture only: a hidden root would end the delayed calls of a claim.</summary>
    public override void SetEnabled(bool enabled)
    {
        Get("Canvas").Active = enabled;
        base.SetEnabled(enabled);
    }

    public void ShowStartTip()
    {
        var picture = Get("Canvas");
        // Moves the picture 300 outwards from its edge before Speak begins to wait, so it stays
        // there until nothing covers it. It then slides in for 1.5 seconds, and the first tip
        // follows 1 second later.
        picture.Position = new Vector3(AtLeftEdge ? -EntryDistance : EntryDistance, 0, 0);
        Speak(() =>
        {
            picture.TweenX(0, EntryTime).Along(Curves.InBack);
            DelayCall(EntryTime + FirstTipDelay, () => ShowDashTip(1, () => ShowDashTip(2, EndSpeech)));
        });
    }

    public void ShowGreatJobTip() => Speak(() => ShowDashTip(3, EndSpeech));

    /// <summary>The current task is finished. The round's chain waits until its reward has been shown.</summary>
    public void OnSpinRoundEnd(Action next)
    {
        // A claim is still under way, so this round's chain passes on and no second claim is sent.
        if (claiming)
        {
            next();
            return;
        }
        claiming = true;
        if (guide.currentTask?.GetRewardByType(FeatureItemType.PIGGY_CHIPS) == null)
        {
            guide.ClaimTaskReward(rewards => OnClaimed(rewards, Done), Done);
            return;
        }
        animator.Play("Huan01");
        // The delay lets the animation play for a second before the claim is sent and the dialog
        // opens.
        DelayCall(FreePiggyDelay, () => guide.ClaimTaskReward(rewards => ShowFreePiggyReward(rewards, Done), Done));

        // Handed on both as the step after the reward and as the error callback, so a failed claim
        // also frees the chain and allows another try.
        void Done()
        {
            claiming = false;
            next();
        }
    }

    protected override void OnSnapped()
    {
        Get("Canvas/Content/DashNpcLeft").Active = !AtLeftEdge;
        Get("Canvas/Content/DashNpcRight").Active = AtLeftEdge;
    }

    void InitializeTask()
    {
        if (guide.currentTask is not FeatureTaskLevelUpTo task)
            return;
        var icon = GetIconType();
        Get<Label>("Canvas/LevelText").Text = $"Lv.{task.targetLevel}";
        Get<Label>("Canvas/TaskDesc").Text = icon switch
        {
            IconType.Coin => "Get Your Coins!",
            IconType.FreePiggy => "Break Your Piggy For Free!",
            _ => "Unlock New Feature!",
        };
        ShowRewardIcon("Icons01", icon);
    }

    /// <summary>
    /// Cases are tried from the top, so a task for level 10 that pays chips gets the coin, and only
    /// one without chips gets the piggy. A level without a case of its own gives None, which leaves
    /// the icons as they are.
    /// </summary>
    IconType GetIconType() => guide.currentTask switch
    {
        { RewardChips: > 0 } => IconType.Coin,
        FeatureTaskLevelUpTo { targetLevel: PiggyLevel } => IconType.Piggy,
        FeatureTaskLevelUpTo { targetLevel: MissionLevel } => IconType.DailyMission,
        FeatureTaskLevelUpTo { targetLevel: FreePiggyLevel } => IconType.FreePiggy,
        _ => IconType.None,
    };

    void ShowRewardIcon(string row, IconType type)
    {
        if (type == IconType.None)
            return;
        foreach (var icon in Get($"Canvas/Content/{row}").Children)
            icon.Active = icon.Name == type.ToString();
    }

    /// <summary>Waits while something covers the guide or a feature has hidden her. Later notices wait for her.</summary>
    void Speak(Action begin)
    {
        StartRoutine(Watch());

        IEnumerator<Wait> Watch()
        {
            yield return Wait.Until(() =>
                Get("Canvas").Active && !DialogManager.IsBusy && Client.ViewCtrl.GetCommonTitleView()?.AnnouncesMachine != true);
            // Set only after the wait, so IsActing stays false while a tip is merely held back.
            speaking = true;
            begin();
        }
    }

    void EndSpeech() => speaking = false;

    void ShowDashTip(int number, Action ended)
    {
        // At the left edge the tip to the right is used, and the other way round, so that it opens
        // towards the middle of the screen.
        var tip = Get($"Canvas/{(AtLeftEdge ? "TipRight" : "TipLeft")}/Tip{number}");
        StartRoutine(ShowUncovered());

        IEnumerator<Wait> ShowUncovered()
        {
            yield return Wait.Until(static () => Client.ViewCtrl.GetCommonTitleView()?.AnnouncesLevel != true);
            tip.Active = true;
            tip.Scale = Vector3.Zero;
            tip.TweenScale(1, TipGrowTime);
            // A tip takes .5 + 4 + .25 = 4.75 seconds before ended runs, which starts the next tip
            // or ends the speech.
            DelayCall(TipGrowTime + TipStayTime, () => tip.TweenScale(0, TipShrinkTime).OnEnd(() =>
            {
                tip.Active = false;
                ended();
            }));
        }
    }

    void OnClaimed(List<FeatureItemSettlement> rewards, Action next)
    {
        var chips = rewards.OfType<FeatureItemChipsSettlement>().FirstOrDefault();
        // The chips are already the player's, so the balance is announced even without a widget to
        // animate. The held chain is not continued from here.
        if (isDestroyed)
        {
            Announce(chips);
            return;
        }
        animator.Play("Huan01");
        SoundManager.Instance?.PlaySfx("Guide_Goal");
        DelayCall(RewardDelay, () =>
        {
            // ClaimTaskReward has already put the next task in place, so the second row gets the
            // next icon while the first still shows the claimed one.
            ShowRewardIcon("Icons02", GetIconType());
            Announce(chips);
            needPlayTaskSwitchAnimation = true;
            // Without chips the chain goes on at once, and this widget's own EventSpinRoundEnd
            // listener plays the switch. With chips the chain waits for the flight, and the switch
            // starts when the coin lands.
            if (chips == null)
                next();
            else
                FlyUtils.Fly(Get("Canvas/Content/Icons01/Coin"), () => PlayOwedSwitch(next, default, null));
        });
    }

    static void Announce(FeatureItemChipsSettlement? chips)
    {
        if (chips != null)
            EventBus.Dispatch(new EventBalanceUpdate(chips, hasAnimation: true, mute: false));
    }

    void PlayOwedSwitch(Action next, EventSpinRoundEnd e, IEventHandlerScheduler? scheduler)
    {
        if (needPlayTaskSwitchAnimation && !isDestroyed)
            PlaySwitchAnimation();
        // Cleared before next, or the listener further down the same chain would play the switch a
        // second time.
        needPlayTaskSwitchAnimation = false;
        next();
    }

    void PlaySwitchAnimation()
    {
        animator.Play("Huan02");
        DelayCall(IconSwapTime, () => transform.Get<Animator>()!.Play("Switch"));
        // Text and icons are rewritten 1.35 seconds in, .25 after the icon swap has begun. With no
        // task left, the widget then removes itself.
        DelayCall(IconSwapTime + TextSwapTime, () =>
        {
            InitializeTask();
            animator.Play("Normal");
            if (guide.currentTask == null)
                Destroy();
        });
    }

    void ShowFreePiggyReward(List<FeatureItemSettlement> rewards, Action next)
    {
        if (isDestroyed)
        {
            Announce(rewards.OfType<FeatureItemPiggyChipsSettlement>().FirstOrDefault()?.settlement);
            return;
        }
        var dialog = DialogManager.ShowDialog<RewardPiggyDialog>(Client.ViewCtrl.IsPortrait ? "FreePiggyBreakingV" : "FreePiggyBreaking");
        dialog.SetRewardSettlements(rewards);
        dialog.SetOnDestroyCallback(() => ShowGuideEnd(next));
    }

    void ShowGuideEnd(Action next)
    {
        if (isDestroyed)
            return;
        DialogManager.ShowDialog<GuideCompleteDialog>("GuideCompleteDialog").SetOnDestroyCallback(next);
        // The closing dialog holds the callback, so the chain goes on when that dialog closes,
        // though the widget is gone.
        Destroy();
    }
}
