using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Parlune.App;
using Parlune.Engine;
using Parlune.Server;
using Parlune.Server.Connections;
using Parlune.Shell;

namespace Parlune.Scenarios;

/// <summary>
/// The whole game with its server, without a window, as fast as the computer can. Both start when they are needed
/// first, and again after they were closed, with the same player's data.
/// </summary>
sealed class Game(int seed, bool drawsEveryFrame = false) : IDisposable
{
    // A Monday morning: jackpots and daily things depend on the time, and a scenario must not.
    static readonly DateTimeOffset firstDay = new(2030, 1, 7, 9, 0, 0, TimeSpan.Zero);

    // A sound server answers however busy the computer is; one that was told to fail need not be waited for long.
    static readonly TimeSpan soundServer = TimeSpan.FromSeconds(30);
    static readonly TimeSpan faultyServer = TimeSpan.FromSeconds(2);

    readonly string folder = Directory.CreateTempSubdirectory("scenario-").FullName;
    readonly List<string> errors = [];
    readonly List<string> warnings = [];
    readonly ConcurrentQueue<Action> notes = [];
    int players;
    bool guided;
    DateTimeOffset time = firstDay;
    TimeSpan patience = soundServer;
    GameSession? session;
    HeadlessHost? host;

    public static string ContentFolder { get; } = Path.GetFullPath(Metadata("Content"));

    public HeadlessHost Host => host ?? Start();

    public Finder Finder => new(Host.Stage);
    public Hand Hand => new(Host, Stakes.Watch);
    public View View => new(Host.Stage, Finder, Hand);
    public Ledger Ledger { get; private set; } = new();
    public Stakes Stakes => field ??= new Stakes(this);
    public Reader Reader => field ??= new Reader(this);
    public DevCommands Dev => Session.Server.Dev;

    public bool Runs => host != null;

    /// <summary>The player's chips as the server has them.</summary>
    public string Balance => Dev.Balance?.ToString("N0", CultureInfo.InvariantCulture) ?? "nothing";

    GameSession Session => session ??= Open();

    public static string Metadata(string key) =>
        typeof(Game).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(item => item.Key == key).Value!;

    public void NewPlayer(bool guided = false)
    {
        Close();
        this.guided = guided;
        players++;
        Ledger = new Ledger();
        Stakes.Forget();
        Reader.Forget();
    }

    public void Close()
    {
        time = session?.StageOptions.Clock.Now ?? time;
        patience = soundServer;
        // The server still answers what has reached it. That counts, although the game never hears it.
        session?.Dispose();
        TakeNotes();
        host?.Dispose();
        host = null;
        session = null;
    }

    /// <summary>As the game asks for it itself, after a lost connection for one.</summary>
    public void Restart()
    {
        var module = ModuleRuntimeHost.Module!;
        var request = module.GetType("Hotfix.EventRequestGameRestart")!;
        module.GetType("Hotfix.EventBus")!.GetMethods()
            .Single(method => method.Name == "Dispatch" && method.GetParameters().Length == 1)
            .MakeGenericMethod(request).Invoke(null, [Activator.CreateInstance(request, [true])]);
        Host.RunUntil(() => ModuleRuntimeHost.Module != module);
    }

    /// <summary>The handler of the step in which the machine is; null while none runs.</summary>
    public string? RunningStep()
    {
        dynamic? machine = ModuleRuntimeHost.Module?.GetType("Hotfix.Slot.SlotEditorHotFixHelper")!.GetMethod("GetRunningMachine")!.Invoke(null, null);
        return machine?.GetActiveProcess() is { } step ? machine.GetLogicHandler(step.ProcessType).GetType().Name : null;
    }

    /// <summary>A link reaches the running game, or starts the program.</summary>
    public void OpenLink(string address)
    {
        if (session == null)
            session = Open(address);
        else if (Runs)
            Launch.OnDeepLinkActivated(address);
        else
            throw new StepException("The server runs without the game: 'quit' first.");
    }

    /// <summary>Moves the clock that game and server share, without playing the frames between.</summary>
    public void Skip(TimeSpan span) => Session.StageOptions.Clock.Skip(span.TotalSeconds);

