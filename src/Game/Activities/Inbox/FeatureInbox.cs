/*
 * Keeps the list of coupons in step with the server, tracks which the player has seen and sends
 * claims. A full sync or a notice adds coupons through ReadNewCoupons; expiry, claims and payments
 * take them out through Remove, which announces the change. Seen ids live in two places:
 * displayList gathers them while the dialog is open, and SaveDisplayList merges them into the
 * stored string, which InboxIsOld reads. Claims and e-mail binding go through UseFeature and
 * finish in its answer callback, which settles rewards before it calls the caller back.
 */
using System.Text.Json.Nodes;

namespace Hotfix;

/// <summary>The player's coupons, which of them he has seen, and the reward for his e-mail address.</summary>
public partial class FeatureInbox(Client client) : FeatureBase(FeatureType.INBOX, client), IUpdateable
{
    /// <summary>
    /// A count of 99 is shown as "99", 100 as "99+".
    /// </summary>
    const int HighestCount = 99;
    const string SeenKey = "Inbox_Old";

    readonly List<CouponData> inboxList = [];

    // Seen since the dialog opened; they count as read when it closes.
    readonly List<string> displayList = [];

    /// <summary>
    /// The sale last claimed in this run; ClaimCoupon sets it and RemovePaidSale prefers it to a
    /// search by product.
    /// </summary>
    CouponData? chosenSale;

    public long bindEmailChips { get; private set; }

    /// <summary>
    /// Read from storage at each use. "12|15" gives the ids 12 and 15; a missing entry gives none.
    /// </summary>
    static string[] SeenIds => Client.Storage.GetItem(SeenKey, "").Split('|', StringSplitOptions.RemoveEmptyEntries);

    public List<CouponData> GetInboxList() => inboxList;
    public CouponData GetCoupon(int index) => inboxList[index];
    public bool HaveCouponMail() => inboxList.Exists(static coupon => coupon.type == FeatureCouponType.DISCOUNT);
    public bool HaveChipMail() => inboxList.Exists(static coupon => coupon.type == FeatureCouponType.CHIPS);
    /// <summary>
    /// Ids in displayList do not count yet, so a coupon stays new until the dialog closes.
    /// </summary>
    public bool InboxIsOld(int couponId) => SeenIds.Contains($"{couponId}");

    /// <summary>The number of entries as the badges show it.</summary>
    public static string CountText(int count) => count > HighestCount ? $"{HighestCount}+" : $"{count}";

    protected override void InitializeLogic() => Client.HookUpdate(this);

    protected override void RegisterEvent(List<EventBus.Listener?> listeners)
    {
        listeners.Add(EventBus.Subscribe<EventPaymentBeginTransaction>(e => DeleteDiscountCoupon(e.transaction)));
        listeners.Add(EventBus.Subscribe<EventOnApplicationDeepLink>(OnApplicationDeepLink, HandlerPriorityWhenEnterLobby.DeepLinkReward));
        listeners.Add(EventBus.Subscribe<EventEnterLobbyScene>(OnEnterLobbyScene, HandlerPriorityWhenEnterLobby.DeepLinkReward));
    }

    public override void SyncRemoteFeatureInfo(JsonObject? featureInfo)
    {
        // The current value is the default, so an answer without the field leaves it alone.
        bindEmailChips = JsonHelper.Parse("bindEmailChips", bindEmailChips, featureInfo);
        if (featureInfo?.ContainsKey("couponList") != true)
            return;
        // The new coupons must be in the list before DeleteLocalData, which forgets the seen ids
        // of coupons it does not find there.
        inboxList.AddRange(ReadNewCoupons(featureInfo["couponList"] as JsonArray ?? []));
        SortInbox();
        DeleteLocalData();
    }

    public override void SyncFeatureUpdateData(JsonObject? syncData)
    {
        if (JsonHelper.Parse("type", 0, syncData) == FeatureResultType.INBOX_COUPON_UPDATE)
            bindEmailChips = JsonHelper.Parse("bindEmailChips", bindEmailChips, syncData);
    }

    public override void OnRemoteNotice(JsonObject? featureInfo)
    {
        if (featureInfo?["couponList"] is not JsonArray list)
            return;
        // A coupon whose id is held already is skipped, not replaced, and an id that comes twice
        // in the same notice counts once.
        var coupons = ReadNewCoupons(list);
        // Inserting one by one at the front turns their order round: A and B, put before C, give
        // B, A, C.
        foreach (var coupon in coupons)
            inboxList.Insert(0, coupon);
        if (coupons.Exists(static coupon => coupon.type == FeatureCouponType.CHIPS))
            EventBus.Dispatch(new EventPrizeMailUpdate());
        else if (coupons.Count > 0)
            EventBus.Dispatch(new EventMailUpdate());
        EventBus.Dispatch(new EventInboxUpdate());
    }

    /// <summary>Without those that are here already, and those of a kind that there is no row for.</summary>
    List<CouponData> ReadNewCoupons(JsonArray list) =>
    [
        .. list.OfType<JsonObject>().Select(json => new CouponData(json))
            .Where(coupon => Enum.IsDefined(coupon.type))
            .ExceptBy(inboxList.Select(coupon => coupon.couponId), coupon => coupon.couponId),
    ];

