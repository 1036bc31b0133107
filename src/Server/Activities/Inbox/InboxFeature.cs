/*
 * Sends mailings as coupons, lets the player claim them, and pays once for an e-mail address.
 * SendDue runs at login and after each round; it marks a mailing as sent, and Send stores the
 * coupon. Claim pays chips at once, hands a discount to MainShop, or remembers a sale as
 * ChosenSale, which Sell looks up when the payment arrives. All of this shares one InboxState, and
 * since Send writes it too, a copy read before that call is out of date afterwards. CatchUp drops
 * expired coupons and adjusts the times to a clock that was set back.
 */
using System.Text.RegularExpressions;
using Parlune.Server.Activities.Shop;
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.Inbox;

/// <summary>The player's coupons, the shop that sells his sale offers, and the reward for his e-mail address.</summary>
sealed partial class InboxFeature(Casino casino) : PricedFeature(casino), IClientFeature, IShop, ICouponIssuer
{
    const int claimCoupon = 601;
    const int bindEmail = 602;
    const int claimRewardKey = 603;
    const int updateResult = 601;
    const int longestEmail = 254;
    const long hour = 60 * 60 * 1000;

    readonly Saved<InboxState> saved = new("inbox", CatchUp);

    public InboxTable Table { get; } = JsonTable.Load<InboxTable>("Inbox.json");
    public FeatureType Type => FeatureType.Inbox;
    public ShopType ShopType => ShopType.Inbox;

    public override DevCommand[] Commands =>
    [
        new("mail NAME SECONDS", "sends a mailing of Inbox.json that stays so long", (request, words) =>
        {
            var mailing = Array.Find(Table.Mailings, mailing => mailing.Name == words[0]) ?? throw new FormatException();
            // Send alone doesn't touch LastSent, so a mailing sent by command leaves the regular
            // schedule as it was.
            Announce(request, [Send(request, mailing, int.Parse(words[1]) * 1000L)]);
        }),
    ];

    public object Info(Request request) =>
        new { couponList = Describe(request, saved.Get(request).Coupons), bindEmailChips = BindEmailChips(request) };

    public object? Use(Request request, int action, Fields data) => action switch
    {
        claimCoupon => Claim(request, data.Int("couponId", 0, int.MaxValue)),
        bindEmail => BindEmail(request, data),
        claimRewardKey => Casino.Features.Get<RewardKeys>().Claim(request, data),
        _ => throw RefusedException.UnknownAction(action),
    };

    /// <summary>
    /// The new coupons are not pushed here; they are in the saved state, from which Info lists
    /// them.
    /// </summary>
    public override void OnLogin(Request request) => SendDue(request);

    public override void OnRoundFinished(Request request, in Round round)
    {
        if (SendDue(request) is { } coupons)
            Announce(request, coupons);
    }

    public override void OnLevelUp(Request request) =>
        request.Report(Type, new { type = updateResult, bindEmailChips = BindEmailChips(request) });

    public IReadOnlyList<Product> Products(Request request) =>
    [
        .. Table.Mailings.Where(mailing => mailing.Type == CouponType.Sale).Select(mailing => SalePack(request, mailing)),
    ];

    public object ExtraInfo(Request request) => new { };

    /// <summary>A receipt that comes long after the offer has ended buys the usual chips for the price.</summary>
    public Sale Sell(Request request, Product product)
    {
        var state = saved.Get(request);
        // The extra is paid only for the sale that was claimed, for the same product, and until
        // PaymentGrace after its end. Anything else falls back to the product's plain chips, so
        // the payment still buys something.
        if (state.ChosenSale is not { } sale || sale.ProductId != product.ProductId || request.Now >= sale.End + PaymentGrace)
            return new Sale(product.PrimaryItem);
        // Removes the coupon and the choice together, so a second purchase of the product gets no
        // extra.
        saved.Set(request, state.Without(sale.Id) with { ChosenSale = null });
        return new Sale(PriceList.Coins(sale.Chips, sale.ExtraRatio));
    }

    public void OnCouponUsed(Request request, int couponId) => saved.Set(request, saved.Get(request).Without(couponId));

    /// <summary>A discount or a sale stays until it is paid for, so it can be claimed again.</summary>
    object Claim(Request request, int couponId)
    {
        var state = saved.Get(request);
        var coupon = Array.Find(state.Coupons, coupon => coupon.Id == couponId) ?? throw new RefusedException("no such coupon");
        if (coupon.Type is CouponType.Chips or CouponType.Message)
            saved.Set(request, state.Without(couponId));
        else if (coupon.Type == CouponType.Sale)
            saved.Set(request, state with { ChosenSale = coupon });
        // A discount's coupon id goes along to MainShop; OnCouponUsed takes such an id to remove
        // the coupon.
        object? primaryItem = coupon.Type switch
        {
            CouponType.Chips => request.GrantChips(coupon.Chips),
            CouponType.Discount => Casino.Features.Get<MainShop>().StartCoupon(request, couponId, coupon.ExtraRatio, coupon.End),
            CouponType.Sale => new { type = ItemType.Sale },
            _ => null,
        };
        return new { couponId, coupon.Type, primaryItem };
    }

