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

    /// <summary>What <see cref="MachineAudio.PlaySound"/> puts before a name, if not "Slot_", the machine's id and "_".</summary>
    public string? soundPrefix;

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
