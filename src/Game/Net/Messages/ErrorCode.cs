/*
 * Names numbers that arrive in Protocol.errorCode, where SUCCESS decides whether an answer's data
 * are read. They are plain constants, so a code without a name here still passes through as a
 * number and can select its error text. The values are shared with the server and can't be
 * renumbered on one side.
 */
namespace Hotfix;

/// <summary>The server's result codes that the game knows by name. It also sends others.</summary>
public static class ErrorCode
{
    public const int SUCCESS = 0;
    /// <summary>
    /// Also set by the game itself when an answer can't be read.
    /// </summary>
    public const int FAILED = 1;
    public const int ACCOUNT_PLAYER_EXISTS = 10003;
    /// <summary>
    /// LoginLogic treats this like SUCCESS when an account is being connected.
    /// </summary>
    public const int ACCOUNT_PLAYER_BOUND = 10005;
    public const int ACCOUNT_BIND_FAILED = 10006;
    public const int INVALID_SUBJECT_ID = 30001;
    public const int INVALID_SHOP = 50001;
    public const int INVALID_PRODUCT = 50002;
    public const int INVALID_TRANSACTION_ID = 50003;
    public const int INVALID_RECEIPT = 50004;
    public const int INVALID_SIGNATURE = 50005;
    public const int VERIFIED_TRANSACTION = 50006;
    public const int VERIFY_FAILED_TRANSACTION = 50007;
    public const int VERIFY_FAILED_SERVICE = 50008;
    public const int INVALID_TRANSACTION = 50009;
    public const int CONSUMED_TRANSACTION = 50010;
    public const int STORE_BONUS_NOT_READY = 50011;
    public const int INVALID_EMAIL = 60005;
    public const int PLAYER_EMAIL_EXIST = 60006;
    public const int INVALID_REWARD_KEY = 60007;
    public const int CLAIMED_REWARD_KEY = 60008;
    public const int INVALID_BEGIN_TIME_REWARD_KEY_TIME = 60009;
    public const int INVALID_END_TIME_REWARD_KEY_TIME = 60010;
    public const int LIMIT_REWARD_KEY = 60011;
    public const int LIMIT_PURCHASE = 60012;
}
