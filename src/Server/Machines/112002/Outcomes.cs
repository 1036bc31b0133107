using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Pearldeep;

/// <summary>The outcomes that can be forced while developing, and how the reels are helped towards the rare ones.</summary>
static class Outcomes
{
    /// <summary>The hint's amount has a bit for each reel that a respin fills.</summary>
    const string fillReels = "fill reels";
    const string leaveOneCell = "leave one cell";
    const int allReels = 0b11111;

    static readonly Force respins = Force.Bonus(Machine112002.Respins);
    static readonly Force respinsInFreeSpin = respins with { When = SpinKind.Free };

    public static Dictionary<string, Force[]> All(Odds odds) => new(Force.Wins)
    {
        ["anticipation"] = [Force.Anticipation(Force.MainReels, firstReel: 0, secondReel: 2)],
        ["free_spins"] = [Force.FreeSpins],
        ["retrigger"] = [Force.Retrigger],
        ["free_spins_no_win"] = [Force.FreeSpins, .. Force.LostFreeSpin.Times(odds.FreeSpins.Won)],
        ["respins"] = [respins],
        ["respins_in_free_spins"] = [Force.FreeSpins, respinsInFreeSpin],
        ["respins_in_last_free_spin"] = [Force.FreeSpins, .. Force.LostFreeSpin.Times(odds.FreeSpins.Won - 1), respinsInFreeSpin],
        ["one_cell_short"] = [respins, new(SpinKind.Bonus, _ => true, leaveOneCell)],
        ["mini"] = Jackpot(0),
        ["minor"] = Jackpot(1),
        ["major"] = Jackpot(2),
        ["grand"] = Jackpot(3),
        ["full_board"] = [respins, new(SpinKind.Bonus, turn => turn.State.Bonus!.Stage == RunStage.Award, fillReels, allReels)],
    };

    /// <summary>Whether a forced respin lays a pearl on an empty cell; null leaves it to chance.</summary>
    public static bool? Lands(Force? force, int reel, bool fillsReel) => force?.Hint switch
    {
        fillReels when (force.Amount & 1 << reel) != 0 => true,
        leaveOneCell => !fillsReel,
        _ => null,
    };

    static Force[] Jackpot(int level) => [respins, Force.Jackpot(SpinKind.Bonus, level, fillReels, 1 << Machine112002.ReelOf(level))];
}
