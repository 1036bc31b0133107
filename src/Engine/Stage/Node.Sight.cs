namespace Parlune.Engine;

public sealed partial class Node
{
    // Nobody reads faster. Longer, and who closes one dialog after another with a click every 0.6 s would lose some.
    const double GlanceTime = .4;

    double appeared;

    /// <summary>
    /// What the player takes this node for a piece of: buttons that replace each other at one place, or pictures that come
    /// one after another to be caught. A piece is as new to him as the whole.
    /// </summary>
    public Node? Whole { get; set; }

    /// <summary>It has come into sight so lately that no press can be meant for it.</summary>
    public bool IsNew => Stage is { } stage && stage.Clock.Time - Appeared < GlanceTime;

    /// <summary>When it last came into sight, by the stage's clock.</summary>
    internal double Appeared => (Whole ?? this).appeared;

    /// <summary>It comes into sight now.</summary>
    internal void Appear()
    {
        if (Stage is { } stage)
            (Whole ?? this).appeared = stage.Clock.Time;
    }
}
