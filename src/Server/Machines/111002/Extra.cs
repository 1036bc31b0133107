using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Plumepaw;

/// <summary>The machine's own keys in an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The cavaliers that start a duel, or those that strike in a battle.</summary>
    public Cell[]? CavalierPositions { get; set; }

    public Enemy[]? VsSymbolPositions { get; set; }
    public Fight? RewardInfo { get; set; }
    public int? LeftVsGameTimes { get; set; }
    public bool? IsOverVsGame { get; set; }

    /// <summary>The queue that the client is to set up: when the battle is won, and for a player who comes back.</summary>
    public int[]? InitKillList { get; set; }

    public Enemy[]? KillSymbolPositions { get; set; }

    /// <summary>What each strike pays.</summary>
    public long[]? KillRewardChips { get; set; }

    public int[]? FinalKillList { get; set; }
    public int FreeGameFinishType { get; set; }
}

readonly record struct Enemy(int Col, int Row, int SymbolId)
{
    public const int Kinds = 4;

    /// <summary>The cells that hold one of the four kinds from this id on.</summary>
    public static Enemy[] On(int[][] grid, int firstId) =>
    [
        .. grid.CellsOf(id => id >= firstId && id < firstId + Kinds)
            .Select(cell => new Enemy(cell.Col, cell.Row, grid[cell.Col][cell.Row])),
    ];
}

/// <param name="Index">Where the wheel stops in <paramref name="VsRewardList"/>.</param>
sealed record Fight(int[] VsRewardList, int Index, int RewardValue, long RewardWinChips, int VsSymbolId);
