using System.Diagnostics;
using Parlune.Scenarios;

namespace Parlune.Bench;

/// <summary>The time from the lobby into the first machine of a run, none of whose code is compiled yet.</summary>
static class ReadyTime
{
    const double Budget = .5;

    public static bool Run(int subjectId)
    {
        using var game = new Game(seed: 1, drawsEveryFrame: true);
        var player = Regular.InLobby(game);
        var (start, worked) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        // Frames that only let time pass take next to none, as they are not drawn.
        player.GoTo(subjectId);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine($"machine {subjectId}: ready in {seconds:f2} s, {(Environment.CpuUsage.TotalTime - worked).TotalSeconds:f2} s "
            + $"of all cores{(seconds > Budget ? $"  above {Budget}" : "")}");
        return seconds <= Budget;
    }
}
