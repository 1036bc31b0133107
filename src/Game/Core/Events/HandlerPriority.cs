namespace Hotfix;

/// <summary>Who takes part in entering the lobby, the highest first.</summary>
public static class HandlerPriorityWhenEnterLobby
{
    public const int SystemMessage = 110000;
    public const int Guide = 10000;
    public const int CheckProcessingTransaction = 9000;
    public const int DeepLinkReward = 8000;
    public const int FreeBonus = 6000;
    public const int PopupLogic = 5000;
    public const int BindEmail = 90;
}

/// <summary>Who takes part in the end of a spin round, the highest first.</summary>
public static class HandlerPriorityWhenSpinEnd
{
    public const int BalanceCheck = 10000000;
    public const int LevelUp = 600;
    public const int VipLevelUp = 500;
    public const int Quest = 410;
    public const int DailyMission = 400;
    public const int Guide = 350;
    public const int PiggyGuide = 300;
    public const int BindEmail = 200;
    public const int BindFacebook = 100;
    public const int RateUs = 10;
    public const int AllEnd = 0;
}
