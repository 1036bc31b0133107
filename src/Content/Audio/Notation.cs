using System.Text.RegularExpressions;

namespace Parlune.Content.Audio;

/// <summary>A sign with its place and length in bars.</summary>
public readonly record struct Mark(string Sign, double Start, double Length);

public static class Notation
{
    /// <summary>Bars are parted by "|". The marks of a bar share its time equally; "-" prolongs the mark before it, "." is silence.</summary>
    public static (List<Mark> Marks, int Bars) Read(string text, string sign = @"[#b]?\d[',]*|[^\s\d]")
    {
        var marks = new List<Mark>();
        var bars = text.Split('|');
        for (var bar = 0; bar < bars.Length; bar++)
        {
            var signs = Regex.Matches(bars[bar], sign);
            if (signs.Count == 0 || 48 % signs.Count != 0) throw new FormatException($"{signs.Count} marks in the bar \"{bars[bar].Trim()}\"");
            for (var i = 0; i < signs.Count; i++)
                if (signs[i].Value == "-" && marks.Count > 0)
                    marks[^1] = marks[^1] with { Length = marks[^1].Length + 1.0 / signs.Count };
                else
                    marks.Add(new(signs[i].Value, bar + (double)i / signs.Count, 1.0 / signs.Count));
        }
        return (marks.FindAll(m => m.Sign != "."), bars.Length);
    }

    /// <summary>"C" is 0, "Ebm7" is 3.</summary>
    public static int Pitch(string name) => "C D EF G A B".IndexOf(name[0]) + (name.Length < 2 ? 0 : name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0);
}

/// <summary>A melody speaks in steps of its key: 1 is the tonic, 5' a high fifth, b7 a lowered seventh.</summary>
public sealed class Key(string name)
{
    static readonly Dictionary<string, int[]> scales = new()
    {
        ["major"] = [0, 2, 4, 5, 7, 9, 11], ["lydian"] = [0, 2, 4, 6, 7, 9, 11], ["mixolydian"] = [0, 2, 4, 5, 7, 9, 10],
        ["minor"] = [0, 2, 3, 5, 7, 8, 10], ["dorian"] = [0, 2, 3, 5, 7, 9, 10], ["harmonic"] = [0, 2, 3, 5, 7, 8, 11],
    };

    readonly int tonic = 60 + Notation.Pitch(name.Split(' ')[0]);
    readonly int[] steps = scales[name.Split(' ')[1]];

    public int this[string sign] => tonic + steps[(sign.First(char.IsDigit) - '1') % 7]
        + 12 * (sign.Count(c => c == '\'') - sign.Count(c => c == ',')) + sign.Count(c => c == '#') - sign.Count(c => c == 'b');
}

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
        var tones = Tones.Skip(Tones.Length > 4 ? 1 : 0).Select(t => Root + t).ToArray();
        var ways = Enumerable.Range(low, 12).Where(n => tones.Any(t => (t - n) % 12 == 0)).Select(n =>
        {
            var way = tones.Select(t => n + ((t - n) % 12 + 12) % 12).Order().ToArray();
            way[^2] -= 12;
            return way.Order().ToArray();
        }).ToList();
        var calm = ways.FindAll(way => !way.Any(a => way.Any(b => b - a is 1 or 13)));
        return (calm.Count > 0 ? calm : ways).MinBy(way => Math.Abs(way[0] - low + 4) + (last ?? way).Zip(way).Sum(pair => Math.Abs(pair.First - pair.Second)))!;
    }
}
