using Parlune.Engine;
using Parlune.Shell;

namespace Hotfix;

public static class DimLayer
{
    public const float FadeTime = .16f;

    /// <summary>
    /// The layer can go at once: what the player sees of it fades together with the dialog. Null when nothing is seen of it.
    /// </summary>
    public static Picture? LeaveShade(Picture layer)
    {
        var node = layer.Node;
        if (!node.Active || layer.Alpha == 0)
            return null;
        var shade = node.Copy(node.Parent!);
        shade.Index = node.Index;
        var picture = shade.Get<Picture>()!;
        picture.TakesHits = false;
        Fade(picture, 0, FadeTime).OnEnd(shade.Destroy);
        return picture;
    }

    /// <summary>
    /// Changes the light that comes through by a factor, not by a sum: so two layers that take turns are together as dark as one.
    /// </summary>
    public static Tween Fade(Picture layer, float alpha, float time) => Launch.Stage.Tweens.Play(layer, layer.Node, time, () =>
    {
        float light = 1 - layer.Alpha;
        return part => layer.Alpha = 1 - light * MathF.Pow((1 - alpha) / light, part);
    });
}
