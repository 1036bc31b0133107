using Parlune.Engine;
using Parlune.Server;
using Parlune.Shell;

namespace Parlune.App;

/// <summary>
/// One game with its own server, to be played in a window or without one. The server starts while the stage is being
/// made, and both go by the same clock.
/// </summary>
public sealed class GameSession : IDisposable
{
    readonly PlayOptions options;
    readonly Task<GameServer> server;

    public GameSession(PlayOptions options, Log log)
    {
        this.options = options;
        var clock = new Clock(TimeProvider.System.GetUtcNow());
        StageOptions = new StageOptions
        {
            DataFolder = Path.Combine(options.DataFolder, "client"),
            ContentFolders = [options.ContentFolder],
            Clock = clock,
            Log = log,
            Seed = options.Seed ?? Environment.TickCount,
        };
        server = Task.Run(() => GameServer.StartAsync(new ServerOptions
        {
            DataFolder = Path.Combine(options.DataFolder, "server"),
            ContentFolder = options.ContentFolder,
            Clock = clock,
            Seed = options.Seed,
            Dev = options.Dev,
            Log = text => log.Info($"Server: {text}"),
        }));
    }

    /// <summary>What the host makes the stage of.</summary>
    public StageOptions StageOptions { get; }

    public GameServer Server => server.GetAwaiter().GetResult();

    /// <summary>Starts the game on the host's stage.</summary>
    public void Begin(Stage stage)
    {
        var address = Server.Address;
        Launch.Begin(stage, new Settings
        {
            GameHost = "127.0.0.1",
            GamePort = Server.Port,
            StatusAddress = new Uri(address, "outpost-server/api/v1/projects/parlune_prod").ToString(),
            CollectorAddress = new Uri(address, "ParluneStatistic/logactions").ToString(),
        }, options.Link);
    }

    public void Dispose()
    {
        if (server.IsCompletedSuccessfully)
            Server.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(5));
    }
}
