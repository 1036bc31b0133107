using System.Diagnostics;
using Parlune.Scenarios;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>The time from the start to the lobby, and the memory on a way through every machine, with the frames drawn.</summary>
static class Tour
{
    const double LobbyBudget = 2;
    const double GrowthBudget = 1.1;
    const long PeakBudget = 750;
    const int RoundsPerMachine = 3;

    /// <summary>Drawing every frame would only take longer: what is cached stays for seconds.</summary>
    const int FramesPerPicture = 4;

    /// <summary>Must run first in its process. False when a budget is missed.</summary>
    public static bool Run()
    {
        using var process = Process.GetCurrentProcess();
        using var game = new Game(seed: 1, drawsEveryFrame: true);
        var player = Regular.InLobby(game);
        double lobby = (DateTime.Now - process.StartTime).TotalSeconds;

        var stage = game.Host.Stage;
        int side = Math.Max(stage.Screen.Width, stage.Screen.Height);
        using var surface = SKSurface.Create(new SKImageInfo(side, side));
        game.Host.FrameEnded += () =>
        {
            if (stage.Clock.Frame % FramesPerPicture == 0)
                stage.Draw(surface.Canvas, stage.Screen.Width, stage.Screen.Height);
        };
        long[] megabytes = [.. game.Dev.Machines.Select(machine => Visit(machine.SubjectId))];
        long peak = process.PeakWorkingSet64 >> 20;
        double growth = (double)megabytes[^1] / megabytes[0];

        Console.WriteLine($"lobby after {lobby:f2} s (budget {LobbyBudget})");
        Console.WriteLine($"megabytes in the lobby after each machine: {string.Join(' ', megabytes)}");
        Console.WriteLine($"the last is {growth:f2} times the first (budget {GrowthBudget}); at most {peak} (budget {PeakBudget})");
        return lobby <= LobbyBudget && growth <= GrowthBudget && peak <= PeakBudget;

        long Visit(int machine)
        {
            player.GoTo(machine);
            for (int round = 0; round < RoundsPerMachine; round++)
                player.PlayRound();
            player.GoTo(null);
            // Garbage that happens to lie about would outweigh what is measured.
            stage.TrimMemory();
            process.Refresh();
            return process.WorkingSet64 >> 20;
        }
    }
}
