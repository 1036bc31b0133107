namespace Parlune.Server.Slots;

/// <summary>What the server needs of the file that describes a machine to the client.</summary>
public sealed record MachineFile
{
    public required PanelShape[] Panels { get; init; }
    public required Payline[][] WinLines { get; init; }

    /// <summary>Symbol ids by strip group, set, reel and stop. The first set is for paid spins, the second for free ones.</summary>
    public int[][][][] ReelSymbolSeq { get; init; } = [];

    public static MachineFile Load(int subjectId) => JsonTable.Load<MachineFile>($"SlotConfig_{subjectId}.json");
}

public sealed record PanelShape(int ColNum, int[] RowNum, int WinLineIndex)
{
    /// <summary>The height of each reel. Where all are alike, the file gives it once.</summary>
    public int[] Rows => RowNum.Length == 1 ? [.. Enumerable.Repeat(RowNum[0], ColNum)] : RowNum;
}

public sealed record Payline(int[] Rows);