    object BindEmail(Request request, Fields data)
    {
        // An address can be bound once only, which also keeps the bonus from being paid again.
        if (request.Player.Email.Length > 0)
            throw new RefusedException("address bound before", Codes.BindFailed);
        // The wider limit lets an address of 255 to 508 characters reach the next check and be
        // refused with InvalidEmail.
        string email = data.Text("email", most: 2 * longestEmail);
        if (email.Length > longestEmail || !EmailAddress().IsMatch(email))
            throw new RefusedException("no e-mail address", InboxCodes.InvalidEmail);
        request.Player = request.Player with { Email = email };
        return new { email, settlements = (object[])[request.GrantChips(BindEmailChips(request))] };
    }

    long BindEmailChips(Request request) => Prices.Chips(request, Table.BindEmailDollars);

    /// <summary>Null when nothing is due. However long the player was away, a mailing comes only once.</summary>
    List<Coupon>? SendDue(Request request)
    {
        List<Coupon>? sent = null;
        var state = saved.Get(request);
        foreach (var mailing in Table.Mailings)
        {
            if (!IsDue(request, mailing, state))
                continue;
            // The time is that of sending, not of when the mailing fell due. With EveryHours 24,
            // three days away bring one coupon, and the next comes 24 hours from now.
            saved.Set(request, state with { LastSent = new(state.LastSent) { [mailing.Name] = request.Now } });
            (sent ??= []).Add(Send(request, mailing, mailing.ValidHours * hour));
            // Send has stored a coupon and a new LastId. Without reading again, the next mailing's
            // Set would overwrite both.
            state = saved.Get(request);
        }
        return sent;
    }

    /// <summary>
    /// A mailing never sent waits for AfterHours since the player's creation. Once sent, it repeats
    /// after EveryHours, or not at all when that is 0, so its entry in LastSent must stay.
    /// </summary>
    static bool IsDue(Request request, Mailing mailing, InboxState state) =>
        request.Player.Level >= mailing.FromLevel && (state.LastSent.TryGetValue(mailing.Name, out long last)
            ? mailing.EveryHours > 0 && request.Now >= last + mailing.EveryHours * hour
            // Whoever began long after today did so before somebody corrected the clock.
            : Math.Abs(request.Now - request.Player.Created) >= mailing.AfterHours * hour);

    Coupon Send(Request request, Mailing mailing, long validFor)
    {
        var state = saved.Get(request);
        // Ids count up from LastId rather than from the list, so the id of a removed coupon isn't
        // given out again.
        var coupon = new Coupon(state.LastId + 1, mailing.Type, request.Now, request.Now + validFor, mailing.Message, mailing.ExtraRatio);
        if (mailing.Type == CouponType.Chips)
            coupon = coupon with { Chips = Prices.Chips(request, mailing.Dollars) };
        else if (mailing.Type == CouponType.Sale && SalePack(request, mailing) is var pack)
            coupon = coupon with { Chips = pack.PrimaryItem.Delta, ProductId = pack.ProductId };
        saved.Set(request, state with { Coupons = [.. state.Coupons, coupon], LastId = coupon.Id });
        return coupon;
    }

    /// <summary>
    /// Products and Send both build the pack here, so the ProductId in a coupon matches the one
    /// that Sell is given.
    /// </summary>
    Product SalePack(Request request, Mailing mailing) => Prices.CoinPack(request, $"inbox.{mailing.Name}", mailing.Price);

    void Announce(Request request, IEnumerable<Coupon> coupons) => request.Push(Type, new { couponList = Describe(request, coupons) });

    static object[] Describe(Request request, IEnumerable<Coupon> coupons) =>
    [
        .. coupons.Select(coupon => new
        {
            couponId = coupon.Id,
            coupon.Type,
            validBeginTime = coupon.Begin,
            leftTime = request.TimeLeft(coupon.End),
            resource = "",
            coupon.Message,
            primaryItem = ItemOf(coupon),
        }),
    ];

    static object? ItemOf(Coupon coupon) => coupon.Type switch
    {
        CouponType.Chips => Reward.Chips(coupon.Chips),
        CouponType.Discount => new { type = ItemType.Discount, delta = coupon.ExtraRatio },
        CouponType.Sale => new
        {
            type = ItemType.Sale,
            coupon.ProductId,
            coupon.ExtraRatio,
            finalChips = PriceList.Coins(coupon.Chips, coupon.ExtraRatio).Delta,
        },
        _ => null,
    };

    /// <summary>Drops what has expired. When somebody has set the clock back, all times move back with it.</summary>
    static InboxState CatchUp(Request request, InboxState state)
    {
        // With nothing sent yet the maximum is 0, so ahead is negative and nothing moves. If the
        // last mailing came at 10,000 and it is now 4,000, ahead is 6,000: that mailing moves to
        // 4,000, and a coupon ending at 12,000 now ends at 6,000.
        long ahead = state.LastSent.Values.DefaultIfEmpty().Max() - request.Now;
        if (ahead > 0)
            state = state with
            {
                LastSent = state.LastSent.ToDictionary(sent => sent.Key, sent => sent.Value - ahead),
                Coupons = Array.ConvertAll(state.Coupons, coupon => coupon with { Begin = coupon.Begin - ahead, End = coupon.End - ahead }),
            };
        // A coupon is gone at the very moment of its End. The state is copied only if something
        // has expired.
        return Array.Exists(state.Coupons, coupon => coupon.End <= request.Now)
            ? state with { Coupons = Array.FindAll(state.Coupons, coupon => coupon.End > request.Now) }
            : state;
    }

    [GeneratedRegex(@"^[\w.!#$%&'*+/=?^`{|}~-]+@([\w-]+\.)+\w[\w-]+\z", RegexOptions.NonBacktracking)]
    private static partial Regex EmailAddress();
}
