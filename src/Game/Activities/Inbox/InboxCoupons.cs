/*
 * Draws the inbox's rows, one class for each kind of coupon, and turns their buttons into claims.
 * InboxDialog creates a row once per node and calls SetData for each coupon it is to show, so
 * SetData must reset whatever the last coupon left behind. The base class counts down the time and
 * reports rows in view to FeatureInbox.AddDisplayList. The buttons go through
 * FeatureInbox.ClaimCoupon, whose answer may come when the row shows another coupon or is
 * destroyed.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Keeps a row's view with its node, which the list reuses.</summary>
public sealed class CouponItemView : Component
{
    public InboxCouponBase? Row { get; set; }
}

/// <summary>A row of the inbox. It is used again for other coupons of its kind, also while an answer is on its way.</summary>
public abstract class InboxCouponBase(Node node) : UIView(node)
{
    const int FramesPerCheck = 5;

    Node? viewPort;
    Label? timeTxt;
    long shownSeconds;

    protected CouponData couponData { get; private set; } = null!;

    public override void BindingViewVariable()
    {
        timeTxt = transform.Find<Label>("TimeTxt");
        EnableUpdate();
    }

    public virtual void SetData(CouponData coupon, Node inViewPort)
    {
        (couponData, viewPort) = (coupon, inViewPort);
        Get("New").Active = !Client.Inbox.InboxIsOld(coupon.couponId);
        ShowTime();
    }

    public override void Update()
    {
        // viewPort is null until the first SetData, and so is couponData; this check guards both.
        if (viewPort == null || !transform.ActiveInTree)
            return;
        if (couponData.GetLeftTime() != shownSeconds)
            ShowTime();
        // A row counts as seen once it overlaps the viewport at all; this is checked on every
        // fifth frame.
        if (Launch.Stage.Clock.Frame % FramesPerCheck == 0 && transform.getScreenRect().IntersectsWith(viewPort.getScreenRect()))
            Client.Inbox.AddDisplayList(couponData.couponId);
    }

    void ShowTime()
    {
        shownSeconds = couponData.GetLeftTime();
        // A coupon can expire before its row goes, so the time is held at 0. A row without TimeTxt
        // shows none.
        timeTxt?.Text = Utils.SecToTime((int)Math.Max(0, shownSeconds));
    }
}

/// <summary>A gift of coins.</summary>
public sealed class InboxCoupon_1(Node node) : InboxCouponBase(node)
{
    Button collectBtn = null!;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        collectBtn = BindClick("CollectBtn", OnCollectClick);
    }

    public override void SetData(CouponData coupon, Node inViewPort)
    {
        base.SetData(coupon, inViewPort);
        // The last coupon's claim may have left the button off.
        collectBtn.Interactable = true;
        Get<Label>("MessageTxt").Text = coupon.message;
        Get<Label>("CoinsTxt").Text = ((coupon.primaryItem as FeatureItemChipsInfo)?.delta ?? 0).GetAbbreviationFormat();
    }

    void OnCollectClick()
    {
        // Off until the answer, so that a second click sends no second claim. A failure turns it
        // on again; a success leaves that to SetData.
        collectBtn.Interactable = false;
        Client.Inbox.ClaimCoupon(couponData, OnCollected, () => collectBtn.Interactable = true);
    }

    void OnCollected(FeatureItemSettlement? item)
    {
        // The balance is announced even when the row is gone, as the coins are settled already;
        // only the animation needs the row.
        if (item is FeatureItemChipsSettlement chips)
            EventBus.Dispatch(new EventBalanceUpdate(chips.delta, "Inbox_claim", hasAnimation: true, mute: true));
        if (isDestroyed)
            return;
        EventBus.Dispatch(new EventInboxMask(1));
        FlyUtils.Fly(collectBtn.Node, static () => EventBus.Dispatch(new EventInboxMask(0)));
    }
}

/// <summary>A message.</summary>
public sealed class InboxCoupon_2(Node node) : InboxCouponBase(node)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("CloseBtn", OnDelete);
    }

    public override void SetData(CouponData coupon, Node inViewPort)
    {
        base.SetData(coupon, inViewPort);
        Get<Label>("MessageTxt").Text = coupon.message;
    }

    void OnDelete()
    {
        // Closing a message is a claim too; the row goes only when the server has accepted it.
        Client.Inbox.ClaimCoupon(couponData);
        SoundManager.PlaySlotClickSound();
    }
}

/// <summary>Extra coins with the next purchase in the coin shop.</summary>
public sealed class InboxCoupon_3(Node node) : InboxCouponBase(node)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        BindClick("ApplyBtn", OnApplyClick);
    }

    public override void SetData(CouponData coupon, Node inViewPort)
    {
        base.SetData(coupon, inViewPort);
        Get<Label>("NumTxt").Text = $"+{ShopTexts.Percent((coupon.primaryItem as FeatureCouponDiscountInfo)?.delta ?? 0)} COINS";
    }

    void OnApplyClick()
    {
        Client.Inbox.ClaimCoupon(couponData, _ =>
        {
            // The second answer to a double click finds the inbox closed.
            if (isDestroyed)
                return;
            MainShopDialog.Open();
            DialogManager.CloseDialog<InboxDialog>();
        });
        SoundManager.PlaySlotClickSound();
    }
}

/// <summary>A coin pack on sale.</summary>
public sealed class InboxCoupon_4(Node node) : InboxCouponBase(node)
{
    Button buyBtn = null!;
    ProductInfo? product;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        buyBtn = BindClick("BuyBtn", OnBuyClick);
    }

    public override void OnViewReady() => SubscribeEvent<EventPaymentFailed>(_ => BuyFailed());

    public override void SetData(CouponData coupon, Node inViewPort)
    {
        base.SetData(coupon, inViewPort);
        var sale = coupon.primaryItem as FeatureItemSaleInfo ?? new();
        // product is null when there is no shop handler or it has no such product. The button is
        // then off, which is why OnBuyClick can rely on product.
        product = Client.Iap?.GetHandler(ShopType.INBOX)?.GetProduct(sale.productId);
        buyBtn.Interactable = product != null;
        Get<Label>("CoinsTxt").Text = $"{(sale.finalChips != 0 ? sale.finalChips : sale.delta).GetAbbreviationFormat()} coins";
        Get<Label>("SpengTxt").Text = product?.GetPriceLocalString() ?? "";
    }

    void OnBuyClick()
    {
        // Kept in a local because the row may get another coupon, and so another product, before
        // the answer comes.
        var chosen = product!;
        buyBtn.Interactable = false;
        Client.Inbox.ClaimCoupon(couponData, _ => Client.Iap.BuyProduct(chosen), BuyFailed);
        SoundManager.PlaySlotClickSound();
    }

    /// <summary>
    /// Runs for a refused claim and for any EventPaymentFailed, so a row without a product must
    /// stay off here.
    /// </summary>
    void BuyFailed() => buyBtn.Interactable = product != null;
}
