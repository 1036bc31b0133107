using System.Diagnostics;

namespace Parlune.Scenarios;

/// <summary>What came of a scenario, and all that it has printed.</summary>
sealed record Verdict(bool Passed, string Text);

/// <summary>
/// Plays scenarios, several at once. Each has a process of its own, as the game has static state and gives its modules'
/// memory back only at its end.
/// </summary>
sealed class Runner(int jobs, int seed = 1) : IDisposable
{
    static readonly TimeSpan timeLimit = TimeSpan.FromMinutes(5);

    readonly SemaphoreSlim seats = new(jobs);

    /// <summary>The scenarios in a folder and below. Folders called "parts" hold what they include.</summary>
    public static IEnumerable<string> FilesIn(string folder) => Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories)
        .Where(file => Path.GetFileName(Path.GetDirectoryName(file)) != "parts").Order();

    public async Task<Verdict> RunAsync(string file, string output)
    {
        await seats.WaitAsync();
        try
        {
            string program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Scenarios.exe" : "Scenarios");
            using var process = Process.Start(new ProcessStartInfo(program, [file, "--out", output, "--seed", $"{seed}"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                // Every start of the game compiles its module anew, a third faster without this guard.
                Environment = { ["DOTNET_EnableWriteXorExecute"] = "0" },
            })!;
            var texts = Task.WhenAll(process.StandardOutput.ReadToEndAsync(), process.StandardError.ReadToEndAsync());
            var exit = process.WaitForExitAsync();
            bool hangs = await Task.WhenAny(exit, Task.Delay(timeLimit)) != exit;
            if (hangs)
                process.Kill();
            await exit;
            string text = string.Concat(await texts) + (hangs ? $"{file}: stopped after {timeLimit.TotalMinutes} minutes\n" : "");
            return new Verdict(process.ExitCode == 0, text);
        }
        finally
        {
            seats.Release();
        }
    }

    /// <summary>Plays one scenario in this process. A step that fails leaves a picture in the output folder.</summary>
    public static bool RunHere(string file, string output, int seed, TextWriter console)
    {
        var scenario = Scenario.Read(file);
        using var play = new Play(output, seed, console);
        foreach (var step in scenario.Steps)
        {
            try
            {
                play.Do(step);
            }
            catch (Exception exception)
            {
                string reason = exception is StepException ? exception.Message : exception.ToString();
                console.WriteLine($"{step.Place}: {step}\n  {reason.ReplaceLineEndings("\n  ")}");
                play.Shot($"{scenario.Name}-failed.png");
                return false;
            }
        }
        console.WriteLine($"{Path.GetFileName(file)}: passed in {Environment.CpuUsage.TotalTime.TotalSeconds:f1} s of CPU time");
        return true;
    }

    public void Dispose() => seats.Dispose();
}
