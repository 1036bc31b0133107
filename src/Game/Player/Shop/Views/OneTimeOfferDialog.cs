/*
 * Shows the first offer and starts its purchase. The dialog handles the frame, the scaling and the
 * closing, while OneTimeOfferBoard reads product and discount from FirstShopHandler and does the
 * buying. When a transaction of the FIRST type begins, the board opens the special deal's window
 * and invokes Bought, which the dialog has set to close itself.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The first offer. Closing it counts towards the next lower price.</summary>
[Popup(DialogId.ONE_TIME_OFFER, "OnetimeOfferView", "OnetimeOfferView_v")]
public sealed class OneTimeOfferDialog : BaseDialog
{
    const float SmallScreenScale = .8f;

    public OneTimeOfferDialog(string address) : base(address) => SetPortraitScale(.9f);

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        if (Utils.isSmallScreen)
            Get("UI").Scale = new Vector3(SmallScreenScale, SmallScreenScale, 1);
        BindClick("UI/CloseBtn", OnCloseClicked);
        // Buying closes through this method rather than through the override below, which adds to
        // the display count and logs.
        AddChildView(new OneTimeOfferBoard(Get("UI"))).Bought = OnCloseClickedNoSound;
    }

    public override void OnViewReady() => Log.LogStateEvent("ShowOneTimeOfferDialog");

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Client.Iap.GetHandler<FirstShopHandler>()?.AddDisplayCount();
        Log.LogStateEvent("CloseOneTimeOfferDialog");
    }
}

/// <summary>The first offer's coins, price and buy button, wherever they are shown.</summary>
public sealed class OneTimeOfferBoard(Node node) : UIView(node)
{
    ProductInfo? info;

    public Action? Bought { get; set; }

    public override void BindingViewVariable() => BindClick("BuyBtn", OnBuyClick);

    public override void OnViewReady()
    {
        SubscribeEvent<EventPaymentBeginTransaction>(e => BuySucess(e.transaction));
        // The button comes back after a payment only while the offer is still open.
        SubscribeEvent<EventPaymentSuccess>(_ => Get<Button>("BuyBtn").Interactable = Client.Iap.HasOneTimeOffer());
        if (Client.Iap.GetHandler<FirstShopHandler>() is not { } handler)
            return;
        // The handler must revise its recommendation before the product is read, or the board
        // could show an outdated price.
        handler.UpdateRecommendChange();
        info = handler.GetRecommendProduct();
        if (info == null)
            return;
        // With 1,000,000 base coins and a discount of 0.5 this reads 1,500,000, the struck-out
        // label 1,000,000 and the sale text 50%.
        Get<Label>("OnetimeOffercoins/ChipTxt").Text = info.GetChipsWithExtra(handler.firstShopDiscount).GetCommaFormat();
        Get<Label>("BuyBtn/SpinBtn_Txt").Text = $"ONLY {info.GetPriceLocalString()}";
        ShopTexts.StrikeOut(Get<Label>("OrignalChipTxt1"), Get("OnetimeOfferLineImg"), info.BaseChips.GetCommaFormat());
        // Optional, as a board may lack this node.
        if (transform.Find<Label>("Burst/SaleTxt") is { } extra)
            extra.Text = ShopTexts.WholePercent(handler.firstShopDiscount);
    }

    void OnBuyClick()
    {
        if (info != null)
            Client.Iap.BuyProduct(info, "one_time_offer");
        SoundManager.PlaySlotClickSound();
    }

    void BuySucess(Transaction transaction)
    {
        // The event is raised for other shops' purchases too, and those must neither start the
        // deal nor close the offer.
        if (transaction.shopType != ShopType.FIRST)
            return;
        Client.Iap.GetHandler<SpecialShopHandler>()?.StartWindow();
        Bought?.Invoke();
    }
}
