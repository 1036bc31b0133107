using Parlune.Engine;
using Parlune.Server;
using Parlune.Shell;

namespace Parlune.App;

/// <summary>
/// One game, to be played in a window or without one. Unless the settings name another server it brings its own, which
/// starts while the stage is being made; both go by the same clock.
/// </summary>
public sealed class GameSession : IDisposable
{
    readonly PlayOptions options;
    readonly Task<Settings> settings;
    readonly Task<GameServer?> server;

    public GameSession(PlayOptions options, Log log)
    {
        this.options = options;
        PracticeStore.Fault = StoreFault.None;
        SdkManager.instance.fbAdaptor = new PracticeNetwork();
        SdkManager.instance.helpShiftAdaptor = new HelpPage();
        settings = Task.Run(() => Settings.Read(options.SettingsFile));
        var clock = options.StartTime is { } start ? new Clock(start, TimeZoneInfo.Utc) : new Clock(TimeProvider.System.GetUtcNow());
        StageOptions = new StageOptions
        {
            DataFolder = Path.Combine(options.DataFolder, "client"),
            ContentFolders = [options.ContentFolder],
            Clock = clock,
            Log = log,
            Seed = options.Seed ?? Environment.TickCount,
        };
        server = Task.Run(async () =>
        {
            // Made at the first start, also for another's server: its operator needs the file before the player has a name there.
            string key = SignedToken.PublicKey(StageOptions.DataFolder);
            return (await settings).GameHost.Length > 0 ? null : await GameServer.StartAsync(new ServerOptions
            {
                DataFolder = Path.Combine(options.DataFolder, "server"),
                ContentFolder = options.ContentFolder,
                Clock = clock,
                Seed = options.Seed,
                Dev = options.Dev,
                HostCommands = [new("store", "fail|stall|unavailable|none", "a fault of the practice store", SetStoreFault)],
                TrustedKeys = [key],
                Log = text => log.Info($"Server: {text}"),
                LogError = text => log.Error($"Server: {text}"),
                StorageFailed = cause => Launch.Halt("The game can't go on", cause),
            });
        });
    }

    /// <summary>What the host makes the stage of.</summary>
    public StageOptions StageOptions { get; }

    public GameServer Server =>
        server.GetAwaiter().GetResult() ?? throw new InvalidOperationException("The settings name another server.");

    /// <summary>Starts the game on the host's stage.</summary>
    public void Begin(Stage stage) => Launch.Begin(stage, FindServerAsync(stage.Screen.Window != null), options.Link);

    /// <summary>Passes what is typed in the terminal to the session's own server, once that runs.</summary>
    public void ReadDevCommands() =>
        server.ContinueWith(started => started.Result?.Dev.ReadFromTerminal(), TaskContinuationOptions.OnlyOnRanToCompletion);

    static void SetStoreFault(string name) => PracticeStore.Fault = Enum.Parse<StoreFault>(name, ignoreCase: true);

    async Task<Settings> FindServerAsync(bool hasWindow)
    {
        if (!Directory.Exists(options.ContentFolder))
            throw new DirectoryNotFoundException($"{options.ContentFolder} is missing. The program works only in the folder that it came in.");
        var found = await settings with { MachineFolder = options.MachineFolder, Dev = options.Dev && hasWindow };
        if (await server is not { } own)
            return found.WithDefaultPages();
        found = found with
        {
            GameHost = "127.0.0.1",
            GamePort = own.Port,
            StatusAddress = new Uri(own.Address, "outpost-server/api/v1/projects/parlune_prod").ToString(),
            CollectorAddress = new Uri(own.Address, "ParluneStatistic/logactions").ToString(),
            PagesAddress = new Uri(own.Address, "pages").ToString(),
        };
        return found.WithDefaultPages();
    }

    public void Dispose()
    {
        if (server is { IsCompletedSuccessfully: true, Result: { } own })
            own.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(5));
    }
}
