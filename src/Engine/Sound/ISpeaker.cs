namespace Parlune.Engine;

/// <summary>Where sound is heard. Without one the game runs the same, silently.</summary>
public interface ISpeaker : IDisposable
{
    IVoice Play(SoundClip clip, float volume, bool loop);
}

/// <summary>One sound that is being heard.</summary>
public interface IVoice
{
    float Volume { set; }
    void Stop();
}
