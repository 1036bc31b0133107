/*
 * Identifies item kinds by fixed numbers, so inserting or reordering names leaves the existing
 * values unchanged.
 */
namespace Hotfix;

public enum FeatureItemType
{
    UNDEFINED = 0,
    CHIPS = 1,
    FLEX_CHIPS = 2,
    VIP_POINTS = 2001,
    CRAZY_SLOTS = 4001,
    SHOP_CHIPS = 5001,
    LUCKY_CHIPS = 5002,
    PIGGY_CHIPS = 5003,
    DISCOUNT = 5004,
    SALE = 5005,
    REWARD_KEY_CHIPS = 6004,
    SCORE_REWARD = 7001,
    UNLOCK_FEATURE = 8001,
}
