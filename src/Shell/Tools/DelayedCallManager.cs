using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Delayed calls that belong to no view, so that nothing but a restart ends them.</summary>
public sealed class DelayedCallManager : ComponentSingleton<DelayedCallManager>
{
    readonly List<(Action Callback, float Delay, Routine Routine)> calls = [];

    public static DelayedCallManager Instance => instance ?? new Node(nameof(DelayedCallManager), Launch.Stage.Root).Add<DelayedCallManager>();

    public void StartTime(Action callback, float delay)
    {
        calls.RemoveAll(call => !call.Routine.Running);
        calls.Add((callback, delay, Stage.Routines.Delay(Node, delay, callback)));
    }

    /// <summary>Cancels the calls that were started with these arguments.</summary>
    public void StopTime(Action callback, float delay)
    {
        foreach (var call in calls.Where(call => call.Callback == callback && call.Delay == delay))
            call.Routine.Stop();
    }
}
