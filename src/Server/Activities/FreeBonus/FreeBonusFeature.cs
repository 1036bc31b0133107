/*
 * Serves three claims on two timers: one for the wheel, and one that the free coins and the wonder
 * slot share. Use picks the claim by its action number; the claim checks the saved state, saves
 * the new one, grants the chips and returns the answer. Coin claims count up until the wonder slot
 * takes their place on the shared timer, and playing it sets the count back to 0. Amounts follow
 * from the player's level, and times are in milliseconds.
 */
using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;

namespace Parlune.Server.Activities.FreeBonus;

/// <summary>The daily wheel, and the free coins whose timer leads to the wonder slot after every fourth claim.</summary>
sealed class FreeBonusFeature : Feature, IClientFeature
{
    const int claimWheel = 401;
    const int claimCoins = 402;
    const int claimWonderSlot = 403;
    /// <summary>
    /// Equal to claimCoins, but this one marks a message to the client, while the others are
    /// actions that come from it.
    /// </summary>
    const int baseInfoResult = 402;

    readonly Saved<FreeBonusState> saved;

    public FreeBonusFeature(Casino casino) : base(casino) => saved = new("free bonus", CatchUp);

    public FreeBonusTable Table { get; } = JsonTable.Load<FreeBonusTable>("FreeBonus.json");
    public FeatureType Type => FeatureType.FreeBonus;

    public override DevCommand[] Commands =>
    [
        new("wheel SECTOR", "the daily wheel is ready at the next login, and rests on this sector (0 to 13)", (request, words) =>
            saved.Set(request, saved.Get(request) with { NextWheel = 0, ForcedSector = Table.Wheel.ParseIndex(words[0]) })),
        new("wonder-slot ROW", "the wonder slot is ready at the next login, and pays this row (0 is the jackpot)", (request, words) =>
            saved.Set(request, saved.Get(request) with
            {
                NextClaim = 0,
                Claims = FreeBonusState.ClaimsToSlot,
                ForcedRow = Table.WonderSlot.ParseIndex(words[0]),
            })),
        new("bonus-wait SECONDS", "no free bonus is ready for so long, and the game is not told", (request, words) =>
        {
            // The long factor keeps the product from overflowing: 3,000,000 seconds are
            // 3,000,000,000 ms, more than an int holds.
            long end = request.Now + int.Parse(words[0]) * 1000L;
            saved.Set(request, saved.Get(request) with { NextWheel = end, NextClaim = end });
        }),
    ];

    // The client adds three seconds to any time that it is given, so what is ready has none.
    public object Info(Request request) => Describe(request, type: null, end => request.Now < end ? request.TimeLeft(end) : null);

    /// <summary>
    /// Both times go out as null, whatever the timers hold, so this message does not tell how long
    /// a wait still lasts.
    /// </summary>
    public override void OnLevelUp(Request request) => request.Report(Type, Describe(request, baseInfoResult, timeLeft: _ => null));

    public object? Use(Request request, int action, Fields data) => action switch
    {
        claimWheel => ClaimWheel(request),
        claimCoins => ClaimCoins(request),
        claimWonderSlot => ClaimWonderSlot(request),
        _ => throw RefusedException.UnknownAction(action),
    };

    /// <summary>The percent by which the free coins grow at this level, and the wonder slot's new jackpot; 0 at most levels.</summary>
    public (long Percent, long Jackpot) GrowthAt(long level) => Coins(level) == Coins(level - 1)
        ? default
        : (100 * Coins(level) / Coins(level - 1) - 100, (long)(Coins(level) * Table.WonderSlot.Jackpot.BaseValue));

    /// <summary>
    /// Takes the last row in file order whose level is not above the given one, so rows must be
    /// sorted by rising level. With rows for levels 1 and 5, level 4 gets the chips of row 1. A
    /// level below the first row makes Last throw, and GrowthAt also asks for the level before its
    /// own.
    /// </summary>
    long Coins(long level) => Table.Levels.Last(row => row.Level <= level).Chips;

    FreeBonusState CatchUp(Request request, FreeBonusState state) => state with
    {
        NextWheel = request.WaitEnd(state.NextWheel, Table.WheelWait),
        NextClaim = request.WaitEnd(state.NextClaim, Table.ClaimWait),
    };

    /// <summary>
    /// The caller chooses through timeLeft how the end of a wait is shown; the rest is the same for
    /// both callers.
    /// </summary>
    object Describe(Request request, int? type, Func<long, long?> timeLeft)
    {
        var state = saved.Get(request);
        long coins = Coins(request.Player.Level);
        return new
        {
            type,
            superWheelInfo = new
            {
                nextTime = timeLeft(state.NextWheel),
                wheelChips = Table.Wheel.Chips(coins),
                privateJackpotInfo = Table.Wheel.Ticker(request, coins),
            },
            wonderSlotsInfo = new
            {
                status = state.Status(),
                nextTime = timeLeft(state.NextClaim),
                hourlyBonusChips = coins,
                totalBet = coins,
                progress = state.Claims,
                lineWinRates = Table.WonderSlot.Rates(),
                privateJackpotInfo = Table.WonderSlot.Ticker(request, coins),
            },
            crazySlotsInfo = Casino.Features.Get<LuxurySlot>().Describe(request),
        };
    }

