/*
 * Checks the static EventBus and its two kinds of subscription. Plain subscribers take the event
 * alone and are called in the order they came. Chained handlers have a priority and are given a
 * next action, so each decides when the run goes on, and a callback ends the run. Handlers write
 * their name and the event's value to the shared calls list, and Calls turns that into a text to
 * compare. The bus is reset before and after each test because its subscriptions would otherwise
 * outlive the test.
 */
using Hotfix;
using Xunit;

namespace Parlune.Game.Tests.Core;

[Collection(nameof(TestGame))]
public sealed class EventBusTests : IDisposable
{
    readonly List<string> calls = [];

    record struct EventPlain(int Value) : IEvent;

    record struct EventOther : IEvent;

    record struct EventChained(int Value) : IEvent;

    public EventBusTests() => EventBus.Reset();

    public void Dispose() => EventBus.Reset();

    /// <summary>
    /// Empties the list as it reads it, so each assertion covers just what happened since the one
    /// before.
    /// </summary>
    string Calls()
    {
        string text = string.Join(' ', calls);
        calls.Clear();
        return text;
    }

    sealed class Subscriber(List<string> calls, string name)
    {
        public Action? Then { get; set; }

        public void On(EventPlain eventData)
        {
            calls.Add($"{name}{eventData.Value}");
            Then?.Invoke();
        }
    }

    [Fact]
    public void Subscribers_hear_an_event_in_the_order_of_their_subscription()
    {
        var a = new Subscriber(calls, "a");
        var b = new Subscriber(calls, "b");
        var c = new Subscriber(calls, "c");
        EventBus.Subscribe<EventPlain>(a.On);
        var second = EventBus.Subscribe<EventPlain>(b.On);
        EventBus.Subscribe<EventPlain>(c.On);
        // Delegates made from the same method of the same object are equal, so this is a
        // duplicate: it is refused with null, and "a1" appears once below.
        Assert.Null(EventBus.Subscribe<EventPlain>(a.On));
        EventBus.Dispatch(new EventPlain(1));
        EventBus.Dispatch(new EventOther());
        Assert.Equal("a1 b1 c1", Calls());

        EventBus.UnSubscribe(second);
        // Unsubscribing a second time, or with null, must leave the others alone. Subscribing b
        // again then puts it at the end.
        EventBus.UnSubscribe(second);
        EventBus.UnSubscribe(null);
        EventBus.Subscribe<EventPlain>(b.On);
        EventBus.Dispatch(new EventPlain(2));
        Assert.Equal("a2 c2 b2", Calls());
    }

    [Fact]
    public void Who_comes_or_goes_during_an_event_does_so_for_the_next_one()
    {
        var a = new Subscriber(calls, "a");
        var b = new Subscriber(calls, "b");
        var c = new Subscriber(calls, "c");
        EventBus.Subscribe<EventPlain>(a.On);
        var second = EventBus.Subscribe<EventPlain>(b.On);
        a.Then = () =>
        {
            EventBus.UnSubscribe(second);
            EventBus.Subscribe<EventPlain>(c.On);
        };
        EventBus.Dispatch(new EventPlain(1));
        // The event goes to those who were subscribed when it was sent: b still hears it though a
        // has just removed it, and c has to wait.
        Assert.Equal("a1 b1", Calls());
        EventBus.Dispatch(new EventPlain(2));
        // The action of a runs again here, but both its calls are now without effect, as b is gone
        // already and c is a duplicate.
        Assert.Equal("a2 c2", Calls());
    }

    [Fact]
    public void A_dispatch_allocates_nothing()
    {
        int sum = 0;
        EventBus.Subscribe<EventPlain>(eventData => sum += eventData.Value);
        // The first dispatch is the warm-up, and its 1 is why the sum ends at 1001.
        EventBus.Dispatch(new EventPlain(1));
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            EventBus.Dispatch(new EventPlain(1));
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(1001, sum);
    }

    /// <summary>Goes on at once, unless it is told to hold the chain.</summary>
    sealed class Link(List<string> calls, string name)
    {
        public bool Holds { get; set; }
        public Action? Next { get; private set; }
        public Action<IEventHandlerScheduler>? Then { get; set; }

