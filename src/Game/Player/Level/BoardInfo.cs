namespace Hotfix;

/// <summary>What the server wants shown with a new level.</summary>
public sealed class BoardInfo
{
    public int boardType;
    public double param1;
    public double param2;
}

public static class BoardType
{
    public const int TYPE_SPECIAL_LEVEL_UP = 1;
    public const int TYPE_REACH_LEVEL_INCENTIVE = 2;
    public const int TYPE_NOTICE_COIN_ADDITION = 3;
    public const int TYPE_NOTICE_COIN_ADDITION_ADDED = 4;
    public const int TYPE_NOTICE_UNLOCK_SLOTS = 5;
}
