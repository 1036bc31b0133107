using Parlune.Server.Slots;

namespace Parlune.Server.Machines.Driftbloom;

/// <summary>What the machine pays and how often; Odds_112007.json explains them.</summary>
sealed record Odds
{
    public required Jackpot Jackpot { get; init; }
    public required long TreeBet { get; init; }
    public required Dictionary<int, int[]> Pays { get; init; }
    public required Weather[] Weather { get; init; }
    public required Weighted<int>[] BloomBubbles { get; init; }
    public required double BloomBig { get; init; }
    public required int StartBubbles { get; init; }
    public required int[] Labels { get; init; }
    public required int[] Picks { get; init; }
    public required int StartGames { get; init; }
    public required Weighted<int>[] PickPrizes { get; init; }
}

sealed record Weather(double Bubble, double Big, double Burst, double Bloom);
