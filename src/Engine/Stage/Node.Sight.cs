namespace Parlune.Engine;

public sealed partial class Node
{
    // About as long as a double click may last.
    const double GlanceTime = .5;

    double appeared;

    /// <summary>
    /// What the player takes this node for a piece of: buttons that replace each other at one place, or pictures that come
    /// one after another to be caught. A piece is as new to him as the whole.
    /// </summary>
    public Node? Whole { get; set; }

    /// <summary>It has come into sight so lately that no press can be meant for it.</summary>
    public bool IsNew => Stage is { } stage && stage.Clock.Time - (Whole ?? this).appeared < GlanceTime;

    /// <summary>It comes into sight now.</summary>
    internal void Appear()
    {
        if (Stage is { } stage)
            (Whole ?? this).appeared = stage.Clock.Time;
    }
}
