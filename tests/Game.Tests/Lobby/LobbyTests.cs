/*
 * Tests the lobby's tiles, banners and events against a scripted player at level 10. The
 * constructor feeds the level and slot features the JSON a server would send and records scene
 * switches in scenes. Enter then adds banners, shows LobbyView and waits for the last tile, after
 * which tests look tiles up with Tile, read their state with Marks and press them with Tap. Stored
 * download states and banners must be set before Enter.
 */
using Hotfix;
using Hotfix.Slot;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Lobby;

[Collection(nameof(TestGame))]
public sealed class LobbyTests : IDisposable
{
    // Played in this module; the others only have a tile.
    const int Playable = 111001;

    readonly TestGame game = new(
        [LobbyScene(), Message("CommonDialog"), Key("FlagStone_111001"), Key("FlagStone_111002"), Key("FlagStone_111003"),
            Key("FlagStone_111004"), Panel("FloatedAds_stars", Key("Image")), Panel("FloatedAds_other", Key("Image"))]);

    readonly List<SceneType> scenes = [];

    public LobbyTests()
    {
        EventBus.Dispatch(new EventGetUserFromServer(new ServerPlayer { chips = 1000 }));
        var features = Client.Get<FeatureMan>()!;
        features.GetFeatureInstance(FeatureType.LEVEL)!.SyncRemoteFeatureInfo(Json("""{"level":10,"exp":0,"levelUpExp":100}"""));
        // With the player at level 10, 111001 is just unlocked, 111002 is one level short and
        // 111003 is held back by its status 3. Subject 999999 has no prefab in the scene above,
        // and the lobby must get past it to reach 111004.
        features.GetFeatureInstance(FeatureType.SLOTS)!.SyncRemoteFeatureInfo(Json("""
            {"baseBetList":[100,200],"validBaseBetIndexList":[0,1],
             "subjectBaseMap":{"111001":{"subjectId":111001,"jackpotIdList":[1],"virtualLineNum":50}},
             "jackpotInfoMap":{"1":{"jackpotId":1,"jackpotValue":2,"jackpotLevelRatios":[1,2]}},
             "subjectOrder":[{"subjectId":111001,"unlockLevel":10,"tag":"NEW"},{"subjectId":111002,"unlockLevel":11,"tag":"new"},
                {"subjectId":111003,"unlockLevel":1,"status":3,"tag":"NEW"},{"subjectId":999999},{"subjectId":111004,"unlockLevel":1}]}
            """));
        EventBus.Subscribe<EventSwitchScene>(e => scenes.Add(e.sceneType));
    }

    public void Dispose() => game.Dispose();

    static FloatedBoard Board(string resource, int type, string target, string tag) =>
        new() { resource = resource, tag = tag, jumpInfo = new JumpInfo { jumpType = type, jumpParam1 = target } };

    /// <summary>
    /// Waits for 111004 because it is last in subjectOrder, behind the unknown subject.
    /// </summary>
    void Enter(params FloatedBoard[] banners)
    {
        Client.Get<LobbyBoardLogic>()!.floatedBoardList.AddRange(banners);
        Client.ViewCtrl.ShowSceneView<LobbyView>("LobbyView");
        Assert.True(game.Until(() => game.Find("FlagStone_111004(Clone)") != null));
    }

    /// <summary>The tile at a place of the lobby's order.</summary>
    Node Tile(int place)
    {
        // Places skip 999999, so place 3 is 111004. The prefab sits in the tile's Container, hence
        // two parents up to the tile.
        string id = $"FlagStone_{new[] { 111001, 111002, 111003, 111004 }[place]}(Clone)";
        return game.Find(id)!.Parent!.Parent!;
    }

    /// <summary>
    /// Names come in the order of this array, not of the nodes, and a tile without marks gives an
    /// empty string.
    /// </summary>
    static string Marks(Node tile) =>
        string.Join(' ', new[] { "LockImg", "DownloadImg", "NewImg", "Mask" }.Where(mark => tile.Find(mark)!.Active));

    /// <summary>
    /// Calls the button's handler directly, without pointer or hit test, so whatever covers the
    /// tile does not stop the tap.
    /// </summary>
    static void Tap(Node tile) => tile.Find("Container")!.Children[0].Get<Button>()!.Clicked?.Invoke();

    [Fact]
    public void Tiles_tell_what_the_player_can_do_with_them()
    {
        Enter();
        // Place 2 shows nothing although its tag is NEW, and place 1 shows its lock alone. With
        // nothing stored, 111001 counts as downloaded while 111004 does not.
        Assert.Equal(["NewImg", "LockImg", "", "DownloadImg"], Enumerable.Range(0, 4).Select(place => Marks(Tile(place))));
    }

    [Fact]
    public void A_locked_tile_names_its_level_for_three_seconds()
    {
        Enter();
        var tip = Tile(1).Find("LockObj")!;
        Tap(Tile(1));
        game.Run(1);
        Assert.Equal((true, 1f, "LEVEL 11"), (tip.Active, tip.Get<Fade>()!.Alpha, tip.Find<Label>("LevelTxt")!.Text));
        // Together with the second before, 3.2 seconds have passed, just beyond the tip's three.
        game.Run(2.2);
        Assert.False(tip.Active);
        // Place 2 is the tile with status 3; tapping it must not switch scenes either.
        Tap(Tile(2));
        Assert.Empty(scenes);
    }

