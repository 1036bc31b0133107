using Parlune.Content.Build;
using Parlune.Engine;

namespace Parlune.Content;

/// <summary>
/// Clips out of ready movements: <c>node.Plays(Once("Appear", Grow(), FadeIn()), Loop("Idle", Pulse("Icon")))</c>.
/// A movement takes the path of the child it moves, "" for the node itself, and times in seconds. Scales and alpha
/// multiply what the template has, places and turns add to it.
/// </summary>
public static class Motion
{
    public static AnimatorState Once(string name, params IEnumerable<Track[]> moves) => State(name, moves, loop: false, next: null);

    public static AnimatorState Loop(string name, params IEnumerable<Track[]> moves) => State(name, moves, loop: true, next: null);

    /// <summary>Goes on by itself with the next state.</summary>
    public static AnimatorState Then(string name, string next, params IEnumerable<Track[]> moves) => State(name, moves, loop: false, next);

    /// <summary>Gives the node these states; it starts with the first one each time it is shown.</summary>
    public static Node Plays(this Node node, params IEnumerable<AnimatorState> states) => node.With(new Animator()).AlsoPlays(states);

    /// <summary>More states for a node that has some. One with a name that is taken replaces the old one.</summary>
    public static Node AlsoPlays(this Node node, params IEnumerable<AnimatorState> states)
    {
        var animator = node.Get<Animator>()!;
        foreach (var state in states)
        {
            if (animator.Find(state.Name) is { } old)
                animator.States[animator.States.IndexOf(old)] = state;
            else
                animator.States.Add(state);
        }
        foreach (var track in animator.States.SelectMany(state => state.Clip.Tracks))
        {
            var moved = track.Path == "" ? node : node.Find(track.Path)
                ?? throw new ContentException($"A clip of '{node.Path}' moves '{track.Path}', which is not there.");
            // Alpha is meant for everything below a node, not for its own picture alone.
            if (track.Channel == Channel.Alpha && moved.Get<Fade>() == null && (moved.Children.Count > 0 || moved.Get<Visual>() == null))
                moved.Add<Fade>();
        }
        return node;
    }

    /// <summary>How a dialog comes and goes.</summary>
    public static Node Opening(this Node dialog) => dialog.Plays(
        Once("Open", Grow(from: .8f, time: .28f), FadeIn(time: .12f)),
        Once("Close", Scale("", new Key(0, 1), new Key(.14f, .92f, KeyCurve.In)), FadeOut(time: .14f)));

    /// <summary>A band of light runs over the node's picture now and then.</summary>
    public static Node Shining(this Node node, float pause = 4)
    {
        node.Get<Picture>()!.Shine = new Shine();
        return node.Plays(Loop("Shine", Move("", Channel.Shine, new Key(0, 0), new Key(.6f, 1), new Key(.6f + pause, 1))));
    }

    /// <summary>Scales up and overshoots a little.</summary>
    public static Track[] Grow(string path = "", float at = 0, float from = 0, float time = .3f) =>
        Scale(path, new Key(at, from), new Key(at + time, 1, KeyCurve.Back));

    public static Track[] FadeIn(string path = "", float at = 0, float time = .2f) =>
        Move(path, Channel.Alpha, new Key(at, 0), new Key(at + time, 1));

    public static Track[] FadeOut(string path = "", float at = 0, float time = .2f) =>
        Move(path, Channel.Alpha, new Key(at, 1), new Key(at + time, 0));

    /// <summary>Fades in at once, and has faded out again at the end of this time.</summary>
    public static Track[] FadeInAndOut(string path, float time, float fadeIn = .15f, float fadeOut = .3f) =>
        Move(path, Channel.Alpha, new Key(0, 0), new Key(fadeIn, 1), new Key(time - fadeOut, 1), new Key(time, 0));

    /// <summary>Grows and shrinks once; loops seamlessly.</summary>
    public static Track[] Pulse(string path = "", float to = 1.05f, float time = .9f) =>
        Scale(path, new Key(0, 1), new Key(time / 2, to, KeyCurve.InOut), new Key(time, 1, KeyCurve.InOut));

