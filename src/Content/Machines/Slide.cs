using Parlune.Engine;
using static Parlune.Content.Motion;

namespace Parlune.Content.Machines;

/// <summary>
/// The times of a cut scene in which something slides over the screen from an edge, stays, and slides away again. All are
/// seconds into the scene.
/// </summary>
readonly record struct Slide(float Closed, float Opening, float Open)
{
    /// <summary>Cloth comes fast and settles.</summary>
    /// <param name="away">Where it waits, from the place that it covers.</param>
    public Track[] Curtain(string path, float away, float delay = 0, Channel axis = Channel.X) =>
        Along(path, axis, away, delay, KeyCurve.Out, KeyCurve.In);

    /// <summary>Something heavy starts slowly and slams shut.</summary>
    public Track[] Door(string path, float away) => Along(path, Channel.X, away, delay: 0, KeyCurve.In, KeyCurve.InOut);

    Track[] Along(string path, Channel axis, float away, float delay, KeyCurve closing, KeyCurve opening) => Move(path, axis,
        new Key(delay, away), new Key(Closed + delay, 0, closing), new Key(Opening + delay, 0), new Key(Open + delay, away, opening));
}
