/*
 * Sends coins from a button to the coin icon of the title bar and checks when the callback comes,
 * where the coins end and how long the mask covers the screen. ShowTitleBar has to run before a
 * flight that should show coins; without it Fly calls back at once. The constructor subscribes to
 * EventSetCoinCanvas, so coinIcon holds the popup values in the order they were sent: 1 when a
 * flight starts and 0 when the last one has ended.
 */
using System.Numerics;
using Hotfix;
using Parlune.Engine;
using Xunit;
using static Parlune.Game.Tests.TestContent;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class FlyUtilsTests : IDisposable
{
    readonly TestGame game = new();
    readonly Node button;
    readonly List<int> coinIcon = [];

    public FlyUtilsTests()
    {
        button = new Node("Collect", game.Find("DialogCanvas"));
        EventBus.Subscribe<EventSetCoinCanvas>(e => coinIcon.Add(e.popup));
    }

    Node Mask => game.Find("FlyUtils/Mask")!;

    public void Dispose() => game.Dispose();

    [Fact]
    public void Without_a_title_bar_the_callback_comes_at_once()
    {
        bool arrived = false;
        FlyUtils.Fly(button, () => arrived = true);
        Assert.True(arrived);
        Assert.Empty(coinIcon);
        Assert.False(Mask.Active);
    }

    [Fact]
    public void Coins_fly_to_the_title_bar_and_call_back_when_the_last_has_arrived()
    {
        var icon = ShowTitleBar();
        double start = game.Stage.Clock.Time;
        double arrived = 0;
        FlyUtils.Fly(button, () => arrived = game.Stage.Clock.Time - start);
        Assert.True(Mask.Active);
        var coin = game.Find("FlyUtils/Coin")!;
        Vector2 last = default;
        Assert.True(game.Until(() =>
        {
            // The coin is destroyed on arrival, so its place is noted while it still exists. The
            // last value is where it was seen before it went.
            if (!coin.Gone)
                last = coin.ToWorld(Vector2.Zero);
            return arrived > 0;
        }));

        Assert.Equal(3.2, arrived, .05);
        Assert.True(Vector2.Distance(last, icon.ToWorld(Vector2.Zero)) < .05f);
        // The mask is the one child left, so no coin stays behind after the flight.
        Assert.Equal([Mask], Mask.Parent!.Children);
        Assert.False(Mask.Active);
        Assert.Equal([1, 0], coinIcon);
    }

    [Fact]
    public void With_two_flights_the_screen_stays_covered_until_the_second_has_ended()
    {
        ShowTitleBar();
        int arrived = 0;
        FlyUtils.Fly(button, () => arrived++);
        // The second flight starts one second into the first, which takes about 3.2 s, so the two
        // overlap.
        game.Run(1);
        FlyUtils.Fly(button, () => arrived++);
        Assert.True(game.Until(() => arrived == 1));
        Assert.True(Mask.Active);
        // The end of the first flight sends no 0, because the second still needs the icon raised.
        Assert.Equal([1, 1], coinIcon);
        Assert.True(game.Until(() => arrived == 2));
        Assert.False(Mask.Active);
        Assert.Equal([1, 1, 0], coinIcon);
    }

    [Fact]
    public void Coins_are_not_seen_any_more_when_their_title_bar_has_gone()
    {
        var icon = ShowTitleBar();
        bool arrived = false;
        FlyUtils.Fly(button, () => arrived = true);
        game.Run(1);
        Assert.Contains(Mask.Parent!.Children, node => node is { Name: "Coin", Active: true });

        icon.Parent!.Destroy();
        game.Run(.1);
        Assert.True(game.Until(() =>
        {
            // Checked on each pass until the callback comes. Coins may still exist without their
            // target, but they must be inactive or fully transparent.
            Assert.DoesNotContain(Mask.Parent!.Children, node => node is { Name: "Coin", Active: true } && node.Get<Picture>()!.Alpha > 0);
            return arrived;
        }));
        Assert.False(Mask.Active);
    }

    [Fact]
    public void The_curve_ends_in_its_end()
    {
        var parent = new Node("Parent", game.Stage.Root) { Position = new Vector3(1, 0, 0) };
        // Four points lie at t = 1/4, 1/2, 3/4 and 1, without the start. At 1/4 the quadratic
        // curve gives .375 * (2, 4) + .0625 * (4, 0) = (1, 1.5), and in the space of the parent,
        // which stands at x = 1, that is (0, 1.5).
        var points = FlyUtils.GetBeizerList(parent, Vector3.Zero, new Vector3(2, 4, 0), new Vector3(4, 0, 0), 4);
        Assert.Equal([new Vector3(0, 1.5f, 0), new Vector3(1, 2, 0), new Vector3(2, 1.5f, 0), new Vector3(3, 0, 0)], points);
        // A count of zero gives an empty list, not an error.
        Assert.Empty(FlyUtils.GetBeizerList(parent, Vector3.Zero, Vector3.Zero, Vector3.Zero, 0));
    }

    Node ShowTitleBar()
    {
        var bar = TitleBar("MainMenuTop");
        bar.SetParent(game.Find("CanvasView"), keepWorld: false);
        Client.ViewCtrl.RegisterCommonTitleView(new CommonTitleView(bar));
        bool resident = false;
        // Flights wait for the resident assets. The node returned below is the target that the
        // coins are measured against.
        Client.Assets.LoadResidentAssets(() => resident = true);
        Assert.True(game.Until(() => resident));
        return bar.Find("CoinObj/Coins")!;
    }
}
