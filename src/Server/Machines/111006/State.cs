using Parlune.Server.Slots;

namespace Parlune.Server.Machines.EmberRoost;

/// <summary>What the machine saves for a player.</summary>
sealed record State : MachineState
{
    /// <summary>Each total bet has its own cycle, so frames can't be gathered cheaply and played at a higher bet.</summary>
    public IReadOnlyDictionary<long, Cycle> Cycles { get; init; } = new Dictionary<long, Cycle>();

    public Cycle? FreeCycle { get; init; }

    /// <summary>Free spins won since the last super ones, and the sum of their bets. Super ones are played at the average.</summary>
    public int Marks { get; init; }
    public long Staked { get; init; }

    /// <summary>The bet that won the running free spins.</summary>
    public long TriggerBet { get; init; }

    public State WithCycle(long totalBet, Cycle cycle) => this with { Cycles = new Dictionary<long, Cycle>(Cycles) { [totalBet] = cycle } };
}

/// <summary>The spins played of a cycle and its framed cells, named as the client reads them.</summary>
sealed record Cycle(int SpinCount, int[] LockFrameIndexes)
{
    public const int Spins = 10;

    public static readonly Cycle Fresh = new(0, []);
}
