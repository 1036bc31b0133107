/*
 * Tells Routines when to take the next step: IsDue chooses its test by the kind, and Step turns
 * Length into a due time.
 */
namespace Parlune.Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly struct Wait
{
    /// <summary>
    /// Frame must stay first, as its value 0 is what default gives.
    /// </summary>
    internal enum Kind { Frame, Time, EndOfFrame, Condition }

    internal Kind For { get; private init; }
    internal double Length { get; private init; }
    internal Func<bool>? Condition { get; private init; }

    public static Wait Frame => default;
    public static Wait EndOfFrame => new() { For = Kind.EndOfFrame };
    public static Wait Seconds(double seconds) => new() { For = Kind.Time, Length = seconds };
    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, Condition = condition };
}
