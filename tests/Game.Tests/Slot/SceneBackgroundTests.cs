/*
 * Checks that asking for the free-spin background again, as happens with every spin, leaves the
 * running animation alone.
 */
using Hotfix.Slot;
using Parlune.Engine;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public class SceneBackgroundTests
{
    [Fact]
    public void The_sky_of_free_spins_fades_in_once_and_not_with_every_spin()
    {
        using var game = new TestGame();
        var sky = new Node("Sky", game.Stage.Root).Add<Animator>();
        sky.States.AddRange(new[] { "Normal", "Free" }.Select(look => new AnimatorState { Name = look, Clip = new Clip { Length = 5 } }));
        var view = new SceneBackgroundView(sky.Node);

        view.UpdateSceneBackground(true);
        game.Run(1);
        view.UpdateSceneBackground(true);

        Assert.Equal("Free", sky.State);
        // One second of the five-second clip has been played; a restart by the second call would
        // put the time back to about 0.
        Assert.Equal(1, sky.Time, .05);
    }
}
