/*
 * Checks how SceneDirector moves between the loading, login, lobby and machine scenes. A switch is
 * requested by an event and carried out over later frames, so tests wait with Until for the active
 * scene to change. The way to the lobby also needs a mask event bearing the number of the current
 * switch, which Ready sends in the server's place. InLogin brings a new game to the login scene,
 * where each test begins.
 */
using Hotfix;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core;

[Collection(nameof(TestGame))]
public class SceneDirectorTests
{
    /// <summary>
    /// Hands the running game to the caller, who has to dispose it.
    /// </summary>
    static TestGame InLogin()
    {
        var game = new TestGame(
            LobbyScene(),
            Panel("MachineLoadingView_0", Panel("UI", Panel("LoadingBar", Image("ProgressBar")), Panel("Back", Key("Button")))),
            Message("CommonDialog"), Message("HighPriorityDialog"));
        Client.Get<FeatureMan>()!.GetFeatureInstance(FeatureType.SLOTS);
        Assert.Equal(SceneType.TYPE_LOADING, SceneDirector.ActiveSceneType);
        Switch(SceneType.TYPE_LOGIN);
        Assert.True(game.Until(() => SceneDirector.ActiveSceneType == SceneType.TYPE_LOGIN));
        return game;
    }

    static void Switch(SceneType scene) => EventBus.Dispatch(new EventSwitchScene(scene));

    static void Ready(int switchActionId) =>
        EventBus.Dispatch(new EventSceneSwitchMask(SwitchMask.MASK_SERVER_READY, switchActionId));

    [Fact]
    public void The_lobby_waits_for_the_players_data_of_this_very_login()
    {
        using var game = InLogin();
        Switch(SceneType.TYPE_LOBBY);
        // A request made while another switch is under way is dropped: the target remains the
        // lobby.
        Switch(SceneType.TYPE_LOADING);
        Assert.Equal(SceneType.TYPE_LOBBY, Client.Get<SceneDirector>()!.GetSwitchSceneType());
        int number = SceneDirector.SwitchActionId;
        // An answer that belongs to an earlier switch must not open the lobby. After a second, the
        // loading view is still up.
        Ready(number - 1);
        game.Run(1);
        Assert.Null(game.Find("LobbyView(Clone)"));
        Assert.NotNull(game.Find("LoadingView(Clone)"));

        Ready(number);
        Assert.True(game.Until(() => SceneDirector.ActiveSceneType == SceneType.TYPE_LOBBY));
        Assert.NotNull(game.Find("LobbyView(Clone)"));
        Assert.Null(game.Find("LoadingView(Clone)"));
        Assert.Equal(SceneType.TYPE_LOGIN, SceneDirector.LastSceneType);
        // The refused request and the stale answer haven't used up a number.
        Assert.Equal(number, SceneDirector.SwitchActionId);
    }

    [Fact]
    public void Data_that_never_comes_leaves_a_way_on()
    {
        using var game = InLogin();
        Switch(SceneType.TYPE_LOBBY);
        // The two runs put the time limit between 29 and 31 seconds. After it, a dialog appears
        // instead of an endless wait.
        game.Run(29);
        Assert.Null(game.Find("HighPriorityDialog(Clone)"));
        game.Run(2);
        Assert.NotNull(game.Find("HighPriorityDialog(Clone)"));
    }

    [Fact]
    public void A_machine_that_can_not_be_loaded_leads_back_to_the_lobby()
    {
        using var game = InLogin();
        Switch(SceneType.TYPE_LOBBY);
        Ready(SceneDirector.SwitchActionId);
        Assert.True(game.Until(() => SceneDirector.ActiveSceneType == SceneType.TYPE_LOBBY));
        Switch(SceneType.TYPE_SLOT);
        // Waits for the last scene, not the active one: the lobby is active already when the
        // switch is asked for, so that condition would hold before anything had happened.
        Assert.True(game.Until(() => SceneDirector.LastSceneType == SceneType.TYPE_SLOT));
        Assert.Equal(SceneType.TYPE_LOBBY, SceneDirector.ActiveSceneType);
        Assert.NotNull(game.Find("LobbyView(Clone)"));
        Assert.Null(game.Find("MachineLoadingView_0(Clone)"));
    }
}
