using System.Diagnostics;
using Parlune.Scenarios;

namespace Parlune.Bench;

/// <summary>The README's play command in a fresh clone of the last commit, with nothing in the content cache.</summary>
static class FirstBuild
{
    /// <summary>Seconds, on 8 cores.</summary>
    const double Budget = 120;

    public static bool Run()
    {
        string folder = Directory.CreateTempSubdirectory("parlune-clone-").FullName;
        try
        {
            string repository = Path.GetFullPath(Path.Combine(Game.Metadata("Scenarios"), "../../.."));
            if (!Succeeds(new ProcessStartInfo("git", ["clone", "--quiet", repository, folder])))
                return false;
            // With --help the program ends as soon as it is built. A compiler that is still running from before would be too quick.
            string[] play = ["run", "--project", "src/App", "-c", "Release", "--disable-build-servers", "--", "--help"];
            long start = Stopwatch.GetTimestamp();
            bool built = Succeeds(new ProcessStartInfo("dotnet", play)
            {
                WorkingDirectory = folder,
                Environment = { ["PARLUNE_CONTENT_CACHE"] = Path.Combine(folder, "cache") },
            });
            double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
            Console.WriteLine($"first build: {seconds:f0} s on {Environment.ProcessorCount} cores (budget {Budget} on 8)");
            return built && seconds <= Budget;
        }
        finally
        {
            // Git makes its files read-only, which Windows refuses to delete.
            foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
                File.SetAttributes(file, FileAttributes.Normal);
            Directory.Delete(folder, recursive: true);
        }
    }

    static bool Succeeds(ProcessStartInfo command)
    {
        command.RedirectStandardOutput = true;
        using var process = Process.Start(command)!;
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
            Console.WriteLine($"{command.FileName} has failed:\n{output}");
        return process.ExitCode == 0;
    }
}
