/*
 * Checks the update lists of Client, which call hooked objects every frame, every half second or
 * every second, and the notices sent when the game is paused. Tickers count their calls and may
 * run an action in the middle of one. The lists and the event bus are static, so the class shares
 * a collection with the other TestGame tests, which keeps xUnit from running them in parallel.
 */
using Hotfix;
using Xunit;

namespace Parlune.Game.Tests.Core;

[Collection(nameof(TestGame))]
public class ClientTests
{
    sealed class Ticker : IUpdateable
    {
        public int Count { get; private set; }
        public Action? Then { get; set; }

        public void Update()
        {
            Count++;
            Then?.Invoke();
        }
    }

    [Fact]
    public void Each_list_ticks_at_its_own_pace_without_allocating()
    {
        using var game = new TestGame();
        var (frames, seconds, halves) = (new Ticker(), new Ticker(), new Ticker());
        Client.HookUpdate(frames);
        // Hooking the same object twice must count once: 5 seconds at 60 frames give 300 calls,
        // not 600.
        Client.HookUpdate(frames);
        Client.HookSecondUpdate(seconds);
        Client.HookHalfSecondUpdate(halves);
        game.Run(5);
        Assert.Equal(300, frames.Count);
        // The last tick may fall just before or just after the end of the 5 seconds, so both
        // counts are accepted.
        Assert.InRange(seconds.Count, 4, 5);
        Assert.InRange(halves.Count, 9, 10);

        long before = GC.GetAllocatedBytesForCurrentThread();
        // Calls the game's update directly, leaving the engine's own frame out of the measurement.
        // The 300 frames above have served as the warm-up.
        for (int i = 0; i < 100; i++)
            Parlune.Shell.Launch.OnUpdate!();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        Client.UnhookUpdate(frames);
        // UnhookUpdate serves all three lists, whichever one the object was hooked to.
        Client.UnhookUpdate(seconds);
        Client.UnhookUpdate(halves);
        int count = frames.Count + seconds.Count + halves.Count;
        game.Run(2);
        Assert.Equal(count, frames.Count + seconds.Count + halves.Count);
    }

    [Fact]
    public void One_that_fails_or_leaves_takes_nobody_elses_turn()
    {
        using var game = new TestGame();
        var (broken, leaving, whole) = (new Ticker { Then = () => throw new InvalidOperationException("broken") }, new Ticker(), new Ticker());
        leaving.Then = () => Client.UnhookUpdate(leaving);
        Client.HookUpdate(broken);
        Client.HookUpdate(leaving);
        Client.HookUpdate(whole);
        game.Run(.1);
        // A tenth of a second is 6 frames. The broken one stays hooked and is called each time.
        // The leaving one removes itself during the walk through the list; if that shifted the
        // others, the last would lose a turn and reach only 5.
        Assert.Equal((6, 1, 6), (broken.Count, leaving.Count, whole.Count));
    }

    [Fact]
    public void Minimising_the_window_pauses_the_game_once()
    {
        using var game = new TestGame();
        var notices = new List<string>();
        EventBus.Subscribe<EventGameOnPause>(_ => notices.Add("pause"));
        EventBus.Subscribe<EventGameOnFocus>(_ => notices.Add("focus"));
        foreach (bool paused in (bool[])[true, true, false, false])
            game.Stage.Pause(paused);
        Assert.Equal(["pause", "focus"], notices);
    }
}
