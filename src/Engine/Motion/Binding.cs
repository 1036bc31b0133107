namespace Parlune.Engine;

/// <summary>What an animator moves, found once for all its clips.</summary>
sealed class Binding(string path, AnimatedValue value)
{
    /// <summary>What drives the value now; null while it rests.</summary>
    public Track? Track { get; set; }

    public bool IsFor(Track track) => value.Channel == track.Channel && path == track.Path;

    public static Binding? Find(Node root, Track track)
    {
        var node = track.Path.Length == 0 ? root : root.Find(track.Path);
        return node == null ? null : new Binding(track.Path, node.Animated(track.Channel));
    }

    public void Rest() => value.Rest();

    public void Apply(float time)
    {
        if (Track != null)
            value.Apply(Track, Track.At(time));
    }
}
