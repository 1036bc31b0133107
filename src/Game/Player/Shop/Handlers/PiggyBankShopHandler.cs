using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>The piggy bank: what is in it, and what it costs to break.</summary>
public sealed class PiggyBankShopHandler(FeatureIap iap) : ShopHandler(ShopType.PIGGY_BANK, iap)
{
    const int FullStatus = 2;

    int productIndex;
    int status;
    int purchaseCount;

    public long BankChips { get; private set; }
    public long MaxBankChips { get; private set; }
    public int UnlockLevel { get; private set; }

    /// <summary>This bank is sold, and waits to be broken.</summary>
    public bool IsPaid { get; private set; }

    public bool IsLocked() => Client.Level.level < UnlockLevel;
    public bool IsFull() => status == FullStatus;

    public override ProductInfo? GetRecommendProduct() => productList.ElementAtOrDefault(productIndex);

    public override void OnPaid(string productId) => IsPaid = true;

    public override void UpdateExtraInfo(JsonObject? extraInfo)
    {
        if (extraInfo?["piggyBankInfo"] is JsonObject bankInfo)
            ReadBank(bankInfo);
        UnlockLevel = JsonHelper.Parse("limitLevel", UnlockLevel, extraInfo);
    }

    /// <summary>With "deltaChips" the bank has grown; without, it has been bought.</summary>
    public void UpdateBankInfo(JsonObject? bankInfo)
    {
        if (bankInfo == null)
            return;
        ReadBank(bankInfo);
        if (bankInfo.ContainsKey("deltaChips"))
            EventBus.Dispatch(new EventPiggyBankUpdated());
        else
            EventBus.Dispatch(new EventPiggyConsumeComplete());
    }

    public Dictionary<string, object> GetLogParameter(string openSource) => new()
    {
        ["productIndex"] = productIndex,
        ["price"] = GetRecommendProduct()?.GetPriceLocalString() ?? "",
        ["percent"] = MaxBankChips > 0 ? (float)BankChips / MaxBankChips * 100 : 0,
        ["bankChips"] = BankChips,
        ["openSource"] = openSource,
        ["purchaseCount"] = purchaseCount,
    };

    protected override void Present(Transaction transaction, bool isDelayedPayment)
    {
        IsPaid = false;
        // In this order, or the next pop-up would come between the offer, which closes at the event, and this dialog.
        DialogManager.ShowDialog<PiggyBreakingDialog>("PiggyBreaking", transaction);
        EventBus.Dispatch(new EventPaymentBeginTransaction(transaction));
    }

    void ReadBank(JsonObject bankInfo)
    {
        productIndex = JsonHelper.Parse("productIndex", 0, bankInfo);
        BankChips = JsonHelper.Parse("bankChips", 0L, bankInfo);
        MaxBankChips = JsonHelper.Parse("maxBankChips", MaxBankChips, bankInfo);
        purchaseCount = JsonHelper.Parse("purchaseCount", purchaseCount, bankInfo);
        status = JsonHelper.Parse("status", status, bankInfo);
    }
}
