/*
 * Checks background music and sound effects by the names of the clips that are playing. Clips are
 * loaded over some frames, so each test runs the game for a while between asking and looking.
 * Music has one current wish, which a later call replaces, while effects overlap on sources that
 * are components of the SoundManager node.
 */
using Hotfix;
using Xunit;

namespace Parlune.Game.Tests.Core;

[Collection(nameof(TestGame))]
public sealed class SoundManagerTests : IDisposable
{
    readonly TestGame game = new();

    static SoundManager Sounds => SoundManager.Instance!;

    public void Dispose() => game.Dispose();

    string Playing() => string.Join(' ', game.Stage.Sound.Playing.Select(source => source.Clip!.Name));

    [Fact]
    public void The_music_asked_for_last_is_heard_whatever_loads_first()
    {
        game.Run(1);
        Assert.Equal("Lobby_Bgm", Playing());
        Sounds.PlayBgMusic("Other_Bgm");
        // Asked for in the same frame, so both may be loading at once. Only the later wish may be
        // heard, at full volume.
        Sounds.PlayBgMusic("Lobby_Bgm");
        game.Run(1);
        Assert.Equal("Lobby_Bgm", Playing());
        Assert.Equal(1, game.Stage.Sound.Playing[0].Volume);

        Sounds.PlayBgMusic("Slot_Pop");
        // The stop comes before the clip can have loaded, and the late arrival must not start
        // playing.
        Sounds.StopBgMusic();
        game.Run(1);
        Assert.Equal("", Playing());
    }

    [Fact]
    public void Music_that_is_switched_off_runs_on_unheard()
    {
        game.Run(1);
        Client.Player.SetMusicEnabled(false);
        EventBus.Dispatch(new EventMusicEnabled(false));
        Assert.Equal("Lobby_Bgm", Playing());
        // Nearly silent but above zero, so the source stays among the playing ones and the music
        // goes on from where it is when switched back on.
        Assert.InRange(game.Stage.Sound.Playing[0].Volume, 1e-6, 1e-4);
        Client.Player.SetMusicEnabled(true);
        EventBus.Dispatch(new EventMusicEnabled(true));
        Assert.Equal(1, game.Stage.Sound.Playing[0].Volume);

        Sounds.StopBgMusic();
        // Switching music on may raise the volume but not bring back music that was stopped.
        EventBus.Dispatch(new EventMusicEnabled(true));
        game.Run(1);
        Assert.Equal("", Playing());
    }

    [Fact]
    public void Sounds_overlap_and_share_sources_that_are_free()
    {
        // The lobby music would otherwise appear in each list of names.
        Sounds.StopBgMusic();
        game.Run(1);
        for (int i = 0; i < 3; i++)
            Sounds.PlaySfx("Slot_Pop");
        game.Run(.1);
        Assert.Equal("Slot_Pop Slot_Pop Slot_Pop", Playing());
        int sources = game.Find("Global/SoundManager")!.Components.Count;
        game.Run(1);
        Sounds.PlaySfx("Slot_Click01");
        game.Run(.1);
        Assert.Equal("Slot_Click01", Playing());
        // A second later the three sources are free again, so the click takes one of them and no
        // component is added.
        Assert.Equal(sources, game.Find("Global/SoundManager")!.Components.Count);

        Client.Player.SetSoundEnabled(false);
        Sounds.PlaySfx("Slot_Pop");
        game.Run(.1);
        // Switching sounds off keeps new ones from starting, but lets the click that is under way
        // finish.
        Assert.Equal("Slot_Click01", Playing());
    }
}
