using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Stonehiss;

/// <summary>The outcomes that can be forced while developing.</summary>
static class Outcomes
{
    /// <summary>Its amount has a bit for each reel that lands gems; the others land none.</summary>
    const string gemsOn = "gems on these reels";
    const int allReels = 0b11111;
    const int rows = 4;
    const int firstRank = 1005;

    static readonly Force choice = Force.Bonus(FeatureRun.WaitingChoice);

    public static Dictionary<string, Force[]> All(Odds odds)
    {
        var respins = new Force(SpinKind.Paid,
            turn => turn.State.Bonus is { Type: Machine112006.Respins } run && run.Total == odds.Respins[0]);
        Force[] Gems(int reels, int times) => [respins, .. Respin(reels).Times(times)];
        Force[] Jackpot(int level) => Gems(1 << level, (odds.Towers[level].Gems + rows - 1) / rows);

        return new(Force.Wins)
        {
            ["wide_2"] = Wide(2),
            ["wide_3"] = Wide(3),
            ["wide_4"] = Wide(4),
            ["wide_5"] = Wide(5),
            ["big_picture"] = Big(symbol => symbol is { IsHit: true, SymbolId: < firstRank, Len: 4 }),
            ["big_rank"] = Big(symbol => symbol is { IsHit: true, SymbolId: >= firstRank, Len: 2 }),
            ["free_spins"] = [choice],
            // Enough lost spins for the longest offer; what a shorter one leaves over waits for the next free spins.
            ["free_spins_no_win"] =
            [
                new(SpinKind.Paid, turn => choice.Fits(turn) && turn.Gains.Length == 0),
                .. Force.LostFreeSpin.Times(odds.Offers.Max(offer => offer.SpinCount)),
            ],
            ["free_spins_respins"] = [choice, Force.Bonus(Machine112006.Respins) with { When = SpinKind.Free }],
            ["respins"] = [respins],
            ["respins_empty"] = Gems(reels: 0, times: odds.Respins[0]),
            ["jackpot_mini"] = Jackpot(0),
            ["jackpot_minor"] = Jackpot(1),
            ["jackpot_major"] = Jackpot(2),
            ["jackpot_grand"] = Jackpot(3),
            ["jackpot_mega"] = Jackpot(4),
            // Three respins fill all towers; the four jackpots that they win on the way take a request each.
            ["all_jackpots"] = Gems(allReels, times: 3 + 4),
        };
    }

    /// <summary>Whether a forced respin lands a gem on a cell of this reel; null leaves it to chance.</summary>
    public static bool? LandsGem(Force? force, int reel) => force?.Hint == gemsOn ? (force.Amount & 1 << reel) != 0 : null;

    static Force Respin(int reels) => new(SpinKind.Bonus, _ => true, gemsOn, reels) { BonusType = Machine112006.Respins };

    static Force[] Wide(int reels) => Plain(extra => extra.CurrentSelectedArea![1] == reels);

    static Force[] Big(Func<BigSymbol?, bool> fits) => Plain(extra => fits(extra.HitSpecialFeatureStatus));

    static Force[] Plain(Func<Extra, bool> fits) =>
        [new(Force.MainReels, turn => !turn.StartsFeature && fits((Extra)turn.Panel.ExtraInfo))];
}
