using Parlune.Server.Slots;

namespace Parlune.Server.Machines.QueenNereb;

/// <summary>What the machine saves for a player.</summary>
sealed record State : MachineState
{
    /// <summary>The blocks of the running respin game.</summary>
    public Block[] Blocks { get; init; } = [];

    /// <summary>Each block's prize, drawn with the last respin: total bets, or -1 to -4 for the jackpots from mini to grand.</summary>
    public int[] Prizes { get; init; } = [];
}
