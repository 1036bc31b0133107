using Parlune.Engine;
using SkiaSharp;

namespace Parlune.Shell;

/// <summary>Shows the smoothed time between two pictures: yellow while the game is fluent, red when it is not.</summary>
sealed class FPSDisplay(Label label) : Component, IUpdate
{
    const double Smoothing = .1;
    const double FluentRate = 40;

    double deltaTime;

    void IUpdate.Update()
    {
        deltaTime += (Stage.Clock.PictureTime - deltaTime) * Smoothing;
        double rate = 1 / deltaTime;
        label.Color = rate > FluentRate ? SKColors.Yellow : SKColors.Red;
        label.Write($"{deltaTime * 1000:0.0} ms ({rate:0.} fps)");
    }
}
