using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Cuts everything below its node at the node's rectangle; what is cut off takes no pointer.</summary>
public sealed class ClipArea : Component
{
    /// <summary>In the node's space.</summary>
    internal SKRect Bounds => Node.Layout?.Bounds ?? Node.Get<Visual>()?.Bounds ?? default;
}