    public void Update() => UpdateInboxList();

    void UpdateInboxList() => Remove(static coupon => coupon.GetLeftTime() <= 0);

    public void RemoveCouponById(int couponId) => Remove(coupon => coupon.couponId == couponId);

    void Remove(Predicate<CouponData> match)
    {
        // The event goes out only when something was removed, as Update comes here again and
        // again. Listeners then read the shortened list.
        if (inboxList.RemoveAll(match) > 0)
            EventBus.Dispatch(new EventInboxUpdate());
    }

    /// <summary>Unread ones first, the others by kind; the newest first among equals.</summary>
    public void SortInbox()
    {
        // Unread gives 0, below the sortType values 1 to 4. A read sale, an unread discount and a
        // read message get 4, 0 and 1, so the order is discount, message, sale.
        var sorted = inboxList
            .OrderBy(coupon => InboxIsOld(coupon.couponId) ? coupon.sortType : 0)
            .ThenByDescending(coupon => coupon.validBeginTime)
            .ToList();
        inboxList.Clear();
        inboxList.AddRange(sorted);
    }

    public void AddDisplayList(int couponId)
    {
        string id = $"{couponId}";
        if (!displayList.Contains(id))
            displayList.Add(id);
    }

    public void SaveDisplayList()
    {
        StoreSeen([.. displayList.Union(SeenIds)]);
        displayList.Clear();
    }

    /// <summary>
    /// Drops the stored ids whose coupons are gone: "12|15|20" with coupons 15, 20 and 31 becomes
    /// "15|20".
    /// </summary>
    void DeleteLocalData() => StoreSeen([.. SeenIds.Intersect(inboxList.Select(coupon => $"{coupon.couponId}"))]);

    static void StoreSeen(string[] ids)
    {
        if (ids.Length > 0)
            Client.Storage.SetItem(SeenKey, string.Join('|', ids));
        else
            Client.Storage.DeleteItem(SeenKey);
    }

    /// <summary>
    /// A gift or a message leaves the list right after <paramref name="callBack"/>, which gets the settled item. A discount or a
    /// sale stays until it is paid for.
    /// </summary>
    public void ClaimCoupon(CouponData coupon, Action<FeatureItemSettlement?>? callBack = null, Action? errorCallBack = null) =>
        UseFeature(FeatureActionType.INBOX_CLAIM_COUPON, new JsonObject { ["couponId"] = coupon.couponId }, answer =>
        {
            if (answer.errorCode != ErrorCode.SUCCESS)
            {
                errorCallBack?.Invoke();
                return;
            }
            var result = new CouponClaimResult(answer.resolvedData?.actionResult);
            result.SettleAllItem();
            // Set before callBack, which starts the purchase that RemovePaidSale later completes.
            if (coupon.type == FeatureCouponType.SALE)
                chosenSale = coupon;
            // callBack comes before the removal, whose event makes the dialog update its list, so
            // a row can start its animation from its button first.
            callBack?.Invoke(result.primaryItem);
            if (coupon.type is FeatureCouponType.CHIPS or FeatureCouponType.SYSTEM_MESSAGE)
                RemoveCouponById(coupon.couponId);
        });

    public void RemovePaidSale(string productId)
    {
        // A receipt can come after a restart, when nobody remembers the choice.
        var sale = chosenSale ?? inboxList.Find(coupon => (coupon.primaryItem as FeatureItemSaleInfo)?.productId == productId);
        // With no sale found, sale is null and nothing matches.
        Remove(coupon => coupon == sale);
    }

    void DeleteDiscountCoupon(Transaction transaction)
    {
        if (transaction.shopType == ShopType.MAIN && Client.Iap.GetHandler<MainShopHandler>()?.GetDiscountCouponInfo() is { } discount)
            RemoveCouponById(discount.couponId);
    }

    public void BindEmail(string mail, Action<FeatureItemSettlement?> callBack, Action errorCallBack) =>
        UseFeature(FeatureActionType.INBOX_BIND_EMAIL, new JsonObject { ["email"] = mail }, answer =>
        {
            if (answer.errorCode != ErrorCode.SUCCESS)
            {
                if (answer.errorCode == ErrorCode.INVALID_EMAIL)
                    MiscUtil.ShowCommonDialog("Incorrect email address");
                else if (answer.errorCode == ErrorCode.ACCOUNT_BIND_FAILED)
                    MiscUtil.ShowCommonDialog("You have already bound the mailbox");
                errorCallBack();
                return;
            }
            var result = answer.resolvedData?.actionResult;
            // Only the first settlement is settled and passed on; callBack gets null when there is
            // none.
            var reward = FeatureItemFactory.InstantiateItemSettlements(result?["settlements"] as JsonArray, "InboxBindEmail")
                ?.FirstOrDefault();
            reward?.SettleItem();
            Client.Player.SetBindEmail(JsonHelper.Parse("email", Client.Player.bindEmail, result));
            callBack(reward);
        });
}
