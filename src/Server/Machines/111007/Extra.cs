using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>The machine's own part of an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The slippers of this spin.</summary>
    public Cell[]? BonusList { get; set; }
    public MapInfo? MapInfo { get; set; }
    public LinkInfo? LinkInfo { get; set; }
    public FixedSymbols? FixedSymbols { get; set; }
}

sealed record MapInfo(int Position);

/// <summary>All gold clocks, and those of them that are new in this spin.</summary>
sealed record FixedSymbols(Cell[] GoldScatterSymbols, Cell[] AddGoldScatterSymbols);

/// <summary>The meter, and the feature that a full one starts.</summary>
sealed record LinkInfo(Phase Status, int TriggerBonusCount, int CurrentBonusCount)
{
    public long AccumulativeWinChips { get; init; }
    public int AccumulativeMultiple { get; init; }
    /// <summary>The chips times the multiple, as the closing dialog shows them.</summary>
    public long PickWinChips { get; init; }
    public long JackpotWinChips { get; init; }
    public int JackpotLevel { get; init; }
    public PickInfo? PickInfo { get; init; }
}

/// <param name="SelectedRowIndex">-1 in an answer that is not a pick.</param>
sealed record PickInfo(
    Item[][] HistoryRowList, int[] HistorySelectedIndexList, int SelectedRowIndex, Item[]? SelectedRowList, Item[][]? UnPickRowList);
