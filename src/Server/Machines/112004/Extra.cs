using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ThreeRoofs;

/// <summary>The machine's own keys in an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>For each reel, the symbol that fills the placeholders of its strip.</summary>
    public int[]? SpecialSymbolIds { get; set; }

    /// <summary>The wolf howls before the reels stop.</summary>
    public bool TriggerSpecialFeature { get; set; }

    /// <summary>What the scatters of a free spin have built or paid.</summary>
    public House[]? ChangeHouses { get; set; }

    /// <summary>What each house hides. It is told only when no spin is left.</summary>
    public HouseReward[]? LinkRewardInfos { get; set; }

    /// <summary>All houses, for a player who comes back.</summary>
    public House[]? CurrentLockHouseStatus { get; set; }
}

readonly record struct House(int Col, int Row, int Type, long WinChips = 0)
{
    public const int Straw = 1;
    public const int Brick = 3;

    /// <summary>No house, but a scatter that landed on a brick one and pays at once.</summary>
    public const int Coins = 4;
}

readonly record struct HouseReward(int Col, int Row, float WinRate, long WinChips, JackpotWin? JackpotWinInfo);
