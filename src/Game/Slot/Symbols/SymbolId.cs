/*
 * Gives special symbols fixed ids and tells by number whether an id is a wild or a jackpot: either
 * the base id or one in a reserved range. Both ranges lie above SYMBOL_ID_NORMAL_BEGIN, so an id
 * of 1000 or more may still be a wild or a jackpot.
 */
namespace Hotfix.Slot;

/// <summary>Symbol ids that mean the same in every machine. Ordinary symbols start at 1000.</summary>
public static class SymbolId
{
    /// <summary>A place on a reel strip where the machine may put a symbol of its own.</summary>
    public const int SYMBOL_ID_SIMULATE_FLAG = -2;
    public const int SYMBOL_ID_INVALID = -1;
    public const int SYMBOL_ID_BONUS = 0;
    public const int SYMBOL_ID_WILD = 1;
    public const int SYMBOL_ID_SCATTER = 2;
    public const int SYMBOL_ID_EMPTY = 3;
    public const int SYMBOL_ID_GEMS = 4;
    public const int SYMBOL_ID_FILL = 5;
    public const int SYMBOL_ID_JACKPOT = 6;
    public const int SYMBOL_ID_VIP_JACKPOT = 7;
    public const int SYMBOL_ID_NORMAL_BEGIN = 1000;

    /// <summary>
    /// Has the same value as SYMBOL_ID_WILD2, so one switch cannot have a case for both.
    /// </summary>
    public const int SYMBOL_ID_WILD_BEGIN = 1101;
    public const int SYMBOL_ID_WILD2 = 1101;
    public const int SYMBOL_ID_WILD3 = 1102;
    public const int SYMBOL_ID_WILD4 = 1103;
    public const int SYMBOL_ID_WILD5 = 1104;
    public const int SYMBOL_ID_WILD6 = 1105;
    public const int SYMBOL_ID_WILD_END = 1200;

    public const int SYMBOL_ID_JACKPOT_BEGIN = 1201;
    public const int SYMBOL_ID_JACKPOT2 = 1201;
    public const int SYMBOL_ID_JACKPOT3 = 1202;
    public const int SYMBOL_ID_JACKPOT4 = 1203;
    public const int SYMBOL_ID_JACKPOT5 = 1204;
    public const int SYMBOL_ID_JACKPOT6 = 1205;
    public const int SYMBOL_ID_JACKPOT_END = 1300;

    /// <summary>
    /// The end is exclusive: 1 and 1101 to 1199 give true, 1200 gives false.
    /// </summary>
    public static bool isWild(int symbolValue) =>
        symbolValue is SYMBOL_ID_WILD or >= SYMBOL_ID_WILD_BEGIN and < SYMBOL_ID_WILD_END;

    /// <summary>
    /// True for 6 and for 1201 to 1299; SYMBOL_ID_VIP_JACKPOT (7) gives false.
    /// </summary>
    public static bool isJackpot(int symbolValue) =>
        symbolValue is SYMBOL_ID_JACKPOT or >= SYMBOL_ID_JACKPOT_BEGIN and < SYMBOL_ID_JACKPOT_END;
}
