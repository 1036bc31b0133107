/*
 * Tests the SDL speaker and the decoder with a real clip, a hum of half a second. OpenSpeaker
 * sends SDL's output to a temporary file, and Hear reads that file again and again until the
 * samples meet a condition. The speaker works in real time, so these tests wait for sound and do
 * not step frames.
 */
using System.Runtime.InteropServices;
using SDL;

namespace Parlune.Engine.Tests;

/// <summary>What comes out of the loudspeaker, recorded by a sound device that writes to a file.</summary>
public sealed class SpeakerTests : IDisposable
{
    readonly string file = Path.GetTempFileName();

    public void Dispose() => File.Delete(file);

    SdlSpeaker OpenSpeaker()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "There, SDL lets nobody read the file that it writes.");
        // The hints must be set before the speaker opens, since SDL chooses its driver when audio
        // starts.
        SDL3.SDL_SetHint("SDL_AUDIO_DRIVER", "disk");
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", file);
        return SdlSpeaker.Open(new Log())!;
    }

    static SoundClip Hum()
    {
        using var stream = typeof(SpeakerTests).Assembly.GetManifestResourceStream("hum.ogg")!;
        var data = new byte[stream.Length];
        stream.ReadExactly(data);
        return new SoundClip("Hum", .5f, data);
    }

    /// <summary>Waits until what was heard so far is as wanted.</summary>
    float[] Hear(Func<float[], bool> wanted)
    {
        float[] heard = [];
        // The condition may run many times, with the whole recording so far. The test fails if it
        // is not met within 30 seconds.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            heard = [.. MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray().Select(sample => sample / 32768f)];
            return wanted(heard);
        }, TimeSpan.FromSeconds(30)));
        return heard;
    }

    [Fact]
    public void A_loop_goes_on_past_its_end_and_falls_silent_when_told()
    {
        // Samples of one second, with two channels.
        const int second = 44100 * 2;
        using var speaker = OpenSpeaker();
        var loop = speaker.Play(Hum(), .5f, loop: true);
        // The clip fills .5 of a second, so .7 of loud samples can come about only if it goes
        // round.
        var heard = Hear(heard => heard.Count(IsLoud) > second * .7);
        Assert.InRange(heard.Max(), .22f, .28f);
        loop.Volume = 0;
        Hear(heard => !heard[^(second / 4)..].Any(IsLoud));

        static bool IsLoud(float sample) => Math.Abs(sample) > .01f;
    }

    [Fact]
    public void Many_sounds_at_once_are_loud_but_do_not_clip()
    {
        using var speaker = OpenSpeaker();
        // Below zero, so that the first look starts a hum even if the file is still empty.
        int length = -1;
        var heard = Hear(heard =>
        {
            // Hums that start apart can cancel each other, so more keep joining until the mix is loud.
            if (heard.Length > length)
                speaker.Play(Hum(), 1, loop: true);
            length = heard.Length;
            return heard.Count(sample => sample > .9f) > 1000;
        });
        Assert.InRange(heard.Max(Math.Abs), .9f, .96f);
    }

    [Fact]
    public void A_clip_is_decoded_to_the_sample_so_that_its_loop_has_no_seam()
    {
        var samples = new Samples(Hum());
        Assert.Equal(1000, samples.Take(0, 1000).Length);
        var all = samples.Take(0, int.MaxValue / 2);
        Assert.Equal(22050 * 2, all.Length);
        Assert.True(samples.Take(all.Length, 10).IsEmpty);
        int jump = 0;
        // Compares each sample with the next one of the same channel, two places on, and the last
        // ones with the first. A seam would show as a jump larger than the hum's own steepest
        // step, while silence would fall below the range.
        for (int i = 0; i < all.Length; i++)
            jump = Math.Max(jump, Math.Abs(all[i] - all[(i + 2) % all.Length]));
        Assert.InRange(jump, 900, 1300);
    }
}
