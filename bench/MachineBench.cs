using System.Diagnostics;
using Parlune.Engine;
using Parlune.Scenarios;
using Parlune.Server.Slots;
using SkiaSharp;

namespace Parlune.Bench;

/// <summary>Plays a machine of the real game through its forced outcomes, and draws every frame as the software renderer does.</summary>
sealed class MachineBench : IDisposable
{
    const double FrameBudget = 16.7;
    const double ReadyBudget = .5;
    const int MostRepeatsInVain = 5;

    readonly Game game = new(seed: 1, drawsEveryFrame: true);
    readonly List<Cost> frames = [];
    SKSurface? surface;
    (TimeSpan Time, long Bytes) begin;

    readonly record struct Cost(double Milliseconds, long Bytes, bool Spinning);

    /// <summary>One machine or all, with these outcomes or all. False when a budget is missed.</summary>
    public static bool Run(int? subjectId, string[] outcomes)
    {
        IMachine[] machines;
        using (var game = new Game(seed: 1))
            machines = [.. game.Dev.Machines.Where(machine => subjectId == null || machine.SubjectId == subjectId)];
        if (machines.Length == 0)
            throw new StepException($"There is no machine {subjectId}.");
        bool good = true;
        foreach (var machine in machines)
        {
            using var bench = new MachineBench();
            good &= bench.Measure(machine, outcomes.Length > 0 ? outcomes : [.. machine.Outcomes.Keys]);
        }
        return good;
    }

    bool Measure(IMachine machine, string[] outcomes)
    {
        var player = new Player(game, new Random(1));
        game.Command("player level 200 chips 1000000000000");
        player.GoTo(null);
        double ready = Enter(player, machine.SubjectId);
        Console.WriteLine($"\nmachine {machine.SubjectId}: ready in {ready:f2} s{(ready > ReadyBudget ? $"  above {ReadyBudget}" : "")}");
        Console.WriteLine($"{"",-24}{"frames",8}{"median ms",11}{"99 % ms",9}{"most ms",9}{"bytes a frame",15}{"while spinning",16}"
            + $"{"frames that allocate",22}");

        game.Host.FrameBegins += Begin;
        game.Host.FrameEnded += End;
        // The first round compiles the code.
        player.PlayRound();

        // What can only happen inside a feature waits on the server until one of the others has begun it.
        var beginsRound = outcomes.ToLookup(name => !machine.Outcomes.TryGetValue(name, out var steps) || steps[0].When.HasFlag(SpinKind.Paid));
        foreach (string outcome in beginsRound[false])
            game.Command($"force {outcome}");
        bool good = ready <= ReadyBudget;
        List<string> features = [];
        foreach (string outcome in beginsRound[true])
        {
            int turns = game.Ledger.Turns;
            good &= Play(outcome);
            if (game.Ledger.Turns - turns > PaidSpins(outcome))
                features.Add(outcome);
        }
        // A feature takes only some of what waits, and where the player has a choice he may have gone the other way.
        foreach (string outcome in features)
        {
            for (int inVain = 0; inVain < MostRepeatsInVain && game.Dev.WaitingOutcomes.Count is > 0 and var before;)
            {
                good &= Play(outcome);
                inVain = game.Dev.WaitingOutcomes.Count < before ? 0 : inVain + 1;
            }
        }
        if (game.Dev.WaitingOutcomes is not [_, ..] missing)
            return good;
        Console.WriteLine($"not measured, as they did not come: {string.Join(", ", missing)}");
        return false;

        // Some outcomes build up over several paid spins.
        int PaidSpins(string outcome) => Math.Max(1, machine.Outcomes[outcome].Count(step => step.When == SpinKind.Paid));

        bool Play(string outcome)
        {
            game.Command($"force {outcome}");
            frames.Clear();
            for (int round = 0; round < PaidSpins(outcome); round++)
                player.PlayRound();
            return Report(outcome);
        }
    }

    /// <summary>Seconds from the lobby into the machine. Frames that only let time pass take next to none, as they are not drawn.</summary>
    static double Enter(Player player, int subjectId)
    {
        long start = Stopwatch.GetTimestamp();
        player.GoTo(subjectId);
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    void Begin() => begin = (ThreadTime.Now, GC.GetAllocatedBytesForCurrentThread());

    void End()
    {
        var stage = game.Host.Stage;
        surface ??= SKSurface.Create(new SKImageInfo(stage.Screen.Width, stage.Screen.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        stage.Draw(surface.Canvas, stage.Screen.Width, stage.Screen.Height);
        var (time, bytes) = (ThreadTime.Now - begin.Time, GC.GetAllocatedBytesForCurrentThread() - begin.Bytes);
        frames.Add(new Cost(time.TotalMilliseconds, bytes, Spinning: ShowsBlur(stage.Root)));
    }

    /// <summary>Symbols roll by blurred. The stop button would miss respins, and count the wins that it skips.</summary>
    static bool ShowsBlur(Node node)
    {
        if (!node.ActiveInTree)
            return false;
        bool blurred = node.Get<Picture>()?.Sprite?.Name.EndsWith("-rolling", StringComparison.Ordinal) == true;
        for (int i = 0; i < node.Children.Count && !blurred; i++)
            blurred = ShowsBlur(node.Children[i]);
        return blurred;
    }

    bool Report(string outcome)
    {
        double[] times = [.. frames.Select(frame => frame.Milliseconds).Order()];
        double slow = times[(int)(times.Length * .99)];
        // The median, as single frames rightly allocate: the one that reads the answer, or begins a sound.
        long[] bytes = [.. frames.Where(frame => frame.Spinning).Select(frame => frame.Bytes).Order()];
        long spinning = bytes.ElementAtOrDefault(bytes.Length / 2);
        string? excess = slow > FrameBudget ? $"above {FrameBudget} ms"
            : bytes.Length == 0 ? "no spinning was seen"
            : spinning > 0 ? "allocates"
            : null;
        Console.WriteLine($"{outcome,-24}{times.Length,8}{times[times.Length / 2],11:f1}{slow,9:f1}{times[^1],9:f1}"
            + $"{frames.Average(frame => frame.Bytes),15:f0}{spinning,16}{$"{bytes.Count(count => count > 0)} of {bytes.Length}",22}  {excess}");
        return excess == null;
    }

    public void Dispose()
    {
        game.Dispose();
        surface?.Dispose();
    }
}
