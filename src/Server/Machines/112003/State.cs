using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Jadelight;

sealed record State : MachineState
{
    /// <summary>The wilds since the pot last opened. They only decide how full it looks.</summary>
    public int Wilds { get; init; }

    /// <summary>The bronze coins that won the last choice.</summary>
    public LockedCell[] Coins { get; init; } = [];

    /// <summary>The jackpot level under each card of the last pick game; -1 while it is hidden.</summary>
    public int[] Cards { get; init; } = [];

    /// <summary>The level that the cards will give. It is drawn when the pot opens, and not told.</summary>
    public int CardsJackpot { get; init; }

    /// <summary>The free spins' win from ingots and pagodas.</summary>
    public long FortuneWin { get; init; }
}
