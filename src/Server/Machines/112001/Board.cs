using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Coinscale;

/// <summary>The two panels of the respins as one board: the reels of the upper panel follow those of the main one.</summary>
static class Board
{
    public const int Reels = 5, Rows = 3, PanelCells = Reels * Rows;
    public const int MainPanel = 0, UpperPanel = 1;
    const int fullPanelFactor = 2;

    public static int PanelOf(int col) => col / Reels;

    /// <summary>A game on both panels begins with a copy of its coins on the upper one.</summary>
    public static bool IsDouble(FeatureRun respins) => respins.Locked!.Any(coin => PanelOf(coin.Col) == UpperPanel);

    public static int[] RowsOf(FeatureRun respins) => [.. Enumerable.Repeat(Rows, IsDouble(respins) ? 2 * Reels : Reels)];

    public static IEnumerable<LockedCell> Copied(LockedCell[] coins) => coins.Select(coin => coin with { Col = coin.Col + Reels });

    /// <summary>The coins as the client wants them: a list for each panel, in that panel's own columns.</summary>
    public static LockedCell[][] ByPanel(LockedCell[] coins) => [On(coins, MainPanel), On(coins, UpperPanel)];

    public static int FactorOf(LockedCell[] panel) => panel.Length == PanelCells ? fullPanelFactor : 1;

    static LockedCell[] On(LockedCell[] coins, int panel) =>
        [.. coins.Where(coin => PanelOf(coin.Col) == panel).Select(coin => coin with { Col = coin.Col % Reels })];
}