        public void On(Action next, EventChained eventData, IEventHandlerScheduler scheduler)
        {
            calls.Add($"{name}{eventData.Value}");
            // Kept before anything else runs, so that a test can take up a held run later. A
            // further run overwrites it, so tests with overlapping runs save it first.
            Next = next;
            Then?.Invoke(scheduler);
            if (!Holds)
                next();
        }
    }

    Link Add(string name, int priority)
    {
        var link = new Link(calls, name);
        EventBus.Subscribe<EventChained>(link.On, priority);
        return link;
    }

    /// <summary>
    /// The closing callback writes "end", which shows when a run is over and not merely held.
    /// </summary>
    void Run(int value) => EventBus.Dispatch(new EventChained(value), () => calls.Add("end"));

    [Fact]
    public void A_chain_runs_by_priority_and_waits_for_whoever_holds_it()
    {
        Run(0);
        // With no handlers at all the callback still comes, and at once.
        Assert.Equal("end", Calls());
        Add("b", 5000);
        var first = Add("a", 110000);
        Add("c", 90);
        EventBus.Dispatch(new EventChained(1));
        // Sent without a closing callback, the event doesn't reach the chained handlers.
        Assert.Equal("", Calls());
        first.Holds = true;
        Run(1);
        Assert.Equal("a1", Calls());
        first.Next!();
        // The higher number goes first: 110000, then 5000, then 90.
        Assert.Equal("b1 c1 end", Calls());
    }

    [Fact]
    public void A_stopped_chain_ends_when_the_handler_goes_on()
    {
        var first = Add("a", 2);
        Add("b", 1);
        first.Then = scheduler => scheduler.StopSchedule();
        first.Holds = true;
        Run(1);
        Assert.Equal("a1", Calls());
        first.Next!();
        // Stopping skips the handlers that are left, here b, but not the closing callback. That
        // comes only once the handler calls next.
        Assert.Equal("end", Calls());
        first.Then = null;
        first.Holds = false;
        Run(2);
        Assert.Equal("a2 b2 end", Calls());

        // Whoever started a run can stop it too, and no later one revives it.
        first.Holds = true;
        EventBus.Dispatch(new EventChained(3), () => calls.Add("end"))!.StopSchedule();
        var goOn = first.Next!;
        first.Holds = false;
        Run(4);
        goOn();
        // Run 3 was stopped from outside while a held it. Run 4 passes through whole, and the
        // saved next of run 3 then yields just the second "end", without a b3.
        Assert.Equal("a3 a4 b4 end end", Calls());
    }

    [Fact]
    public void Runs_of_a_chain_overlap_and_see_the_list_as_it_stands()
    {
        var first = Add("a", 3);
        // Subscribed by hand because the handle is needed for unsubscribing, and Add returns the
        // link instead.
        var listener = EventBus.Subscribe<EventChained>(new Link(calls, "b").On, 2);
        first.Holds = true;
        Run(1);
        var goOn = first.Next!;
        first.Holds = false;
        Run(2);
        Assert.Equal("a1 a2 b2 end", Calls());

        // A late one comes last in the waiting run, whatever its priority.
        Add("c", 100);
        EventBus.UnSubscribe(listener);
        goOn();
        Assert.Equal("c1 end", Calls());
        Run(3);
        // A new run follows the priorities again, so c with 100 now comes before a with 3.
        Assert.Equal("c3 a3 end", Calls());
    }

    [Fact]
    public void A_reset_drops_all_but_the_run_that_waits()
    {
        var first = Add("a", 2);
        Add("b", 1);
        var plain = new Subscriber(calls, "p");
        EventBus.Subscribe<EventPlain>(plain.On);
        first.Holds = true;
        Run(1);
        EventBus.Reset();
        EventBus.Dispatch(new EventPlain(1));
        Run(2);
        Assert.Equal("a1 end", Calls());
        first.Next!();
        // Unlike a single unsubscription, a reset leaves the waiting run its handlers, so b is
        // still called. Run 2 began after the reset and found nobody.
        Assert.Equal("b1 end", Calls());
    }
}
