using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Jadelight;

/// <summary>The machine's own keys in an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The symbol that fills the placeholders of the strips.</summary>
    public int? SpecialSymbolId { get; set; }

    /// <summary>The wilds that fly into the pot, and its level after them.</summary>
    public Cell[]? WildPositions { get; set; }
    public int CollectLevel { get; set; }

    /// <summary>The link symbols of a spin, or those that a respin has added.</summary>
    public LinkItem[]? NewLinkInfos { get; set; }

    /// <summary>On entering the room: all that are locked.</summary>
    public LockedCell[]? CurrentLinkInfos { get; set; }

    /// <summary>The spin has won the choice.</summary>
    public bool? IsTriggerSpecialGame { get; set; }
    public int? TriggerFreeSpinTimes { get; set; }

    /// <summary>The sum of the coins that won the choice.</summary>
    public long? BaseLinkWinChips { get; set; }

    /// <summary>On entering the room: what the link symbols of the free spins have paid.</summary>
    public long? StarBonusWinChips { get; set; }

    public JackpotWin? JackpotWinInfo { get; set; }

    /// <summary>The level under the card that was turned, and whether it is the third of its kind.</summary>
    public int? PickValue { get; set; }
    public bool? PickIsFinish { get; set; }

    /// <summary>On entering the room: the cards by position.</summary>
    public Dictionary<string, int>? HasPickInfos { get; set; }
}

/// <param name="Param">Its value in total bets.</param>
/// <param name="AddTimes">The respins that it adds.</param>
sealed record LinkItem(int Col, int Row, int SymbolId, double Param, int AddTimes = 0, JackpotWin? JackpotWinInfo = null)
{
    public static LinkItem Of(LockedCell cell) => new(cell.Col, cell.Row, cell.SymbolId, cell.Param);

    public LockedCell Locked() => new(Col, Row, SymbolId, Param);
}
