using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using System.Text.RegularExpressions;

namespace Parlune.Bench;

/// <summary>
/// Spins that a server on one core answers in a second, storage included. It is a process of its own; the players here
/// use the other cores. Runs with and without the activities take turns. The best run of each counts, because other
/// programs can only slow it down.
/// </summary>
static class ServerSpins
{
    /// <summary>What a spin may cost with every activity listening, in spins without any.</summary>
    const double budget = 1.5;

    const int players = 256;
    const int warmUpRuns = 6;
    const int runs = 8;

    /// <summary>Few enough for a mission and a quest stop to be still counting at the end of a run.</summary>
    const int spins = 50;

    public static async Task<bool> RunAsync()
    {
        string folder = Directory.CreateTempSubdirectory("parlune-bench-").FullName;
        string[] oneCore = OperatingSystem.IsLinux() ? ["taskset", "-c", "0", "dotnet"] : ["dotnet"];
        using var server = Process.Start(new ProcessStartInfo(oneCore[0],
            [.. oneCore[1..], Path.Combine(AppContext.BaseDirectory, "Parlune.Server.dll"), "--data", folder, "--port", "0", "--http", "0", "--rate", "0", "--dev"])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        try
        {
            string started = await server.StandardOutput.ReadLineAsync() ?? throw new IOException("The server did not start.");
            _ = server.StandardOutput.ReadToEndAsync();
            int port = int.Parse(Regex.Match(started, @"port (\d+)").Groups[1].Value);
            double without = 0, with = 0;
            for (int run = -warmUpRuns; run < runs; run++)
            {
                double plain = await MeasureAsync(server, port, $"plain-{run}", activities: false);
                double busy = await MeasureAsync(server, port, $"busy-{run}", activities: true);
                if (run >= 0)
                    (without, with) = (Math.Max(without, plain), Math.Max(with, busy));
            }
            Console.WriteLine($"server: {without:N0} spins a second and core, {with:N0} with every activity listening: "
                + $"{without / with:f2} times the cost (budget {budget})");
            return without / with <= budget;
        }
        finally
        {
            server.Kill();
            await server.WaitForExitAsync();
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Spins a second of new players, whose piggy bank, missions and quest have just begun.</summary>
    static async Task<double> MeasureAsync(Process server, int port, string name, bool activities)
    {
        var connections = new List<Connection>();
        for (int player = 0; player < players; player++)
            connections.Add(await Connection.OpenAsync(port, $"{name}-{player}"));
        await connections[0].CommandAsync($"activities {(activities ? "on" : "off")}");
        // The first round reads the player's states from the disk.
        await Task.WhenAll(connections.Select(connection => connection.SpinAsync(2)));
        var before = BusyTime(server);
        await Task.WhenAll(connections.Select(connection => connection.SpinAsync(spins)));
        double rate = players * spins / (BusyTime(server) - before).TotalSeconds;
        connections.ForEach(connection => connection.Close());
        return rate;
    }

    static TimeSpan BusyTime(Process process)
    {
        process.Refresh();
        return process.TotalProcessorTime;
    }

    /// <summary>Only as much of a client as sends spins and counts answers.</summary>
    sealed class Connection(TcpClient tcp)
    {
        const string spin = """{"type":"c2s_use_features","featureType":3,"actionType":302,"actionData":{"subjectId":111001,"totalBet":50000,"msgId":1}}""";

        const string startQuest = """{"type":"c2s_use_features","featureType":11,"actionType":1101,"actionData":{"mode":3}}""";

        const string logic = "logic.logicHandler.protocolEntry";

        readonly BufferedStream input = new(tcp.GetStream(), 64 * 1024);
        readonly byte[] header = new byte[4];
        byte[] body = new byte[16 * 1024];
        uint lastId;

        public static async Task<Connection> OpenAsync(int port, string player)
        {
            var tcp = new TcpClient { NoDelay = true };
            await tcp.ConnectAsync("127.0.0.1", port);
            var connection = new Connection(tcp);
            await connection.SendAsync(1, """{"sys":{},"user":{}}"""u8.ToArray());
            await connection.ReadAsync();
            await connection.SendAsync(2, []);
            await connection.AskAsync("connector.entryHandler.protocolEntry",
                $$"""{"type":"c2s_login","accountType":1,"accountId":"bench-player-{{player}}","platformType":3}""");
            await connection.CommandAsync("player chips 1000000000 level 40");
            await connection.AskAsync(logic, startQuest);
            return connection;
        }

        public Task CommandAsync(string command) => AskAsync(logic, $$"""{"type":"dev","command":"{{command}}"}""");

        public void Close() => tcp.Dispose();

        public async Task SpinAsync(int times)
        {
            for (int i = 0; i < times; i++)
                await AskAsync(logic, spin);
        }

        async Task AskAsync(string route, string json)
        {
            await SendAsync(4, [0, .. Varint(++lastId), (byte)route.Length, .. Encoding.UTF8.GetBytes(route + json)]);
            int length = await ReadAsync();
            if (body.AsSpan(0, length).IndexOf("errorCode"u8) >= 0)
                throw new IOException(Encoding.UTF8.GetString(body, 0, length));
        }

        static byte[] Varint(uint value) => value < 0x80 ? [(byte)value] : [(byte)(value | 0x80), .. Varint(value >> 7)];

        async Task SendAsync(byte type, byte[] bytes) =>
            await tcp.GetStream().WriteAsync((byte[])[type, 0, (byte)(bytes.Length >> 8), (byte)bytes.Length, .. bytes]);

        async Task<int> ReadAsync()
        {
            await input.ReadExactlyAsync(header);
            int length = header[1] << 16 | header[2] << 8 | header[3];
            if (length > body.Length)
                body = new byte[length];
            await input.ReadExactlyAsync(body.AsMemory(0, length));
            return length;
        }
    }
}
