using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Boltbelly;

/// <summary>The outcomes that can be forced while developing.</summary>
static class Outcomes
{
    public static readonly IReadOnlyDictionary<string, Force[]> All = new Dictionary<string, Force[]>(Force.Wins)
    {
        ["free_spins"] = [Force.FreeSpins],
        ["most_wilds"] = [new(SpinKind.Paid, turn => ((State)turn.State).LockedWilds.Length == 4)],
        ["respins"] = [Force.Bonus(Robots.Type)],
        ["jackpot_2x"] = Jackpot(0),
        ["jackpot_3x"] = Jackpot(1),
        ["jackpot_5x"] = Jackpot(2),
        ["jackpot_grand"] = [Force.Bonus(Robots.Type), new(SpinKind.Bonus, turn => ((State)turn.State).Grand > 0, Robots.FullBoard)],
    };

    static Force[] Jackpot(int kind) =>
    [
        Force.Bonus(Robots.Type),
        new(SpinKind.Bonus, turn => ((State)turn.State).MiniSpins.Any(spin => spin.IsJackpot && spin.Kind == kind), Robots.LastRobot, kind),
    ];
}
