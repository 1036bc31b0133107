using Parlune.Engine;

namespace Hotfix;

/// <summary>The title bar's way to the coin shop. While an offer is open, it shares its place with the deal button.</summary>
[Entrance("BuyObj")]
public sealed class IAPTitleView(Node node) : UIView(node)
{
    public override void BindingViewVariable()
    {
        BindClick("BuyBtn", "TitleBuy", OnBuyClick);
        BindClick("BuySmallBtn", "TitleBuy", OnBuyClick);
        BindClick("DealBtn", "TitleDeal", OnDealClick);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventStoreBonusStateChanged>(_ => UpdateStoreBonus());
        SubscribeEvent<EventBuyMenuStatusChanged>(_ => UpdateContent());
        // The first offer may have been collected without its dialog, after a restart.
        SubscribeEvent<EventIAPCollectClosed>(_ => UpdateContent());
        UpdateContent();
    }

    public override void OnEnable()
    {
        base.OnEnable();
        UpdateContent();
    }

    void UpdateContent()
    {
        bool hasOffer = Client.Iap is { } iap && (iap.HasOneTimeOffer() || iap.HasSpecialDealOffer());
        Get("BuyBtn").Active = !hasOffer;
        Get("BuySmallBtn").Active = Get("DealBtn").Active = hasOffer;
        transform.Get<Animator>()?.Play(hasOffer ? "MainMenuTopBuySmallBtn" : "MainMenuTopBuyCoin");
        UpdateStoreBonus();
    }

    void UpdateStoreBonus() => Get("FreeCoinsTipObj").Active = Client.Iap?.GetHandler<MainShopHandler>()?.CanClaimStoreBonus() == true;

    static void OnBuyClick() => MainShopDialog.Open();

    static void OnDealClick() => EventBus.Dispatch(new EventTriggerDialogPopup(PopUpTriggerType.TRIGGER_DEAL_CLICK, null));
}
