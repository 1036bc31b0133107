using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Driftbloom;

/// <summary>The machine's own keys in an answer.</summary>
sealed class Extra : ExtraInfo
{
    /// <summary>The bubbles of a paid spin.</summary>
    public BubbleInfo? WildBubbleExtraInfo { get; set; }

    /// <summary>The bubbles of a free spin, or those that the next one begins with.</summary>
    public BubbleInfo? FreeSpinWildBubbleInfo { get; set; }

    /// <summary>The bubbles of every bet that was played, for a player who comes in.</summary>
    public Dictionary<long, Field>? WildBubbleInfoMap { get; set; }

    public PickInfo? PickExtraInfo { get; set; }
}

sealed record BubbleInfo(Bubble[] NewBaseBubbles, Bubble[] NewSpecialBubbles)
{
    public Bubble[]? CurrentBubbles { get; init; }
    public SpunBubble[]? AdvanceBubbleInfos { get; init; }
    public JackpotLabel[]? JackpotSymbolInfos { get; init; }

    public static BubbleInfo Of(Field field) =>
        new(field.NewBaseBubbles, field.NewSpecialBubbles) { CurrentBubbles = field.CurrentBubbles };
}

sealed record SpunBubble(int Type, int Col, int Row, bool Bursted, Cell[] WildPositions);

/// <param name="IsTrigger">Its cell has turned wild, which wins the jackpot.</param>
sealed record JackpotLabel(int JackpotId, int JackpotType, int JackpotLevel, int WinRate, long WinChips, Cell Position, bool IsTrigger);

/// <param name="PickValue">What this pick held: free games, or below 0 more picks.</param>
sealed record PickInfo(bool TriggerPick, bool FinishPick, int PickValue, int PickIndex, int CurrentPickCount, int CurrentFreeSpinCount);
