namespace Parlune.Server.Slots;

/// <summary>Symbol ids that mean the same on every machine, for client and server alike.</summary>
public static class Symbol
{
    public const int Wild = 1;
    public const int Scatter = 2;
    public const int Blank = 3;
    public const int Jackpot = 6;

    /// <summary>Symbols that lines pay for begin here.</summary>
    public const int FirstOrdinary = 1000;

    public static bool IsWild(int id) => id is Wild or (> 1100 and < 1200);
    public static bool IsOrdinary(int id) => id is >= FirstOrdinary and <= 1100;
}
