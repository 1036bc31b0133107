/*
 * Checks fading on one blocking picture laid over the dialog canvas: once when it ends with
 * FadeAway and once when it is hidden and shown again. Time passes just through game.Run, so the
 * checks can look into the middle of a fade.
 */
using System.Numerics;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class FadingTests : IDisposable
{
    readonly TestGame game = new();
    readonly Node board = Blocking(Image("Board"));

    public FadingTests() => board.SetParent(game.Find("Global/DialogCanvas"), keepWorld: false);

    [Fact]
    public void What_has_ended_fades_and_neither_takes_a_press_nor_calls_the_game()
    {
        bool called = false;
        // The call is due at .1 s. The fade starts at .02 s and is checked at .07 s, so the call
        // would fall into the last run if FadeAway had not dropped it.
        game.Stage.Tweens.Call(board, .1f, () => called = true);
        game.Run(.02);
        Assert.Equal(board, game.Stage.Pointer.HitAt(Vector2.Zero));

        board.FadeAway();
        game.Run(.05);

        Assert.InRange(board.Get<Fade>()!.Alpha, .01f, .99f);
        Assert.NotEqual(board, game.Stage.Pointer.HitAt(Vector2.Zero));
        game.Run(.2);
        Assert.Equal((true, false), (board.Gone, called));
    }

    [Fact]
    public void What_is_shown_again_while_it_fades_stays()
    {
        board.SetShown(false);
        game.Run(.05);
        board.SetShown(true);
        // Half a second is longer than the fade, so a hide that was still going on would have
        // finished by now.
        game.Run(.5);

        Assert.Equal((true, 1, false), (board.Active, board.Get<Fade>()!.Alpha, board.Get<Fade>()!.Passive));
    }

    public void Dispose() => game.Dispose();
}
