namespace Parlune.Engine;

/// <summary>Plays one sound at a time. Without a clip it is silent and never playing.</summary>
public sealed class SoundSource : Component
{
    SoundClip? clip;
    float volume = 1;
    bool loop;
    bool playing;
    double started;
    IVoice? voice;

    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    public float Volume
    {
        get => volume;
        set
        {
            volume = value;
            ApplyVolume();
        }
    }

    public bool Loop { get => loop; set => loop = value; }

    // By the stage's clock, so that it holds without a speaker and faster than life too.
    public bool Playing => playing && clip is { Gone: false } && (loop || Stage.Clock.Time - started < clip.Length);

    /// <summary>The number of the frame in which it began to play.</summary>
    internal long StartFrame { get; private set; }

    public void Play()
    {
        Stop();
        if (clip == null || !Running)
            return;
        playing = true;
        started = Stage.Clock.Time;
        StartFrame = Stage.Clock.Frame;
        voice = Stage.Sound.Start(this, clip);
    }

    public void Play(SoundClip? sound)
    {
        Clip = sound;
        Play();
    }

    public void Stop()
    {
        if (!playing)
            return;
        playing = false;
        voice?.Stop();
        voice = null;
        Node.Stage?.Sound.End(this);
    }

    protected override void OnDisabled() => Stop();

    internal void ApplyVolume()
    {
        if (voice != null)
            voice.Volume = volume * Stage.Sound.Volume;
    }

    public override void Transfer(Transfer transfer)
    {
        base.Transfer(transfer);
        transfer.Shared(ref clip);
        transfer.Value(ref volume);
        transfer.Value(ref loop);
    }
}
