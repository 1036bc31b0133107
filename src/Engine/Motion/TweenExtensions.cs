using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>The movements that the game uses, each with the target's value at the start as its beginning.</summary>
public static class TweenExtensions
{
    static Tween Play(Node node, float duration, Func<Action<float>> begin) =>
        node.Stage!.Tweens.Play(node, node, duration, begin);

    static Tween Play(Component target, float duration, Func<Action<float>> begin) =>
        target.Stage.Tweens.Play(target, target.Node, duration, begin);

    public static Tween TweenPosition(this Node node, Vector3 to, float duration) => Play(node, duration, () =>
    {
        var from = node.Position;
        return part => node.Position = Vector3.Lerp(from, to, part);
    });

    public static Tween TweenWorldPosition(this Node node, Vector3 to, float duration) => Play(node, duration, () =>
    {
        var from = node.WorldPosition;
        return part => node.WorldPosition = Vector3.Lerp(from, to, part);
    });

    /// <summary>Travels a way in the parent's space.</summary>
    public static Tween TweenAlong(this Node node, Route way, float duration) =>
        Play(node, duration, () => part => node.Position = way.At(part));

    /// <summary>Travels a way in the world.</summary>
    public static Tween TweenWorldAlong(this Node node, Route way, float duration) =>
        Play(node, duration, () => part => node.WorldPosition = way.At(part));

    public static Tween TweenX(this Node node, float to, float duration) => Play(node, duration, () =>
    {
        float from = node.Position.X;
        return part => node.Position = node.Position with { X = float.Lerp(from, to, part) };
    });

    public static Tween TweenY(this Node node, float to, float duration) => Play(node, duration, () =>
    {
        float from = node.Position.Y;
        return part => node.Position = node.Position with { Y = float.Lerp(from, to, part) };
    });

    public static Tween TweenScale(this Node node, Vector3 to, float duration) => Play(node, duration, () =>
    {
        var from = node.Scale;
        return part => node.Scale = Vector3.Lerp(from, to, part);
    });

    public static Tween TweenScale(this Node node, float to, float duration) =>
        node.TweenScale(new Vector3(to, to, 1), duration);

    public static Tween TweenScaleY(this Node node, float to, float duration) => Play(node, duration, () =>
    {
        float from = node.Scale.Y;
        return part => node.Scale = node.Scale with { Y = float.Lerp(from, to, part) };
    });

    /// <summary>Turns by the shown number of degrees, more than a whole turn too.</summary>
    public static Tween TweenRotation(this Node node, float to, float duration) => Play(node, duration, () =>
    {
        float from = node.Rotation;
        return part => node.Rotation = float.Lerp(from, to, part);
    });

    public static Tween TweenSize(this Layout layout, Node node, Vector2 to, float duration) => Play(node, duration, () =>
    {
        var from = layout.SizeDelta;
        return part => layout.SizeDelta = Vector2.Lerp(from, to, part);
    });

    public static Tween TweenAnchored(this Layout layout, Node node, Vector2 to, float duration) => Play(node, duration, () =>
    {
        var from = layout.Anchored;
        return part => layout.Anchored = Vector2.Lerp(from, to, part);
    });

    public static Tween TweenAlpha(this Visual visual, float to, float duration) => Play(visual, duration, () =>
    {
        float from = visual.Alpha;
        return part => visual.Alpha = float.Lerp(from, to, part);
    });

    public static Tween TweenColor(this Visual visual, SKColorF to, float duration) => Play(visual, duration, () =>
    {
        var from = visual.Color;
        return part => visual.Color = new SKColorF(
            float.Lerp(from.Red, to.Red, part), float.Lerp(from.Green, to.Green, part),
            float.Lerp(from.Blue, to.Blue, part), float.Lerp(from.Alpha, to.Alpha, part));
    });

    public static Tween TweenAlpha(this Fade fade, float to, float duration) => Play(fade, duration, () =>
    {
        float from = fade.Alpha;
        return part => fade.Alpha = float.Lerp(from, to, part);
    });

    public static Tween TweenFill(this Picture picture, float to, float duration) => Play(picture, duration, () =>
    {
        float from = picture.Fill;
        return part => picture.Fill = float.Lerp(from, to, part);
    });

    public static Tween TweenVolume(this SoundSource source, float to, float duration) => Play(source, duration, () =>
    {
        float from = source.Volume;
        return part => source.Volume = float.Lerp(from, to, part);
    });
}
