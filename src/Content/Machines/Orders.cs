namespace Parlune.Content.Machines;

/// <summary>
/// What is drawn over what on a machine's stage, from back to front. Among pieces of one order the later in the tree lies on top.
/// </summary>
static class Orders
{
    // In the default layer, below all symbols.
    public const int Background = -100;
    public const int Backdrop = -50;
    public const int BehindCabinet = -30;
    public const int Cabinet = -20;
    public const int Board = -10;
    public const int Sign = -5;

    /// <summary>In the UI layer: over the machine's canvases, and over what the guide lifts.</summary>
    public const int CutScene = 100;
}
