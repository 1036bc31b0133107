using System.Numerics;
using Parlune.Engine;

namespace Hotfix;

/// <summary>Gives a node on the stage the size that it would have on the canvas.</summary>
public sealed class SpriteScale : Component
{
    public void UpdateScale() => Node.Scale = new Vector3(new Vector2(GameUtils.CalucateSpriteScale()), 1);
}
