namespace Parlune.Server.Tests;

/// <summary>A server with an empty data folder of its own.</summary>
static class TestServer
{
    public static string NewFolder() => Directory.CreateTempSubdirectory("parlune-server-").FullName;

    public static Task<GameServer> StartAsync(string? folder = null) => GameServer.StartAsync(new ServerOptions
    {
        DataFolder = folder ?? NewFolder(),
        Dev = true,
        RequestsPerSecond = 0,
        Seed = 1,
    });
}
