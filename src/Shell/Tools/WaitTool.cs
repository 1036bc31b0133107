using Parlune.Engine;

namespace Parlune.Shell;

/// <summary>Hosts the module's routines that belong to no view.</summary>
public sealed class WaitTool : ComponentSingleton<WaitTool>
{
    public Wait waitForOneSecond { get; } = Wait.Seconds(1);
    public Wait waitForHalfSecond { get; } = Wait.Seconds(.5);

    /// <summary>A moment, not nothing.</summary>
    public Wait waitForZeroSecond { get; } = Wait.Seconds(.1);

    public Routine StartRoutine(IEnumerator<Wait> steps) => Stage.Routines.Start(Node, steps);
}
