/*
 * Turns landed slippers into progress along the map and into the bonuses it starts. Collect fills
 * the meter and adds up the bets behind it. Once it is full, Move empties it, advances the coach
 * and starts a heart or a palace at an average of those bets, not at the current one. Meter,
 * stakes and position live in the player's state and so carry over between spins. PayHeart settles
 * a heart, while a palace leaves a new Board there for the pick game.
 */
using Parlune.Server.Slots;
using Step = Parlune.Server.Slots.Step<Parlune.Server.Machines.ElevenChimes.State, Parlune.Server.Machines.ElevenChimes.Extra>;

namespace Parlune.Server.Machines.ElevenChimes;

/// <summary>Each full meter moves the coach one place: to a heart with coins, every fifth time to a palace with the pick game.</summary>
sealed class Map(Odds.MapOdds odds)
{
    /// <summary>The types of bonus.</summary>
    public const int Heart = 1, Palace = 2;
    public const int Length = 20, PalaceEvery = 5;

    public void Collect(Step step, Cell[] slippers)
    {
        if (slippers.Length == 0)
            return;
        step.Extra.BonusList = slippers;
        var state = step.Force is { Hint: Outcomes.LastSlipper } force ? JustBefore(force.Amount, step) : step.State;
        // Slippers beyond a full meter are dropped and stake nothing: with 2 places open and 3
        // landed, 2 count.
        int taken = Math.Min(slippers.Length, odds.Slippers - state.Slippers);
        step.State = state with { Slippers = state.Slippers + taken, Staked = state.Staked + taken * step.TotalBet };
        if (step.State.Slippers == odds.Slippers)
            Move(step);
    }

    public void PayHeart(Step step)
    {
        step.WinPrize(step.Chance.Pick(odds.Coins));
        step.Bonus = step.Bonus.Finished();
    }

    void Move(Step step)
    {
        long meterBet = step.State.Staked / odds.Slippers;
        var state = step.State with { Slippers = 0, Staked = 0, Position = step.State.Position + 1 };
        if (state.Position % PalaceEvery != 0)
        {
            step.State = state with { StakedOnTheWay = state.StakedOnTheWay + meterBet };
            Start(step, Heart, meterBet);
            return;
        }
        // Four heart meters weigh 1 each and the palace's own weighs LastMeterWeight. Were that 2,
        // with four meters at 100 and a last one at 200, the bet would be (400 + 400) / 6, rounded
        // to 133.
        double palaceBet = (state.StakedOnTheWay + odds.LastMeterWeight * meterBet) / (PalaceEvery - 1 + odds.LastMeterWeight);
        step.State = state with { StakedOnTheWay = 0, Board = new Board() };
        Start(step, Palace, (long)Math.Round(palaceBet));
    }

    static void Start(Step step, int type, long totalBet)
    {
        step.StartBonus(type);
        step.Bonus = step.Bonus with { TotalBet = totalBet };
    }

    /// <summary>One slipper short of a position, as if all before it had been won at this bet.</summary>
    State JustBefore(int position, Step step) => step.State with
    {
        Position = position - 1,
        Slippers = odds.Slippers - 1,
        Staked = (odds.Slippers - 1) * step.TotalBet,
        StakedOnTheWay = (position - 1) % PalaceEvery * step.TotalBet,
    };
}
