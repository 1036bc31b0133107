/*
 * Runs the daily wheel from the tap on the spin button to the collected reward. ClickSpinBtn plays
 * a wind-up, then StartSpin turns the wheel and sends the claim together, and isDontStop keeps the
 * wheel turning until ClaimSuccess gives it the sector. The wheel calls EndSpin, which starts
 * ShowResult: a jackpot panel if one was hit, then the reward view, whose collect button flies the
 * coins and closes the dialog. A failed claim closes the dialog without a result. The win is read
 * from Client.FreeBonus, so it has to be stored there before the success event is dispatched.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The daily wheel. It keeps turning until the server has named the sector.</summary>
public sealed class FreeBonusWheelDialog(string address) : BaseDialog(address)
{
    const string RollSound = "Slot_DailyWheel_Roll";
    const int RestingSector = 7;
    const float HandDelay = 4;
    const float WindUpTime = .8f;
    const float AccelerateTime = 2.2f;
    const float UniformTime = 2;
    const float WindUpSpeed = -20;
    const float SpeedGain = 330;
    const int TurnsToStop = 3;
    const float RollFadeTime = 1;
    const float StopShowTime = 3;
    const float JackpotShowTime = 3;
    const float PauseAfterJackpot = .5f;

    /// <summary>
    /// The place in this array is the jackpot level passed to GetCurrentJackpotValue: 0 for mini, 1
    /// for major, 2 for grand. A new order would put the values on the wrong labels.
    /// </summary>
    static readonly string[] jackpotLabels = ["MiniObj/MiniTxt1", "MajorObj/MajorTxt1", "GrandObj/GrandTxt1"];

    Button spinBtn = null!;
    Button skipBtn = null!;
    Animator wheelAnimator = null!;
    WheelController wheelController = null!;
    FreeBonusRewardView rewardView = null!;
    UIView? guideView;

    static FeatureFreeBonus Bonus => Client.FreeBonus;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        spinBtn = BindClick("Container/WheelObj/SpinBtn", ClickSpinBtn);
        skipBtn = BindClick("Container/WheelObj/SkipBtn", ClickSkipBtn);
        wheelAnimator = Get<Animator>("Container/WheelObj");
        rewardView = AddChildView(new FreeBonusRewardView(Get("FreeBonusRewardView")));
        AddChildView(new VipTitleView(Get("Container/VipObj")));
        wheelController = AddChildView(new WheelController
        {
            accTime = AccelerateTime,
            uniformTime = UniformTime,
            isDontStop = true,
            statusSpinHandler = _ => OfferSkip(),
            endSpinHandler = EndSpin,
        });
        wheelController.SetAccelate(WindUpSpeed, SpeedGain);
        wheelController.SetDeceTurnNum(TurnsToStop);
        EnableUpdate(2);
        if (FreeBonusGuide.IsDue(FreeBonusGuide.SpinWheel))
            ShowGuide();
        else
            Log.LogStateEvent("ShowDailyWheelDialog");
    }

    void ShowGuide()
    {
        var guide = guideView = AddChildView(new UIView("DailyWheelGuide"));
        guide.Load(transform, callback: () => guide.transform.ShrinkOnSmallScreen());
        Log.LogStateEvent("ShowGuideDailyWheel", stepId: StepId.ID_GUIDE_DAILY_WHEEL);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventFreeBonusClaimWheelSuccess>(_ => ClaimSuccess());
        Get("Container").ShrinkOnSmallScreen();
        var disc = Get("Container/WheelObj/WheelCircleObj");
        // Entries without chips drop out before the numbering, so the labels count the chip
        // sectors only: [500, 0, 800] fills WheelTxt_1 and WheelTxt_2. The wheel itself gets the
        // full count below.
        foreach (var (i, chips) in Bonus.wheelChips.Where(chips => chips > 0).Index())
            disc.Need<Label>($"TxtObj/WheelTxt_{i + 1}").Text = chips.GetAbbreviationFormat();
        wheelController.SetData(Bonus.wheelChips.Count, disc);
        wheelController.SetInitRotation(RestingSector);
        Update();
    }

    public override void Update()
    {
        if (Bonus.wheelJackpotInfo is not { } jackpot)
            return;
        foreach (var (level, path) in jackpotLabels.Index())
            Get<Label>($"Container/JackpotObj/{path}").Text = Math.Round(jackpot.GetCurrentJackpotValue(level, 1)).GetCommaFormat();
    }

    public override void Show()
    {
        base.Show();
        // With the guide on screen no hand is needed. Otherwise ShowHand looks at the button again
        // after 4 seconds, so a player who has tapped by then sees no hand.
        if (guideView == null)
            DelayCall(HandDelay, ShowHand);
    }

    void ShowHand() => SetActive("Container/HandObj", spinBtn.Interactable);

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Log.LogStateEvent("CloseDailyWheelDialog");
    }

    void ClickSpinBtn()
    {
        // Nothing in this class enables the button again, so a dialog sends one claim at most.
        spinBtn.Interactable = false;
        SetActive("Container/HandObj", false);
        wheelAnimator.Play("WheelStart");
        DelayCall(WindUpTime, StartSpin);
        if (guideView != null)
        {
            FreeBonusGuide.Finish(FreeBonusGuide.SpinWheel);
            guideView.Destroy();
        }
        SoundManager.Instance?.PlaySfx("Slot_DailyWheel_Spin");
    }

    void StartSpin()
    {
        wheelController.StartSpin();
        SoundManager.Instance?.PlaySfx(RollSound);
        // Only failure is handled here. Success arrives through EventFreeBonusClaimWheelSuccess,
        // while the wheel is already turning.
        Bonus.ClaimWheel(failed: () =>
        {
            FadeRollSound();
            OnCloseClickedNoSound();
        });
    }

    void ClaimSuccess()
    {
        var win = Bonus.wheelWin;
        // The target has to be set before isDontStop is cleared, because from then on the wheel is
        // free to slow down towards it.
        wheelController.targetIndex = win.hitIndex;
        wheelController.isDontStop = false;
        long total = Bonus.wheelRewardSettlement?.delta ?? 0;
        // Fills the reward view ahead of time; ShowResult makes it visible once the wheel has
        // stopped.
        rewardView.SetData(win.baseChips, win.vipChips, total, FreeBonusRewardType.TYPE_DAILY_WHEEL, OnClickCollect);
        OfferSkip();
    }

    /// <summary>The wheel can be stopped early once it is at full speed and knows its sector.</summary>
    void OfferSkip()
    {
        // Both conditions can be met last, so both the wheel's status handler and ClaimSuccess
        // call this. An answer after 1 second finds the wheel still accelerating, and a later
        // status change offers the button; an answer after 3 seconds is past the 2.2 of
        // acceleration, and ClaimSuccess offers it.
        if (wheelController.isDontStop || wheelController.state == WheelState.ACCELERATE)
            return;
        skipBtn.Node.Active = true;
        spinBtn.Node.Active = false;
    }

    void ClickSkipBtn()
    {
        skipBtn.Interactable = false;
        wheelController.StartQuickDecelerate();
        SoundManager.PlaySlotClickSound();
        FadeRollSound();
    }

    static void FadeRollSound()
    {
        if (SoundManager.Instance?.GetAudioSourceBySfx(RollSound) is not { } source)
            return;
        // The source goes on to play other sounds, so it gets its volume back.
        source.TweenVolume(0, RollFadeTime).OnEnd(() =>
        {
            // Stopped first: with the volume restored before that, the roll could be heard again
            // at its end.
            source.Stop();
            source.Volume = 1;
        });
    }

    void EndSpin()
    {
        skipBtn.Interactable = false;
        wheelAnimator.Play("WheelStop");
        SoundManager.Instance?.PlaySfx("Slot_FreeCoins_Hit");
        StartRoutine(ShowResult());
    }

    IEnumerator<Wait> ShowResult()
    {
        // An ordinary win appears 3 seconds after the stop, a jackpot win after 3 + 3 + .5 = 6.5
        // seconds.
        yield return Wait.Seconds(StopShowTime);
        if (Bonus.ResultIsJackpot())
        {
            ShowJackpot(Bonus.wheelWin);
            yield return Wait.Seconds(JackpotShowTime);
            Get("JackpotObj").SetShown(false);
            yield return Wait.Seconds(PauseAfterJackpot);
        }
        rewardView.Show();
    }

    void ShowJackpot(BonusWin win)
    {
        var panel = Get("JackpotObj");
        panel.SetShown(true);
        panel.Need<Label>("JackpotTxt").Text = win.baseChips.GetCommaFormat();
        // All three titles are set, so whichever the template had switched on, only the one for
        // the hit sector stays.
        panel.Need("Title/GrandJackpotTxt").Active = win.hitIndex == FeatureFreeBonus.grandIndex;
        panel.Need("Title/MajorJackpotTxt").Active = win.hitIndex == FeatureFreeBonus.majorIndex;
        panel.Need("Title/MiniJackpotTxt").Active = win.hitIndex == FeatureFreeBonus.miniIndex;
        SoundManager.Instance?.PlaySfx("Slot_DailyWheel_Jackpot");
    }

    void OnClickCollect() => rewardView.FlyCoins(Bonus.wheelRewardSettlement, CollectRewardComplete);

    void CollectRewardComplete()
    {
        if (isDestroyed)
            return;
        OnCloseClickedNoSound();
        Bonus.FreeBonusWheelCompleted();
        FreeBonusGuide.Offer(FreeBonusGuide.WonderSlot1);
    }
}
