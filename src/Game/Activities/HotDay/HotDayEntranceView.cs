/*
 * Shows the Hot Day button in one of two states, locked with a level hint or unlocked with an
 * unread count. UpdateContent redraws all of it when the view is ready, when it is enabled and on
 * refresh or payment events, while a change of read status redraws only the count. The animator's
 * current state doubles as the record of whether the hint is open.
 */
using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>The title bar's Hot Day button.</summary>
[Entrance("HotDayEntranceView")]
public sealed class HotDayEntranceView(Node node) : UIView(node)
{
    Animator hotAnimator = null!;

    /// <summary>
    /// A missing feature counts as closed, since null == false is false.
    /// </summary>
    static bool IsOpen => Client.HotDay?.IsLock() == false;

    bool ShowsTip => hotAnimator.State == "TXTAppear";

    public override void BindingViewVariable()
    {
        hotAnimator = transform.Get<Animator>()!;
        BindClick("HotBtn", OnHotClicked).OnDeselected(CloseTip);
    }

    public override void OnViewReady()
    {
        SubscribeEvent<EventHotDayEntryStatusRefresh>(_ => UpdateRed());
        SubscribeEvent<EventHotDayRefresh>(_ => UpdateContent());
        // Buying the welcome offer hides its page.
        SubscribeEvent<EventPaymentBeginTransaction>(_ => UpdateContent());
        UpdateContent();
    }

    public override void OnEnable() => UpdateContent();

    void UpdateContent()
    {
        Get<Label>("HotTipsLock/UnlockText").Text = $"Unlock at lv {Client.HotDay?.LimitLevel}";
        hotAnimator.Play(IsOpen ? "Unlock" : "Lock");
        UpdateRed();
    }

    void UpdateRed()
    {
        int unread = IsOpen ? Client.HotDay.GetUnReadCount() : 0;
        Get<Label>("num/Text").Text = $"{unread}";
        Get("num").Active = unread > 0;
    }

    void CloseTip()
    {
        // Without this check, a deselect while unlocked would play the locked look.
        if (ShowsTip)
            hotAnimator.Play("Lock");
    }

    void OnHotClicked()
    {
        if (IsOpen)
        {
            DialogManager.ShowDialog<HotDayDialog>(Client.ViewCtrl.IsPortrait ? "HotDayDialogV" : "HotDayDialog");
        }
        else if (Client.HotDay != null)
        {
            hotAnimator.Play(ShowsTip ? "Lock" : "TXTAppear");
            SoundManager.PlaySlotClickSound();
        }
    }
}
