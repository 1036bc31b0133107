/*
 * Lets the player break a piggy bank with three blows and then pays it out. In PiggyBreakingDialog
 * the collect button has the purchase consumed through Client.Iap, and CollectBack reports the
 * coins and flies them. RewardPiggyDialog reuses the blows but has no purchase: it gets its chips
 * through SetRewardSettlements and flies them after the last blow. Both end in Finish, which
 * closes the dialog, restores the music and tells the guide to go on.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>Three blows break a bank that was bought; collecting the purchase pays it. It can be closed only if that fails.</summary>
public class PiggyBreakingDialog : PiggyDialog
{
    /// <summary>
    /// The animator needs a state for each blow, Break_1 to Break_3, so the two must change
    /// together.
    /// </summary>
    protected const int Blows = 3;

    const float HitSoundDelay = .3f;
    const float CoinSoundDelay = .5f;

    Animator mainAnimator = null!;
    Button hitBtn = null!;
    Button collectBtn = null!;

    public PiggyBreakingDialog(string address) : base(address) => SetPortraitScale(.7f);

    /// <summary>The blows so far.</summary>
    protected int currentIndex { get; private set; }

    protected Label collectRewardTxt { get; private set; } = null!;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        mainAnimator = transform.Get<Animator>()!;
        hitBtn = BindClick("UI/HitBtn", OnHitClick);
        collectBtn = BindClick("UI/CollectObj2/BreakBtnAll/BreakBtn", OnCollectClick);
        collectRewardTxt = Get<Label>("UI/CollectObj2/PiggyMainDibanAll/PiggyTxt");
        // Silences the lobby's music and, in a slot scene, the machine's. RestoreMusic in Finish
        // is the counterpart.
        SoundManager.Instance?.StopBgMusic();
        Piggy.SilenceMachine();
    }

    public override void OnViewReady()
    {
        // The dialog's data must be a Transaction here. Missing items leave their labels empty.
        var transaction = (Transaction)data!;
        collectRewardTxt.Text = transaction.primaryItem?.GetDescText() ?? "";
        Get<Label>("UI/CollectObj2/VipPoints/vipnumber").Text = transaction.auxiliaryItems?.FirstOrDefault()?.GetDescText() ?? "";
    }

    protected virtual void OnHitClick()
    {
        // A press during a blow's animation is ignored, so quick presses don't skip blows; after
        // the third, none counts.
        if (currentIndex == Blows || mainAnimator.State.StartsWith("Break_", StringComparison.Ordinal))
            return;
        currentIndex++;
        mainAnimator.Play($"Break_{currentIndex}");
        DelayCall(HitSoundDelay, PlayHitSound);
        if (currentIndex < Blows)
            return;
        hitBtn.Interactable = false;
        // Starts .2 seconds after the last hit's sound.
        DelayCall(CoinSoundDelay, PlayPiggyCoin);
    }

    static void PlayHitSound() => SoundManager.Instance?.PlaySfx("PiggyHit_sfx");

    static void PlayPiggyCoin() => SoundManager.Instance?.PlaySfx("PiggyCoin_sfx");

    void OnCollectClick()
    {
        if (data is not Transaction transaction)
            return;
        // Both buttons are off while the purchase is being consumed, so it can't be asked for
        // twice or closed halfway. CollectBack brings them back on failure.
        collectBtn.Interactable = closeBtn!.Node.Active = false;
        Client.Iap.ConsumeServerPayment(transaction, CollectBack);
    }

    void CollectBack(ConsumeResult? result, Action<Action?>? continuation)
    {
        if (isDestroyed)
            return;
        // A null result, another kind of item and a missing settlement all count as failure: the
        // player is told and may collect again or close.
        if (result?.primaryItem is not FeatureItemPiggyChipsSettlement { settlement: { } chips })
        {
            collectBtn.Interactable = closeBtn!.Node.Active = true;
            MiscUtil.ShowCommonDialog(null, "UI_NOTICE_IAP_NOT_COLLECTED");
            return;
        }
        EventBus.Dispatch(new EventBalanceUpdate(chips.DeltaToShow, "Piggy", hasAnimation: true, mute: true));
        FlyUtils.Fly(collectBtn.Node, () =>
        {
            Finish();
            // Whatever follows the purchase waits until the coins have landed and this dialog has
            // finished.
            continuation?.Invoke(null);
        });
    }

    public override void OnCloseClicked()
    {
        SoundManager.PlaySlotClickSound();
        Finish();
    }

    protected void Finish()
    {
        // A delayed flight may end after the dialog is gone; the music and the guide must not be
        // touched again then.
        if (isDestroyed)
            return;
        OnCloseClickedNoSound();
        Piggy.RestoreMusic();
        EventBus.Dispatch(new EventPiggyGuideEnd());
    }
}

/// <summary>The bank that the guide gives away. Its coins are the player's already, and fly by themselves when it is broken.</summary>
public sealed class RewardPiggyDialog : PiggyBreakingDialog
{
    const float FlyDelay = 4;

    /// <summary>
    /// Has to be set before the third blow, which reads it for the text. Null leaves the text
    /// empty.
    /// </summary>
    FeatureItemChipsSettlement? chipsSettlement;

    public RewardPiggyDialog(string address) : base(address) => SetPortraitScale(1);

    public void SetRewardSettlements(List<FeatureItemSettlement>? settlements) =>
        chipsSettlement = MiscUtil.GetFeatureItem<FeatureItemPiggyChipsSettlement, FeatureItemSettlement>(settlements)?.settlement;

    /// <summary>
    /// Empty because the base version casts the data to a Transaction, which this dialog doesn't
    /// use.
    /// </summary>
    public override void OnViewReady() { }

    protected override void OnHitClick()
    {
        int before = currentIndex;
        base.OnHitClick();
        Log.LogStateEvent("ClaimedFreePiggyReward", stepId: StepId.ID_GUIDE_CLAIM_FREE_PIGGY);
        // Lets just the third blow through: it goes from 2 to 3. A later press stays at 3 and
        // stops at the first test; earlier or ignored ones leave the count below 3.
        if (before == Blows || currentIndex < Blows)
            return;
        collectRewardTxt.Text = chipsSettlement?.GetDescText() ?? "";
        DelayCall(FlyDelay, FlyCoins);
    }

    void FlyCoins()
    {
        // Without a settlement the flight still runs, because Finish at its end is what lets the
        // guide continue.
        if (chipsSettlement != null)
            EventBus.Dispatch(new EventBalanceUpdate(chipsSettlement, hasAnimation: true, mute: false));
        FlyUtils.Fly(Get("UI/CollectObj2/PiggyMainDibanAll/PiggyMainJinbi"), Finish);
    }
}
