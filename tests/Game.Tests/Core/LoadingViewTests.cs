/*
 * Checks the loading screen, which gathers what the game needs and then asks for the login scene
 * through EventSwitchScene. The constructor records each such request in scenes, so an empty list
 * means that loading isn't done. One test lets it run through, and the other hides a bundle file
 * to make it stop and ask.
 */
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core;

[Collection(nameof(TestGame))]
public sealed class LoadingViewTests : IDisposable
{
    readonly TestGame game = new(Loading("Loading"));
    readonly List<SceneType> scenes = [];

    public LoadingViewTests() => EventBus.Subscribe<EventSwitchScene>(e => scenes.Add(e.sceneType));

    public void Dispose() => game.Dispose();

    [Fact]
    public void With_everything_here_the_bar_fills_and_the_login_follows()
    {
        Client.ViewCtrl.ShowSceneView<LoadingView>("Loading");
        Assert.True(game.Until(() => scenes.Count > 0));
        Assert.Equal([SceneType.TYPE_LOGIN], scenes);
        Assert.Equal(1, game.Find("Loading(Clone)/UI/LoadingBar/ProgressBar")!.Get<Picture>()!.Fill);
        Assert.Equal("Welcome to Zorvala Casino!", game.Find("Loading(Clone)/UI/LoadingBar/TipText")!.Get<Label>()!.Text);
    }

    [Fact]
    public void What_is_missing_can_be_tried_again()
    {
        string bundle = Directory.GetFiles(game.Folder, "Slot_111001.*").Single();
        // With the ending added, the file can't be found under its own name. Single above makes
        // the test fail early if the folder doesn't hold exactly one such bundle.
        File.Move(bundle, bundle + ".away");
        Client.ViewCtrl.ShowSceneView<LoadingView>("Loading");
        Assert.True(game.Until(() => game.Find("PackageBuildInCanvas/CommonDialog")!.ActiveInTree));
        // Waits on with the dialog open, to show that the login doesn't follow until the player
        // answers.
        game.Run(3);
        Assert.Empty(scenes);

        // The file has to be back before the button is pressed, because Confirm starts the next
        // attempt.
        File.Move(bundle + ".away", bundle);
        game.Press("PackageBuildInCanvas/CommonDialog/Confirm");
        Assert.True(game.Until(() => scenes.Count > 0));
    }
}
