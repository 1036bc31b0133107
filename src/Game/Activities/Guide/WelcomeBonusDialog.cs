/*
 * Opens the gift on a tap and claims the guide's current task 1.5 seconds later, when the box
 * animation has had time to play. A successful claim shows the chips, updates the balance and
 * flies them; Finish then closes the dialog and dispatches the event on which FeatureGuide points
 * to the first machine. A failed claim frees the button for another try.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>The gift box that a new player opens first.</summary>
public sealed class WelcomeBonusDialog(string address) : BaseDialog(address)
{
    const float OpeningTime = 1.5f;

    Button collectButton = null!;

    public override void BindingViewVariable() => collectButton = BindClick("CollectButton", OnCollectClicked);

    public override void Show()
    {
        base.Show();
        Log.LogStateEvent("ShowWelcomeBonusDialog", stepId: StepId.ID_SHOW_WELCOME_GIFT);
    }

    void OnCollectClicked()
    {
        collectButton.Interactable = false;
        transform.Get<Animator>()!.Play("Box");
        SoundManager.Instance?.PlaySfx("Guide_Gift");
        DelayCall(OpeningTime, () => Client.Get<FeatureGuide>()!.ClaimTaskReward(OnClaimed, OnClaimFailed));
    }

    void OnClaimed(List<FeatureItemSettlement> rewards)
    {
        Log.LogUiClickEvent("WelcomeBonusClicked", stepId: StepId.ID_CLAIM_WELCOME);
        // With no chips to show there is no flight to wait for, so Finish runs directly; it does
        // nothing for a destroyed dialog.
        if (isDestroyed || rewards.OfType<FeatureItemChipsSettlement>().FirstOrDefault() is not { } chips)
        {
            Finish();
            return;
        }
        Get<Label>("Box/BoxTxt").Text = chips.GetDescText();
        EventBus.Dispatch(new EventBalanceUpdate(chips, hasAnimation: true, mute: false));
        FlyUtils.Fly(Get("Box_huan"), Finish);
    }

    void OnClaimFailed()
    {
        collectButton.Interactable = true;
        gameObject?.Get<Animator>()!.Play("Idle");
    }

    void Finish()
    {
        if (isDestroyed)
            return;
        OnCloseClickedNoSound();
        EventBus.Dispatch(new EventOnWelcomeBonusClosed());
    }
}
