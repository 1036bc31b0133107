using System.Collections.Concurrent;
using System.Reflection;
using Xunit.v3;

[assembly: Parlune.TimeLimit]

namespace Parlune;

/// <summary>Ends the run when a test hangs, and names the test. A thread that is stuck can't be stopped in any other way.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
sealed class TimeLimitAttribute : BeforeAfterTestAttribute
{
    static readonly TimeSpan limit = TimeSpan.FromMinutes(4);
    static readonly ConcurrentDictionary<string, Timer> running = [];

    public override void Before(MethodInfo methodUnderTest, IXunitTest test) =>
        running[test.UniqueID] = new Timer(GiveUp, test.TestDisplayName, limit, Timeout.InfiniteTimeSpan);

    public override void After(MethodInfo methodUnderTest, IXunitTest test)
    {
        if (running.TryRemove(test.UniqueID, out var timer))
            timer.Dispose();
    }

    static void GiveUp(object? test)
    {
        Console.Error.WriteLine($"{test} has not ended within {limit}.");
        Environment.Exit(1);
    }
}
