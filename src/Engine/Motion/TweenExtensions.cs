/*
 * Turns a change of one property into a tween: the public methods pair a getter with a setter, Way
 * makes a begin function of the pair, and Play hands it to the stage's Tweens. The call itself
 * moves nothing; the start value is read when the movement begins. The route methods go without
 * Way and read no start value, so their node jumps onto the route.
 */
using System.Numerics;

namespace Parlune.Engine;

/// <summary>The movements that the game uses, each with the target's value at the start as its beginning.</summary>
public static class TweenExtensions
{
    public static Tween TweenPosition(this Node node, Vector3 to, float duration) =>
        Play(node, duration, Way(() => node.Position, place => node.Position = place, to));

    public static Tween TweenWorldPosition(this Node node, Vector3 to, float duration) =>
        Play(node, duration, Way(() => node.WorldPosition, place => node.WorldPosition = place, to));

    /// <summary>Follows a path in the parent's space.</summary>
    public static Tween TweenAlong(this Node node, Route way, float duration) =>
        Play(node, duration, () => part => node.Position = way.At(part));

    /// <summary>Follows a path in the world.</summary>
    public static Tween TweenWorldAlong(this Node node, Route way, float duration) =>
        Play(node, duration, () => part => node.WorldPosition = way.At(part));

    /// <summary>
    /// Each step writes X into the position as it is then, so a TweenY on the same node can run
    /// beside it.
    /// </summary>
    public static Tween TweenX(this Node node, float to, float duration) =>
        Play(node, duration, Way(() => node.Position.X, x => node.Position = node.Position with { X = x }, to));

    public static Tween TweenY(this Node node, float to, float duration) =>
        Play(node, duration, Way(() => node.Position.Y, y => node.Position = node.Position with { Y = y }, to));

    public static Tween TweenScale(this Node node, Vector3 to, float duration) =>
        Play(node, duration, Way(() => node.Scale, scale => node.Scale = scale, to));

    /// <summary>
    /// Leads Z to 1 as well, whatever it was before.
    /// </summary>
    public static Tween TweenScale(this Node node, float to, float duration) =>
        node.TweenScale(new Vector3(to, to, 1), duration);

    public static Tween TweenScaleY(this Node node, float to, float duration) =>
        Play(node, duration, Way(() => node.Scale.Y, y => node.Scale = node.Scale with { Y = y }, to));

    /// <summary>Turns to so many degrees; beyond 0 and 360 these are whole turns more.</summary>
    public static Tween TweenRotation(this Node node, float to, float duration) =>
        Play(node, duration, Way(() => node.Rotation, degrees => node.Rotation = degrees, to));

    public static Tween TweenAlpha(this Visual visual, float to, float duration) =>
        Play(visual, duration, Way(() => visual.Alpha, alpha => visual.Alpha = alpha, to));

    public static Tween TweenAlpha(this Fade fade, float to, float duration) =>
        Play(fade, duration, Way(() => fade.Alpha, alpha => fade.Alpha = alpha, to));

    public static Tween TweenFill(this Picture picture, float to, float duration) =>
        Play(picture, duration, Way(() => picture.Fill, fill => picture.Fill = fill, to));

    public static Tween TweenVolume(this SoundSource source, float to, float duration) =>
        Play(source, duration, Way(() => source.Volume, volume => source.Volume = volume, to));

    /// <summary>
    /// The node is target and owner in one, so Tweens.Stop finds the tween by the node alone. A
    /// node without a stage throws here, at the call.
    /// </summary>
    static Tween Play(Node node, float duration, Func<Action<float>> begin) =>
        node.Stage?.Tweens.Play(node, node, duration, begin) ?? throw new InvalidOperationException($"'{node.Path}' is not on a stage.");

    /// <summary>
    /// With the component as target and its node as owner, Tweens.Stop finds the tween by either,
    /// and it ends when either is gone.
    /// </summary>
    static Tween Play(Component target, float duration, Func<Action<float>> begin) =>
        target.Stage.Tweens.Play(target, target.Node, duration, begin);

    /// <summary>
    /// After a delay of 2 s the start is the value at that moment, and it stays fixed from then on.
    /// Lerp does not clamp, so a curve may swing past the end: from 10 to 20, a part of 1.1 sets
    /// 21.
    /// </summary>
    static Func<Action<float>> Way(Func<float> get, Action<float> set, float to) => () =>
    {
        float from = get();
        return part => set(float.Lerp(from, to, part));
    };

    static Func<Action<float>> Way(Func<Vector3> get, Action<Vector3> set, Vector3 to) => () =>
    {
        var from = get();
        return part => set(Vector3.Lerp(from, to, part));
    };
}
