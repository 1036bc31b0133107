namespace Parlune.Server.Tests;

/// <summary>A server with an empty data folder of its own.</summary>
static class TestServer
{
    static readonly string folders = Directory.CreateTempSubdirectory("parlune-server-").FullName;

    static TestServer() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folders, recursive: true);

    public static string NewFolder() => Directory.CreateDirectory(Path.Combine(folders, Guid.NewGuid().ToString("N"))).FullName;

    public static Task<GameServer> StartAsync(string? folder = null) => GameServer.StartAsync(Options(folder));

    public static ServerOptions Options(string? folder = null) => new()
    {
        DataFolder = folder ?? NewFolder(),
        Dev = true,
        RequestsPerSecond = 0,
        Seed = 1,
    };
}

/// <summary>Tells the same time until a test sets another one.</summary>
sealed class StoppedClock : TimeProvider
{
    public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public override DateTimeOffset GetUtcNow() => Now;
}
