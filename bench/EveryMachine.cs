using System.Collections.Concurrent;
using System.Diagnostics;
using Parlune.Scenarios;

namespace Parlune.Bench;

/// <summary>Measures each machine in a process of its own, so that none finds the code compiled by another.</summary>
static class EveryMachine
{
    /// <summary>Times on the clock need the whole computer.</summary>
    public static bool MeasureReadyTimes() => Run("ready", atOnce: 1);

    /// <summary>Frames are timed by their thread. Some cores stay free for the servers and for compiling.</summary>
    public static bool MeasureFrames() => Run("frames", atOnce: Math.Max(1, Environment.ProcessorCount * 3 / 4));

    static bool Run(string command, int atOnce)
    {
        int[] machines;
        // Those with most to play begin, or one of them would run alone at the end.
        using (var game = new Game(seed: 1))
            machines = [.. game.Dev.Machines.OrderByDescending(machine => machine.Outcomes.Count).Select(machine => machine.SubjectId)];
        ConcurrentBag<int> missed = [];
        var oneByOne = Partitioner.Create(machines, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new ParallelOptions { MaxDegreeOfParallelism = atOnce }, machine =>
        {
            var start = new ProcessStartInfo("dotnet", [typeof(EveryMachine).Assembly.Location, command, $"{machine}"])
            {
                RedirectStandardOutput = true,
            };
            using var process = Process.Start(start)!;
            Console.Write(process.StandardOutput.ReadToEnd());
            process.WaitForExit();
            if (process.ExitCode != 0)
                missed.Add(machine);
        });
        if (!missed.IsEmpty)
            Console.WriteLine($"\n'{command}' misses its budget in {string.Join(", ", missed.Order())}.");
        return missed.IsEmpty;
    }
}
