/*
 * Follows the life of a UIView: binding, loading, hiding and destruction, with the children,
 * events and delayed calls that hang on it. CardView writes its hooks into Calls in the order they
 * run, and the tests compare that list. Views are made either around a node, which binds them at
 * once, or from an address, which loads a template and needs the game to run before the callback
 * comes. Show does the latter for tests that need a finished view.
 */
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class UIViewTests : IDisposable
{
    readonly TestGame game = new(Panel("Card", Text("Title")), Panel("Bare"));

    Node Layer => game.Find("Global/SpecialCanvas")!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_view_around_a_node_is_bound_before_its_constructor_goes_on()
    {
        var view = new CardView(Panel("Own", Text("Title")));

        // Binding and OnViewReady run inside the base constructor, so a subclass must not rely in
        // them on what its own constructor body sets.
        Assert.Equal(["bound", "ready", "constructed"], view.Calls);
        Assert.Null(view.parent);
    }

    [Fact]
    public void A_loaded_view_fills_its_parent_and_is_shown()
    {
        CardView? shown = null;
        var view = UIView.CreateView<CardView>("Card", Layer, "data", loaded => shown = loaded);
        Assert.False(view.isLoaded);

        Assert.True(game.Until(() => shown != null));

        Assert.Equal(Layer.Layout!.Size, view.transform.Layout!.Size);
        Assert.Equal(["bound", "ready data"], view.Calls);
        Assert.Equal("Card(Clone)", view.transform.Name);
    }

    [Theory]
    [InlineData("Missing")]
    [InlineData("Bare")]
    public void A_template_that_is_missing_or_lacks_a_node_is_reported_to_the_owner(string address)
    {
        bool loaded = false, failed = false;
        var view = new CardView(address);
        view.Load(Layer, callback: () => loaded = true, failed: () => failed = true);

        Assert.True(game.Until(() => failed));
        Assert.False(loaded);
        Assert.False(view.isLoaded);
        Assert.Null(Layer.Find(address + "(Clone)"));
        Assert.NotEmpty(game.Complaints);
    }

    [Fact]
    public void A_view_destroyed_while_loading_never_appears()
    {
        var view = UIView.CreateView<CardView>("Card", Layer, callback: _ => Assert.Fail("It was destroyed."));
        view.Destroy();
        game.Run(1);

        Assert.Null(Layer.Find("Card(Clone)"));
        // Destroying a view that was never bound still calls OnDisable and OnDestroy, so these
        // hooks must cope with unbound variables.
        Assert.Equal(["disabled", "destroyed"], view.Calls);
    }

    [Fact]
    public void Everything_that_a_view_has_started_ends_with_it()
    {
        var view = Show();
        var child = view.AddChildView(new CardView(view.transform.Find("Title")!.Copy(view.transform)));
        int heard = 0;
        // Kept in a variable so that both calls pass the same delegate. The second is refused, and
        // one event then counts once.
        Action<EventBalanceUpdate> handler = _ => heard++;
        Assert.True(view.SubscribeEvent(handler));
        Assert.False(view.SubscribeEvent(handler));
        // Update is not called without this: a view that has not asked for it runs for a second
        // elsewhere without a "tick".
        view.EnableUpdate();
        // Due at .5 s, while the view is destroyed at .1 s. If the call survived, heard would be
        // 101 after the last run.
        view.DelayCall(.5f, () => heard += 100);
        game.Run(.1);
        EventBus.Dispatch(new EventBalanceUpdate());
        Assert.Equal(1, heard);
        Assert.Contains("tick", view.Calls);
        view.Calls.Clear();

        view.Destroy();
        // A second Destroy must do nothing, so "disabled" and "destroyed" stand in the list once.
        view.Destroy();
        EventBus.Dispatch(new EventBalanceUpdate());
        game.Run(1);

        Assert.Equal(1, heard);
        Assert.Equal(["disabled", "destroyed"], view.Calls);
        Assert.Equal("destroyed", child.Calls[^1]);
        Assert.Null(Layer.Find("Card(Clone)"));
    }

    [Fact]
    public void A_child_that_is_still_loading_ends_with_its_parent()
    {
        var view = Show();
        CardView? first = null;
        view.AddChildView<CardView>("Card", child => first = child);
        Assert.True(game.Until(() => first != null));
        Assert.Same(view.transform, first!.transform.Parent);

        // The parent goes before this child is loaded. The first child is already there, so both
        // states are covered.
        view.AddChildView<CardView>("Card", _ => Assert.Fail("Its parent was destroyed."));
        view.Destroy();
        game.Run(1);

        Assert.Equal("destroyed", first.Calls[^1]);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_hidden_view_forgets_its_delayed_calls()
    {
        var view = Show();
        bool called = false;
        view.DelayCall(.2f, () => called = true);
        view.Hide();
        view.Show();
        game.Run(1);

        Assert.False(called);
        // Showing the view again does not bring the delayed call back. "enabled" comes just from
        // Show after Hide; the first appearance does not call OnEnable.
        Assert.Equal(["bound", "ready", "disabled", "enabled"], view.Calls);
    }

    CardView Show()
    {
        CardView? view = null;
        UIView.CreateView<CardView>("Card", Layer, callback: loaded => view = loaded);
        Assert.True(game.Until(() => view != null));
        return view!;
    }

    /// <summary>Writes down what happens to it.</summary>
    sealed class CardView : UIView
    {
        public CardView(string address) : base(address) { }

        public CardView(Node node) : base(node) => Calls.Add("constructed");

        /// <summary>
        /// Initializers run before the base constructor, so the list is there when the base
        /// constructor calls the hooks. Filled in a constructor body, it would still be null then.
        /// </summary>
        public List<string> Calls { get; } = [];

        public override void BindingViewVariable()
        {
            // The child view in the tests is built around a copy of the Title node, which has no
            // Title below it.
            if (transform.Name != "Title(Clone)")
                Get<Label>("Title");
            Calls.Add("bound");
        }

        /// <summary>
        /// Trim takes off the trailing space when the view has no data, leaving "ready".
        /// </summary>
        public override void OnViewReady() => Calls.Add($"ready {data}".Trim());

        public override void OnEnable()
        {
            base.OnEnable();
            Calls.Add("enabled");
        }

        public override void OnDisable() => Calls.Add("disabled");

        public override void Update() => Calls.Add("tick");

        public override void OnDestroy()
        {
            base.OnDestroy();
            Calls.Add("destroyed");
        }
    }
}
