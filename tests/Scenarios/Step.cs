using System.Globalization;

namespace Parlune.Scenarios;

/// <summary>A line of a scenario, and where it stands.</summary>
sealed record Step(string Place, string[] Words)
{
    public override string ToString() => string.Join(' ', Words);

    public static double Number(string word) =>
        double.TryParse(word, CultureInfo.InvariantCulture, out double number) ? number : throw new StepException($"'{word}' is no number.");
}

/// <summary>A step could not be done; the message says what was there instead.</summary>
sealed class StepException(string message) : Exception(message);
