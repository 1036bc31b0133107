using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Stonehiss;

/// <summary>The machine's own keys in an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The first of the reels that spin as one, and their number.</summary>
    public int[]? CurrentSelectedArea { get; set; }

    public BigSymbol? HitSpecialFeatureStatus { get; set; }

    /// <summary>The bonus symbols that have won respins.</summary>
    public Cell[]? BonusList { get; set; }

    public LinkStatus LinkStatus { get; set; }
    public LinkInfo? LinkInfo { get; set; }
    public Offer[]? FreeSpinDefaultChooseList { get; set; }
    public Offer? FreeSpinRandomChoose { get; set; }
    public int? FreeSpinSymbolId { get; set; }
}

enum LinkStatus { None, Choice, Start, Running, Jackpot, Award, Finish }

/// <summary>One symbol fills the wide reel. It is a hit when it is part of a win.</summary>
sealed record BigSymbol(bool IsHit, int SymbolId, int StartCol, int Len);

/// <summary>The respins, named as the client reads them. The "singe reward" is the jackpot that waits to be collected.</summary>
sealed record LinkInfo(
    int RespinTotalCount, int CurrentRespinCount, int[] CurrentRespinResult, int[] CurrentLockColumns,
    long AccumulativeWinChips, long SingeRewardWinChips, int SingeRewardJackpotLevel);
