namespace Hotfix.Slot;

/// <summary>The everyday calls of <see cref="AudioUtil"/>, for machines to import with <c>using static</c>.</summary>
public static class MachineAudio
{
    public const float MusicFadeTime = 1;
    public const float FromCurrentVolume = -1;

    /// <summary>The address of one of the machine's own sounds.</summary>
    public static string Sound(string name) => AudioUtil.Instance.SoundPrefix + name;

    public static void PlaySound(string name) => AudioUtil.Instance.PlayAudioFx(Sound(name));

    public static void StopSound(string name) => AudioUtil.Instance.StopAudioFx(Sound(name));

    public static void PlayMusic(MusicType type) => AudioUtil.Instance.PlayMusic(type, loop: true);

    public static void FadeOutMusic(float time = MusicFadeTime) => AudioUtil.Instance.FadeOutMusic(time, FromCurrentVolume);

    public static void FadeInMusic(float time = MusicFadeTime) => AudioUtil.Instance.FadeInMusic(time, FromCurrentVolume);
}
