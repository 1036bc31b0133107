using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Coinscale;

/// <summary>The outcomes that can be forced while developing, and how the reels are helped towards the rare ones.</summary>
static class Outcomes
{
    /// <summary>The hint's amount has a bit for each panel that a respin fills.</summary>
    const string fillPanels = "fill panels";
    const string noCoin = "no coin";

    /// <summary>The hint's amount is the jackpot's level.</summary>
    const string jackpotCoin = "jackpot coin";
    const double forcedJackpotChance = .2;

    static readonly Force respins = new(Force.MainReels, turn => turn.State.Bonus is not null && !WakesDragons(turn));
    static readonly Force dragons = new(Force.MainReels, WakesDragons);
    static readonly Force emptyRespin = new(SpinKind.Bonus, turn => !OffersPick(turn), noCoin);

    public static Dictionary<string, Force[]> All(Odds odds) => new(Force.Wins)
    {
        ["anticipation"] = [Force.Anticipation(Force.MainReels, firstReel: 0, secondReel: 2)],
        ["free_spins"] = [Force.FreeSpins],
        ["retrigger"] = [Force.Retrigger],
        ["free_spins_no_win"] = [Force.FreeSpins, .. Force.LostFreeSpin.Times(odds.FreeSpins.Won)],
        ["dragons"] = [dragons],
        ["dragons_in_free_spins"] = [Force.FreeSpins, dragons with { When = SpinKind.Free }],
        ["respins"] = [respins],
        ["respins_in_last_free_spin"] =
            [Force.FreeSpins, .. Force.LostFreeSpin.Times(odds.FreeSpins.Won - 1), respins with { When = SpinKind.Free }],
        ["no_new_coin"] = [respins, .. emptyRespin.Times(odds.Respins.Count)],
        ["extra_respins"] = [respins, .. emptyRespin.Times(odds.Respins.Count - 1), new(SpinKind.Bonus, OffersPick, noCoin)],
        ["mini"] = Jackpot(0),
        ["minor"] = Jackpot(1),
        ["maxi"] = Jackpot(2),
        ["major"] = Jackpot(3),
        ["grand"] = Jackpot(4),
        ["full_panel"] = Fill(1 << Board.MainPanel),
        ["full_board"] = Fill(1 << Board.MainPanel | 1 << Board.UpperPanel),
    };

    /// <summary>Whether a forced respin lays a coin on an empty cell; null leaves it to chance.</summary>
    public static bool? Lands(Force? force, Cell cell) => force?.Hint switch
    {
        fillPanels when (force.Amount & 1 << Board.PanelOf(cell.Col)) != 0 => true,
        noCoin => false,
        _ => null,
    };

    /// <summary>The value of a coin in a forced respin; null leaves it to the odds.</summary>
    public static double? CoinValue(Force? force, Chance chance) =>
        force?.Hint == jackpotCoin && chance.Happens(forcedJackpotChance) ? Prize.OfJackpot(force.Amount) : null;

    static Force[] Fill(int panels) => [respins, new(SpinKind.Bonus, _ => true, fillPanels, panels)];

    static Force[] Jackpot(int level) =>
    [
        respins,
        new(SpinKind.Bonus, turn => turn.State.Bonus!.Locked!.Any(coin => Prize.JackpotLevel(coin.Param) == level), jackpotCoin, level),
    ];

    static bool WakesDragons(Turn turn) => turn.Panel.ExtraInfo is Extra { IsHitSpecialFeature: true };

    static bool OffersPick(Turn turn) => turn.Panel.ExtraInfo is Extra { ExtraRespinTimes: not null };
}
