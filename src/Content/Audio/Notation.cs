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
        string[] bars = text.Split('|');
        for (int bar = 0; bar < bars.Length; bar++)
        {
            var signs = Regex.Matches(bars[bar], sign);
            if (signs.Count == 0 || 48 % signs.Count != 0)
                throw new FormatException($"{signs.Count} marks in the bar \"{bars[bar].Trim()}\"");
            for (int i = 0; i < signs.Count; i++)
            {
                if (signs[i].Value == "-" && marks.Count > 0)
                    marks[^1] = marks[^1] with { Length = marks[^1].Length + 1.0 / signs.Count };
                else
                    marks.Add(new(signs[i].Value, bar + (double)i / signs.Count, 1.0 / signs.Count));
            }
        }
        return (marks.FindAll(m => m.Sign != "."), bars.Length);
    }

    /// <summary>"C" is 0, "Ebm7" is 3.</summary>
    public static int Pitch(string name) => "C D EF G A B".IndexOf(name[0]) + (name.Length < 2 ? 0 : name[1] == '#' ? 1 : name[1] == 'b' ? -1 : 0);
}
