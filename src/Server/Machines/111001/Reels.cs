using Parlune.Server.Slots;

namespace Parlune.Server.Machines.SevensAglow;

/// <summary>The five main reels: how they stop, what is laid over them, and what they pay.</summary>
sealed class Reels(Odds odds, Strips strips, Paylines paylines)
{
    public const int FirstStar = 2001;
    public const int StarKinds = 5;
    public const int GemsForFreeSpins = 3;
    public const int RapidHitsForJackpot = 5;

    const int rapidHitInFreeSpins = 1201;
    const int highSymbols = 3;

    /// <summary>A forced great win stops so many reels from the left on a stack.</summary>
    const int fewestStacks = 3, mostStacks = 5;

    public Strips Strips => strips;
    public Paylines Paylines => paylines;

    public StoppedReels Draw(ReelSet set, long totalBet, double jackpotValue, Chance chance, Wish wish)
    {
        int stacked = Symbol.FirstOrdinary + (wish.Stacks ? chance.Below(highSymbols) : chance.Pick(StackWeights(set)));
        int[] stops = Strips.DrawStops((int)set, chance);
        // Every strip begins with a stack.
        if (wish.Stacks)
            Array.Clear(stops, 0, fewestStacks + chance.Below(mostStacks - fewestStacks + 1));

        int[][] grid = Strips.Show((int)set, stops, stacked);
        int gems = grid.CountOf(Symbol.Scatter);
        var rapidHits = grid.Lay(set == ReelSet.Base ? Symbol.Jackpot : rapidHitInFreeSpins,
            wish.RapidHits ?? DrawRapidHits(totalBet, jackpotValue, chance), chance);
        var stars = gems < GemsForFreeSpins && (wish.Stars is not null || chance.Happens(StarChance(set)))
            ? LayStars(grid, wish.Stars ?? DrawStars(chance), chance)
            : null;
        return new StoppedReels(stops, grid, stacked, gems, rapidHits, stars, Paylines.Evaluate(grid, totalBet));
    }

    int[] StackWeights(ReelSet set) => set switch
    {
        ReelSet.Base => odds.Stacks.Base,
        ReelSet.Free => odds.Stacks.Free,
        _ => odds.Stacks.Super,
    };

    double StarChance(ReelSet set) => set == ReelSet.Base ? odds.SuperBonus.Chance : odds.SuperBonus.ChanceInFreeSpins;

    /// <summary>
    /// The more a jackpot pays, the rarer it is, so that each returns its share whatever the ticker shows. The share of
    /// those that are locked at this bet goes to the highest one that is open.
    /// </summary>
    int DrawRapidHits(long totalBet, double jackpotValue, Chance chance)
    {
        double drawn = chance.Unit();
        double share = 0;
        for (int rank = odds.RapidHit.Returns.Length - 1; rank >= 0; rank--)
        {
            int level = Odds.RapidHitLevel(rank);
            share += odds.RapidHit.Returns[rank];
            if (totalBet < odds.JackpotBet(level))
                continue;
            drawn -= share / odds.Jackpot.Rate(level, jackpotValue);
            if (drawn < 0)
                return RapidHitsForJackpot + rank;
            share = 0;
        }
        return chance.Pick(odds.RapidHit.Idle);
    }

    int[] DrawStars(Chance chance)
    {
        var kinds = new int[1 + chance.Pick(odds.SuperBonus.Stars)];
        for (int i = 0; i < kinds.Length; i++)
            kinds[i] = chance.Pick(odds.SuperBonus.Kinds);
        return kinds;
    }

    /// <summary>Nine rapid hits and two gems leave room for four stars; those beyond don't land.</summary>
    static Cell[][] LayStars(int[][] grid, int[] kinds, Chance chance) =>
        [.. Enumerable.Range(0, StarKinds).Select(kind => grid.Lay(FirstStar + kind, kinds.AsSpan().Count(kind), chance))];
}

/// <summary>The sets of reel strips in the machine file.</summary>
enum ReelSet
{
    Base,
    Free,
    Super,
}

/// <summary>What a forced outcome wants on the reels.</summary>
readonly record struct Wish(int? RapidHits = null, int[]? Stars = null, bool Stacks = false);

/// <summary>The reels at rest.</summary>
/// <param name="Stacked">The symbol that fills the placeholders of the strips.</param>
/// <param name="Stars">The cells of each kind of star; null when none landed.</param>
sealed record StoppedReels(int[] Stops, int[][] Grid, int Stacked, int Gems, Cell[] RapidHits, Cell[][]? Stars, LineWins Lines)
{
    public int? JackpotLevel =>
        RapidHits.Length < Reels.RapidHitsForJackpot ? null : Odds.RapidHitLevel(RapidHits.Length - Reels.RapidHitsForJackpot);
}
