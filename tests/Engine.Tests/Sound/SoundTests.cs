/*
 * Tests when sound sources count as playing and how often they ask the speaker for a sound.
 * Speaker stands in for the real output: it counts calls of Play and returns itself as the voice,
 * so nothing is decoded or heard. The end of a sound therefore follows from the clip's length of
 * .5 and the stage's frames.
 */
namespace Parlune.Engine.Tests;

public sealed class SoundTests : IDisposable
{
    readonly Speaker speaker = new();
    readonly TestStage test;
    readonly SoundClip clip = new("Click", .5f, []);

    /// <summary>
    /// Made here because a field initializer can not use another field of the instance.
    /// </summary>
    public SoundTests() => test = new TestStage(speaker);

    public void Dispose() => test.Dispose();

    [Fact]
    public void A_source_plays_as_long_as_its_clip_and_falls_silent_with_it()
    {
        var source = test.Add("A").Add<SoundSource>();
        source.Play();
        Assert.False(source.Playing);
        source.Play(clip);
        source.Volume = 0;
        test.Run(.4);
        Assert.True(source.Playing);
        test.Run(.2);
        Assert.False(source.Playing);
        Assert.Empty(test.Stage.Sound.Playing);
        source.Loop = true;
        // Plays the clip given earlier, which the source has kept.
        source.Play();
        test.Run(2);
        Assert.True(source.Playing);
        clip.Unload();
        // Unloading shows on the source at once, while the stage's list lets go of it in the next
        // frame.
        Assert.False(source.Playing);
        test.Frames();
        Assert.Empty(test.Stage.Sound.Playing);
    }

    [Fact]
    public void Sounds_end_with_their_node()
    {
        var node = test.Add("A");
        node.Add<SoundSource>().Play(clip);
        node.Add<SoundSource>().Play(clip);
        Assert.Equal(2, test.Stage.Sound.Playing.Count);
        node.Destroy();
        Assert.Empty(test.Stage.Sound.Playing);
    }

    [Fact]
    public void Reels_that_stop_in_the_same_frame_are_as_loud_as_one()
    {
        // ToList is needed, as a lazy query would add new reels each time it is read.
        var reels = Enumerable.Range(0, 5).Select(_ => test.Add("Reel").Add<SoundSource>()).ToList();
        reels.ForEach(reel => reel.Play(clip));
        // Five sources share one sound within a frame, yet each of them counts as playing. A frame
        // later the same clip is sounded again.
        Assert.Equal(1, speaker.Heard);
        Assert.All(reels, reel => Assert.True(reel.Playing));
        test.Frames();
        reels[0].Play();
        Assert.Equal(2, speaker.Heard);
    }

    sealed class Speaker : ISpeaker, IVoice
    {
        public int Heard { get; private set; }

        public float Volume { set { } }

        public IVoice Play(SoundClip clip, float volume, bool loop)
        {
            Heard++;
            return this;
        }

        public void Stop() { }
        public void Dispose() { }
    }
}
