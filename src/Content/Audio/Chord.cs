using System.Text.RegularExpressions;

namespace Parlune.Content.Audio;

/// <summary>"Dm7/G": tones above the root, and a bass note of its own.</summary>
public sealed record Chord(string Name, double Start, double End)
{
    static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7], ["m"] = [0, 3, 7], ["5"] = [0, 7, 12], ["sus"] = [0, 5, 7], ["6"] = [0, 4, 7, 9], ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10], ["m7"] = [0, 3, 7, 10], ["maj7"] = [0, 4, 7, 11], ["7sus"] = [0, 5, 7, 10], ["m7b5"] = [0, 3, 6, 10], ["dim"] = [0, 3, 6, 9],
        ["9"] = [0, 4, 7, 10, 14], ["m9"] = [0, 3, 7, 10, 14], ["maj9"] = [0, 4, 7, 11, 14], ["9sus"] = [0, 5, 7, 10, 14], ["69"] = [0, 4, 7, 9, 14],
    };

    public int Root { get; } = Notation.Pitch(Regex.Match(Name, "^[A-G][#b]?").Value);
    public int Bass { get; } = Notation.Pitch(Name.Split('/')[^1]);
    public int[] Tones { get; } = kinds[Regex.Match(Name, "^[A-G][#b]?([^/]*)").Groups[1].Value];

    /// <summary>An open voicing that moves least from the last one, without half tones or minor ninths. Rich chords leave the root to the bass.</summary>
    public int[] Voices(int low, int[]? last)
    {
        int[] tones = Tones.Skip(Tones.Length > 4 ? 1 : 0).Select(t => Root + t).ToArray();
        var ways = Enumerable.Range(low, 12).Where(n => tones.Any(t => (t - n) % 12 == 0)).Select(n =>
        {
            int[] way = tones.Select(t => n + ((t - n) % 12 + 12) % 12).Order().ToArray();
            way[^2] -= 12;
            return way.Order().ToArray();
        }).ToList();
        var calm = ways.FindAll(way => !way.Any(a => way.Any(b => b - a is 1 or 13)));
        return (calm.Count > 0 ? calm : ways).MinBy(way => Math.Abs(way[0] - low + 4) + (last ?? way).Zip(way).Sum(pair => Math.Abs(pair.First - pair.Second)))!;
    }
}
