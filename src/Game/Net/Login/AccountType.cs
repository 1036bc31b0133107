/*
 * The numbers are sent to the server and stored, so they must stay.
 */
namespace Hotfix;

public enum AccountType
{
    UNDEFINED = 0,
    GUEST = 1,
    FACEBOOK = 2,
    APPLE = 3,
}
