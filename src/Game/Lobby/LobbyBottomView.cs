/*
 * Fills the bar at the foot of the lobby with the entrance views, the VIP button and, where the
 * layout has one, the inbox button. The inbox badge is drawn once when the view is ready and again
 * on each EventInboxUpdate; it reads the inbox anew each time, so no count is kept here.
 */
using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>The bar at the foot of the lobby.</summary>
public sealed class LobbyBottomView(Node node) : UIView(node)
{
    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        foreach (var entrance in Entrances.Bind(transform))
            AddChildView(entrance);
        BindClick("PassBtn", static () => EventBus.Dispatch(new EventShowDialog(DialogId.VIP_DETAIL_INFO)));
        if (transform.Find("PassBtn/VipObj") is { } level)
            AddChildView(new VipTitleView(level));
        if (transform.Find("InboxBtn") != null)
            BindClick("InboxBtn", static () => DialogManager.ShowDialog<InboxDialog>("InboxMain"));
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventInboxUpdate>(_ => UpdateInboxBadge());
        UpdateInboxBadge();
        float scale = ViewController.GetViewAdaptScale();
        transform.Scale = new Vector3(scale, scale, 1);
    }

    void UpdateInboxBadge()
    {
        if (transform.Find("InboxBtn") is not { } button)
            return;
        // No inbox counts as an empty one: the count is 0 and the number is hidden.
        int count = Client.Inbox?.GetInboxList().Count ?? 0;
        var badge = button.Need("num");
        badge.Active = count > 0;
        badge.GetBelow<Label>(hidden: true)!.Text = FeatureInbox.CountText(count);
        bool coupon = Client.Inbox?.HaveCouponMail() == true;
        button.Need("coupon").Active = coupon;
        // Coupon mail goes before chip mail, so the two marks never show together.
        button.Need("coins").Active = !coupon && Client.Inbox?.HaveChipMail() == true;
    }
}
