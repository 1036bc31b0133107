/*
 * Chooses by the first argument between simulating one machine, reporting on simulated careers and
 * running the server. RunAsync tries these in turn, and what fits neither of the first two goes to
 * Parse, which reads the server's options. Bad arguments print the usage or a reason to the error
 * stream and give 2; a finished run gives 0. A server runs until SIGINT or SIGTERM completes a
 * task that RunAsync awaits, and is then disposed.
 */
using System.Diagnostics;
using System.Net;
using System.Runtime.InteropServices;
using Parlune.Server.Connections;
using Parlune.Server.Simulation;
using Parlune.Server.Slots;

namespace Parlune.Server;

/// <summary>The server as a program of its own.</summary>
static class ServerProgram
{
    const string usage = """
        Parlune.Server [--data DIR] [--content DIR] [--port N] [--http N] [--bind ADDRESS]
                       [--connections N] [--rate N] [--seed N] [--trust KEYFILE]... [--dev]
        Parlune.Server simulate MACHINE [ROUNDS] [BET] [CHOICE] [--seed N]
        Parlune.Server career [HOURS]
        """;

    public static async Task<int> RunAsync(string[] args)
    {
        // The seed counts only as the last two arguments. Multiplying by the number of players
        // gives neighbouring seeds separate ranges, so that player numbers below Simulator.Players
        // don't share a sequence between them.
        if (args is ["simulate", .. var seeded, "--seed", var number] && long.TryParse(number, out long seed))
            return Simulate(seeded, player => new SeededChance(seed * Simulator.Players + player));
        if (args is ["simulate", .. var values])
            return Simulate(values, _ => new SecureChance());
        // Without hours it is 6. Zero or an unreadable number falls through to Parse, which knows
        // no such option, and so ends in the usage.
        if (args is ["career", ..] && ushort.TryParse(args.ElementAtOrDefault(1) ?? "6", out ushort hours) && hours > 0)
        {
            Console.WriteLine(new CareerReport(players: 60, TimeSpan.FromHours(hours)));
            return 0;
        }
        if (Parse(args) is not { } options)
        {
            Console.Error.WriteLine(usage);
            return 2;
        }

        await using var server = await GameServer.StartAsync(options);
        // Asynchronous continuations keep the shutdown off the thread that handles the signal.
        var stop = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        if (options.Dev)
            server.Dev.ReadFromTerminal();
        await stop.Task;
        return 0;

        void Stop(PosixSignalContext signal)
        {
            // Cancelling the default action keeps the process alive until the server is disposed.
            // A second signal finds the task complete, which TrySetResult tolerates.
            signal.Cancel = true;
            stop.TrySetResult();
        }
    }

    static int Simulate(string[] args, Func<int, Chance> chance)
    {
        long rounds = 10_000_000, bet = 50_000;
        // A "--seed" still present here was misplaced or had an unreadable number. The length
        // tests come before the parsing, so that an argument left out keeps its default instead of
        // being set to 0.
        if (args.Length is < 1 or > 4 || args.Contains("--seed")
            || !int.TryParse(args[0], out int subjectId) || MachineHall.Create(subjectId) is not { } machine
            || args.Length > 1 && !long.TryParse(args[1], out rounds) || args.Length > 2 && !long.TryParse(args[2], out bet)
            || rounds <= 0 || bet <= 0 || bet % Paylines.BetUnits != 0)
        {
            Console.Error.WriteLine(usage);
            return 2;
        }
        long start = Stopwatch.GetTimestamp();
        string? choice = args.ElementAtOrDefault(3);
        var report = Simulator.Run(machine, rounds, bet, chance, choice);
        // The names of the choices come from the report, so a wrong one is noticed only after the
        // run.
        if (choice is not null && !report.Choices.Contains(choice))
        {
            Console.Error.WriteLine($"No choice is called {choice}. There are: {string.Join(", ", report.Choices)}");
            return 2;
        }
        Console.WriteLine($"machine {subjectId}, {rounds:N0} rounds at {bet:N0}, {Stopwatch.GetElapsedTime(start).TotalSeconds:N1} s");
        Console.WriteLine(report);
        return 0;
    }

    /// <summary>
    /// Null means that the usage should be shown. When an option is repeated the last one wins,
    /// except that each --trust adds a key.
    /// </summary>
    static ServerOptions? Parse(string[] args)
    {
        var options = new ServerOptions
        {
            DataFolder = "data", Port = 3010, HttpPort = 3080, Log = Console.WriteLine, LogError = Console.Error.WriteLine,
        };
        for (int i = 0; i < args.Length; i++)
        {
            if (args[i] == "--dev")
            {
                options = options with { Dev = true };
                continue;
            }
            string? value = i + 1 < args.Length ? args[i + 1] : null;
            // The increment here steps onto the value and the loop's own one past it: in "--port
            // 4000 --dev", i goes from 0 to 1 and then to 2. An option without a value, an unknown
            // one or a value out of range, such as port 70000, gives null.
            ServerOptions? changed = (args[i++], value) switch
            {
                (_, null) => null,
                ("--data", _) => options with { DataFolder = value },
                ("--content", _) => options with { ContentFolder = value },
                ("--trust", _) when File.Exists(value) && File.ReadAllText(value) is var key && SignedTokens.IsKey(key) =>
                    options with { TrustedKeys = [.. options.TrustedKeys, key] },
                ("--port", _) when ushort.TryParse(value, out ushort port) => options with { Port = port },
                ("--http", _) when ushort.TryParse(value, out ushort port) => options with { HttpPort = port },
                ("--bind", _) when IPAddress.TryParse(value, out var address) => options with { Bind = address },
                ("--connections", _) when ushort.TryParse(value, out ushort connections) && connections > 0 =>
                    options with { Connections = connections },
                ("--rate", _) when ushort.TryParse(value, out ushort rate) => options with { RequestsPerSecond = rate },
                ("--seed", _) when long.TryParse(value, out long seed) => options with { Seed = seed },
                _ => null,
            };
            if (changed is null)
                return null;
            options = changed;
        }
        return options;
    }
}
