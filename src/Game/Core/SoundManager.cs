using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

/// <summary>Music and sounds outside of the machines, by address. The player's two switches hold.</summary>
public sealed class SoundManager
{
    const float FadeTime = .6f;

    // Music that is switched off runs on unheard, so that switching it on continues it.
    const float Unheard = .00001f;

    readonly Node soundContainer = Launch.Stage.Root.Need("Global/SoundManager");
    readonly List<SoundSource> sfxAudioSourceList = [];
    readonly Dictionary<string, AssetLoadingTask> soundAssetsDict = [];
    readonly EventBus.Listener? listener;
    SoundSource? bgAudioSource;
    string? wantedMusic;

    SoundManager() => listener = EventBus.Subscribe<EventMusicEnabled>(OnMusicEnabled);

    public static SoundManager? Instance { get; private set; }

    static float MusicMaxVolume => Client.Player.musicEnabled ? 1 : Unheard;

    public static void Initialization() => Instance = new SoundManager();

    public static void Destroy()
    {
        Instance?.Clear();
        Instance?.ClearListener();
        Instance = null;
    }

    public static void PlaySlotClickSound() => Instance?.PlaySfx("Slot_Click01");

    /// <summary>Replaces the music at once; the new one fades in. What plays already goes on.</summary>
    public void PlayBgMusic(string address)
    {
        if (wantedMusic == address)
            return;
        wantedMusic = address;
        bgAudioSource ??= soundContainer.Add<SoundSource>();
        bgAudioSource.Stop();
        WithClip(address, clip =>
        {
            if (wantedMusic != address)
                return;
            bgAudioSource.Loop = true;
            bgAudioSource.Volume = 0;
            bgAudioSource.Play(clip);
            FadeMusic(MusicMaxVolume);
        }, missing: () =>
        {
            if (wantedMusic == address)
                wantedMusic = null;
        });
    }

    public void StopBgMusic()
    {
        wantedMusic = null;
        if (bgAudioSource is { Playing: true })
            FadeMusic(0).OnEnd(bgAudioSource.Stop);
    }

    public void PlaySfx(string address)
    {
        if (Client.Player.soundEnabled)
            WithClip(address, clip => GetAudioSource().Play(clip));
    }

    /// <summary>The source whose sound has this text in its name, to stop it.</summary>
    public SoundSource? GetAudioSourceBySfx(string address) =>
        sfxAudioSourceList.Find(source => source.Clip?.Name.Contains(address) == true);

    /// <summary>Runs now when the clip is at hand, else when it has loaded; a sound that can't be loaded is silent.</summary>
    void WithClip(string address, Action<SoundClip> play, Action? missing = null)
    {
        if (soundAssetsDict.TryGetValue(address, out var cached))
        {
            if (cached.GetAsset<SoundClip>() is { } clip)
                play(clip);
            return;
        }
        Client.Assets.LoadAsset(address, task =>
        {
            if (task.GetAsset<SoundClip>() is { } clip)
                play(clip);
            if (!soundAssetsDict.TryAdd(address, task))
                task.Release();
        }, _ => missing?.Invoke());
    }

    Tween FadeMusic(float volume)
    {
        Launch.Stage.Tweens.Stop(bgAudioSource!);
        return bgAudioSource!.TweenVolume(volume, FadeTime);
    }

    SoundSource GetAudioSource()
    {
        var source = sfxAudioSourceList.Find(static source => !source.Playing);
        if (source == null)
            sfxAudioSourceList.Add(source = soundContainer.Add<SoundSource>());
        return source;
    }

    void OnMusicEnabled(EventMusicEnabled _)
    {
        // Music that was replaced meanwhile stays silent or fades out.
        if (wantedMusic == null || bgAudioSource == null)
            return;
        Launch.Stage.Tweens.Stop(bgAudioSource);
        bgAudioSource.Volume = MusicMaxVolume;
    }

    void ClearListener() => EventBus.UnSubscribe(listener);

    void Clear()
    {
        wantedMusic = null;
        bgAudioSource?.Remove();
        foreach (var source in sfxAudioSourceList)
            source.Remove();
        foreach (var task in soundAssetsDict.Values)
            task.Release();
        soundAssetsDict.Clear();
    }
}
