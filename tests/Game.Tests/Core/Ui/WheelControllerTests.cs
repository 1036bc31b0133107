/*
 * Spins a wheel of twelve sectors and checks that it goes through its states in order and rests on
 * the chosen sector. The handlers write into events, which gives the order of states and the angle
 * at the end. The target must be set before the wheel is allowed to slow down, either by clearing
 * isDontStop or by StartQuickDecelerate.
 */
using Hotfix;
using Parlune.Engine;
using Xunit;

namespace Parlune.Game.Tests.Core.Ui;

[Collection(nameof(TestGame))]
public sealed class WheelControllerTests : IDisposable
{
    readonly TestGame game = new();
    readonly WheelController wheel = new();
    readonly Node disc;
    readonly List<string> events = [];

    public WheelControllerTests()
    {
        disc = new Node("Disc", game.Stage.Root);
        wheel.SetData(12, disc);
        // Twelve sectors are 30 degrees each, and this is taken off: sector 5 rests at 5 * 30 - 45
        // = 105, and sector 0 at -45, which is 315.
        wheel.adjustResultAngle = 45;
        wheel.SetAccelate(-20, 330);
        wheel.beginSpinHandler = () => events.Add("begin");
        // Reads the disc when the handler runs, so it must have reached its final angle by then.
        wheel.endSpinHandler = () => events.Add($"end at {disc.Rotation:0}");
        wheel.statusSpinHandler = state => events.Add(state.ToString());
    }

    public void Dispose()
    {
        wheel.Destroy();
        game.Dispose();
    }

    [Theory]
    [InlineData(0, 315)]
    [InlineData(5, 105)]
    [InlineData(11, 285)]
    public void It_waits_for_the_result_and_rests_on_it(int sector, int angle)
    {
        wheel.SetInitRotation(2);
        wheel.isDontStop = true;
        wheel.StartSpin();
        // However long it runs, the wheel keeps its even speed while isDontStop is set.
        game.Run(20);
        Assert.Equal(WheelState.UNIFORM, wheel.state);

        wheel.targetIndex = sector;
        wheel.isDontStop = false;
        float before = disc.Rotation;
        game.Run(1 / 60d);
        Assert.Equal(WheelState.DECELERATE, wheel.state);
        Assert.NotEqual(before, disc.Rotation);

        Assert.True(game.Until(() => wheel.state == WheelState.STOPED, 60));
        Assert.Equal(["begin", "ACCELERATE", "UNIFORM", "DECELERATE", $"end at {angle}"], events);
        Assert.Equal(angle, disc.Rotation, .01f);
    }

    [Fact]
    public void It_can_be_stopped_at_any_time_even_before_it_moves()
    {
        wheel.targetIndex = 3;
        wheel.StartSpin();
        wheel.StartQuickDecelerate();
        // Everything happens within the call, without a frame and without UNIFORM, since there is
        // no speed to lose.
        Assert.Equal(["begin", "ACCELERATE", "DECELERATE", "end at 45"], events);
        Assert.Equal(45, disc.Rotation, .01f);

        // The same wheel spins again and keeps its target, this time stopped while it is moving.
        wheel.StartSpin();
        game.Run(1.5);
        wheel.StartQuickDecelerate();
        Assert.True(game.Until(() => wheel.state == WheelState.STOPED, 60));
        Assert.Equal(45, disc.Rotation, .01f);
    }
}
