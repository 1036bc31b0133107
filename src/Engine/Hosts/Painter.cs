using SkiaSharp;

namespace Parlune.Engine;

/// <summary>Brings a picture into a window.</summary>
abstract class Painter : IDisposable
{
    /// <summary>A canvas of so many pixels for the next picture.</summary>
    public abstract SKCanvas Begin(int width, int height);

    public abstract void Show();

    public abstract void Dispose();
}
