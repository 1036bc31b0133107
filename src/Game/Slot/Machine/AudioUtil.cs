using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix.Slot;

public enum MusicType { Normal, Free, Link, Bonus, Scatter, Collect }

/// <summary>
/// The sound of the machine the player is in: one music, and any number of effects. The player's sound switch is the
/// stage's master volume; only the music switch comes through here.
/// </summary>
public class AudioUtil
{
    readonly List<SoundSource> audioSourcePool = [];
    readonly Dictionary<MusicType, string> musicNameDict = [];
    ISlotLogicContext? context;
    ISlotResourceProvider? provider;
    Node parent = null!;
    SoundSource? musicSource;
    Routine? fadeAction;
    Routine? audioFadeAction;
    bool musicEnabled = true;
    bool paused;
    float musicMaxVolume = 1;

    public static AudioUtil Instance { get; } = new();

    /// <summary>What the addresses of the running machine's own sounds begin with.</summary>
    public string SoundPrefix { get; private set; } = "";

    public static void Initialization(ISlotLogicContext context) => Instance.UpdateContext(context);

    public void UpdateContext(ISlotLogicContext inContext)
    {
        context = inContext;
        provider = inContext.ResourceProvider;
        parent = inContext.GetTransform();
        audioSourcePool.Clear();
        musicNameDict.Clear();
        musicSource = null;
        // A machine that was left while its music was paused must not silence this one.
        UnPauseMusic();
        var names = inContext.MachineState.machineConfig.GetAudioConfig();
        SoundPrefix = names?.soundPrefix ?? $"Slot_{inContext.SubjectId}_";
        if (names == null)
            return;
        Name(MusicType.Normal, names.normalBg);
        Name(MusicType.Bonus, names.bonusBg);
        Name(MusicType.Free, names.freeBg);
        Name(MusicType.Link, names.linkBg);
        Name(MusicType.Scatter, names.scatterBg);
        Name(MusicType.Collect, names.collectBg);
    }

    void Name(MusicType type, string? name)
    {
        if (!string.IsNullOrEmpty(name))
            musicNameDict.Add(type, name);
    }

    public void PlayMusic(MusicType type, bool loop)
    {
        if (!musicNameDict.ContainsKey(type))
            return;
        musicSource ??= CreateSource(parent);
        if (!ChangeMusic(musicSource, type, loop))
            return;
        // A fade-out that is still running would mute the new music.
        fadeAction?.Stop();
        musicSource.Volume = musicMaxVolume;
        if (!musicSource.Playing)
            musicSource.Play();
    }

    /// <summary>The base game's music takes over from a feature's, as loud as that was: most features end in silence.</summary>
    public void EndFeatureMusic()
    {
        if (musicSource is { Playing: true } && ChangeMusic(musicSource, MusicType.Normal, loop: true) && !musicSource.Playing)
            musicSource.Play();
    }

    /// <summary>False when there is no such clip. Another one does not play yet.</summary>
    bool ChangeMusic(SoundSource source, MusicType type, bool loop)
    {
        if (source.Clip == null || source.Clip.Name != musicNameDict.GetValueOrDefault(type))
        {
            source.Clip = GetMusicAudioClip(type);
            source.Loop = loop;
        }
        return source.Clip != null;
    }

    SoundClip? GetMusicAudioClip(MusicType type) =>
        musicNameDict.TryGetValue(type, out string? name) ? provider?.GetAudioClip(name) : null;

    /// <summary>The music keeps playing muted, so that it resumes at the right position.</summary>
    public void PauseMusic()
    {
        paused = true;
        SetMusicVolume(0);
    }

    public void UnPauseMusic()
    {
        // A dialog that closes may uncover another one. The machine calls again when it goes on.
        if (context is SlotContext { ContextPaused: true, InternalPaused: false })
            return;
        paused = false;
        SetMusicVolume(musicEnabled ? 1 : 0);
    }

    void SetMusicVolume(float volume)
    {
        musicMaxVolume = volume;
        if (musicSource != null)
            musicSource.Volume = volume;
    }

    public void OnMusicEnabled(bool enabled)
    {
        if (enabled == musicEnabled)
            return;
        if (!enabled)
            fadeAction?.Stop();
        musicEnabled = enabled;
        SetMusicVolume(enabled ? 1 : 0);
    }

    /// <summary>A start volume below 0 means the current one.</summary>
    public void FadeMusicTo(float volume, float duration, float startVolume)
    {
        if (!musicEnabled)
            return;
        fadeAction?.Stop();
        fadeAction = Fade(musicSource, volume, duration, startVolume);
    }

    public void FadeOutMusic(float duration, float startVolume) => FadeMusicTo(0, duration, startVolume);

    public void FadeInMusic(float duration, float startVolume) => FadeMusicTo(1, duration, startVolume);

    /// <summary>Plays an effect on a free source of its owner, the machine itself unless said otherwise.</summary>
    public SoundSource PlayAudioFx(string clipName, bool loop = false, Node? owner = null)
    {
        owner ??= parent;
        var source = audioSourcePool.Find(item => item.Node == owner && !item.Playing && item != musicSource) ?? CreateSource(owner);
        source.Clip = provider?.GetAudioClip(clipName);
        source.Volume = 1;
        source.Loop = loop;
        source.Play();
        return source;
    }

    public SoundSource? GetCurAudioFx(string clipName) => audioSourcePool.Find(source => source.Clip?.Name == clipName);

    public void StopAudioFx(string clipName)
    {
        foreach (var source in audioSourcePool)
        {
            if (source.Clip?.Name == clipName)
                source.Stop();
        }
    }

    public void StopAllAudioFx()
    {
        foreach (var source in audioSourcePool)
            source.Stop();
    }

    public void FadeAudioTo(string clipName, float volume, float duration, float startVolume)
    {
        audioFadeAction?.Stop();
        audioFadeAction = Fade(GetCurAudioFx(clipName), volume, duration, startVolume);
    }

    public void FadeOutAudio(string clipName, float duration, float startVolume) =>
        FadeAudioTo(clipName, 0, duration, startVolume);

    public void OnDestroy()
    {
        fadeAction?.Stop();
        StopAllAudioFx();
        audioSourcePool.Clear();
        musicSource = null;
        musicNameDict.Clear();
        // This object outlives the machine, and must not keep its scene. A late effect finds no clip and stays silent.
        provider = null;
        context = null;
        fadeAction = audioFadeAction = null;
        parent = new Node("Silence");
    }

    SoundSource CreateSource(Node owner)
    {
        var source = owner.Add<SoundSource>();
        audioSourcePool.Add(source);
        return source;
    }

    Routine? Fade(SoundSource? source, float volume, float duration, float startVolume)
    {
        if (source is not { Playing: true })
            return null;
        if (startVolume >= 0)
            source.Volume = startVolume;
        if (duration > 0)
            return context?.StartCoroutine(Fading(source, volume, duration));
        source.Volume = volume;
        return null;
    }

    IEnumerator<Wait> Fading(SoundSource source, float volume, float duration)
    {
        float start = source.Volume;
        for (float time = 0; time < duration;)
        {
            // It goes on after the pause, in which all is silent.
            if (!paused)
            {
                time += Launch.Stage.Clock.Delta;
                source.Volume = float.Lerp(start, volume, Math.Min(1, time / duration));
            }
            yield return Wait.Frame;
        }
    }
}
