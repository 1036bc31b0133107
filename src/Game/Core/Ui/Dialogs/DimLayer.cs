using Parlune.Engine;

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
        picture.TweenAlpha(0, FadeTime).OnEnd(shade.Destroy);
        return picture;
    }
}
