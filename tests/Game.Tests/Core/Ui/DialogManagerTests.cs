/*
 * Checks DialogManager: the order of dialogs, the dark layer between them, and the events for the
 * first, each closed and the last dialog. ShowDialog returns the dialog at once while its template
 * is still loading, and it counts as open only later, so Open waits for the count to rise. The
 * events list records what was raised and in which order. Dialogs with a Close animation stay
 * visible while they leave, which the tests on fading and on delayed calls rely on.
 */
using System.Numerics;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class DialogManagerTests : IDisposable
{
    /// <summary>
    /// The two close buttons are spelled differently on purpose, as a dialog has to find either.
    /// </summary>
    readonly TestGame game = new(Panel("Offer", Key("closeBtn")), Panel("Offer_v", Key("CloseBtn")), FadingOffer());
    readonly List<string> events = [];

    public DialogManagerTests()
    {
        EventBus.Subscribe<EventFirstDialogShow>(_ => events.Add("first"));
        EventBus.Subscribe<EventDialogClose>(_ => events.Add("close"));
        EventBus.Subscribe<EventLastDialogClose>(_ => events.Add("last"));
    }

    Node Dim => game.Find("DialogCanvas/AlphaBlack")!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_dim_layer_lies_right_below_the_top_dialog_and_goes_with_the_last()
    {
        var lower = Open("Offer");
        Assert.Equal(["first"], events);
        Assert.True(Dim.Active);
        var upper = Open("Offer_v");
        game.Run(.5);
        // Later children are drawn on top, so the dim layer covers the lower dialog but not the
        // upper one.
        Assert.Equal([lower.transform, Dim, upper.transform], Dim.Parent!.Children);
        Assert.Equal(.8f, Dim.Get<Picture>()!.Alpha, .001f);

        game.Press("Offer_v(Clone)/CloseBtn");
        game.Run(.5);
        Assert.Equal([Dim, lower.transform], Dim.Parent.Children);
        Assert.Equal(["first", "close"], events);
        Assert.Same(lower, DialogManager.GetTopDialog());

        game.Press("Offer(Clone)/closeBtn");
        Assert.False(Dim.Active);
        // For the last dialog, "last" comes before its own "close".
        Assert.Equal(["first", "close", "last", "close"], events);
        // Closing a dialog that is already closed must raise nothing further.
        DialogManager.CloseDialog(lower);
        Assert.Equal(4, events.Count);
    }

    [Fact]
    public void The_dark_moves_from_dialog_to_dialog_and_the_scene_stays_as_it_is()
    {
        var lower = Open("FadingOffer");
        var offer = lower.transform;
        game.Run(.5);

        var upper = Open("FadingOffer");
        Follow(.8f);
        DialogManager.CloseDialog(upper);
        // The leaving dialog is kept on top of everything while its animation plays.
        Assert.Equal("Closing", Dim.Parent!.Children[^1].Name);
        Follow(0);

        // The next dialog is asked for just as the only one goes. The dark must pass to it without
        // the scene lighting up in between.
        lower.SetDialogExecutorInspectDestroyEventAction(() => DialogManager.ShowDialog<OfferDialog>("Offer"));
        DialogManager.CloseDialog(lower);
        Follow(.8f);

        // Steps half a second, frame by frame. The darkness over the given dialog may change by at
        // most .2 per frame, so it can't jump, while that over the scene stays near .8. At the end
        // the first must have reached the given value.
        void Follow(float end)
        {
            float before = DarkAbove(offer);
            for (int frame = 0; frame < 30; frame++)
            {
                game.Run(1 / 60d);
                // Once the dialog is destroyed it has no place among the children, so the goal is
                // used instead.
                float now = offer.Gone ? end : DarkAbove(offer);
                Assert.InRange(now, before - .2f, before + .2f);
                Assert.InRange(DarkAbove(null), .7f, .9f);
                before = now;
            }
            Assert.Equal(end, before, .001f);
        }

        // Layers let through the product of what each lets through: alphas of .5 and .6 leave .5 ×
        // .4 = .2 of the light, a darkness of .8. Only layers above the dialog count, and null
        // starts at index 0 and so takes them all.
        float DarkAbove(Node? dialog) => 1 - Dim.Parent!.Children.Skip((dialog?.Index ?? -1) + 1)
            .Where(node => node.Active && node.Name.StartsWith(Dim.Name))
            .Aggregate(1f, (light, dim) => light * (1 - dim.Get<Picture>()!.Alpha));
    }

    [Fact]
    public void The_last_dialog_is_not_the_last_while_another_is_on_its_way()
    {
        var first = Open("Offer");
        DialogManager.ShowDialog<OfferDialog>("Offer_v");
        Assert.True(DialogManager.HasDialog(typeof(OfferDialog), "Offer"));
        Assert.False(DialogManager.HasDialog(typeof(OfferDialog), "Offer_v"));
        DialogManager.CloseDialog(first);
        // The second dialog isn't open yet but is expected, so "last" is held back and the dim
        // layer stays. When it opens, it is a "first" again.
        Assert.Equal(["first", "close"], events);
        Assert.True(Dim.Active, "What lies below could ask for the dialog again.");

        Assert.True(game.Until(() => DialogManager.GetDialogCount() == 1));
        Assert.Equal(["first", "close", "first"], events);
    }

    [Fact]
    public void A_dialog_without_a_template_counts_as_closed()
    {
        DialogManager.ShowDialog<OfferDialog>("Missing");
        Assert.True(game.Until(() => events.Count > 0));
        // There was no "first", but "last" is still raised, so whoever waits for the dialogs to
        // end isn't left waiting.
        Assert.Equal(["last"], events);
        Assert.False(Dim.Active);
    }

    [Fact]
    public void A_dialog_may_be_closed_before_it_has_opened()
    {
        // Closed in the same frame, before its template is there. What arrives later must not open
        // it, and no "first" is raised.
        DialogManager.CloseDialog(DialogManager.ShowDialog<OfferDialog>("Offer"));
        game.Run(1);
        Assert.Equal(0, DialogManager.GetDialogCount());
        Assert.Equal(["last", "close"], events);
    }

    [Fact]
    public void On_an_upright_screen_a_dialog_has_its_own_size()
    {
        Client.ViewCtrl.UpdateViewToPortrait();
        game.Run(.1);
        Assert.Equal(new Vector3(.8f, .8f, 1), Open("Offer").transform.Scale);
    }

    [Fact]
    public void A_dialog_on_its_way_out_is_seen_whole_but_does_nothing_more()
    {
        var dialog = Open("FadingOffer");
        var node = dialog.transform;
        var price = dialog.AddChildView(new UIView(node.Find("Price")!));
        dialog.DelayCall(.1f, () => events.Add("dialog"));
        price.DelayCall(.1f, () => events.Add("price"));
        price.transform.TweenScale(2, .1f).OnEnd(() => events.Add("tween"));

        DialogManager.CloseDialog(dialog);
        // At .3 seconds the delays and the tween of .1 would be over, but the Close clip of .5
        // still runs. The child view is unloaded by now, while its node remains to be seen.
        game.Run(.3);
        Assert.False(price.isLoaded);
        Assert.NotNull(node.Find("Price"));

        game.Run(.5);
        Assert.True(node.Gone);
        // Neither delayed call nor the tween's end has left an entry: closing cancelled them all.
        Assert.Equal(["first", "last", "close"], events);
    }

    OfferDialog Open(string address)
    {
        // Compares with the count from before, since other dialogs may be open already.
        int count = DialogManager.GetDialogCount();
        var dialog = DialogManager.ShowDialog<OfferDialog>(address);
        Assert.True(game.Until(() => DialogManager.GetDialogCount() > count));
        return dialog;
    }

    static Node FadingOffer()
    {
        var offer = Panel("FadingOffer", Text("Price"));
        offer.Add<Animator>().States.AddRange([State("Open"), State("Close")]);
        return offer;

        // The clip has no tracks and moves nothing. Its length alone matters, as it decides how
        // long the dialog takes to leave.
        static AnimatorState State(string name) => new() { Name = name, Clip = new Clip { Name = name, Length = .5f } };
    }

    sealed class OfferDialog : BaseDialog
    {
        public OfferDialog(string address) : base(address) => SetPortraitScale(.8f);
    }
}
