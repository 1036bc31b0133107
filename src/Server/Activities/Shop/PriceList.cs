using Parlune.Server.Features;

namespace Parlune.Server.Activities.Shop;

/// <summary>What money is worth to a player of some level, from Shop.json. Other shops build their products with it.</summary>
sealed class PriceList
{
    const string productPrefix = "com.tovalen.parlune.";
    const int shownDigits = 3;

    public ShopTable Table { get; } = JsonTable.Load<ShopTable>("Shop.json");

    public long ChipsPerDollar(long level) => Table.Levels.Last(row => row.Level <= level).ChipsPerDollar;

    /// <summary>The percent by which coin packs grow at this level; 0 at most levels.</summary>
    public double GrowthAt(long level) => level > 1 ? 100.0 * ChipsPerDollar(level) / ChipsPerDollar(level - 1) - 100 : 0;

    /// <summary>What so many dollars buy at the player's level, rounded to three leading digits.</summary>
    public long Chips(Request request, double dollars)
    {
        double chips = ChipsPerDollar(request.Player.Level) * dollars;
        long unit = (long)Math.Pow(10, Math.Max(0, Math.Floor(Math.Log10(chips)) + 1 - shownDigits));
        return (long)Math.Round(chips / unit) * unit;
    }

    /// <summary>A product with the VIP points that go with its price.</summary>
    /// <param name="name">The end of its id, such as "piggy.1".</param>
    public Product Product(Request request, string name, int price, Reward item) => new(productPrefix + name, price, item,
        [Reward.VipPoints((long)Math.Round(Dollars(price) * Table.VipPointsPerDollar * request.Vip.StatusPointsMultiple))]);

    /// <summary>A product that gives the usual chips for its price, and this share of them on top.</summary>
    public Product CoinPack(Request request, string name, int price, double extraRatio = 0) =>
        Product(request, name, price, Coins(Chips(request, Dollars(price) * request.Vip.CoinPackagesMultiple), extraRatio));

    public static Reward Coins(long baseChips, double extraRatio) =>
        new(ItemType.ShopChips, baseChips + (long)(baseChips * (decimal)extraRatio)) { Base = baseChips, ExtraRatio = extraRatio };

    // $4.99 counts as five dollars.
    static double Dollars(int price) => Math.Ceiling(price / 100.0);
}

sealed record ShopTable(
    ShopLevel[] Levels, int VipPointsPerDollar, MainShopTable Main, FirstOfferTable FirstOffer, SpecialOfferTable SpecialOffer,
    CoinPack[] PopUpPacks);

sealed record ShopLevel(long Level, long ChipsPerDollar);
