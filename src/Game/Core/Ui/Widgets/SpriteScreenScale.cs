using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>Enlarges its node until the node's picture covers the screen.</summary>
public sealed class SpriteScreenScale : Component
{
    public void UpdateScale()
    {
        var needed = new Vector2(Stage.Screen.Width, Stage.Screen.Height) / GameUtils.CalculateSpritePixel(Node.Get<Picture>()!);
        Node.Scale *= Math.Max(1, Math.Max(needed.X, needed.Y));
    }
}
