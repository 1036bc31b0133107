/*
 * Shows the inbox's coupons in a scroll list that reuses its nodes. Opening sorts the coupons
 * once, then the list asks by index for a template and for the row's contents; EventInboxUpdate
 * later adjusts the count and the texts. Closing stops the list and stores which coupons were
 * seen. FeatureInbox owns the coupons, and the dialog keeps no copy.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>The list of the player's coupons.</summary>
public sealed class InboxDialog : BaseDialog
{
    const float RowGap = 6;

    ScrollList inboxScrollView = null!;

    public InboxDialog(string address) : base(address) => SetPortraitScale(.65f);

    static int Count => Client.Inbox.GetInboxList().Count;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        inboxScrollView = Get("ScrollView").GetOrAdd<ScrollList>();
        foreach (var type in Enum.GetValues<FeatureCouponType>())
            inboxScrollView.AddTemplate(TemplateOf(type), RowGap);
    }

    public override void OnViewReady()
    {
        // Sorting comes before Open, as the list looks coupons up by index.
        Client.Inbox.SortInbox();
        SubscribeEvent<EventInboxUpdate>(_ => UpdateList());
        SubscribeEvent<EventInboxMask>(InboxMask);
        inboxScrollView.Open(Count, static index => TemplateOf(Client.Inbox.GetCoupon(index).type), OnGetItemByIndex);
        ShowCount();
        Log.LogStateEvent("ShowInboxDialog");
    }

    /// <summary>
    /// A gift gives "coupon_1", a sale "coupon_4". Templates are registered and asked for by this
    /// name, so both sides must use it.
    /// </summary>
    static string TemplateOf(FeatureCouponType type) => $"coupon_{(int)type}";

    void OnGetItemByIndex(int index, Node node)
    {
        var coupon = Client.Inbox.GetCoupon(index);
        // The row is made once per node and kept in CouponItemView; later calls only give it new
        // data.
        var row = node.GetOrAdd<CouponItemView>().Row ??= AddChildView<InboxCouponBase>(coupon.type switch
        {
            FeatureCouponType.CHIPS => new InboxCoupon_1(node),
            FeatureCouponType.SYSTEM_MESSAGE => new InboxCoupon_2(node),
            FeatureCouponType.DISCOUNT => new InboxCoupon_3(node),
            _ => new InboxCoupon_4(node),
        });
        row.SetData(coupon, Get("ScrollView/Viewport"));
    }

    void UpdateList()
    {
        inboxScrollView.SetCount(Count);
        // This follows SetCount because the scrollbar depends on the list's range.
        ShowCount();
    }

    void InboxMask(EventInboxMask e) => SetActive("Mask", e.mask != 0);

    void ShowCount()
    {
        Get("Empty").Active = Count == 0;
        Get("ScrollView/Scrollbar Vertical").Active = Get<ScrollView>("ScrollView").Range.Y > 0;
        Get<Label>("NormalObj/Txt").Text = $"You have {Count} {(Count < 2 ? "message" : "messages")}";
    }

    public override void OnDestroy()
    {
        // The list is still seen while the dialog goes, but the coupons may change under it.
        if (isLoaded)
            inboxScrollView.Enabled = false;
        base.OnDestroy();
        Log.LogStateEvent("CloseInboxDialog");
        // Stored only now, so the New marks hold while the dialog is open.
        Client.Inbox.SaveDisplayList();
    }
}
