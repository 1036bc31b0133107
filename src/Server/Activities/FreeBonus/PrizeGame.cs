using Parlune.Server.Features;
using Parlune.Server.Slots;

namespace Parlune.Server.Activities.FreeBonus;

/// <summary>The wheel or one of the two bonus slots. Prizes and jackpot count in bets, and the bet grows with the player's level.</summary>
sealed record PrizeGame(PrizeRow[] Prizes, Jackpot Jackpot)
{
    const int jackpotSymbol = 7;
    const int reels = 3;

    /// <summary>What each prize pays; 0 for the jackpots.</summary>
    public long[] Chips(long bet) => [.. Prizes.Select(prize => (long)Math.Round(prize.Value * bet))];

    public int[] Rates() => [.. Prizes.Select(prize => (int)prize.Value)];

    /// <summary>The ticker as the client counts it on, in whole chips.</summary>
    public object Ticker(Request request, long bet)
    {
        var ticker = At(bet);
        return new { jackpotValue = Value(request, bet), ticker.BaseValue, ticker.MaxValue, ticker.IncPerSec, ticker.JackpotLevelRatios };
    }

    /// <param name="forced">The prize that a developer has asked for.</param>
    public PrizeWin Play(Request request, long bet, double vipMultiple, int? forced)
    {
        int index = forced ?? request.Chance.Pick([.. Prizes.Select(prize => prize.Weight)]);
        long chips = Prizes[index].Jackpot is { } level ? (long)Jackpot.Rate(level, Value(request, bet)) : Chips(bet)[index];
        return new PrizeWin(index, chips, (long)(chips * ((decimal)vipMultiple - 1)));
    }

    /// <summary>The prize that a development command names.</summary>
    public int ParseIndex(string word) =>
        int.Parse(word) is var index and >= 0 && index < Prizes.Length ? index : throw new FormatException();

    /// <summary>Row k of a slot's pay table is three of symbol k.</summary>
    public static int[] Symbols(PrizeWin win) => [.. Enumerable.Repeat(win.HitIndex == 0 ? jackpotSymbol : win.HitIndex, reels)];

    double Value(Request request, long bet) => At(bet).ValueAt(DateTimeOffset.FromUnixTimeMilliseconds(request.Now));

    Jackpot At(long bet) =>
        Jackpot with { BaseValue = Jackpot.BaseValue * bet, MaxValue = Jackpot.MaxValue * bet, IncPerSec = Jackpot.IncPerSec * bet };
}

/// <summary>So many bets, or a level of the jackpot.</summary>
sealed record PrizeRow(double Value, int? Jackpot, int Weight);

readonly record struct PrizeWin(int HitIndex, long BaseChips, long VipChips)
{
    public long Total => BaseChips + VipChips;
}
