/*
 * Shows one of three states in the lobby bar: a running countdown, free coins to collect, or the
 * way into the wonder slot. UpdateContent derives the state from FeatureFreeBonus and runs on
 * opening, on its update event, when the countdown ends and after a coin flight. A collect goes
 * from ClickCollectBtn through the claim to ShowClaimed and FlyCoin, with claimed holding the
 * coins until AnnounceCoins reports them. Guide events add a tip, of which one at most is kept.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The free bonus in the lobby's bottom bar: a countdown, then the free coins or the way to the wonder slot.</summary>
[Entrance("FreeBonusEntranceView")]
public sealed class FreeBonusEntranceView(Node node) : UIView(node)
{
    const int BarCount = 4;
    const float ShowAmountTime = 1.6f;

    Node progressObj = null!;
    Label leftTimeTxt = null!;
    Label chipTxt = null!;
    Button collectBtn = null!;
    Animator animator = null!;
    Animator collectAnimator = null!;
    UIView? guideView;

    /// <summary>Coins that the player has, and that the title bar has not been told of.</summary>
    FeatureItemChipsSettlement? claimed;

    static FeatureFreeBonus? Bonus => Client.Get<FeatureFreeBonus>();

    public override void BindingViewVariable()
    {
        animator = transform.Get<Animator>()!;
        progressObj = Get("ProgressObj");
        leftTimeTxt = Get<Label>("ProgressObj/TimeTxt");
        collectAnimator = Get<Animator>("CollectObj/UI");
        chipTxt = Get<Label>("CollectObj/UI/ChipTxt");
        collectBtn = BindClick("CollectObj/UI/Collect", ClickCollectBtn);
        BindClick("SlotObj/wonder", ClickSlotBtn);
        EnableUpdate(1);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventFreeBonusWonderSlotUpdate>(_ => UpdateContent());
        SubscribeEvent<EventGuideUserStep>(e => OnGuideUserStep(e.stepName));
        UpdateContent();
    }

    /// <summary>
    /// For example, HOURLY_BONUS with 30 seconds left shows the progress bar with the free coins
    /// caption, and with 0 left it shows the collect button. With an UNDEFINED status or no
    /// feature, the progress, collect and slot objects are all hidden.
    /// </summary>
    void UpdateContent()
    {
        var status = Bonus?.slotStatus;
        bool coins = status == FeatureFreeBonusStatus.HOURLY_BONUS;
        bool slot = status == FeatureFreeBonusStatus.WONDER_SLOTS;
        bool waits = Bonus?.GetHourlyBonusLeftTime() > 0;
        // Undoes what ClickCollectBtn and ShowClaimed did to the button and the amount, so the
        // next round starts fresh.
        collectBtn.Interactable = collectBtn.Node.Active = true;
        chipTxt.Node.Active = false;
        progressObj.Active = waits && (coins || slot);
        SetActive("ProgressObj/FreeCoinsZi", coins);
        SetActive("ProgressObj/WonderSlotZi", slot);
        SetActive("CollectObj", coins && !waits);
        SetActive("SlotObj", slot && !waits);
        UpdateBarList();
        animator.Play(waits ? "Progress_appear" : slot ? "Slot_appear" : "Collect_appear");
        collectAnimator.Play("Loop");
        Update();
    }

    void UpdateBarList()
    {
        // A progress of 2 lights bars 1 and 2; without the feature the comparison is false and
        // none is lit.
        for (int bar = 1; bar <= BarCount; bar++)
            SetActive($"ProgressObj/BarObj_{bar}", bar <= Bonus?.slotProgress);
    }

    public override void Update()
    {
        if (!progressObj.Active)
            return;
        // When the time is up, UpdateContent hides progressObj, so the Update it calls at its end
        // returns at the first check instead of going round again.
        if (Bonus!.GetHourlyBonusLeftTime() is > 0 and var seconds)
            leftTimeTxt.Text = Utils.SecToTime((int)seconds);
        else
            UpdateContent();
    }

    void ClickCollectBtn()
    {
        // Blocks a second claim while the first is under way. A refusal enables the button again;
        // after a success UpdateContent does.
        collectBtn.Interactable = false;
        HideGuideView();
        Bonus!.ClaimHourlyBonus(ShowClaimed, failed: () => collectBtn.Interactable = true);
    }

    void ShowClaimed()
    {
        claimed = Bonus!.hourlyBonusRewardSettlement;
        // The answer can come after the bar is gone. The coins are then reported without touching
        // any node.
        if (isDestroyed)
        {
            AnnounceCoins();
            return;
        }
        chipTxt.Text = claimed?.GetDescText() ?? "";
        chipTxt.Node.Active = true;
        collectBtn.Node.Active = false;
        animator.Play("Collect_shouji");
        collectAnimator.Play("Normal");
        // The mask goes up for the whole show and must come down again, either when the flight
        // ends or in OnDestroy.
        FlyUtils.ShowFlyMask(true);
        SoundManager.Instance?.PlaySfx("Slot_DailyWheel_OnlineCoins");
        DelayCall(ShowAmountTime, FlyCoin);
    }

    void FlyCoin()
    {
        AnnounceCoins();
        FlyUtils.Fly(Get("CollectObj/UI/FlyTran"), () =>
        {
            // Comes before the isDestroyed check, because the mask has to go even if the entrance
            // no longer exists.
            FlyUtils.ShowFlyMask(false);
            if (!isDestroyed)
                UpdateContent();
        });
    }

    /// <summary>
    /// Clearing claimed makes a repeated call harmless: FlyCoin and OnDestroy can both come here
    /// and the balance event goes out once.
    /// </summary>
    void AnnounceCoins()
    {
        if (claimed != null)
            EventBus.Dispatch(new EventBalanceUpdate(claimed, hasAnimation: true, mute: true));
        claimed = null;
    }

    void ClickSlotBtn()
    {
        DialogManager.ShowDialog<FreeBonusSlotDialog>("FreeBonusSlotDialog", isFullScreenDialog: true);
        SoundManager.PlaySlotClickSound();
        HideGuideView();
    }

    void OnGuideUserStep(string step)
    {
        if (step == FreeBonusGuide.WonderSlot1)
            ShowGuideTip(step, "WonderSlotTip1", StepId.ID_GUIDE_WONDER_SLOT_1, goesWithSelection: false);
        else if (step == FreeBonusGuide.WonderSlot2)
            ShowGuideTip(step, "WonderSlotTip2", StepId.ID_GUIDE_WONDER_SLOT_2, goesWithSelection: true);
    }

    void ShowGuideTip(string step, string template, StepId stepId, bool goesWithSelection)
    {
        HideGuideView();
        var tip = guideView = AddChildView(new UIView(template));
        tip.Load(transform, callback: () =>
        {
            transform.Parent!.SetAsLastSibling();
            transform.SetAsLastSibling();
            tip.transform.Index = 0;
            tip.transform.Get<Button>()!.Clicked = HideGuideView;
            // Loses the tip as soon as something else is selected. The handler is bound before
            // Select below, which gives the tip the selection it can lose.
            if (goesWithSelection)
                tip.transform.GetOrAdd<SelectEventCustomHandler>().BindingDeselectedAction(HideGuideView);
            Launch.Stage.Pointer.Select(tip.transform);
        });
        Log.LogStateEvent($"Show{template}", stepId: stepId);
        // The step counts as seen once the tip is requested, not when it is closed, so it is not
        // offered again.
        FreeBonusGuide.Finish(step);
    }

    void HideGuideView()
    {
        guideView?.Destroy();
        guideView = null;
    }

    /// <summary>
    /// A claimed that is still set means that the delayed FlyCoin has not run, so nothing else
    /// would lift the mask. Once the flight has begun, its own callback does that.
    /// </summary>
    public override void OnDestroy()
    {
        // The player was on his way into a machine when the answer came.
        if (claimed != null)
            FlyUtils.ShowFlyMask(false);
        AnnounceCoins();
        base.OnDestroy();
    }
}
