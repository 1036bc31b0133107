using System.Net;

namespace Parlune.Server;

/// <summary>The server as a program of its own.</summary>
static class ServerProgram
{
    const string usage = """
        Parlune.Server [--data DIR] [--content DIR] [--port N] [--http N] [--bind ADDRESS] [--seed N] [--dev]
        Parlune.Server simulate MACHINE [ROUNDS] [BET]
        """;

    public static async Task<int> RunAsync(string[] args)
    {
        if (Parse(args) is not { } options)
        {
            Console.Error.WriteLine(usage);
            return 2;
        }

        await using var server = await GameServer.StartAsync(options);
        var stop = new TaskCompletionSource();
        Console.CancelKeyPress += (_, press) =>
        {
            press.Cancel = true;
            stop.TrySetResult();
        };
        AppDomain.CurrentDomain.ProcessExit += (_, _) => stop.TrySetResult();
        if (options.Dev)
            _ = Task.Run(() => ReadCommands(server));
        await stop.Task;
        return 0;
    }

    static void ReadCommands(GameServer server)
    {
        while (Console.ReadLine() is { } line)
            Console.WriteLine(server.Dev.Run(line));
    }

    static ServerOptions? Parse(string[] args)
    {
        var options = new ServerOptions { DataFolder = "data", Port = 3010, HttpPort = 3080, Log = Console.WriteLine };
        for (int i = 0; i < args.Length; i++)
        {
            if (args[i] == "--dev")
            {
                options = options with { Dev = true };
                continue;
            }
            string? value = i + 1 < args.Length ? args[i + 1] : null;
            ServerOptions? changed = (args[i++], value) switch
            {
                (_, null) => null,
                ("--data", _) => options with { DataFolder = value },
                ("--content", _) => options with { ContentFolder = value },
                ("--port", _) when ushort.TryParse(value, out ushort port) => options with { Port = port },
                ("--http", _) when ushort.TryParse(value, out ushort port) => options with { HttpPort = port },
                ("--bind", _) when IPAddress.TryParse(value, out var address) => options with { Bind = address },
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
