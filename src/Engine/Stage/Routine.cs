/*
 * Keeps one routine's state between its steps, which Routines reads and updates; Stop only clears
 * a flag, and the next Routines.Run drops the entry.
 */
namespace Parlune.Engine;

/// <summary>A running routine, to stop it.</summary>
public sealed class Routine
{
    internal Routine(Node host, IEnumerator<Wait> steps)
    {
        Host = host;
        Steps = steps;
    }

    internal Node Host { get; }
    internal IEnumerator<Wait> Steps { get; }
    internal Wait Waiting { get; set; }
    internal double Due { get; set; }
    internal long SteppedIn { get; set; }

    public bool Running { get; internal set; } = true;

    public void Stop() => Running = false;
}