    /// <summary>Gives the server a development command. Any answer but "ok" is a refusal.</summary>
    public void Command(string command)
    {
        string answer = Dev.Run(command);
        if (answer != "ok")
            throw new StepException(answer);
    }

    public void SetServer(string what)
    {
        var server = Session.Server;
        switch (what)
        {
            case "stop": server.CloseAsync().Wait(); AwaitNews(); break;
            case "kill": server.KillAsync().Wait(); AwaitNews(); break;
            case "start": SetFault(ConnectionFault.None); server.OpenAsync().Wait(); break;
            case "silent": SetFault(ConnectionFault.Silent); break;
            case "garbage": SetFault(ConnectionFault.Garbage); break;
            default: throw new StepException($"The server can stop, start, kill, silent and garbage, but not '{what}'.");
        }
    }

    void SetFault(ConnectionFault fault)
    {
        Dev.SetFault(fault);
        patience = fault == ConnectionFault.None ? soundServer : faultyServer;
        host?.Patience = patience;
    }

    /// <summary>
    /// Waits for what the server has sent unasked, be it a push or the end of the connection. The clock would not stand
    /// still for that, but it does for the answer to a request, which comes behind it.
    /// </summary>
    public void AwaitNews()
    {
        if (host == null || patience == faultyServer || ModuleRuntimeHost.Module?.GetType("Hotfix.Client") is not { } client)
            return;
        if (client.GetProperty("Player")!.GetValue(null) is not { } player || !((dynamic)player).isRemotePlayerSynced)
            return;
        dynamic request = Activator.CreateInstance(client.Assembly.GetType("Hotfix.ProtocolGetConfig")!)!;
        request.Send();
        host.Step();
    }

    /// <summary>Fails when an error was logged, or a fault reported, since it was asked last.</summary>
    public void CheckLog()
    {
        lock (errors)
        {
            if (errors.Count == 0)
                return;
            string text = string.Join('\n', errors);
            errors.Clear();
            throw new StepException(text);
        }
    }

    /// <summary>For what is found in the middle of a frame, where nothing can be thrown.</summary>
    public void Report(string fault)
    {
        lock (errors)
            errors.Add(fault);
    }

    public void CheckNotLogged(string text)
    {
        lock (errors)
        {
            if (warnings.Find(warning => warning.Contains(text)) is { } found)
                throw new StepException($"The game has logged a warning: {found}");
        }
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(folder, recursive: true);
    }

    GameSession Open(string? link = null)
    {
        var log = new Log();
        log.Written += Note;
        var opened = new GameSession(new PlayOptions
        {
            DataFolder = Path.Combine(folder, $"{players}"), ContentFolder = ContentFolder, Seed = seed, StartTime = time, Dev = true,
            Link = link,
        }, log);
        opened.Server.Dev.SetGuide(guided);
        // Told on the server's thread, and before the game has the answer.
        opened.Server.Dev.Played += (machine, turn) => Take(() =>
        {
            Stakes.Check(machine.SubjectId, turn);
            Ledger.Note(turn, View.MachineScene);
            Reader.Note(machine, turn);
        });
        opened.Server.Dev.Answered += answer => Take(() => Reader.Note(answer));
        return opened;
    }

    void Take(Action note)
    {
        notes.Enqueue(note);
        host?.Stage.Post(TakeNotes);
    }

    void TakeNotes()
    {
        while (notes.TryDequeue(out var note))
            note();
    }

    void Note(LogLevel level, string text)
    {
        if (level is not (LogLevel.Error or LogLevel.Warning))
            return;
        lock (errors)
        {
            if (level == LogLevel.Error)
                errors.Add($"The game has logged an error: {text}");
            else
                warnings.Add(text);
        }
    }

    HeadlessHost Start()
    {
        host = new HeadlessHost(Session.StageOptions with { DecodeAhead = drawsEveryFrame })
        {
            Patience = patience,
            OutsideWaits = () => Dev.HoldsAnswer,
        };
        session!.Begin(host.Stage);
        // Reading would count as part of the frames that the bench measures.
        if (!drawsEveryFrame)
            host.FrameEnded += Reader.Look;
        return host;
    }
}
