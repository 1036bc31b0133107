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
    static readonly Force lostFreeSpin = new(SpinKind.Free, turn => !turn.StartsFeature && turn.Gains.Length == 0);
    static readonly Force emptyRespin = new(SpinKind.Bonus, turn => !OffersPick(turn), noCoin);

    public static Dictionary<string, Force[]> All(Odds odds) => new(Force.Wins)
    {
        ["anticipation"] = [new(Force.MainReels, MissesLastScatter)],
        ["free_spins"] = [Force.FreeSpins],
        ["retrigger"] = [Force.Retrigger],
        ["free_spins_no_win"] = [Force.FreeSpins, .. Enumerable.Repeat(lostFreeSpin, odds.FreeSpins.Won)],
        ["dragons"] = [dragons],
        ["dragons_in_free_spins"] = [Force.FreeSpins, dragons with { When = SpinKind.Free }],
        ["respins"] = [respins],
        ["respins_in_last_free_spin"] =
            [Force.FreeSpins, .. Enumerable.Repeat(lostFreeSpin, odds.FreeSpins.Won - 1), respins with { When = SpinKind.Free }],
        ["no_new_coin"] = [respins, .. Enumerable.Repeat(emptyRespin, odds.Respins.Count)],
        ["extra_respins"] = [respins, .. Enumerable.Repeat(emptyRespin, odds.Respins.Count - 1), new(SpinKind.Bonus, OffersPick, noCoin)],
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
        force?.Hint == jackpotCoin && chance.Happens(forcedJackpotChance) ? Board.JackpotCoin(force.Amount) : null;

    /// <summary>Lines alone pay the greatest wins too seldom to wait for them.</summary>
    public static int ExtraWilds(Force? force) => force?.Hint == Force.BigWin ? force.Amount - 1 : 0;

    static Force[] Fill(int panels) => [respins, new(SpinKind.Bonus, _ => true, fillPanels, panels)];

    static Force[] Jackpot(int level) =>
    [
        respins,
        new(SpinKind.Bonus, turn => turn.State.Bonus!.Locked!.Any(coin => Board.JackpotLevel(coin) == level), jackpotCoin, level),
    ];

    static bool WakesDragons(Turn turn) => turn.Panel.ExtraInfo is Extra { IsHitSpecialFeature: true };

    static bool OffersPick(Turn turn) => turn.Panel.ExtraInfo is Extra { ExtraRespinTimes: not null };

    static bool MissesLastScatter(Turn turn) =>
        !turn.StartsFeature && turn.Panel.PanelInfos![0].Panel.CellsOf(Symbol.Scatter) is [{ Col: 0 }, { Col: 2 }];
}
