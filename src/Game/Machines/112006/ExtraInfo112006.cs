/*
 * Turns the server's JSON for this machine into plain fields, which the game states and handlers
 * read afterwards. Parse lets the base class read its part first, then fills its own fields, and
 * the nested types parse themselves through IJsonParseable. Each call names the value to use when
 * a key is absent, so readers must expect null for the lists and objects.
 */
using System.Text.Json.Nodes;

namespace Hotfix.Slot.Machines.Stonehiss;

/// <summary>This machine's own part of the server's answers.</summary>
public class ExtraInfo112006 : ExtraInfo
{
    /// <summary>
    /// The server sends the status as a number that is cast to this enum, so the order of the
    /// members is part of the protocol: 1 is CHOOSE_FREE_SPIN_SYMBOL and 6 is BONUS_FINISH. A new
    /// member in the middle would shift those after it.
    /// </summary>
    public enum LinkStatus
    {
        UNDEFINED,
        CHOOSE_FREE_SPIN_SYMBOL,
        BONUS_START,
        BONUS_RUNNING,
        BONUS_SINGLE_REWARD,
        BONUS_REWARD,
        BONUS_FINISH,
    }

    /// <summary>The first of the reels that spin as one, and their number.</summary>
    public List<int>? currentSelectedArea;
    public List<FreeSelectItem>? freeSpinDefaultChooseList;
    public FreeSelectItem? freeSpinRandomChoose;
    public LinkStatus linkStatus;
    public int freeSpinSymbolId;
    public LinkInfo? linkInfo;
    public HitSpecialFeatureStatus? winBigStates;

    public override void Parse(JsonNode? json)
    {
        base.Parse(json);
        // An inherited field, filled from the key "bonusList". It comes after base.Parse so that
        // this value is the one that stays.
        bonusLines = JsonHelper.ParseList<Coordinate>("bonusList", null!, json);
        currentSelectedArea = JsonHelper.ParseList("currentSelectedArea", 0, json);
        freeSpinDefaultChooseList = JsonHelper.ParseList<FreeSelectItem>("freeSpinDefaultChooseList", null!, json);
        freeSpinRandomChoose = JsonHelper.Parse<FreeSelectItem?>("freeSpinRandomChoose", null, json);
        // The cast checks no range: an absent status becomes UNDEFINED, and a number above 6 is
        // kept as a value without a name.
        linkStatus = (LinkStatus)JsonHelper.Parse("linkStatus", 0, json);
        freeSpinSymbolId = JsonHelper.Parse("freeSpinSymbolId", 0, json);
        linkInfo = JsonHelper.Parse<LinkInfo?>("linkInfo", null, json);
        winBigStates = JsonHelper.Parse<HitSpecialFeatureStatus?>("hitSpecialFeatureStatus", null, json);
    }

    /// <summary>One offer of free spins.</summary>
    public class FreeSelectItem : IJsonParseable
    {
        public int symbolId;
        public int spinCount;

        public void Parse(JsonNode? json)
        {
            // The fallback is -1 here and not 0, so an absent value can be told from a sent zero.
            symbolId = JsonHelper.Parse("symbolId", -1, json);
            spinCount = JsonHelper.Parse("spinCount", -1, json);
        }
    }

    /// <summary>How the respins stand.</summary>
    public class LinkInfo : IJsonParseable
    {
        public int respinTotalCount;
        public int currentRespinCount;

        /// <summary>The gems in each tower.</summary>
        public List<int>? currentRespinResult;

        /// <summary>The reels whose jackpots are won.</summary>
        public List<int>? currentLockColumns;
        public long accumulativeWinChips;

        /// <summary>The jackpot that waits to be collected.</summary>
        public long singeRewardWinChips;
        public int singeRewardJackpotLevel;

        public void Parse(JsonNode? json)
        {
            respinTotalCount = JsonHelper.Parse("respinTotalCount", 0, json);
            currentRespinCount = JsonHelper.Parse("currentRespinCount", 0, json);
            currentRespinResult = JsonHelper.ParseList("currentRespinResult", 0, json);
            currentLockColumns = JsonHelper.ParseList("currentLockColumns", 0, json);
            // The 0L makes this a parse of a long. A plain 0 would make it an int, which ends at
            // 2,147,483,647.
            accumulativeWinChips = JsonHelper.Parse("accumulativeWinChips", 0L, json);
            singeRewardWinChips = JsonHelper.Parse("singeRewardWinChips", 0L, json);
            singeRewardJackpotLevel = JsonHelper.Parse("singeRewardJackpotLevel", 0, json);
        }
    }

    /// <summary>One symbol fills the wide reel. It is a hit when it is part of a win.</summary>
    public class HitSpecialFeatureStatus : IJsonParseable
    {
        public bool isHit;
        public int symbolId;
        /// <summary>
        /// The symbol covers the columns from startCol up to, but not including, startCol + length:
        /// a start of 1 and a length of 3 mean columns 1, 2 and 3.
        /// </summary>
        public int startCol;
        public int length;

        public void Parse(JsonNode? json)
        {
            isHit = JsonHelper.Parse("isHit", false, json);
            symbolId = JsonHelper.Parse("symbolId", 0, json);
            startCol = JsonHelper.Parse("startCol", 0, json);
            // The key is "len", unlike the field's name.
            length = JsonHelper.Parse("len", 0, json);
        }
    }
}
