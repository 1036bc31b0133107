/*
 * Tests the dialog queue, the weighted pools behind the lobby trigger and the daily count of pops.
 * Dialogs are queued with a callback that writes into seen when they close, and a fence adds its
 * own entry once everything before it is done, so the order of seen tells the order of the queue.
 * Confirm and game.Press play the part of the player. Configure feeds a server answer into the
 * game in place of a real one.
 */
using System.Text.Json.Nodes;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class PopupLogicTests : IDisposable
{
    readonly TestGame game = new(Message("CommonDialog"), Panel("Offer", Key("closeBtn")));
    readonly List<string> seen = [];

    static PopupLogic Popups => Client.Get<PopupLogic>()!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Queued_dialogs_come_one_after_another_and_a_fence_waits_for_them()
    {
        Popups.EnqueueDialog(Notice("one"));
        Popups.EnqueueDialog(Notice("two"));
        game.Run(1);
        // A second in the queue is not enough to show a dialog. They come after the fence has been
        // queued.
        Assert.Null(Shown);
        EventBus.Dispatch(new EventEnqueueFenceDialog(() => seen.Add("fence")));

        Confirm("one");
        Confirm("two");

        Assert.Equal(["one closed", "two closed", "fence"], seen);
    }

    [Fact]
    public void A_dialog_that_may_be_there_once_is_not_queued_twice()
    {
        Popups.EnqueueDialog(Offer("Offer"));
        Popups.EnqueueDialog(Offer("Offer"));
        Popups.EnqueueFenceDialog(() => seen.Add("fence"));
        Assert.True(game.Until(() => DialogManager.HasDialog(typeof(OfferDialog))));
        // The first repeat met a waiting dialog, this one meets a dialog on the screen. Both are
        // dropped without calling their close callback, so seen has one "Offer closed".
        Popups.EnqueueDialog(Offer("Offer"));

        game.Press("Offer(Clone)/closeBtn");

        Assert.Equal(["Offer closed", "fence"], seen);
    }

    [Fact]
    public void What_can_not_be_shown_does_not_hold_the_queue()
    {
        Popups.EnqueueDialog(Offer("Missing"));
        Popups.EnqueueDialog(new DialogArgs(DialogId.INBOX, () => seen.Add("unknown dropped")));
        Popups.EnqueueDialog(Notice("one"));
        Popups.EnqueueFenceDialog(() => seen.Add("fence"));

        Confirm("one");

        // A dialog that fails still calls its close callback, or whoever waits for it would hang.
        // The unknown one was queued second but reports first, so it does not wait for its turn.
        Assert.Equal(["unknown dropped", "Missing closed", "one closed", "fence"], seen);
    }

    [Fact]
    public void Entering_the_lobby_after_the_login_shows_one_dialog_of_each_pool_and_then_goes_on()
    {
        // It would ask the server for notices first.
        Client.Get<MiscLogic>()!.Reset();
        // The trigger names pools 3, 1 and 2, but there is no pool 3, which must not stop the
        // others. The weight of 0 in pool 2 keeps that entry from being drawn.
        Configure("""
            { "triggers": { "EnterLobby": [3, 1, 2] }, "pools": [
                { "id": 1, "dialogs": [ { "id": 6000, "weight": 5 }, { "id": 1, "weight": 5, "filters": [2000, 99] } ] },
                { "id": 2, "dialogs": [ { "id": 6000, "weight": 5 }, { "id": 1, "weight": 0 } ] } ] }
            """);

        // Coming from a machine calls back at once and shows no dialog. Coming from the login
        // holds the callback back until the dialog is closed.
        EventBus.Dispatch(new EventEnterLobbyScene(SceneType.TYPE_SLOT), () => seen.Add("from machine"));
        Assert.Equal(["from machine"], seen);
        EventBus.Dispatch(new EventEnterLobbyScene(SceneType.TYPE_LOGIN), () => seen.Add("from login"));
        Assert.True(game.Until(() => Shown != null));
        Assert.Equal(["from machine"], seen);

        game.Press("CommonDialog(Clone)/Confirm");
        Assert.Equal(["from machine", "from login"], seen);
    }

    [Fact]
    public void A_pool_draws_by_weight()
    {
        var pool = new DialogPool(new PoolConfig
        {
            dialogs =
            [
                new() { id = DialogId.COMMON_DIALOG, weight = 0 },
                new() { id = DialogId.VIP_DETAIL_INFO, weight = 1 },
                new() { id = DialogId.LEVEL_UP, weight = 3 },
            ],
        });
        // The weights add up to 4, so 400 draws give about 100 of weight 1 and 300 of weight 3.
        // The range of 60 to 140 is wide enough that chance will hardly ever break it.
        var drawn = Enumerable.Range(0, 400).Select(_ => pool.GetDialog(new DialogArgs(DialogId.DIALOG_POOL))).ToLookup(id => id);
        Assert.Empty(drawn[DialogId.COMMON_DIALOG]);
        Assert.InRange(drawn[DialogId.VIP_DETAIL_INFO].Count(), 60, 140);
        Assert.Equal(400, drawn[DialogId.VIP_DETAIL_INFO].Count() + drawn[DialogId.LEVEL_UP].Count());
    }

    [Fact]
    public void Pops_are_counted_by_the_day()
    {
        Popups.ShowDialog(Offer("Offer"));
        Popups.ShowDialog(Offer("Offer"));
        Assert.Equal(2, DialogPopExecutor.GetTodayPopCount(DialogId.LEVEL_UP));
        // The day is that of the game's clock, so one step of 24 hours brings the count back to
        // zero.
        game.Stage.Step(TimeSpan.FromDays(1).TotalSeconds);
        Assert.Equal(0, DialogPopExecutor.GetTodayPopCount(DialogId.LEVEL_UP));
    }

    static BaseDialog? Shown => DialogManager.GetDialog(typeof(CommonDialog));

    DialogArgs Notice(string text) =>
        new(DialogId.COMMON_DIALOG, new DialogContent("Notice", text, "Okay"), () => seen.Add($"{text} closed"));

    DialogArgs Offer(string address) => new(DialogId.LEVEL_UP, () => seen.Add($"{address} closed"))
    {
        dialogInfo = new DialogInfo(DialogId.LEVEL_UP, typeof(OfferDialog), address, null, allowMultiInstance: false),
    };

    void Confirm(string text)
    {
        // Successive messages have the same node name, so the text is compared too. Otherwise the
        // press could hit the message before.
        Assert.True(game.Until(() => Shown != null && game.Find("CommonDialog(Clone)/Content")!.Get<Label>()!.Text == text));
        game.Press("CommonDialog(Clone)/Confirm");
    }

    static void Configure(string dialogConfig)
    {
        // It would ask the server for more.
        Client.Get<FeatureMan>()!.Reset();
        var answer = new ProtocolGetConfig();
        // The answer has to be parsed before the event hands it on, as the listeners read the
        // config from it.
        answer.OnServerResponse(new JsonObject { ["errorCode"] = 0, ["dialogConfig"] = JsonNode.Parse(dialogConfig) });
        EventBus.Dispatch(new EventOnGetServerConfig(answer));
    }

    sealed class OfferDialog(string address) : BaseDialog(address);
}
