using System.Numerics;
using SkiaSharp;

namespace Parlune.Engine;

/// <summary>All visuals of a stage in the order in which they are drawn, and hit from the top down.</summary>
sealed class DrawList(Stage stage) : IDisposable
{
    public void TreeChanged() { }

    public void Changed() { }

    public void Draw(SKCanvas canvas, int width, int height) => throw new NotImplementedException($"{stage}");

    /// <summary>The topmost node that takes the pointer at a point of the world.</summary>
    public Node? Hit(Vector2 world) => throw new NotImplementedException($"{stage} {world}");

    /// <summary>The topmost box at a point of the world; what a layer above covers with a blocker does not count.</summary>
    public HitBox? HitBox(Vector2 world) => throw new NotImplementedException($"{stage} {world}");

    public void Dispose() { }
}
