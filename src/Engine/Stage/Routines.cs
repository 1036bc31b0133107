/*
 * Keeps a list of routines that Stage.Step works through twice a frame, in mid-frame and at the
 * end. Start takes the first step itself; later ones go through Run, Move, IsDue and Step.
 * Stopping only clears a flag, so a step may stop other routines while the list is being walked;
 * Run removes the stopped ones after its loop.
 */
namespace Parlune.Engine;

/// <summary>
/// Runs step-by-step methods on a node. The first step runs inside the call, each further one in a later frame;
/// all end silently when the node is hidden or destroyed.
/// </summary>
public sealed class Routines
{
    readonly Clock clock;
    readonly Log log;
    readonly List<Routine> running = [];

    internal Routines(Clock clock, Log log)
    {
        this.clock = clock;
        this.log = log;
    }

    public Routine Start(Node host, IEnumerator<Wait> steps)
    {
        var routine = new Routine(host, steps);
        if (!host.ActiveInTree)
        {
            routine.Running = false;
            return routine;
        }
        // Listed before its first step, which may hide the host.
        running.Add(routine);
        Move(routine, first: true);
        return routine;
    }

    /// <summary>Calls on a later frame, after so many seconds.</summary>
    public Routine Delay(Node host, double seconds, Action action) => Start(host, Later(seconds, action));

    public void StopAll(Node host)
    {
        foreach (var routine in running)
        {
            if (routine.Host == host)
                routine.Running = false;
        }
    }

    internal void Clear()
    {
        foreach (var routine in running)
            routine.Running = false;
    }

    static IEnumerator<Wait> Later(double seconds, Action action)
    {
        yield return Wait.Seconds(seconds);
        action();
    }

    internal void Run(bool endOfFrame)
    {
        // Routines that a step starts are appended past this count and have had their first step,
        // so they wait for a later pass.
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            if (running[i].Running)
                Move(running[i], first: false, endOfFrame);
        }
        running.RemoveAll(static routine => !routine.Running);
    }

    void Move(Routine routine, bool first, bool endOfFrame = false)
    {
        try
        {
            if (first || IsDue(routine, endOfFrame))
                Step(routine);
        }
        catch (Exception exception)
        {
            // A step or a condition that throws ends its own routine, and the others go on.
            routine.Running = false;
            log.Error(exception);
        }
    }

    bool IsDue(Routine routine, bool endOfFrame)
    {
        if (routine.Waiting.For == Wait.Kind.EndOfFrame)
            return endOfFrame;
        // Other waits end in the mid-frame pass and not in the frame of the last step, so even
        // Seconds(0) takes until the next frame.
        if (endOfFrame || routine.SteppedIn == clock.Frame)
            return false;
        return routine.Waiting.For switch
        {
            Wait.Kind.Time => clock.Time >= routine.Due,
            Wait.Kind.Condition => routine.Waiting.Condition!(),
            _ => true,
        };
    }

    void Step(Routine routine)
    {
        routine.SteppedIn = clock.Frame;
        if (!routine.Steps.MoveNext())
        {
            routine.Running = false;
            return;
        }
        routine.Waiting = routine.Steps.Current;
        // Seconds(0.5) yielded at time 2 gives 2.5; the first later frame whose time has reached
        // that takes the next step.
        routine.Due = clock.Time + routine.Waiting.Length;
    }
}
