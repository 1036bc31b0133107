namespace Parlune.Server.Slots;

/// <summary>A prize as odds and client write it: a number of total bets, or -1, -2 and so on for the jackpots from level 0 up.</summary>
public static class Prize
{
    public static int OfJackpot(int level) => -1 - level;

    /// <summary>Null for a prize in total bets.</summary>
    public static int? JackpotLevel(double prize) => prize < 0 ? -1 - (int)prize : null;

    /// <summary>In decimals, so that tenths stay whole.</summary>
    public static long Chips(double totalBets, long totalBet) => (long)((decimal)totalBets * totalBet);
}
