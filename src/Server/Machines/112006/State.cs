using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Stonehiss;

sealed record State : MachineState
{
    /// <summary>The fifth offer of the waiting choice.</summary>
    public Offer? RandomOffer { get; init; }

    /// <summary>The symbol that was chosen for the free spins.</summary>
    public int FreeSymbol { get; init; }

    /// <summary>The gems in each tower of the respins.</summary>
    public int[] Gems { get; init; } = [];

    /// <summary>The towers whose jackpots have been collected.</summary>
    public int[] Collected { get; init; } = [];
}

sealed record Offer(int SymbolId, int SpinCount);
