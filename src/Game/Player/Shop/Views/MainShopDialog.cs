/*
 * Builds the coin shop's rows once and refills them whenever products, purchases or the coupon
 * change. OnViewReady fetches the MainShopHandler, which supplies the products, ratios, bonus and
 * coupon, and must run before the methods that read it. UpdateViewContent is the common refresh:
 * it fills the rows, then the first-purchase banner, the bonus and the coupon. The coupon part
 * switches the ticking of Update on and off, and the bonus has its own path from click to
 * callback.
 */
using System.Numerics;
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The coin shop: its packs with the dearest on top, the free bonus, and what makes the packs bigger.</summary>
[Popup(DialogId.IAP_MAIN_STORE, "ShopView_h", "ShopView_v")]
public sealed class MainShopDialog(string address) : BaseDialog(address)
{
    const float RowPitch = 83;
    const float PortraitRowPitch = 148;
    const string GuideStep = "GuideStoreBonus";

    /// <summary>
    /// Rows from top to bottom, which is the reverse of the handler's product order; BuildList and
    /// UpdateViewContent must both keep to that.
    /// </summary>
    readonly List<MainShopProductItem> itemList = [];
    MainShopHandler handler = null!;
    UIView? guideView;

    public static void Open() => DialogManager.ShowDialog<MainShopDialog>(Client.ViewCtrl.IsPortrait ? "ShopView_v" : "ShopView_h");

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("ShopFreeCoinsObj/Btn", "MainShopStoreBonus", ClickCollectStoreBonus);
        AddChildView(new ShopVipBenefitsView(Get("VipObj")));
    }

    public override void OnViewReady()
    {
        // Without a handler there is nothing to sell, so the dialog closes before rows are built
        // or events subscribed.
        if (Client.Iap?.GetHandler<MainShopHandler>() is not { } shop)
        {
            OnCloseClickedNoSound();
            return;
        }
        handler = shop;
        BuildList();
        UpdateViewContent();
        CheckShowStoreBonusGuideInfo();
        SubscribeEvent<EventShopProductUpdated>(_ => UpdateViewContent());
        SubscribeEvent<EventPaymentBeginTransaction>(e => BuySuccess(e.transaction));
        Log.LogStateEvent("ShowMainShopDialog");
    }

    public override void OnCloseClicked()
    {
        base.OnCloseClicked();
        Log.LogStateEvent("CloseMainShopDialog");
    }

    /// <summary>Ticks while a coupon runs.</summary>
    public override void Update()
    {
        // Once the coupon has run out, the whole view is refreshed, because the extra ratio shown
        // in each row may have depended on it. The UpdateCoupon call inside that refresh then
        // stops the ticking.
        if (handler.GetDiscountCouponInfo()?.GetLeftTime() > 0)
            UpdateCoupon();
        else
            UpdateViewContent();
    }

    void BuySuccess(Transaction transaction)
    {
        if (transaction.shopType == ShopType.MAIN)
            UpdateViewContent();
    }

    void BuildList()
    {
        float pitch = Client.ViewCtrl.IsPortrait ? PortraitRowPitch : RowPitch;
        // Counts down so that the last product lands on top. With three products in landscape,
        // index 2 stands at 0, index 1 at -83 and index 0 at -166.
        for (int index = handler.GetRecommendProducts().Count - 1; index >= 0; index--)
        {
            // Both special indexes refer to the handler's list, not to the row on screen. The best
            // and popular nodes are used in place, while other rows are copies of ItemNormal; if
            // both indexes are equal, the best one wins.
            var row = index == handler.GetBestIndex() ? Get("Container/ItemBest")
                : index == handler.GetPopularIndex() ? Get("Container/ItemPopular")
                : Get("Container/ItemNormal").Copy(Get("Container"));
            row.Active = true;
            row.Layout!.Anchored = new Vector2(0, -pitch * itemList.Count);
            itemList.Add(AddChildView(new MainShopProductItem(row)));
        }
    }

    void UpdateViewContent()
    {
        int coinIndex = 0;
        // Zip stops at the shorter side, so products beyond the rows already built are not shown,
        // and rows beyond the products keep their old content.
        foreach (var (item, product) in itemList.Zip(Enumerable.Reverse(handler.GetRecommendProducts())))
        {
            item.SetData(product, handler.GetProductAllExtraRatio(product.productId));
            // Counts only rows that have coin pictures: for a normal, a best and a normal row, the
            // normal ones get pictures 0 and 1.
            if (item.HasCoinPictures)
                item.ShowCoinPicture(coinIndex++);
        }
        UpdateExtra();
        UpdateStoreBonus();
        UpdateCoupon();
    }

    void UpdateExtra()
    {
        bool first = handler.IsBeforeFirstBuy();
        Get("TitleObj/AdsImg").Active = Get("TitleObj/AdsTxt").Active = first;
        Get("TitleObj1").Active = !first;
        Get<Label>("TitleObj/AdsTxt").Text = ShopTexts.WholePercent(handler.GetFirstBuyExtraRatio());
    }

    void UpdateStoreBonus()
    {
        // This also runs when a flight ends, by which time the dialog may be gone.
        if (isDestroyed)
            return;
        Get("ShopFreeCoinsObj").Active = handler.CanClaimStoreBonus();
        Get("StoreBonusTip").Active = !handler.CanClaimStoreBonus();
        if (handler.GetStoreBonusInfo() is not { } bonus)
            return;
        Get<Label>("ShopFreeCoinsObj/BuyTxt").Text = $"{bonus.deltaChips.GetAbbreviationFormat()} COINS";
        Get<Label>("StoreBonusTip/Text").Text = $"Back in {ShopTexts.RoughTime(bonus.GetLeftTime())}";
    }

    void UpdateCoupon()
    {
        long seconds = handler.GetDiscountCouponInfo()?.GetLeftTime() ?? 0;
        Get("CouponTimeObj").Active = seconds > 0;
        // No coupon counts as zero seconds, which hides the timer and ends the ticking; any time
        // left keeps it going.
        if (seconds <= 0)
        {
            DisableUpdate();
            return;
        }
        Get<Label>("CouponTimeObj/LeftTime_Txt").Text = Utils.SecToTime((int)seconds);
        EnableUpdate(2);
    }

    void ClickCollectStoreBonus()
    {
        handler.ClaimStoreBonus(CollectCallBack);
        // The guide step is marked as done by the click itself, whatever the claim then brings.
        if (guideView == null)
            return;
        Client.Get<FeatureGuide>()!.UpdateGuideStepMap(GuideStep, true, syncToServer: true);
        guideView.Destroy();
        guideView = null;
    }

    void CollectCallBack(List<FeatureItemSettlement>? settlements)
    {
        // A null list, an empty one, or one that does not start with chips only refreshes the
        // bonus. Later entries are not read.
        if (settlements is not [FeatureItemChipsSettlement chips, ..])
        {
            UpdateStoreBonus();
            return;
        }
        EventBus.Dispatch(new EventBalanceUpdate(chips.DeltaToShow, "Store_Bonus", hasAnimation: true, mute: true));
        if (!isDestroyed)
            FlyUtils.Fly(Get("ShopFreeCoinsObj/FreeCoin/FreeCoinsTipObj"), UpdateStoreBonus);
    }

    void CheckShowStoreBonusGuideInfo()
    {
        // Without a claimable bonus the guide would point at a button that UpdateStoreBonus has
        // hidden.
        if (Client.Get<FeatureGuide>()?.NeedShowStoreBonusGuide() != true || !handler.CanClaimStoreBonus())
            return;
        string guide = Client.ViewCtrl.IsPortrait ? "ShopFreeBonusGuide_v" : "ShopFreeBonusGuide_h";
        // The bonus button moves behind the guide in sibling order once that is created, so that
        // the guide does not cover it.
        guideView = AddChildView(CreateView<UIView>(guide, transform, callback: _ => Get("ShopFreeCoinsObj").SetAsLastSibling()));
        Log.LogStateEvent("ShowGuideStoreBonus", null, StepId.ID_GUIDE_STORE_BONUS);
    }
}