    /// <summary>Two quick pulses, for something that has won.</summary>
    public static Track[] Blink(string path = "") => Scale(path, new Key(0, 1), new Key(.21f, 1.14f, KeyCurve.InOut),
        new Key(.42f, 1, KeyCurve.InOut), new Key(.63f, 1.14f, KeyCurve.InOut), new Key(.84f, 1, KeyCurve.InOut));

    /// <summary>Up and down by so many pixels.</summary>
    public static Track[] Bob(string path = "", float height = 12, float time = 1) =>
        Move(path, Channel.Y, new Key(0, 0), new Key(time / 2, height, KeyCurve.InOut), new Key(time, 0, KeyCurve.InOut));

    /// <summary>Once round, clockwise.</summary>
    public static Track[] Turn(string path = "", float time = 18) => Move(path, Channel.Rotation, new Key(0, 0), new Key(time, -360));

    /// <summary>To and fro by so many degrees.</summary>
    public static Track[] Swing(string path = "", float degrees = 8, float time = 1) => Move(path, Channel.Rotation, new Key(0, -degrees),
        new Key(time / 2, degrees, KeyCurve.InOut), new Key(time, -degrees, KeyCurve.InOut));

    /// <summary>Is there only from one moment to another.</summary>
    public static Track[] Show(string path, float from = 0, float until = 0) => Move(path, Channel.Active,
        until > 0 ? [new Key(0, from > 0 ? 0 : 1), new Key(from, 1, KeyCurve.Step), new Key(until, 0, KeyCurve.Step)]
            : [new Key(0, from > 0 ? 0 : 1), new Key(from, 1, KeyCurve.Step)]);

    public static Track[] Hide(string path) => Move(path, Channel.Active, new Key(0, 0));

    /// <summary>A hidden light appears, grows and fades.</summary>
    public static Track[] Flare(string path, float to = 1.6f, float time = .45f) =>
        [.. Show(path, until: time), .. Scale(path, new Key(0, .5f), new Key(time, to, KeyCurve.Out)), .. FadeOut(path, time: time)];

    /// <summary>Swells quickly and settles, as when something hits it.</summary>
    public static Track[] Bump(string path = "", float to = 1.2f, float time = .4f) =>
        Scale(path, new Key(0, 1), new Key(time * .35f, to, KeyCurve.Out), new Key(time, 1, KeyCurve.InOut));

    /// <summary>Goes smoothly through these values at an even pace.</summary>
    public static Track[] Through(string path, Channel channel, float time, params float[] values) =>
        Move(path, channel, [.. values.Select((value, i) => new Key(time * i / (values.Length - 1), value, KeyCurve.InOut))]);

    /// <summary>Goes from one value to another and back, so many times.</summary>
    public static Track[] Beats(string path, Channel channel, float time, int count, float to, float rest = 0) =>
        Through(path, channel, time, [.. Enumerable.Range(0, 2 * count + 1).Select(half => half % 2 == 0 ? rest : to)]);

    /// <summary>Shows sprites one after the other.</summary>
    public static Track[] Frames(string path, float seconds, params IEnumerable<string> sprites)
    {
        Sprite[] pictures = [.. sprites.Select(Kit.Sprite)];
        return
        [
            new Track
            {
                Path = path, Channel = Channel.Sprite, Sprites = [.. pictures],
                Keys = [.. Enumerable.Range(0, pictures.Length + 1).Select(i => new Key(i * seconds, Math.Min(i, pictures.Length - 1), KeyCurve.Step))],
            },
        ];
    }

    public static Track[] Scale(string path, params Key[] keys) =>
        [.. Move(path, Channel.ScaleX, keys), .. Move(path, Channel.ScaleY, keys)];

    /// <summary>Any value of a node, for what has no name here.</summary>
    public static Track[] Move(string path, Channel channel, params Key[] keys) => [new Track { Path = path, Channel = channel, Keys = keys }];

    static AnimatorState State(string name, IEnumerable<Track[]> moves, bool loop, string? next)
    {
        Track[] tracks = [.. moves.SelectMany(tracks => tracks)];
        float length = tracks.SelectMany(track => track.Keys).Select(key => key.Time).DefaultIfEmpty().Max();
        return new AnimatorState { Name = name, Loop = loop, Next = next, Clip = new Clip { Name = name, Length = length, Tracks = [.. tracks] } };
    }
}
