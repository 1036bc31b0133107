using System.Numerics;

namespace Parlune.Engine;

/// <summary>The picture's size in design pixels: 1380 x 768, or 768 x 1380 in portrait.</summary>
public sealed class Screen
{
    public const int Long = 1380;
    public const int Short = 768;

    /// <summary>Design pixels in a unit of the world.</summary>
    public const float PixelsPerUnit = 100;

    readonly Stage stage;
    bool wanted;

    internal Screen(Stage stage, IWindow? window)
    {
        this.stage = stage;
        Window = window;
    }

    public IWindow? Window { get; }
    public bool Portrait { get; private set; }
    public int Width => Portrait ? Short : Long;
    public int Height => Portrait ? Long : Short;

    /// <summary>From screen pixels, counted from the lower left corner, to the world.</summary>
    public Vector2 ToWorld(Vector2 place) => (place - new Vector2(Width, Height) / 2) / PixelsPerUnit;

    public Vector2 ToScreen(Vector2 world) => world * PixelsPerUnit + new Vector2(Width, Height) / 2;

    public bool Shows(Vector2 world)
    {
        var place = ToScreen(world);
        return place.X >= 0 && place.Y >= 0 && place.X <= Width && place.Y <= Height;
    }

    /// <summary>
    /// Turns the picture at the end of the next frame and calls back then; at once when it stands that way already.
    /// </summary>
    public void Turn(bool portrait, Action? done = null)
    {
        if (wanted == portrait && Portrait == portrait)
        {
            done?.Invoke();
            return;
        }
        wanted = portrait;
        stage.Routines.Start(stage.Root, Turning(portrait, done));
    }

    IEnumerator<Wait> Turning(bool portrait, Action? done)
    {
        yield return Wait.Frame;
        yield return Wait.EndOfFrame;
        if (Portrait != portrait)
        {
            Portrait = portrait;
            Window?.Turn(Width, Height);
        }
        done?.Invoke();
    }
}
