using Parlune.Engine;

namespace Hotfix;

public static class DimLayer
{
    const float FadeTime = .16f;

    /// <summary>The layer can go at once: what the player sees of it fades together with the dialog.</summary>
    public static void LeaveShade(Picture layer)
    {
        var node = layer.Node;
        if (!node.Active)
            return;
        var shade = node.Copy(node.Parent!);
        shade.Index = node.Index;
        var picture = shade.Get<Picture>()!;
        picture.TakesHits = false;
        picture.TweenAlpha(0, FadeTime).OnEnd(shade.Destroy);
    }
}
