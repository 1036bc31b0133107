using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Hornwind;

/// <summary>The machine's own keys in an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The free spins at stake, on the spin that starts the wheel game.</summary>
    public int? NewFreeCount { get; set; }
    public WheelReward? WheelRewardInfo { get; set; }

    /// <summary>The wilds that multiply a won line, in the order in which they are revealed.</summary>
    public WildPosition[]? WildPositions { get; set; }

    /// <summary>The gold rhinos in an answer, and in the room entry.</summary>
    public RhinoInfo? RefitRhinoInfo { get; set; }
    public RhinoInfo? CollectGoldRhinoInfo { get; set; }

    /// <summary>The wheel game that a player comes back into.</summary>
    public WheelProgress? FreeWheelInfo { get; set; }
    public long? TotalCollectItemCount { get; set; }
    public int? MaxWildMulti { get; set; }
    public AlbumInfo? CollectExtraInfo { get; set; }
}

sealed record WheelReward(
    int RewardIndex, int RewardValue, JackpotWin? JackpotWinInfo, int GoldRhinoCount, bool IsTriggerFreeSpin, long RewardWinChips);

sealed record WheelProgress(int WheelCount, int CollectGoldRhinoCount);

readonly record struct WildPosition(int Col, int Row, int Multi);

sealed record RhinoInfo(int GoldRhinoCount, int CollectLevel, int UpLevelRhinoCount, Cell[] GoldRhinoPositions, long CollectItemCount);

sealed record AlbumInfo(long TotalItemCount, int CurrentRound, int PageIndex, PageStatus CurrentPageStatus)
{
    /// <summary>Never with a card's answer: the open album goes on with the pages it has.</summary>
    public PageInfo[]? PageInfos { get; init; }
    public Badge[]? ItemSymbolInfos { get; init; }
    public int GiftIndex { get; init; }
    public RedeemResult? RedeemResult { get; init; }

    /// <summary>Open, after a page that is over, makes the client turn the page.</summary>
    public PageStatus NextPageStatus { get; init; }
}

sealed record PageInfo(PageStatus Status, bool NextGiftIsFree, int RedeemItemCount, Dictionary<int, Card> BaseGiftInfos);

readonly record struct Badge(int SymbolId, int Col, int Row, int ItemCount);

sealed record RedeemResult(GiftType GiftType, long RedeemedChips, bool NextGiftIsFree);
