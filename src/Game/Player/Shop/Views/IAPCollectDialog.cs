/*
 * Presents a transaction, has Client.Iap consume it when the player clicks, and applies the
 * answer. OnViewReady fills in the coin text and one child view for each auxiliary item;
 * OnCollectClick passes CollectBack as the callback. A null result there means failure and allows
 * another try, while a success closes the dialog once the coins have flown.
 */
using Parlune.Engine;

namespace Hotfix;

/// <summary>Shows what the player has bought, and lets him collect it. It can be closed only when collecting has failed.</summary>
public sealed class IAPCollectDialog(string address) : BaseDialog(address)
{
    Button collectBtn = null!;

    /// <summary>
    /// The dialog must be opened with a Transaction as its data, since the cast throws on another
    /// type.
    /// </summary>
    Transaction Transaction => (Transaction)data!;

    public override void BindingViewVariable()
    {
        base.BindingViewVariable();
        collectBtn = BindClick("CCNode_2/collect/CCMenu_2/_collectMenuItem", "IapCollectDialogCollect", OnCollectClick);
    }

    public override void OnViewReady()
    {
        Get<Label>("CCNode_2/coins/_lbMainResultText").Text = Transaction.primaryItem?.GetDescText() ?? "";
        PaymentTracker.OnShowIapCollectDialog(Transaction);
        var template = Get("CCNode_2/ItemContainer/StoreExtraResult");
        foreach (var result in Transaction.auxiliaryItems ?? [])
        {
            var item = template.Copy(template.Parent);
            item.Active = true;
            AddChildView(new IAPCollectItemView(item)).SetData(result);
        }
        SoundManager.Instance?.PlaySfx("Shop_Purchase");
    }

    void OnCollectClick()
    {
        // Disabled before the request, so that a second click cannot consume the same payment
        // twice; only a null result enables it again.
        collectBtn.Interactable = false;
        Client.Iap.ConsumeServerPayment(Transaction, CollectBack);
    }

    void CollectBack(ConsumeResult? result, Action<Action?>? continuation)
    {
        // Sent before the check for a destroyed dialog, because the coins count even when nothing
        // is left to animate.
        if (result?.primaryItem is FeatureItemCoinSettlement { settlement: { } chips })
            EventBus.Dispatch(new EventBalanceUpdate(chips.DeltaToShow, "Spin_Win", hasAnimation: true, mute: true));
        if (isDestroyed)
        {
            continuation?.Invoke(null);
        }
        else if (result == null)
        {
            collectBtn.Interactable = true;
            SetActive("closeBtn", true);
            MiscUtil.ShowCommonDialog(null, "UI_NOTICE_IAP_NOT_COLLECTED");
        }
        else
        {
            FlyUtils.Fly(collectBtn.Node, () =>
            {
                // Closing and the continuation wait until the flight ends, since it starts from
                // this dialog's button.
                OnCloseClickedNoSound();
                continuation?.Invoke(null);
            });
        }
    }

    public override void OnDestroy()
    {
        PaymentTracker.OnIapCollectDialogClosed(Transaction);
        base.OnDestroy();
        EventBus.Dispatch(new EventIAPCollectClosed());
    }
}

/// <summary>A reward that comes with the coins.</summary>
public sealed class IAPCollectItemView(Node node) : UIView(node)
{
    public void SetData(FeatureItemResult result)
    {
        // An item type numbered 3 looks for _auxItems/_node3; without such a node the row shows no
        // reward.
        if (transform.Find($"_auxItems/_node{(int)result.itemType}") is not { } reward)
            return;
        reward.Active = true;
        reward.Need<Label>("vipnumber").Text = result.GetDescText();
    }
}
