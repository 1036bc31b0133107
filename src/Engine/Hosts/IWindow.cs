namespace Parlune.Engine;

/// <summary>What a window can do for the stage. Without one, everything answers at once.</summary>
public interface IWindow
{
    /// <summary>Turns the window to these proportions.</summary>
    void Turn(int width, int height);
    void OpenAddress(string address);
    /// <summary>Flashes the window and shows this in place of its title; null gives the title back.</summary>
    void Alert(string? text);

    void KeepAwake(bool awake);
    void CopyText(string text);
    string PasteText();

    /// <summary>Text is typed from now on, or no more: phones and input methods show their keyboard by it.</summary>
    void Typing(bool on);
    ScreenFacts Facts { get; }

    /// <summary>The graphics card that draws; null where the processor does.</summary>
    GraphicsFacts? Graphics => null;

    /// <summary>The player's language, by its two letters.</summary>
    string Language => "en";
}

/// <summary>The monitor, in its own pixels.</summary>
public readonly record struct ScreenFacts(int Width, int Height, int RefreshRate);

/// <summary>A graphics card.</summary>
/// <param name="LongestSide">The most pixels that a side of a picture on it may have.</param>
/// <param name="Megabytes">Its memory; 0 where the driver doesn't tell.</param>
/// <param name="ReadsAstc">It takes textures that are compressed in the ASTC format.</param>
public readonly record struct GraphicsFacts(string Name, int LongestSide, int Megabytes, bool ReadsAstc);
