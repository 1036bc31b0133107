/*
 * Sells a luxury spin and settles it within the sale. Sell draws the row and puts the whole win
 * into the reward's Delta, and Grant pays that Delta as chips without drawing again. Prizes and
 * odds come from FreeBonusFeature's table; the saved state holds nothing but a row forced by the
 * development command.
 */
using Parlune.Server.Activities.Shop;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.FreeBonus;

/// <summary>The bonus slot whose spins are bought. The outcome is drawn with the purchase, so a restart can't change it.</summary>
sealed class LuxurySlot(Casino casino) : PricedFeature(casino), IShop
{
    readonly Saved<LuxurySlotState> saved = new("luxury slot");

    public ShopType ShopType => ShopType.LuxurySlot;
    public override ItemType[] ItemTypes => [ItemType.LuxurySpin];

    public override DevCommand[] Commands =>
    [
        new("luxury-slot ROW", "the next luxury spin that is bought pays this row (0 is the jackpot)", (request, words) =>
            saved.Set(request, new() { ForcedRow = Table.LuxurySlot.ParseIndex(words[0]) })),
    ];

    FreeBonusTable Table => Casino.Features.Get<FreeBonusFeature>().Table;

    public IReadOnlyList<Product> Products(Request request) =>
        [Prices.Product(request, "luxury.1", Table.LuxuryPrice, new Reward(ItemType.LuxurySpin))];

    public object ExtraInfo(Request request) => new { productIndex = 0 };

    public object Describe(Request request) => new
    {
        totalBet = Bet(request),
        lineWinRates = Table.LuxurySlot.Rates(),
        privateJackpotInfo = Table.LuxurySlot.Ticker(request, Bet(request)),
    };

    public Sale Sell(Request request, Product product)
    {
        // The VIP multiple adds to the win: 1,000 base chips at 1.5 give 500 VIP chips and a Total
        // of 1,500.
        var win = Table.LuxurySlot.Play(request, Bet(request), request.Vip.LuxurySlotsMultiple, saved.Get(request).ForcedRow);
        // Has to follow the draw, which reads the forced row. Clearing it limits the command to
        // one purchase.
        saved.Set(request, new());
        return new Sale(new Reward(ItemType.LuxurySpin, win.Total), new
        {
            type = ItemType.LuxurySpin,
            win.HitIndex,
            win.BaseChips,
            win.VipChips,
            finalChips = win.Total,
            lineSymbolIds = PrizeGame.Symbols(win),
        });
    }

    public override object Grant(Request request, Reward reward) => new { reward.Type, chipsSettlement = request.GrantChips(reward.Delta) };

    long Bet(Request request) => Prices.Chips(request, Table.LuxuryBetDollars);
}

sealed record LuxurySlotState
{
    /// <summary>
    /// Null leaves the draw to chance; 0 can't stand for that, as it names the jackpot row.
    /// </summary>
    public int? ForcedRow { get; init; }
}
