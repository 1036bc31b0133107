using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>The outcomes that can be forced while developing.</summary>
static class Outcomes
{
    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["free_spins"] = [Force.FreeSpins],
        ["most_wilds"] = [new(SpinKind.Paid, turn => ((State)turn.State).LockedWilds.Length == 4)],
    };
}
