/*
 * Plays sound clips through SDL audio streams, one for each voice that has something to play. Play
 * only lists a voice and wakes the worker thread, which decodes clips into Samples and keeps each
 * voice's stream filled a little ahead. SDL mixes the streams on its own thread and passes the mix
 * through the Limiter. One lock guards the list of voices, and each voice has another for its
 * stream, since callers and worker both touch them.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Parlune.Engine;

/// <summary>
/// Plays sounds on the computer's loudspeakers; SDL mixes them. A worker decodes and feeds all that is heard, so a
/// slow frame causes no dropout, and a loop has no gap.
/// </summary>
sealed unsafe class SdlSpeaker : ISpeaker
{
    // What is decoded ahead of what is heard, and how often the worker looks after it.
    const float AheadSeconds = .3f;
    /// <summary>
    /// Six visits fit into the .3 seconds decoded ahead, so a late one doesn't yet leave a gap.
    /// </summary>
    static readonly TimeSpan visits = TimeSpan.FromMilliseconds(50);

    // Shorter sounds stay decoded as long as they are loaded, longer ones only while they are heard.
    const float ShortSeconds = 5;

    readonly Log log;
    readonly SDL_AudioDeviceID device;
    readonly Lock gate = new();
    readonly List<Voice> voices = [];
    readonly AutoResetEvent wake = new(false);
    readonly Thread worker;
    /// <summary>
    /// Keeps the limiter alive and gives native code a pointer to it. Disposing changes the struct,
    /// which on a readonly field would happen to a copy.
    /// </summary>
    GCHandle<Limiter> limiter = new(new Limiter());
    volatile bool closing;

    SdlSpeaker(SDL_AudioDeviceID device, Log log)
    {
        this.device = device;
        this.log = log;
        // Set before the worker starts, so the first sound is limited too.
        SDL3.SDL_SetAudioPostmixCallback(device, &Limit, GCHandle<Limiter>.ToIntPtr(limiter));
        worker = new Thread(Work) { IsBackground = true, Name = "Sound" };
        worker.Start();
    }

    /// <summary>The default device; without one a dummy that swallows everything; null when there is not even that.</summary>
    public static SdlSpeaker? Open(Log log)
    {
        if (TryOpen() is { } device)
            return new SdlSpeaker(device, log);
        log.Warning($"There is no sound device: {SDL3.SDL_GetError()}");
        // SDL picks its driver when the audio subsystem starts, so the hint works only because
        // TryOpen has shut that down after failing.
        SDL3.SDL_SetHint("SDL_AUDIO_DRIVER", "dummy");
        return TryOpen() is { } dummy ? new SdlSpeaker(dummy, log) : null;
    }

    static SDL_AudioDeviceID? TryOpen()
    {
        if (!SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return null;
        var device = SDL3.SDL_OpenAudioDevice(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (device != 0)
            return device;
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        return null;
    }

    public IVoice Play(SoundClip clip, float volume, bool loop)
    {
        var voice = new Voice(clip, volume, loop);
        lock (gate)
            voices.Add(voice);
        wake.Set();
        return voice;
    }

    /// <summary>
    /// A paused device takes nothing from the streams, so the worker fills them up to the mark and
    /// then decodes no further.
    /// </summary>
    public void Pause(bool paused) => _ = paused ? SDL3.SDL_PauseAudioDevice(device) : SDL3.SDL_ResumeAudioDevice(device);

    /// <summary>Runs on SDL's sound thread, after it has mixed the voices.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Limit(nint limiter, SDL_AudioSpec* form, float* mix, int bytes) =>
        GCHandle<Limiter>.FromIntPtr(limiter).Target.Apply(new Span<float>(mix, bytes / sizeof(float)), form->freq * form->channels);

    void Work()
    {
        var decoded = new Dictionary<SoundClip, Samples>();
        var round = new List<Voice>();
        while (!closing)
        {
            // The list is copied so that slow decoding happens outside the lock and Play needn't
            // wait for it.
            lock (gate)
            {
                voices.RemoveAll(static voice => voice.Over);
                round.AddRange(voices);
            }
            foreach (var voice in round)
            {
                // A clip that fails ends only its own voice; the worker and the other sounds go
                // on.
                try
                {
                    if (!decoded.TryGetValue(voice.Clip, out var samples))
                        decoded.Add(voice.Clip, samples = new Samples(voice.Clip));
                    voice.Feed(samples, device);
                }
                catch (Exception exception)
                {
                    log.Error($"The sound '{voice.Clip}' can't be played: {exception.Message}");
                    voice.Stop();
                }
            }
            // Removing entries during the loop is allowed for a Dictionary in current .NET. The
            // round is still needed here to tell which long clips are being heard.
            foreach (var clip in decoded.Keys)
            {
                if (clip.Gone || (clip.Length > ShortSeconds && !round.Exists(voice => voice.Clip == clip)))
                    decoded.Remove(clip);
            }
            round.Clear();
            // The event remembers a Set that came while the worker was busy, so a new sound
            // doesn't wait for the next visit.
            wake.WaitOne(visits);
        }
    }

    public void Dispose()
    {
        closing = true;
        wake.Set();
        // After this nothing else feeds the voices, so they can be stopped and the device closed.
        worker.Join();
        foreach (var voice in voices)
            voice.Stop();
        SDL3.SDL_CloseAudioDevice(device);
        // Only after the device is closed, as the callback uses this handle until then.
        limiter.Dispose();
        SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    sealed class Voice(SoundClip clip, float volume, bool loop) : IVoice
    {
        /// <summary>
        /// Guards stream, volume and Over; position is used by the worker alone.
        /// </summary>
        readonly Lock gate = new();
        SDL_AudioStream* stream;
        float volume = volume;
        int position;
        bool ended;

        public SoundClip Clip => clip;
        public bool Over { get; private set; }

        public float Volume
        {
            set
            {
                lock (gate)
                {
                    volume = value;
                    // Without a stream the volume is only remembered, and Open applies it. Both
                    // divide by the same headroom and have to stay alike.
                    if (stream != null)
                        SDL3.SDL_SetAudioStreamGain(stream, value / Limiter.Headroom);
                }
            }
        }

        /// <summary>
        /// Can be called again without harm, as the stream is null by then. The worker drops the
        /// voice from the list on its next visit.
        /// </summary>
        public void Stop()
        {
            lock (gate)
            {
                Over = true;
                if (stream != null)
                    SDL3.SDL_DestroyAudioStream(stream);
                stream = null;
            }
        }

        /// <summary>Called by the worker alone.</summary>
        public void Feed(Samples samples, SDL_AudioDeviceID device)
        {
            // Counted in single samples over all channels: at 44,100 Hz in stereo, 13,230 × 2 =
            // 26,460, less what is still queued.
            int wanted = (int)(AheadSeconds * samples.Rate) * samples.Channels - Queued();
            while (wanted > 0 && !ended)
            {
                // Near the end this gives fewer than wanted, then none. With 10,000 left of 26,460
                // wanted, a loop takes those, gets an empty part, goes back to 0 and takes 16,460
                // from the start. An empty clip never moves position from 0, so it ends instead of
                // looping forever.
                var part = samples.Take(position, wanted);
                position += part.Length;
                wanted -= part.Length;
                // A loop goes on in the same stream, so that there is no gap.
                if (part.Length > 0)
                    Put(part, samples, device);
                else if (loop && position > 0)
                    position = 0;
                else
                    End();
            }
            // Waits until SDL has taken everything, since destroying the stream earlier would cut
            // off the end of the sound.
            if (ended && Queued() == 0)
                Stop();
        }

        int Queued()
        {
            lock (gate)
                return stream == null ? 0 : SDL3.SDL_GetAudioStreamQueued(stream) / sizeof(short);
        }

        void Put(ReadOnlySpan<short> part, Samples samples, SDL_AudioDeviceID device)
        {
            lock (gate)
            {
                // The worker goes by a copy of the list, so a voice may have been stopped
                // meanwhile; going on would open a new stream for it.
                if (Over)
                    return;
                if (stream == null)
                    Open(samples, device);
                // SDL copies the samples, so they need to stay pinned only during the call.
                fixed (short* data = part)
                    SDL3.SDL_PutAudioStreamData(stream, (nint)data, part.Length * sizeof(short));
            }
        }

        void Open(Samples samples, SDL_AudioDeviceID device)
        {
            var form = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = samples.Channels, freq = samples.Rate };
            stream = SDL3.SDL_CreateAudioStream(&form, null);
            // Set before binding, so that no sample is heard at the wrong volume.
            SDL3.SDL_SetAudioStreamGain(stream, volume / Limiter.Headroom);
            SDL3.SDL_BindAudioStream(device, stream);
        }

        void End()
        {
            lock (gate)
            {
                ended = true;
                // Nothing more will come, so SDL is told to release what it holds back for
                // resampling.
                if (stream != null)
                    SDL3.SDL_FlushAudioStream(stream);
            }
        }
    }
}
