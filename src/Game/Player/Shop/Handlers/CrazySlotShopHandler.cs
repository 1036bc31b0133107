using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>Sells spins of the luxury slot. The outcome comes with the transaction, and the slot collects it.</summary>
public sealed class CrazySlotShopHandler(FeatureIap iap) : ShopHandler(ShopType.CRAZY_SLOTS, iap)
{
    int productIndex;
    Transaction? transaction;

    /// <summary>The spin that is paid and not yet collected.</summary>
    public Transaction? GetTransaction() => transaction;

    public override void UpdateExtraInfo(JsonObject? extraInfo) => productIndex = JsonHelper.Parse("productIndex", productIndex, extraInfo);

    public override ProductInfo? GetRecommendProduct() => productList.ElementAtOrDefault(productIndex);

    protected override void Present(Transaction transaction, bool isDelayedPayment)
    {
        this.transaction = transaction;
        if (isDelayedPayment)
            DialogManager.ShowDialog<FreeBonusSlotDialog>("FreeBonusSlotDialog", transaction, isFullScreenDialog: true);
        else
            EventBus.Dispatch(new EventPaymentBeginTransaction(transaction));
    }

    public override void OnReceivePaymentConsumeResult(ConsumeResult consumeResult)
    {
        if (transaction?.transactionId == consumeResult.transactionId)
            transaction = null;
    }
}