    object ClaimWheel(Request request)
    {
        var state = saved.Get(request);
        // A claim at exactly NextWheel is accepted.
        if (request.Now < state.NextWheel)
            throw new RefusedException("wheel not ready");
        var win = Table.Wheel.Play(request, Coins(request.Player.Level), request.Vip.DailyWheelMultiple, state.ForcedSector);
        // The full wait serves twice: as the time left in the answer, and added to now for the
        // saved end.
        long nextTime = (long)Table.WheelWait.TotalMilliseconds;
        // Saved before the chips are granted, so a save that throws pays nothing. The forced
        // sector is cleared in the same step and serves one spin only.
        saved.Set(request, state with { NextWheel = request.Now + nextTime, ForcedSector = null });
        return new { nextTime, win.HitIndex, win.BaseChips, win.VipChips, chipsSettlement = request.GrantChips(win.Total) };
    }

    object ClaimCoins(Request request)
    {
        // The state returned is the one after this claim. With 3 claims before, the answer has
        // progress 4 and the status WonderSlot, though this claim still pays coins.
        var state = CountClaim(request, ClaimKind.Coins);
        return new
        {
            nextTime = request.TimeLeft(state.NextClaim),
            status = state.Status(),
            progress = state.Claims,
            chipsSettlement = request.GrantChips(Coins(request.Player.Level)),
        };
    }

    object ClaimWonderSlot(Request request)
    {
        // The count is already 0 here, so the answer shows progress 0 and the status Coins.
        var state = CountClaim(request, ClaimKind.WonderSlot);
        var win = Table.WonderSlot.Play(request, Coins(request.Player.Level), request.Vip.WonderSlotsMultiple, state.ForcedRow);
        // Builds on the state that CountClaim returned and saved. Starting from an older copy
        // would bring back the old timer and count.
        saved.Set(request, state with { ForcedRow = null });
        return new
        {
            nextTime = request.TimeLeft(state.NextClaim),
            status = state.Status(),
            progress = state.Claims,
            win.HitIndex,
            win.BaseChips,
            win.VipChips,
            lineSymbolIds = PrizeGame.Symbols(win),
            chipsSettlement = request.GrantChips(win.Total),
        };
    }

    /// <summary>Refuses a claim that is not due, and starts the timer again.</summary>
    FreeBonusState CountClaim(Request request, ClaimKind kind)
    {
        var state = saved.Get(request);
        // Time and kind must both fit: coins are refused once 4 claims are counted, and the wonder
        // slot before that.
        if (request.Now < state.NextClaim || state.Status() != kind)
            throw new RefusedException("free bonus not ready");
        // The new wait runs from now and not from the old end, so claiming late does not shorten
        // the next wait.
        state = state with
        {
            Claims = kind == ClaimKind.Coins ? state.Claims + 1 : 0,
            NextClaim = request.Now + (long)Table.ClaimWait.TotalMilliseconds,
        };
        saved.Set(request, state);
        return state;
    }
}

enum ClaimKind { Coins = 1, WonderSlot = 2 }

/// <summary>
/// Cannot be changed in place: a copy made by "with" lasts only if it goes to saved.Set.
/// </summary>
sealed record FreeBonusState
{
    public const int ClaimsToSlot = 4;

    public long NextWheel { get; init; }
    public long NextClaim { get; init; }

    /// <summary>Of free coins, since the last wonder slot.</summary>
    public int Claims { get; init; }

    /// <summary>
    /// Null in ordinary play; a command sets it, and the next wheel claim clears it.
    /// </summary>
    public int? ForcedSector { get; init; }
    public int? ForcedRow { get; init; }

    /// <summary>
    /// Derived from the count and not stored, so the two cannot disagree: 0 to 3 give Coins, 4
    /// gives WonderSlot.
    /// </summary>
    public ClaimKind Status() => Claims < ClaimsToSlot ? ClaimKind.Coins : ClaimKind.WonderSlot;
}

sealed record FreeBonusTable(
    FreeCoinsRow[] Levels, double ClaimMinutes, double WheelHours, PrizeGame Wheel, PrizeGame WonderSlot,
    int LuxuryPrice, double LuxuryBetDollars, PrizeGame LuxurySlot)
{
    /// <summary>
    /// Fractions count: 1.5 minutes become 90,000 ms in CountClaim.
    /// </summary>
    public TimeSpan ClaimWait => TimeSpan.FromMinutes(ClaimMinutes);
    public TimeSpan WheelWait => TimeSpan.FromHours(WheelHours);
}

sealed record FreeCoinsRow(long Level, long Chips);
