namespace Hotfix.Slot;

/// <summary>A machine's music and win sounds, filled by field name.</summary>
public class AudioConfig
{
    public string normalBg = "";
    public string freeBg = "";
    public string linkBg = "";
    public string bonusBg = "";
    public string scatterBg = "";
    public string collectBg = "";
    public string FreeRing = "";

    /// <summary>The first one serves win level 1.</summary>
    public List<WinLevelAudioConfig>? winAudioConfig;
}

public class WinLevelAudioConfig
{
    const string DefaultSound = "win_effect_smallwin";

    public int winLevel = 1;
    public string audioName = DefaultSound;
    public string freeAudioName = DefaultSound;
    public string? stopAudioName;
    public string? freeStopAudioName;

    public WinLevelAudioConfig()
    {
    }

    public WinLevelAudioConfig(int winLevel, string audioName, string freeAudioName)
    {
        this.winLevel = winLevel;
        this.audioName = audioName;
        this.freeAudioName = freeAudioName;
    }
}

/// <summary>How big a win is for its bet. From <see cref="BIG_WIN"/> on it gets a show of its own.</summary>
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
