using System.Text.RegularExpressions;

namespace Parlune.Scenarios;

/// <summary>What a player does and sees, one step a line.</summary>
sealed partial record Scenario(string Name, IReadOnlyList<Step> Steps)
{
    public static Scenario Read(string file)
    {
        var steps = new List<Step>();
        Read(file, steps);
        return new Scenario(Path.GetFileNameWithoutExtension(file), steps);
    }

    static void Read(string file, List<Step> steps)
    {
        int number = 0;
        foreach (string line in File.ReadLines(file))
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
