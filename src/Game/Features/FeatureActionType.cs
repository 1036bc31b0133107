/*
 * Numbers the actions that FeatureBase.UseFeature sends to the server as integers.
 */
namespace Hotfix;

public enum FeatureActionType
{
    FREE_BONUS_CLAIM_SUPER_WHEEL = 401,
    FREE_BONUS_CLAIM_HOURLY_BONUS = 402,
    FREE_BONUS_CLAIM_WONDER_SLOTS = 403,
}
