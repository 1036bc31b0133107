using Parlune.Server.Slots;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>What the machine saves for a player.</summary>
sealed record State : MachineState
{
    /// <summary>Slippers in the meter.</summary>
    public int Slippers { get; init; }
    /// <summary>The sum of the bets that won those slippers.</summary>
    public long Staked { get; init; }
    /// <summary>The sum of the average bets of the meters that were filled since the last palace.</summary>
    public long StakedOnTheWay { get; init; }
    /// <summary>Where the coach stands on the map; 0 is the start.</summary>
    public int Position { get; init; }
    /// <summary>Null outside the pick game.</summary>
    public Board? Board { get; init; }
    /// <summary>The gold clocks of the free spins.</summary>
    public Cell[] Gold { get; init; } = [];
}

/// <summary>The pick game so far.</summary>
sealed record Board
{
    public Phase Phase { get; init; } = Phase.Start;
    public Item[][] Played { get; init; } = [];
    /// <summary>The index that was picked in each played row.</summary>
    public int[] Picked { get; init; } = [];
    /// <summary>Whether the last request was a pick, not a step of the wheel.</summary>
    public bool JustPicked { get; init; }
    /// <summary>What the rows that were never reached would have held; drawn when the game ends.</summary>
    public Item[][]? Unplayed { get; init; }
    public long Chips { get; init; }
    /// <summary>The sum of the multipliers; 0 for none.</summary>
    public int Multiple { get; init; }
    public int? JackpotLevel { get; init; }
    public long JackpotChips { get; init; }

    public long MultipliedChips() => Chips * Math.Max(1, Multiple);
}

/// <param name="Param">The chips or the factor.</param>
sealed record Item(ItemType Type, long Param = 0);

enum ItemType { Chips = 1, Multiplier = -1, WinRow = -2, Wheel = -3, Exit = -4 }

/// <summary>Where the feature of the map stands, numbered as the client reads it.</summary>
enum Phase { None, CoinReward, Start, Pick, Wheel, Reward, WheelReward, CoinFinish, Finish }
