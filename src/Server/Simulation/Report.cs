/*
 * Adds up the results of simulated spins and prints them as tables. Count takes the gains and
 * features of a single turn, while CountRound takes the whole win of a round; both are needed,
 * because the tables divide what Count has gathered by the Rounds of CountRound. Only sums and
 * counts are kept, so reports made separately can be merged with Add before ToString works out the
 * rates.
 */
using System.Runtime.InteropServices;
using System.Text;
using Parlune.Server.Slots;

namespace Parlune.Server.Simulation;

/// <summary>What a simulation has counted. Wins are in total bets.</summary>
public sealed class Report
{
    /// <summary>
    /// The jackpot level is part of the key, so each level of a jackpot gets a row of its own; it
    /// is null for other wins.
    /// </summary>
    readonly Dictionary<(string Name, int? JackpotLevel), Tally> sources = [];
    readonly Dictionary<string, Tally> features = [];
    readonly SortedSet<string> choices = [];
    /// <summary>
    /// One slot below the first level, one between each two neighbours, and one from the last level
    /// up. Rounds without a win are in none, so the slots add up to Hits.
    /// </summary>
    readonly long[] sizes = new long[WinInfo.Levels.Length + 1];
    /// <summary>
    /// The squares give the variance for ErrorMargin: mean square less squared mean. A variance of
    /// 25 over 10,000 rounds gives 1.96 * 5 / 100 = 0.098.
    /// </summary>
    double won, wonSquared;

    public long Rounds { get; private set; }
    public long Hits { get; private set; }
    public double Largest { get; private set; }

    public double Return => won / Rounds;
    public double HitRate => (double)Hits / Rounds;

    /// <summary>Half the width of the return's 95 % confidence interval.</summary>
    public double ErrorMargin => 1.96 * Math.Sqrt((wonSquared / Rounds - Return * Return) / Rounds);

    public IReadOnlyDictionary<string, Tally> Features => features;

    /// <summary>The names of the choices that were offered beside one of another name.</summary>
    public IReadOnlyCollection<string> Choices => choices;

    /// <summary>
    /// Wins are divided by the bet, so turns at different bets can be added: 500 chips at a total
    /// bet of 200 count as 2.5.
    /// </summary>
    public void Count(Turn turn, long totalBet, IReadOnlyList<Choice> offered)
    {
        foreach (var gain in turn.Gains)
            Add(sources, (gain.Source, gain.JackpotLevel), new Tally(1, 0, (double)gain.Chips / totalBet));
        // A pick or a wheel that wins free spins and no chips is not an empty feature.
        if (turn.Finished is { } feature)
            Add(features, feature.Source, new Tally(1, feature.Chips == 0 && !turn.StartsFeature ? 1 : 0, (double)feature.Chips / totalBet));
        if (offered.Count > 1 && offered.DistinctBy(choice => choice.Name).Count() > 1)
            choices.UnionWith(offered.Select(choice => choice.Name));
    }

    /// <summary>
    /// Must get the round's win in one piece, because of the square: a win of 5 adds 25, but parts
    /// of 2 and 3 would add only 13 and count as two rounds.
    /// </summary>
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

    /// <summary>
    /// Changes this report and leaves the other as it is; returning this one lets merges be
    /// chained.
    /// </summary>
    public Report Add(Report other)
    {
        Rounds += other.Rounds;
        Hits += other.Hits;
        won += other.won;
        wonSquared += other.wonSquared;
        Largest = Math.Max(Largest, other.Largest);
        for (int i = 0; i < sizes.Length; i++)
            sizes[i] += other.sizes[i];
        foreach (var (source, tally) in other.sources)
            Add(sources, source, tally);
        foreach (var (feature, tally) in other.features)
            Add(features, feature, tally);
        choices.UnionWith(other.choices);
        return this;
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        text.AppendLine($"return    {Return:P2} ± {ErrorMargin:P2} (95 % confidence)");
        text.AppendLine($"hit rate  {HitRate:P2}");
        text.AppendLine($"largest   {Largest:N0} total bets");
        if (choices.Count > 0)
            text.AppendLine($"choices   {string.Join(", ", choices)}");

        text.AppendLine().AppendLine($"{"wins from",-24} {"return",10} {"one in",14}");
        // Null sorts first, so ordinary wins come before the jackpots, which follow by level.
        var ordered = sources.OrderBy(source => source.Key.JackpotLevel).ThenByDescending(source => source.Value.Won);
        // The source's part of the return: 1,200 bets won in 10,000 rounds show as 12 %.
        foreach (var ((name, level), tally) in ordered)
            text.AppendLine($"{(level is null ? name : $"{name}, level {level}"),-24} {tally.Won / Rounds,10:P2} {OneIn(tally.Times)}");

        text.AppendLine().AppendLine($"{"feature",-24} {"mean win",10} {"one in",14} {"pays nothing",14}");
        // The mean is per feature played, not per round.
        foreach (var (name, tally) in features.OrderByDescending(feature => feature.Value.Times))
            text.AppendLine($"{name,-24} {tally.Won / tally.Times,10:N1} {OneIn(tally.Times)} {tally.EmptyShare,14:P1}");

        text.AppendLine().AppendLine($"{"a round wins",-24} {"share",10} {"one in",14}");
        for (int i = 0; i < sizes.Length; i++)
        {
            // The first and last slots are told apart before indexing, as they lack a lower or an
            // upper level.
            string from = i == 0 ? "less than its bet" : i == WinInfo.Levels.Length
                ? $"{WinInfo.Levels[i - 1]} bets and more"
                : $"{WinInfo.Levels[i - 1]} to {WinInfo.Levels[i]} bets";
            text.AppendLine($"{from,-24} {(double)sizes[i] / Rounds,10:P3} {OneIn(sizes[i])}");
        }
        return text.ToString();
    }

    /// <summary>
    /// 40 times in 10,000 rounds gives 250. The division is in double, so a slot that was never hit
    /// gives infinity and no exception.
    /// </summary>
    string OneIn(long times) => $"{(double)Rounds / times,14:N1}";

    static void Add<TKey>(Dictionary<TKey, Tally> tallies, TKey key, Tally more) where TKey : notnull
    {
        // A new key starts as a tally of zeros. The result is written through the reference, which
        // holds only as long as no other key is added.
        ref var tally = ref CollectionsMarshal.GetValueRefOrAddDefault(tallies, key, out _);
        tally = new Tally(tally.Times + more.Times, tally.Empty + more.Empty, tally.Won + more.Won);
    }
}

/// <summary>How often something happened, how often it paid nothing, and what it won in all.</summary>
public readonly record struct Tally(long Times, long Empty, double Won)
{
    public double EmptyShare => (double)Empty / Times;
}
