using System.Globalization;
using System.Reflection;
using Parlune.App;
using Parlune.Engine;
using Parlune.Server.Connections;
using Parlune.Shell;

namespace Parlune.Scenarios;

/// <summary>
/// The whole game with its server, without a window, as fast as the computer can. Both start when they are needed
/// first, and again after they were closed, with the same player's data.
/// </summary>
sealed class Game : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("scenario-").FullName;
    readonly List<string> errors = [];
    int players;
    GameSession? session;
    HeadlessHost? host;

    public static string ContentFolder { get; } = Path.GetFullPath(Metadata("Content"));

    public HeadlessHost Host => host ?? Start();

    public bool Runs => host != null;

    /// <summary>The player's chips as the server has them.</summary>
    public string Balance => Session.Server.Dev.Balance?.ToString("N0", CultureInfo.InvariantCulture) ?? "nothing";

    GameSession Session => session ??= Open();

    public static string Metadata(string key) =>
        typeof(Game).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(item => item.Key == key).Value!;

    public void NewPlayer()
    {
        Close();
        players++;
    }

    public void Close()
    {
        host?.Dispose();
        session?.Dispose();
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

    /// <summary>Lays the prize wheel over the game, which turns it until it rests on a sector.</summary>
    public void TurnWheel(int sector)
    {
        var stage = Host.Stage;
        var template = stage.Assets.Load("PrizeWheel");
        Host.RunUntil(() => template.Done);
        var disc = template.Get<Node>()!.Copy(stage.Find("SpecialCanvas")).Find("WheelObj/WheelCircleObj");
        dynamic wheel = Activator.CreateInstance(ModuleRuntimeHost.Module!.GetType("Hotfix.WheelController")!)!;
        wheel.SetData(14, disc);
        wheel.SetAccelate(-20, 330);
        wheel.targetIndex = sector;
        wheel.StartSpin();
    }

    /// <summary>Gives the server a developer's command.</summary>
    public void Command(string line)
    {
        string answer = Session.Server.Dev.Run(line);
        if (answer != "ok")
            throw new StepException(answer);
    }

    public void SetServer(string what)
    {
        var server = Session.Server;
        switch (what)
        {
            case "stop": server.CloseAsync().Wait(); break;
            case "start":
                server.Dev.SetFault(ConnectionFault.None);
                server.OpenAsync().Wait();
                break;
            case "kill": server.KillAsync().Wait(); break;
            case "silent": server.Dev.SetFault(ConnectionFault.Silent); break;
            case "garbage": server.Dev.SetFault(ConnectionFault.Garbage); break;
            default: throw new StepException($"The server can stop, start, kill, silent and garbage, but not '{what}'.");
        }
    }

    /// <summary>Fails when an error was logged since it was asked last.</summary>
    public void CheckLog()
    {
        lock (errors)
        {
            if (errors.Count == 0)
                return;
            string text = string.Join('\n', errors);
            errors.Clear();
            throw new StepException($"The game has logged an error: {text}");
        }
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(folder, recursive: true);
    }

    GameSession Open()
    {
        var log = new Log();
        log.Written += Note;
        return new GameSession(new PlayOptions
        {
            DataFolder = Path.Combine(folder, $"{players}"), ContentFolder = ContentFolder, Seed = 1, Dev = true,
        }, log);
    }

    void Note(LogLevel level, string text)
    {
        if (level != LogLevel.Error)
            return;
        lock (errors)
            errors.Add(text);
    }

    HeadlessHost Start()
    {
        host = new HeadlessHost(Session.StageOptions);
        session!.Begin(host.Stage);
        return host;
    }
}
