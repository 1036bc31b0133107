/*
 * Drives a WolfView on a hand-built Animator and checks that its idle loop hands over in the right
 * order. The constructor gives the animator equally long clips and starts the idle with
 * TitleLangAnimPlay. The tests then send calls or taps, let machine time run and compare the
 * animator's state with stops, the count of callbacks.
 */
using Hotfix.Slot;
using Hotfix.Slot.Machines.ThreeRoofs;
using Parlune.Engine;
using Parlune.Game.Tests.Slot;
using Parlune.Shell;
using Xunit;

namespace Parlune.Game.Tests.Machines;

[Collection(nameof(TestGame))]
public sealed class Machine112004Tests : IDisposable
{
    const float IdleTime = 2;

    readonly TestMachine machine = new(initializer: new SlotContextInitializer112004(112004));
    readonly Animator animator;
    readonly WolfView wolf;
    int stops;

    public Machine112004Tests()
    {
        var frame = new Node("MachineContext", machine.Stage.Root);
        frame.Add<Animator>();
        var title = new Node("Wolf", frame);
        animator = title.Add<Animator>();
        foreach (string state in new[] { "Normal1", "Normal3", "Normal5", "Click", "LinkLoop" })
            animator.States.Add(new AnimatorState { Name = state, Clip = new Clip { Name = state, Length = IdleTime } });
        AudioUtil.Initialization(machine);
        wolf = new WolfView(title, new SlotContext(machine.Stage.Root));
        wolf.TitleLangAnimPlay();
    }

    public void Dispose() => machine.Dispose();

    [Fact]
    public void Wolf_ends_his_antic_before_he_lets_the_reels_go_and_does_so_once()
    {
        // Resuming a loop that runs must not start a second one.
        wolf.TitleLangLoopStart(true);
        // With clips of two seconds, a run of three ends between two clip ends, so the stop
        // request that follows meets the loop in mid-play and has to wait.
        machine.Run(1.5 * IdleTime);
        wolf.TitleLangLoopStart(false, () => stops++);
        Assert.Equal(("Normal5", 0), (animator.State, stops));
        machine.Run(5 * IdleTime);
        Assert.Equal(1, stops);
    }

    [Fact]
    public void Taps_round_a_warning_do_not_wake_the_idle_loop()
    {
        Tap();
        wolf.TitleLangLoopStart(false, () => stops++);
        // While the click plays there is no idle to finish, so the callback comes at once and the
        // state stays Click.
        Assert.Equal(("Click", 1), (animator.State, stops));
        wolf.Watch();
        Tap();
        machine.Run(5 * IdleTime);
        Assert.Equal(("LinkLoop", 1), (animator.State, stops));
    }

    void Tap() => ((IPointerClick)wolf.Transform.Get<PointerEventCustomHandler>()!).PointerClick(default!);
}
