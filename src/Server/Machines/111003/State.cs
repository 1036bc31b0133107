using Parlune.Server.Slots;

namespace Parlune.Server.Machines.PepperNoon;

/// <summary>What the machine saves for a player.</summary>
sealed record State : MachineState
{
    /// <summary>Suns collected since the last super free spins.</summary>
    public int Suns { get; init; }

    /// <summary>
    /// The sum of the bets that won those suns. Super free spins are played at the average, so no way of changing the bet
    /// pays better than another.
    /// </summary>
    public long Staked { get; init; }

    /// <summary>The chili count of the marked rung of the jackpot ladder; 0 outside the bonus.</summary>
    public int Rung { get; init; }

    /// <summary>Null until the respins are over.</summary>
    public Picks? Picks { get; init; }
}

/// <summary>The pots that have been opened.</summary>
/// <param name="Unpicked">What the other pots would have held; drawn with the last pick.</param>
sealed record Picks(PickedCell[] Picked, Pot? Last = null, Pot[]? Unpicked = null, bool Multiplied = false)
{
    public bool Has(LockedCell cell) => Picked.Any(picked => picked.Col == cell.Col && picked.Row == cell.Row);

    public long Chips(long totalBet) => Picked.Sum(cell => (long)(cell.CoinMulti * totalBet));
}

/// <param name="CoinMulti">Its coins in total bets, boosts included.</param>
sealed record PickedCell(int Col, int Row, double CoinMulti);

/// <summary>What a pot holds: coins, in total bets, and perhaps something more.</summary>
sealed record Pot(PickType Type, double Param = 0, double CoinMulti = 0);

enum PickType
{
    Coin = 1,
    PrizeBoost = -1,
    AddPicks = -2,
    MoveUp = -3,
    JackpotMultiplier = -4,
}
