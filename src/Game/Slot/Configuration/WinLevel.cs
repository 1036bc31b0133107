namespace Hotfix.Slot;

/// <summary>How big a win is for its bet. From <see cref="BIG_WIN"/> on it is celebrated.</summary>
public static class WinLevel
{
    public const int UNDEFINED = 0;
    public const int TINY_WIN = 1;
    public const int LITTLE_WIN = 2;
    public const int WIN = 3;
    public const int SMALL_WIN = 4;
    public const int BIG_WIN = 5;
    public const int MEGA_WIN = 6;
    public const int EPIC_WIN = 7;
    public const int ULTRA_WIN = 8;
}
