using System.Text.Json;
using System.Text.Json.Serialization;

namespace Parlune.Server.Slots;

/// <summary>
/// The result of one request to a machine, as the client reads it.
/// What is null is not sent: the client would treat even an empty list or object as an event.
/// </summary>
public sealed record SpinPanel
{
    public PanelInfo[]? PanelInfos { get; init; }
    public FreeSpinInfo? FreeSpinInfo { get; init; }
    public StepSpinInfo? StepSpinInfo { get; init; }

    /// <summary>The win of this request; its level chooses the big-win show.</summary>
    public WinInfo? TotalWinInfo { get; init; }

    /// <summary>What the round pays in all. Only the answer that ends the round has it.</summary>
    public WinInfo? FinalWinInfo { get; init; }

    /// <summary>The next request costs nothing.</summary>
    public bool NextNotCost { get; init; }

    /// <summary>The machine's own part. Always sent, or the client would show the previous one again.</summary>
    public required object ExtraInfo { get; init; }
}

/// <summary>The answer to entering a machine.</summary>
public sealed record RoomEntry
{
    public int SubjectId { get; init; }
    public FreeSpinInfo? FreeSpinInfo { get; init; }
    public StepSpinInfo? StepSpinInfo { get; init; }
    public bool NextNotCost { get; init; }
    public required long[] UnlockTotalBetList { get; init; }
    public Dictionary<string, double>? JackpotValueMap { get; init; }
    public required object EnterExtra { get; init; }
}

public sealed record PanelInfo
{
    public required int[][] Panel { get; init; }
    public WinLine[]? WinLines { get; init; }
    public WinInfo? WinInfo { get; init; }
    public JackpotWin[]? JackpotWinInfos { get; init; }
}

/// <summary>A won line: its number, how many columns from the left it covers, and its win in total bets.</summary>
public readonly record struct WinLine(int LineIndex, int Num, double WinRate, int MatchColMask);

public readonly record struct JackpotWin(int JackpotId, int JackpotType, int JackpotLevel, long WinChips, int WinRate);

public readonly record struct Cell(int Col, int Row);

public sealed record WinInfo(long WinChips, float WinRate, int WinLevel)
{
    /// <summary>Win levels begin at these multiples of the total bet; the last four are the big wins.</summary>
    public static readonly int[] Levels = [1, 3, 5, 8, 15, 30, 60, 100];

    static readonly WinInfo nothing = new(0, 0, 0);

    public static WinInfo Of(long chips, long totalBet)
    {
        if (chips <= 0)
            return nothing;
        float ratio = (float)chips / totalBet;
        return new WinInfo(chips, ratio, LevelOf(ratio));
    }

    public static int LevelOf(double ratio)
    {
        int level = 0;
        while (level < Levels.Length && ratio >= Levels[level])
            level++;
        return level;
    }
}

public sealed record FreeSpinInfo
{
    public bool IsFreeSpin { get; init; }
    public int NewCount { get; init; }
    public long TotalBet { get; init; }
    public int LeftCount { get; init; }
    public int TotalCount { get; init; }
    public long StartWinChips { get; init; }
    public long TotalWinChips { get; init; }
    public long FinalWinChips { get; init; }
    public required WinInfo WinInfo { get; init; }
    public RunStage Status { get; init; }
    public int TypeId { get; init; }
    public required TriggerPanel[] TriggerSymbolPanels { get; init; }
}

public sealed record StepSpinInfo
{
    /// <summary>Always sent: without it the client reads -1, a waiting choice.</summary>
    public int TypeId { get; init; }

    /// <summary>1 triggered, 2 running, 3 finished. The client looks for it under this name.</summary>
    [JsonPropertyName("newCount")]
    public int Status { get; init; }
    public long TotalBet { get; init; }
    public int CurrentCount { get; init; }
    public long StartWinChips { get; init; }
    public long TotalWinChips { get; init; }
    public long FinalWinChips { get; init; }
    public required WinInfo WinInfo { get; init; }
    public bool IsStepSpin { get; init; }
    public required TriggerPanel[] TriggerSymbolPanels { get; init; }
}

public readonly record struct TriggerPanel(int[][] Panel, JsonElement? Extra = null);
