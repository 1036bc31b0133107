namespace Parlune.Server.Slots;

/// <summary>Symbol ids that mean the same on every machine, for client and server alike.</summary>
public static class Symbol
{
    public const int Wild = 1;
    public const int Scatter = 2;
    public const int Blank = 3;
    public const int Jackpot = 6;

    /// <summary>The range of symbols that paylines can pay for.</summary>
    public const int FirstOrdinary = 1000;
    public const int LastOrdinary = 1100;

    public static bool IsWild(int id) => id is Wild or (> 1100 and < 1200);
    public static bool IsOrdinary(int id) => id is >= FirstOrdinary and <= LastOrdinary;
}
