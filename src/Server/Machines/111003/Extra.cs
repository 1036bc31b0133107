using Parlune.Server.Slots;

namespace Parlune.Server.Machines.PepperNoon;

/// <summary>The machine's own part of an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>Suns collected, 0 to 10.</summary>
    public int FreeSpinCount { get; set; }

    /// <summary>The marked rung of the ladder, 7 to 14.</summary>
    public int JackpotCount { get; set; }

    /// <summary>The chilis that this answer locks.</summary>
    public Cell[]? NewLinkInfos { get; set; }

    /// <summary>On entering the room: all locked chilis, in the order in which they landed.</summary>
    public Cell[]? LinkSymbolInfos { get; set; }

    public int? LeftPickTimes { get; set; }
    public Pot? PickLinkInfo { get; set; }
    public PickedCell[]? HasPickSymbolInfo { get; set; }
    public Pot[]? UnPickCoinList { get; set; }
    public long? JackpotWinChips { get; set; }
    public long? LinkTotalWinChips { get; set; }
}
