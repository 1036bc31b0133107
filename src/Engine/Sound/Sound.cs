namespace Parlune.Engine;

/// <summary>The sound of a stage: a master volume over all sources that play.</summary>
public sealed class Sound : IDisposable
{
    readonly ISpeaker? speaker;
    readonly List<SoundSource> playing = [];
    float volume = 1;

    internal Sound(ISpeaker? speaker) => this.speaker = speaker;

    /// <summary>0 silences everything; what plays runs on.</summary>
    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            foreach (var source in playing)
                source.ApplyVolume();
        }
    }

    /// <summary>The sources that play now.</summary>
    public IReadOnlyList<SoundSource> Playing => playing;

    /// <summary>Reels that stop in the same frame start the same sound. It is heard once, as each further one would only make it louder.</summary>
    internal IVoice? Start(SoundSource source, SoundClip clip)
    {
        bool heard = !source.Loop && playing.Exists(other => other.Clip == clip && other.StartFrame == source.StartFrame);
        playing.Add(source);
        return heard ? null : speaker?.Play(clip, source.Volume * volume, source.Loop);
    }

    internal void End(SoundSource source) => playing.Remove(source);

    internal void Update()
    {
        for (int i = playing.Count - 1; i >= 0; i--)
        {
            if (!playing[i].Playing)
                playing[i].Stop();
        }
    }

    internal void Clear()
    {
        foreach (var source in playing.ToArray())
            source.Stop();
        volume = 1;
    }

    public void Dispose() => speaker?.Dispose();
}
