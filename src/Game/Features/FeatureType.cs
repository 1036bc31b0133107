/*
 * Numbers the features; FeatureMan turns the server's numbers into these values.
 */
namespace Hotfix;

public enum FeatureType
{
    UNDEFINED = 0,
    LEVEL = 1,
    VIP = 2,
    SLOTS = 3,
    FREE_BONUS = 4,
    IAP = 5,
    INBOX = 6,
    MISSION = 7,
    GUIDE = 8,
    AD = 9,
    BILLBOARD = 10,
    QUEST = 11,
}
