namespace Parlune.Engine;

/// <summary>The layers of the picture, from bottom to top. Within one, the order decides, then the tree.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int SlotSymbol = 1;
    public const int CellSymbol = 2;
    public const int LocalUI = 3;
    public const int LocalFx = 4;
    public const int UI = 5;
    public const int Dialog = 6;
    public const int SystemDialog = 7;
    public const int Special = 8;
    public const int Top = 9;

    static readonly string[] names =
        ["Default", "SlotSymbol", "CellSymbol", "LocalUI", "LocalFx", "UI", "Dialog", "SystemDialog", "Special", "Top"];

    /// <summary>The layer with this name; unknown names are the lowest layer.</summary>
    public static int Named(string name) => Math.Max(0, Array.IndexOf(names, name));
}
