using System.Globalization;
using System.Text.RegularExpressions;

namespace Parlune.Scenarios;

/// <summary>What a player does and sees, one step a line.</summary>
sealed partial class Scenario
{
    Scenario(string file, IReadOnlyList<Step> steps)
    {
        File = file;
        Steps = steps;
    }

    public string File { get; }
    public string Name => Path.GetFileNameWithoutExtension(File);
    public IReadOnlyList<Step> Steps { get; }

    public static Scenario Read(string file)
    {
        var steps = new List<Step>();
        Read(file, steps);
        return new Scenario(file, steps);
    }

    static void Read(string file, List<Step> steps)
    {
        int number = 0;
        foreach (string line in System.IO.File.ReadLines(file))
        {
            number++;
            string[] words = [.. Words().Matches(Comment().Replace(line, "")).Select(match => match.Value.Trim('"'))];
            if (words is ["include", var other])
                Read(Path.Combine(Path.GetDirectoryName(file)!, other), steps);
            else if (words.Length > 0)
                steps.Add(new Step($"{Path.GetFileName(file)}:{number}", words));
        }
    }

    // A name with blanks stands in quotes; a # within a word is no comment.
    [GeneratedRegex("\"[^\"]*\"|\\S+")]
    private static partial Regex Words();

    [GeneratedRegex("(?<=^|\\s)#.*$")]
    private static partial Regex Comment();
}

sealed record Step(string Place, string[] Words)
{
    public string Verb => Words[0];

    /// <summary>The words after the verb.</summary>
    public string[] Rest => Words[1..];

    public override string ToString() => string.Join(' ', Words);

    public static double Number(string word) =>
        double.TryParse(word, CultureInfo.InvariantCulture, out double number) ? number : throw new StepException($"'{word}' is no number.");
}

/// <summary>A step could not be done; the message says what was there instead.</summary>
sealed class StepException(string message) : Exception(message);