    [Fact]
    public void A_tap_fetches_a_machine_and_the_next_one_enters_it()
    {
        // Overrides the default for 111001, which would otherwise be entered on the first tap.
        Client.Storage.SetItem("Subject_111001_downloaded", FeatureSlot.NotDownloaded);
        Enter(Board("stars", 6, "111001", "NEW"));
        var banner = game.Find("FloatedAds_stars(Clone)")!.Parent!.Parent!;
        Tap(Tile(0));
        // During the download the mask takes the place of DownloadImg, and the banner for the same
        // machine is masked along with the tile.
        Assert.Equal(("NewImg Mask", true), (Marks(Tile(0)), banner.Find("Mask")!.Active));
        Assert.True(game.Until(() => Marks(Tile(0)) == "NewImg"));
        Assert.False(banner.Find("Mask")!.Active);
        Tap(Tile(0));
        Assert.Equal([SceneType.TYPE_SLOT], scenes);
    }

    [Fact]
    public void A_download_that_fails_is_offered_again()
    {
        Enter();
        Tap(Tile(3));
        // The failure must bring DownloadImg back and clear the mask, or the tile could not be
        // tried again.
        Assert.Equal("Mask", Marks(Tile(3)));
        Assert.True(game.Until(() => Marks(Tile(3)) == "DownloadImg"));
    }

    [Fact]
    public void A_download_that_the_last_run_has_left_behind_begins_anew()
    {
        // No download is running behind this stored state, so a tile that believed it would wait
        // for an end that never comes.
        Client.Storage.SetItem("Subject_111001_downloaded", FeatureSlot.Downloading);
        Enter();
        Assert.Equal("DownloadImg NewImg", Marks(Tile(0)));
        Assert.Equal(FeatureSlot.NotDownloaded, Client.Slot.GetDownloadSubjectInLobbyStatus("111001"));
    }

    [Fact]
    public void Banners_of_machines_show_the_jackpot_and_one_mark()
    {
        Enter(Board("stars", 6, "111001", "LIMITED"), Board("other", 1, "", "FEATURE"));
        var machine = game.Find("FloatedAds_stars(Clone)")!.Parent!.Parent!;
        var other = game.Find("FloatedAds_other(Clone)")!.Parent!.Parent!;
        // 40,000 is the higher base bet 200 times 50 lines, times jackpotValue 2, times the top
        // ratio 2.
        Assert.Equal("40,000", machine.Find<Label>("JackpotObj/JackpotTxt")!.Text);
        Assert.Equal((true, false), (machine.Find("JackpotObj")!.Active, other.Find("JackpotObj")!.Active));
        // LIMITED lights Hot and FEATURE lights Feature, with the other marks off.
        Assert.Equal(["Hot", "Feature"], new[] { machine, other }.Select(banner =>
            string.Join(' ', new[] { "New", "Feature", "Hot" }.Where(mark => banner.Find(mark)!.Active))));
        other.Find("Container/FloatedAds_other(Clone)/Image")!.Get<Button>()!.Clicked!();
        Assert.Empty(scenes);
    }

    [Fact]
    public void The_guide_learns_where_a_machine_stands()
    {
        // The position is static and outlives a test, so it is cleared for the null check below to
        // mean anything.
        EnterSlotGuideDialog.handPosition = null;
        Enter();
        EventBus.Dispatch(new EventMoveToSubjectId(999999));
        Assert.Null(EnterSlotGuideDialog.handPosition);
        EventBus.Dispatch(new EventMoveToSubjectId(Playable));
        Assert.Equal(Tile(0).WorldPosition, EnterSlotGuideDialog.handPosition);
        // Scrolling is locked, since a moved list would leave the hand pointing at the wrong
        // place.
        Assert.False(game.Find("LobbyScrollView")!.Get<ScrollView>()!.Enabled);
    }

    [Fact]
    public void The_lobby_tells_that_the_player_has_come_and_leaves_nothing_behind()
    {
        int entries = 0;
        EventBus.Subscribe<EventEnterLobbyScene>(_ => entries++);
        Enter();
        // Building the view is not yet an entry; the event waits for the end of the scene switch.
        Assert.Equal(0, entries);
        EventBus.Dispatch(new EventSwitchSceneEnd(SceneType.TYPE_LOBBY));
        Assert.Equal(1, entries);
        game.Stage.Keys.Press("Escape");
        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
        game.Press("CommonDialog(Clone)/No");

        // With the view gone, these events must find no handler that still works on its removed
        // nodes; one that did would show up in Complaints.
        Client.ViewCtrl.RemoveSceneView();
        EventBus.Dispatch(new EventStartLoadSubjectInLobby("111001"));
        EventBus.Dispatch(new EventMoveToSubjectId(Playable));
        game.Run(1);
        Assert.Null(game.Find("LobbyView(Clone)"));
        Assert.Empty(game.Complaints);
    }
}
