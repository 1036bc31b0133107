using Parlune.Engine;

namespace Parlune.Content.Activities;

/// <summary>The content of one activity: a bundle of its own, and its entrances in the bars that all screens share.</summary>
public abstract class Activity(string name) : Group($"Activity_{name}")
{
    /// <summary>
    /// The nodes for a place in a bar; none for a place of another activity. They become children of the bar, and
    /// their positions count from the middle of the place.
    /// </summary>
    public virtual IEnumerable<Node> Fill(Entrance entrance) => [];
}
