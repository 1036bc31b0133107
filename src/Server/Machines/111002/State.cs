using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Plumepaw;

sealed record State : MachineState
{
    /// <summary>The VS symbols that are still to be fought, the next one first.</summary>
    public int[] Challengers { get; init; } = [];

    /// <summary>The enemies of the battle, from the head of the queue: higher kinds first.</summary>
    public int[] Queue { get; init; } = [];

    public BattleEnd BattleEnd { get; init; }
}

enum BattleEnd { None = 0, Victory = 1, Defeat = 2 }
