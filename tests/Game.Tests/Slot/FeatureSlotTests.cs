/*
 * Exercises FeatureSlot with a small server message: the bets and jackpots it offers, the
 * recommended bet level and the ways a machine can fail to open. The constructor feeds the message
 * to SyncRemoteFeatureInfo before each test, and the tests query the slot or call EnterRoom.
 * Failed entries are seen through the dialogs they raise and the scene switches sent over
 * EventBus.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Hotfix.Slot;
using Xunit;

namespace Parlune.Game.Tests.Slot;

[Collection(nameof(TestGame))]
public sealed class FeatureSlotTests : IDisposable
{
    readonly TestGame game = new(TestContent.Message("CommonDialog"), TestContent.Panel("MachineLoadingView_111001"));
    readonly FeatureSlot slot = new(new Client());

    public FeatureSlotTests() => slot.SyncRemoteFeatureInfo(JsonNode.Parse("""
        {"baseBetList":[100,200,300,500,600,1000,2000,5000],"validBaseBetIndexList":[0,2,5,7],
        "subjectBaseMap":{"111001":{"virtualLineNum":50,"jackpotIdList":[7,8]},"111002":{}},
        "jackpotInfoMap":{"7":{"jackpotValue":3},"9":{}},
        "subjectOrder":[{"subjectId":999999}]}
        """) as JsonObject);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_machine_offers_the_players_bets_times_its_lines()
    {
        // The valid indexes 0, 2, 5 and 7 pick 100, 300, 1000 and 5000 from the base bets, and
        // each is multiplied by the 50 virtual lines.
        Assert.Equal([5000, 15000, 50000, 250000], slot.GetAvailableBetList(111001));
        // Jackpot 8 is listed for the machine but has no entry in the map, and 9 has an entry but
        // is not listed, so only 7 is left.
        Assert.Equal(["7"], slot.GetJackpotInfo(111001)!.Keys);
        Assert.False(slot.HasMachine(999999));                             // this module can't play it
    }

    [Theory]
    [InlineData(5, 2)]
    [InlineData(3, 1)]
    [InlineData(1, 0)]
    [InlineData(9, 0)]
    public void A_machine_starts_with_the_last_bet_or_the_next_lower_one(int stored, int level)
    {
        // The stored number is a base bet index, the result a position among the valid ones
        // [0,2,5,7]. So 5 gives 2, 3 falls back to index 2 at position 1, and 9, past the eight
        // base bets, gives 0.
        Client.Storage.SetItem($"Player_{Client.Player.id}_RecommendBetLevel", stored);

        Assert.Equal(level, slot.GetRecommendBetLevel());
    }

    [Theory]
    [InlineData(111002)]
    [InlineData(111003)]
    public void A_machine_without_bets_is_not_entered(int subjectId)
    {
        // 111002 has an entry without lines and 111003 has none; both end in a dialog, with
        // subjectId still 0.
        slot.EnterRoom(subjectId, 0, -1);

        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
        Assert.Equal(0, slot.subjectId);
    }

    [Fact]
    public void A_machine_that_can_not_be_loaded_leads_back_to_the_lobby()
    {
        var scenes = new List<SceneType>();
        // Subscribed before EnterRoom, or the switch to the slot scene would be missed.
        EventBus.Subscribe<EventSwitchScene>(request => scenes.Add(request.sceneType));

        slot.EnterRoom(111001, 0, -1);
        Assert.True(game.Until(() => DialogManager.GetDialogCount() > 0));
        game.Press("CommonDialog(Clone)/Confirm");

        Assert.Equal([SceneType.TYPE_SLOT, SceneType.TYPE_LOBBY], scenes);
    }
}
