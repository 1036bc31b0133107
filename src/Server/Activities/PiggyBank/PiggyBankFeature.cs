using Parlune.Server.Activities.Shop;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.PiggyBank;

/// <summary>The piggy bank: every paid spin adds to it, and a purchase takes what is in it at that moment.</summary>
sealed class PiggyBankFeature(Casino casino) : PricedFeature(casino), IShop
{
    const int depositResult = 501;
    const int filling = 1;
    const int full = 2;

    readonly PiggyBankTable table = JsonTable.Load<PiggyBankTable>("PiggyBank.json");
    readonly Saved<PiggyBankState> saved = new("piggy bank");

    public int UnlockLevel => table.UnlockLevel;
    public ShopType ShopType => ShopType.PiggyBank;
    public override ItemType[] ItemTypes => [ItemType.PiggyChips];

    public override DevCommand[] Commands =>
    [
        new("piggy CHIPS", "adds to the piggy bank; the game sees it after a spin or a login", (request, words) =>
            Deposit(request, uint.Parse(words[0]))),
    ];

    public IReadOnlyList<Product> Products(Request request) => [.. table.Banks.Select((bank, i) =>
        Prices.Product(request, $"piggy.{i + 1}", bank.Price, new Reward(ItemType.PiggyChips, Content(request, bank))))];

    public object ExtraInfo(Request request) => new { limitLevel = table.UnlockLevel, piggyBankInfo = Describe(request) };

    public override void OnSpin(Request request, in Spin spin)
    {
        if (spin.Stake == 0)
            return;
        long deltaChips = Deposit(request, (long)(spin.Stake * table.ShareOfStake * request.Vip.PiggyBankMultiple));
        request.Report(FeatureType.Shop, new { type = depositResult, piggyBankInfo = Describe(request) with { DeltaChips = deltaChips } });
    }

    /// <summary>The next bank begins at once: what the player stakes before he has collected goes into that one.</summary>
    public Sale Sell(Request request, Product product)
    {
        saved.Set(request, new() { Purchases = saved.Get(request).Purchases + 1 });
        return new Sale(product.PrimaryItem);
    }

    /// <summary>A bank that was bought, or one that is a gift. A gift leaves the player's own as it is.</summary>
    public override object Grant(Request request, Reward reward)
    {
        var bank = Describe(request);
        return new { reward.Type, chipsSettlement = request.GrantChips(reward.Delta), bank.ProductIndex, bank.BankChips, bank.Status };
    }

    /// <summary>Returns how much there was room for.</summary>
    long Deposit(Request request, long chips)
    {
        var bank = Describe(request);
        chips = Math.Min(chips, bank.MaxBankChips - bank.BankChips);
        var state = saved.Get(request);
        if (chips > 0)
            saved.Set(request, state with { Deposits = state.Deposits + chips });
        return chips;
    }

    BankInfo Describe(Request request)
    {
        int purchases = saved.Get(request).Purchases;
        int index = Math.Min(purchases, table.Banks.Length - 1);
        long chips = Content(request, table.Banks[index]);
        long most = Worth(request, table.Banks[index].FullDollars);
        return new BankInfo(index, chips, most, purchases, chips < most ? filling : full);
    }

    long Content(Request request, BankRow bank) =>
        Math.Min(Worth(request, bank.StartDollars) + saved.Get(request).Deposits, Worth(request, bank.FullDollars));

    long Worth(Request request, double dollars) => Prices.Chips(request, dollars * request.Vip.PiggyBankMultiple);

    sealed record BankInfo(int ProductIndex, long BankChips, long MaxBankChips, int PurchaseCount, int Status, long? DeltaChips = null);
}

sealed record PiggyBankState
{
    /// <summary>Since the last purchase, on top of what a new bank holds.</summary>
    public long Deposits { get; init; }

    public int Purchases { get; init; }
}

sealed record PiggyBankTable(int UnlockLevel, double ShareOfStake, BankRow[] Banks);

sealed record BankRow(int Price, double StartDollars, double FullDollars);
