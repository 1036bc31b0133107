/*
 * Tests the ViewController: turning the screen, swapping scenes, and the special views for urgent
 * messages and loading. It is reached through the static Client, so it belongs to the TestGame
 * made for the running test. Requests are answered after the game has run for a while, and the
 * tests look both before and after that. Show puts up a first scene where a test needs one to be
 * replaced or kept.
 */
using System.Numerics;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class ViewControllerTests : IDisposable
{
    readonly TestGame game = new(Panel("First"), Panel("Second"), Message("HighPriorityDialog"));

    static ViewController Views => Client.ViewCtrl;

    Vector2 Resolution => game.Find("Global/DialogCanvas")!.Get<Canvas>()!.Resolution;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_screen_turns_with_all_canvases()
    {
        int turned = 0;
        Views.UpdateViewToPortrait(() => turned++);
        Assert.True(Views.IsPortrait);
        // The flag is set at once, but the callback waits for the game to run.
        Assert.Equal(0, turned);
        game.Run(.05);
        Assert.Equal(1, turned);
        Assert.Equal(new Vector2(768, 1380), Resolution);

        Views.UpdateViewToLandscape(() => turned++);
        // On the way back the flag keeps its old value until the turn is done, unlike on the way
        // to portrait.
        Assert.True(Views.IsPortrait);
        game.Run(.05);
        Assert.Equal(2, turned);
        Assert.False(Views.IsPortrait);
        Assert.Equal(new Vector2(1380, 768), Resolution);
    }

    [Fact]
    public void Turned_twice_in_a_frame_the_last_one_counts()
    {
        Views.UpdateViewToPortrait();
        Views.UpdateViewToLandscape();
        game.Run(.1);
        Assert.False(Views.IsPortrait);
        Assert.False(game.Stage.Screen.Portrait);
        Assert.Equal(new Vector2(1380, 768), Resolution);
    }

    [Theory]
    [InlineData(-1, 1)]
    [InlineData(1220, 1)]
    [InlineData(1840, .75)]
    public void Wide_layouts_shrink_to_the_screen(float width, float scale) =>
        Assert.Equal(scale, ViewController.GetViewAdaptScale(width), .001f);

    [Fact]
    public void A_scene_stays_until_the_next_one_is_there()
    {
        Show("First");
        bool shown = false;
        Views.ShowSceneView<TestScene>("Second", callback: _ =>
        {
            shown = true;
            // By the time the callback runs, the old scene has gone.
            Assert.Null(game.Find("First(Clone)"));
        });
        // While Second is loading, a further request is dropped and its callback does not come.
        // First is still on the screen, because nothing has replaced it yet.
        Views.ShowSceneView<TestScene>("First", callback: _ => Assert.Fail("Another one was on its way."));
        Assert.NotNull(game.Find("First(Clone)"));
        Assert.True(game.Until(() => shown));
        // Gives the dropped request time to show up after all before the address is checked.
        game.Run(.5);
        Assert.Equal("Second", Views.GetSceneView()!.address);
    }

    [Fact]
    public void A_scene_that_can_not_be_loaded_leaves_the_last_one_and_offers_a_restart()
    {
        bool restart = false;
        EventBus.Subscribe<EventRequestGameRestart>(_ => restart = true);
        Show("First");
        Views.ShowSceneView<TestScene>("Missing");
        Assert.True(game.Until(() => Views.GetSpecialView<HighPriorityDialog>() is { isVisible: true }));

        // The failed scene must not become the current one, or the player would be left without a
        // scene behind the message.
        Assert.Equal("First", Views.GetSceneView()!.address);
        game.Press("HighPriorityDialog(Clone)/Confirm");
        Assert.True(restart);
        Assert.Null(Views.GetSpecialView<HighPriorityDialog>());
    }

    [Fact]
    public void There_is_one_high_priority_message_at_a_time()
    {
        int answers = 0;
        MiscUtil.ShowHighPriorityDialog(() => answers++, "UI_CONNECTION_LOST");
        // Asked for before the first is on the screen, so a message still loading counts as well.
        // Had the second won, answers would be 10.
        MiscUtil.ShowHighPriorityDialog(() => answers += 10, "UI_CONNECTION_LOST");
        game.Run(.5);
        game.Press("HighPriorityDialog(Clone)/Confirm");
        game.Run(.5);
        Assert.Equal(1, answers);
        Assert.Null(game.Find("HighPriorityDialog(Clone)"));
    }

    [Fact]
    public void The_splash_picture_hides_no_message()
    {
        // HighPriorityDialog has a template here, yet with this canvas active the message must
        // come up inside it.
        game.Find("PackageBuildInCanvas")!.Active = true;
        MiscUtil.OfferRestart();
        game.Run(.5);
        Assert.True(game.Find("PackageBuildInCanvas/CommonDialog")!.ActiveInTree);
        Assert.Null(game.Find("HighPriorityDialog(Clone)"));
    }

    [Fact]
    public void The_loading_overlay_remembers_what_was_asked_before_it_was_there()
    {
        // The overlay is not loaded yet, so haveCircle has to be kept until it is.
        MiscUtil.ShowLoadingView(haveCircle: false);
        Assert.True(game.Until(() => Views.GetSpecialView<ScreenLoadingView>() is { isVisible: true }));
        var circle = game.Find("ScreenLoadingView(Clone)/circle")!;
        Assert.False(circle.Active);

        // The overlay is already there now, so this call changes it in place and the circle starts
        // to turn.
        MiscUtil.ShowLoadingView();
        game.Run(.1);
        Assert.True(circle.Active);
        Assert.NotEqual(0, circle.Rotation);

        MiscUtil.HideLoadingView();
        Assert.False(circle.ActiveInTree);
    }

    /// <summary>
    /// Returns when the scene has reported itself, so a test can ask for the next one right away.
    /// </summary>
    void Show(string address)
    {
        TestScene? scene = null;
        Views.ShowSceneView<TestScene>(address, callback: view => scene = view);
        Assert.True(game.Until(() => scene != null));
    }

    sealed class TestScene(string address) : SceneView(address);
}
