namespace Parlune.Scenarios;

static class Runner
{
    /// <summary>Plays scenarios one after another and tells each step that could not be done. True when all went well.</summary>
    public static bool Run(IReadOnlyList<string> files, string output, TextWriter console)
    {
        bool good = true;
        foreach (string file in files)
        {
            string? failure = Run(Scenario.Read(file), output, console);
            console.WriteLine(failure ?? $"{Path.GetFileName(file)}: well");
            good &= failure == null;
        }
        return good;
    }

    /// <summary>Plays one scenario; returns what went wrong, with a picture of it in the output folder.</summary>
    public static string? Run(Scenario scenario, string output, TextWriter console)
    {
        using var play = new Play(output, console);
        foreach (var step in scenario.Steps)
        {
            try
            {
                play.Do(step);
            }
            catch (StepException exception)
            {
                play.Shot($"{scenario.Name}-failed.png");
                return $"{step.Place}: {step}\n  {exception.Message.ReplaceLineEndings("\n  ")}";
            }
        }
        return null;
    }
}
