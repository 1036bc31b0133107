using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Driftbloom;

/// <summary>What the machine pays and how often; Odds_112007.json explains them.</summary>
sealed record Odds : MachineOdds
{
    public required BubbleOdds[] Bubbles { get; init; }
    public required Weighted<int>[] BloomBubbles { get; init; }
    public required double BloomBig { get; init; }
    public required int StartBubbles { get; init; }
    public required int[] Labels { get; init; }
    public required int[] Picks { get; init; }
    public required int StartGames { get; init; }
    public required Weighted<int>[] PickPrizes { get; init; }

    public long TreeBet => UnlockTotalBets[0];
}

/// <summary>The chances in one spin: of a new bubble, of its being big, of a burst for each bubble, and of the tree's bloom.</summary>
sealed record BubbleOdds(double Bubble, double Big, double Burst, double Bloom);
