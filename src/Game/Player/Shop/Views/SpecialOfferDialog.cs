/*
 * Shows the special deal with a countdown and starts its purchase. OnViewReady fills in the texts
 * from SpecialShopHandler and then enables Update, which rewrites the time and locks the buy
 * button at zero. A transaction of the SPECIAL type closes the dialog.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The deal, with the time for which it stays.</summary>
[Popup(DialogId.SPECIAL_OFFER, "SpecialOfferView", "SpecialOfferView_v")]
public sealed class SpecialOfferDialog(string address) : BaseDialog(address)
{
    readonly SpecialShopHandler? handler = Client.Iap.GetHandler<SpecialShopHandler>();
    ProductInfo? info;
    /// <summary>
    /// Starts at -1 so that the first Update writes the label even when no time is left.
    /// </summary>
    long shownSeconds = -1;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        SetPortraitScale(.8f);
        BindClick("BuyBtn", OnBuyClick);
    }

    public override void OnViewReady()
    {
        Log.LogStateEvent("ShowSpecialOfferDialog");
        info = handler?.GetRecommendProduct();
        // Returning before EnableUpdate matters, since Update uses the handler without a null
        // check.
        if (handler == null || info == null)
            return;
        Get<Label>("SpecialOffercoins/ChipTxt").Text = handler.GetProductChips().GetCommaFormat();
        Get<Label>("BuyBtn/SpinBtn_Txt").Text = $"NOW ONLY {info.GetPriceLocalString()}";
        Get<Label>("SpecialOfferSaleObj/SaleTxt").Text = ShopTexts.WholePercent(handler.GetDiscount());
        ShopTexts.StrikeOut(Get<Label>("BaseChipTxt"), Get("LineImg"), info.BaseChips.GetCommaFormat());
        SubscribeEvent<EventPaymentBeginTransaction>(e => BuySucess(e.transaction));
        EnableUpdate();
        // Called once directly, so that the time is there before the first tick.
        Update();
    }

    public override void Update()
    {
        long seconds = handler!.GetRemainTime();
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        // The constant format gives 01:01:01 for 3661 seconds, and puts days in front from 24
        // hours on.
        Get<Label>("SpecialOfferCountImg/TimeTxt2").Text = TimeSpan.FromSeconds(seconds).ToString("c");
        Get<Button>("BuyBtn").Interactable = seconds > 0;
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Log.LogStateEvent("CloseSpecialOfferDialog");
    }

    void OnBuyClick()
    {
        if (info != null)
            Client.Iap.BuyProduct(info, "special_offer");
        SoundManager.PlaySlotClickSound();
    }

    void BuySucess(Transaction transaction)
    {
        if (transaction.shopType == ShopType.SPECIAL)
            OnCloseClickedNoSound();
    }
}
