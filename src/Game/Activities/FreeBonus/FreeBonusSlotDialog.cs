using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The wonder slot, and after it the luxury slot. Opened with a purchase, it begins with that one.</summary>
public sealed class FreeBonusSlotDialog(string address) : BaseDialog(address)
{
    Animator slotAnimator = null!;
    FreeBonusWonderSlotView wonderSlotView = null!;
    FreeBonusCrazySlotView crazySlotView = null!;

    public FreeBonusRewardView rewardView { get; private set; } = null!;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        slotAnimator = transform.Get<Animator>()!;
        rewardView = AddChildView(new FreeBonusRewardView(Get("FreeBonusRewardView")));
        wonderSlotView = AddChildView(new FreeBonusWonderSlotView(Get("WonderSlotObj")));
        crazySlotView = AddChildView(new FreeBonusCrazySlotView(Get("CrazySlotObj")));
    }

    public override void Show()
    {
        base.Show();
        Log.LogStateEvent("ShowFreeBonusDialog");
        if (data == null)
        {
            wonderSlotView.Show();
            return;
        }
        crazySlotView.Show();
        slotAnimator.Play("Crazy_open");
    }

    /// <summary>The dialog's own close button is for when the server has refused, so that the player is not shut in.</summary>
    public void AllowClose(bool allowed) => closeBtn!.Node.Active = allowed;

    public void CollectWonderSlotRewardComplete()
    {
        if (isDestroyed)
            return;
        rewardView.Hide();
        crazySlotView.Show();
        slotAnimator.Play("FreeBonusSlotDialog_huan", () => wonderSlotView.Hide());
        SoundManager.Instance?.PlaySfx("Slot_WonderSlots_LuxuryStart");
    }

    public override void OnCloseClicked()
    {
        Log.LogStateEvent("CloseFreeBonusDialog");
        SoundManager.PlaySlotClickSound();
        Close();
    }

    public void Close()
    {
        if (isDestroyed)
            return;
        OnCloseClickedNoSound();
        SoundManager.Instance?.PlayBgMusic("Lobby_Bgm");
        FreeBonusGuide.Offer(FreeBonusGuide.WonderSlot2);
    }
}

/// <summary>The two ways out of <see cref="FreeBonusSlotConfirmDialog"/>.</summary>
public sealed record LastOffer(Action Buy, Action Leave);

/// <summary>Asks once whether the player really wants to leave the luxury slot.</summary>
public sealed class FreeBonusSlotConfirmDialog(string address) : BaseDialog(address)
{
    public override void BindingViewVariable()
    {
        var offer = (LastOffer)data!;
        BindClick("UI/SpinBtn", () => Choose(offer.Buy));
        BindClick("UI/CloseBtn", () => Choose(offer.Leave));
    }

    public override void OnViewReady()
    {
        Get<Label>("UI/Txt4").Text = FreeBonusCrazySlotView.Shop?.GetRecommendProduct()?.GetPriceLocalString() ?? "";
        Get<Label>("UI/ChipObj/ChipTxt").Text = Client.FreeBonus.crazySlot.jackpotInfo?.maxValue.GetCommaFormat() ?? "";
    }

    void Choose(Action action)
    {
        OnCloseClicked();
        action();
    }
}
