using System.Text;
using Parlune.Server.Slots;

namespace Parlune.Server.Simulation;

/// <summary>What a simulation has counted. Wins are in total bets.</summary>
public sealed class Report
{
    readonly Dictionary<string, (double Won, long Times)> sources = [];
    readonly Dictionary<string, long> features = [];
    readonly long[] sizes = new long[WinInfo.Levels.Length + 1];
    double won, wonSquared;

    public long Rounds { get; private set; }
    public long Hits { get; private set; }
    public double Largest { get; private set; }

    public double Return => won / Rounds;
    public double HitRate => (double)Hits / Rounds;

    /// <summary>With 95 of 100 simulations, the true return lies within so much of the counted one.</summary>
    public double Uncertainty => 1.96 * Math.Sqrt((wonSquared / Rounds - Return * Return) / Rounds);

    public void Count(Turn turn, long totalBet)
    {
        foreach (var (source, chips) in turn.Gains)
        {
            var (sum, times) = sources.GetValueOrDefault(source);
            sources[source] = (sum + (double)chips / totalBet, times + 1);
        }
        if (turn.Started is { } feature)
            features[feature] = features.GetValueOrDefault(feature) + 1;
    }

    public void CountRound(double win)
    {
        Rounds++;
        won += win;
        wonSquared += win * win;
        Largest = Math.Max(Largest, win);
        if (win == 0)
            return;
        Hits++;
        sizes[WinInfo.LevelOf(win)]++;
    }

    public Report Add(Report other)
    {
        Rounds += other.Rounds;
        Hits += other.Hits;
        won += other.won;
        wonSquared += other.wonSquared;
        Largest = Math.Max(Largest, other.Largest);
        for (int i = 0; i < sizes.Length; i++)
            sizes[i] += other.sizes[i];
        foreach (var (source, (sum, times)) in other.sources)
            sources[source] = (sources.GetValueOrDefault(source).Won + sum, sources.GetValueOrDefault(source).Times + times);
        foreach (var (feature, times) in other.features)
            features[feature] = features.GetValueOrDefault(feature) + times;
        return this;
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        text.AppendLine($"return    {Return:P2} ± {Uncertainty:P2}");
        text.AppendLine($"hit rate  {HitRate:P2}");
        text.AppendLine($"largest   {Largest:N0} total bets");

        text.AppendLine().AppendLine("wins from              return   wins, one in rounds");
        foreach (var (source, (sum, times)) in sources.OrderByDescending(source => source.Value.Won))
            text.AppendLine($"{source,-20} {sum / Rounds,8:P2}   {(double)Rounds / times,12:N1}");

        text.AppendLine().AppendLine("feature                starts, one in rounds");
        foreach (var (feature, times) in features.OrderByDescending(feature => feature.Value))
            text.AppendLine($"{feature,-20} {(double)Rounds / times,12:N1}");

        text.AppendLine().AppendLine("a round wins         share of rounds   one in");
        for (int i = 0; i < sizes.Length; i++)
        {
            string from = i == 0 ? "less than its bet" : i == WinInfo.Levels.Length
                ? $"{WinInfo.Levels[i - 1]} bets and more"
                : $"{WinInfo.Levels[i - 1]} to {WinInfo.Levels[i]} bets";
            text.AppendLine($"{from,-20} {(double)sizes[i] / Rounds,10:P3}   {(double)Rounds / sizes[i],12:N1}");
        }
        return text.ToString();
    }
}
