/*
 * Holds the collect album's part of a server answer and fills it from JSON. ExtraInfo reads a
 * CollectExtraInfo under its own key; its Parse then has the helper build the pages, the items on
 * cells and the redeem result, and each page builds its gifts in the same way. The two constant
 * classes give the values that the status and gift type fields are compared with. The records only
 * carry data, and each Parse overwrites the fields it reads.
 */
using System.Text.Json.Nodes;

namespace Hotfix.Slot;

public static class CollectPageStatusType
{
    /// <summary>
    /// Status fields are parsed with 0 as fallback, so a status the server leaves out equals this
    /// value.
    /// </summary>
    public const int TYPE_UNDEFINED = 0;
    public const int TYPE_REDEEM = 1;
    public const int TYPE_BASE_FINISH = 2;
    public const int TYPE_FINAL_FINISH = 3;
    public const int TYPE_FINAL_OVER = 4;
}

public static class CollectPageGiftType
{
    public const int TYPE_LOCK = 3;
    public const int TYPE_GRAY = 2;
    public const int TYPE_CAN_CLICK = 1;
    /// <summary>
    /// Zero is also the fallback when giftType is parsed, so a gift without a type counts as a coin
    /// gift, not as a locked one.
    /// </summary>
    public const int TYPE_COIN = 0;
    public const int TYPE_PICK_2X = -1;
    public const int TYPE_BONUS_FREE = -2;
    public const int TYPE_FREE_SPIN = -3;
}

/// <summary>The collect album: items fall with the symbols and buy gifts on the album's pages.</summary>
public class CollectExtraInfo : IJsonParseable
{
    public long totalItemCount;
    public int currentRound;
    public List<PageInfo>? pageInfos;
    public int deltaItemCount;

    /// <summary>The items on this spin's cells.</summary>
    public List<ItemInfo>? itemSymbolInfos;
    public int pageIndex;
    public int giftIndex;

    /// <summary>One of <see cref="CollectPageStatusType"/>.</summary>
    public int currentPageStatus;
    public RedeemResultInfo? redeemResultInfo;
    public int nextPageStatus;

    public void Parse(JsonNode? json)
    {
        totalItemCount = JsonHelper.Parse("totalItemCount", 0L, json);
        currentRound = JsonHelper.Parse("currentRound", 0, json);
        // The fallback is null, not an empty list, so readers must allow for null here and in
        // itemSymbolInfos.
        pageInfos = JsonHelper.ParseList<PageInfo>("pageInfos", null!, json);
        deltaItemCount = JsonHelper.Parse("deltaItemCount", 0, json);
        itemSymbolInfos = JsonHelper.ParseList<ItemInfo>("itemSymbolInfos", null!, json);
        pageIndex = JsonHelper.Parse("pageIndex", 0, json);
        giftIndex = JsonHelper.Parse("giftIndex", 0, json);
        currentPageStatus = JsonHelper.Parse("currentPageStatus", 0, json);
        nextPageStatus = JsonHelper.Parse("nextPageStatus", 0, json);
        // The key is redeemResult, without the Info that the field name has; renaming either to
        // match the other would lose the data.
        redeemResultInfo = JsonHelper.Parse<RedeemResultInfo?>("redeemResult", null, json);
    }
}

public class PageInfo : IJsonParseable
{
    /// <summary>One of <see cref="CollectPageStatusType"/>.</summary>
    public long status;
    public bool nextGiftIsFree;
    public long redeemItemCount;

    /// <summary>The gifts by their index.</summary>
    public Dictionary<string, BaseGameItemInfo>? baseGiftInfos;

    public void Parse(JsonNode? json)
    {
        // The fallback is an int, so the value is read as an int and widened to the long field.
        status = JsonHelper.Parse("status", 0, json);
        nextGiftIsFree = JsonHelper.Parse("nextGiftIsFree", false, json);
        redeemItemCount = JsonHelper.Parse("redeemItemCount", 0L, json);
        // Keys are strings because JSON object keys are; each gift also carries its index as a
        // number.
        baseGiftInfos = JsonHelper.ParseDict<BaseGameItemInfo>("baseGiftInfos", null!, json);
    }
}

public class BaseGameItemInfo : IJsonParseable
{
    public int index;

    /// <summary>One of <see cref="CollectPageGiftType"/>.</summary>
    public int giftType;
    public int giftValue;
    public long redeemedChips;

    /// <summary>
    /// The constructor with arguments suppresses the implicit empty one, so this keeps it possible
    /// to make a blank gift first and fill it through Parse.
    /// </summary>
    public BaseGameItemInfo()
    {
    }

    public BaseGameItemInfo(int index, int giftType, int giftValue, long redeemedChips)
    {
        this.index = index;
        this.giftType = giftType;
        this.giftValue = giftValue;
        this.redeemedChips = redeemedChips;
    }

    public void Parse(JsonNode? json)
    {
        index = JsonHelper.Parse("index", 0, json);
        giftType = JsonHelper.Parse("giftType", 0, json);
        giftValue = JsonHelper.Parse("giftValue", 0, json);
        redeemedChips = JsonHelper.Parse("redeemedChips", 0L, json);
    }
}

/// <summary>Items that lie on a cell of the result.</summary>
public class ItemInfo : IJsonParseable
{
    public int symbolId;
    public int col;
    public int row;
    public int itemCount;

    public void Parse(JsonNode? json)
    {
        symbolId = JsonHelper.Parse("symbolId", 0, json);
        col = JsonHelper.Parse("col", 0, json);
        row = JsonHelper.Parse("row", 0, json);
        itemCount = JsonHelper.Parse("itemCount", 0, json);
    }
}

public class RedeemResultInfo : IJsonParseable
{
    /// <summary>One of <see cref="CollectPageGiftType"/>.</summary>
    public int giftType;
    public long redeemedChips;
    public bool nextGiftIsFree;

    public void Parse(JsonNode? json)
    {
        giftType = JsonHelper.Parse("giftType", 0, json);
        redeemedChips = JsonHelper.Parse("redeemedChips", 0L, json);
        nextGiftIsFree = JsonHelper.Parse("nextGiftIsFree", false, json);
    }
}
