/*
 * Holds a real press on a node that has both a Button and a HoldClickButton, and checks that only
 * one of them, or neither, reports it. The limit lies between .9 and 1.1 seconds, and a long press
 * gives no click on release, nor a second long one after 5 seconds.
 */
using Parlune.Engine;
using Xunit;

namespace Parlune.Shell.Tests;

public class HoldClickButtonTests
{
    [Theory]
    [InlineData(.9, false, "click")]
    [InlineData(1.1, false, "long")]
    [InlineData(5, false, "long")]
    [InlineData(.5, true, "")]
    public void A_press_is_short_or_long_and_nothing_when_it_leaves(double seconds, bool leaves, string heard)
    {
        using var game = new TestStage();
        game.Until("Game 1");
        game.Stage.Find("PackageBuildInCanvas")!.Active = false;
        var node = new Node("Spin", game.Stage.Find("DialogCanvas"));
        node.AddLayout().Size = new(100);
        node.Add<Picture>().TakesHits = true;
        string calls = "";
        node.Add<Button>().Clicked = () => calls += "click";
        node.Add<HoldClickButton>().onLongClick = () => calls += "long";

        game.Run(.5);
        var pointer = game.Stage.Pointer;
        pointer.Move(new(Screen.Long / 2, Screen.Short / 2));
        pointer.Press();
        game.Run(seconds);
        if (leaves)
        {
            // The button stays down for 1.5 seconds in all, more than a long press needs, so only
            // leaving the node can explain the silence.
            pointer.Move(default);
            game.Run(1);
        }
        pointer.Release();
        game.Run(2);
        Assert.Equal(heard, calls);
    }
}
