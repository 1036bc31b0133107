using System.Globalization;
using Parlune.Shell;

namespace Hotfix;

/// <summary>
/// How the player came in before, and so whether he is asked the next time: a first start and a guest who comes often
/// go straight in.
/// </summary>
static class LoginMemory
{
    const string AccountTypeKey = "AccountType";
    const string LoginCountKey = "AccountLoginCount";
    const string StoreTimeKey = "AccountTypeLastStoreTime";
    const string AutoLoginKey = "AutoLogin";

    const int LoginsUntilAuto = 4;
    const int DaysOfAuto = 30;

    /// <summary>UNDEFINED before the first login.</summary>
    public static AccountType AccountType
    {
        get => (AccountType)Client.Storage.GetItem(AccountTypeKey, 0);
        set => Client.Storage.SetItem(AccountTypeKey, (int)value);
    }

    /// <summary>The player asked for the next restart, so it logs in without asking.</summary>
    public static bool AutoLogin
    {
        get => Client.Storage.GetItem(AutoLoginKey, 0) > 0;
        set => Client.Storage.SetItem(AutoLoginKey, value ? 1 : 0);
    }

    public static bool CanAutoLogin() => AccountType switch
    {
        AccountType.UNDEFINED => true,
        AccountType.GUEST => IsComingBack() || IsRegular(),
        AccountType.FACEBOOK => PTS.FaceBook?.IsLoginIn() == true,
        _ => false,
    };

    /// <summary>How he comes in when he isn't asked. A newcomer is a guest, unless he has given the social network a name.</summary>
    public static AccountType UsualWay => AccountType switch
    {
        AccountType.UNDEFINED when PTS.FaceBook?.IsLoginIn() == true => AccountType.FACEBOOK,
        AccountType.UNDEFINED => AccountType.GUEST,
        var last => last,
    };

    /// <summary>
    /// At the start of a login. Who changes from guest to a name, or back, also comes back the new way when the connection
    /// breaks before that login counts.
    /// </summary>
    public static void Begin(AccountType way)
    {
        if (way == AccountType.FACEBOOK || way != UsualWay)
            Store(way);
    }

    /// <summary>After a login that the server has answered with this account. One that begins with the terms doesn't count.</summary>
    public static void Count(AccountType account)
    {
        if (AccountType != AccountType.GUEST)
        {
            Store(account);
            return;
        }
        Client.Storage.SetItem(LoginCountKey, Client.Storage.GetItem(LoginCountKey, 0) + 1);
        if (DaysSinceStored() >= DaysOfAuto)
            StoreTime();
    }

    static void Store(AccountType way)
    {
        AccountType = way;
        if (way != AccountType.GUEST)
            return;
        StoreTime();
        Client.Storage.SetItem(LoginCountKey, 0);
    }

    static bool IsComingBack() => Launch.Restarted && AutoLogin;

    static bool IsRegular() => Client.Storage.GetItem(LoginCountKey, 0) >= LoginsUntilAuto && DaysSinceStored() < DaysOfAuto;

    // A time far ahead was stored before somebody corrected the clock, and is as old as one long ago.
    static int DaysSinceStored() =>
        long.TryParse(Client.Storage.GetItem(StoreTimeKey, ""), CultureInfo.InvariantCulture, out long stored)
            ? (Launch.Stage.Clock.Now - DateTimeOffset.FromUnixTimeMilliseconds(stored)).Duration().Days
            : 0;

    static void StoreTime() =>
        Client.Storage.SetItem(StoreTimeKey, Launch.Stage.Clock.UtcMilliseconds.ToString(CultureInfo.InvariantCulture));
}
