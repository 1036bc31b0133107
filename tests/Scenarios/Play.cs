using System.Numerics;
using System.Reflection;
using Parlune.App;
using Parlune.Engine;
using Parlune.Server.Line;
using Parlune.Shell;

namespace Parlune.Scenarios;

/// <summary>
/// One run of a scenario: the whole game with its server, without a window, as fast as the computer can. The game
/// starts with the first step that needs it.
/// </summary>
sealed class Play : IDisposable
{
    // A step waits so long for what it needs: things move and fade in.
    const double Patience = 3;

    static readonly string contentFolder = Path.GetFullPath(Metadata("Content"));

    readonly string output;
    readonly TextWriter console;
    readonly string folder = Directory.CreateTempSubdirectory("scenario-").FullName;
    readonly List<string> errors = [];
    int players;
    float scale = 1;
    Inventory? inventory;
    GameSession? session;
    HeadlessHost? host;

    public Play(string output, TextWriter console)
    {
        this.output = output;
        this.console = console;
    }

    public static string Metadata(string key) =>
        typeof(Play).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(item => item.Key == key).Value!;

    HeadlessHost Host => host ?? Start();
    Stage Stage => Host.Stage;
    Finder Finder => new(Stage);
    Hand Hand => new(Host);
    GameSession Session => session ??= Open();

    public void Do(Step step)
    {
        switch (step.Words)
        {
            case ["player", "new"]: NewPlayer(); break;
            case ["player", ..]: Command(step.ToString()); break;
            case ["force", _]: Command(step.ToString()); break;
            case ["notice", _, ..]: Command(step.ToString()); break;
            case ["until", var node]: Until(node, 10); break;
            case ["until", var node, var seconds]: Until(node, Step.Number(seconds)); break;
            case ["gone", var node]: Gone(node, 10); break;
            case ["gone", var node, var seconds]: Gone(node, Step.Number(seconds)); break;
            case ["tap", var node]: Hand.Press(Reach(node)); break;
            case ["hold", var node, var seconds]: Hand.Press(Reach(node), Step.Number(seconds)); break;
            case ["drag", var node, var x, var y]:
                Hand.Drag(Reach(node), new Vector2((float)Step.Number(x), (float)Step.Number(y)));
                break;
            case ["key", var key]: Key(key); break;
            case ["type", .. var text]: Type(string.Join(' ', text)); break;
            case ["wait", var seconds]: Host.Run(Step.Number(seconds)); break;
            case ["away", var seconds]: Host.Minimise(Step.Number(seconds)); break;
            case ["expect", "balance"]: ExpectBalance(); break;
            case ["expect", "same"]: ExpectSame(); break;
            case ["expect", var node, .. var text]: Expect(node, string.Join(' ', text)); break;
            case ["enter", var machine]: Enter(machine); break;
            case ["play", var rounds]: PlayRounds((int)Step.Number(rounds)); break;
            case ["play", var rounds, "with", .. var troubles]: PlayRounds((int)Step.Number(rounds), troubles); break;
            case ["shot", var file]: Shot(file); break;
            case ["show", "upright", var template, .. var states]: new Showcase(contentFolder).Show(template, states, output, upright: true); break;
            case ["show", var template, .. var states]: new Showcase(contentFolder).Show(template, states, output); break;
            case ["tree", .. var node]: console.Write(Finder.Tree(node is [var name] ? Seen(name) : Stage.Root)); break;
            case ["size", var width, var height]: Resize(Step.Number(width), Step.Number(height)); break;
            case ["restart"]: Restart(); break;
            case ["quit"]: Close(); break;
            case ["server", var what]: SetServer(what); break;
            default: throw new StepException($"There is no step '{step}'.");
        }
        CheckLog();
    }

    GameSession Open()
    {
        var log = new Log();
        log.Written += (level, text) =>
        {
            if (level != LogLevel.Error)
                return;
            lock (errors)
                errors.Add(text);
        };
        var options = new PlayOptions
        {
            DataFolder = Path.Combine(folder, $"{players}"), ContentFolder = contentFolder, Seed = 1, Dev = true,
        };
        return new GameSession(options, log);
    }

    HeadlessHost Start()
    {
        host = new HeadlessHost(Session.StageOptions);
        session!.Begin(host.Stage);
        return host;
    }

    void NewPlayer()
    {
        Close();
        players++;
    }

    void Close()
    {
        host?.Dispose();
        session?.Dispose();
        host = null;
        session = null;
    }

    void Command(string line)
    {
        string answer = Session.Server.Dev.Run(line);
        if (answer != "ok")
            throw new StepException(answer);
    }

    /// <summary>As the game asks for it itself, after a lost connection for one.</summary>
    void Restart()
    {
        var module = ModuleRuntimeHost.Module!;
        var request = module.GetType("Hotfix.EventRequestGameRestart")!;
        module.GetType("Hotfix.EventBus")!.GetMethods()
            .Single(method => method.Name == "Dispatch" && method.GetParameters().Length == 1)
            .MakeGenericMethod(request).Invoke(null, [Activator.CreateInstance(request, [true])]);
        Host.RunUntil(() => ModuleRuntimeHost.Module != module);
    }

    void SetServer(string what)
    {
        var server = Session.Server;
        switch (what)
        {
            case "stop": server.CloseAsync().Wait(); break;
            case "start":
                server.Dev.SetFault(LineFault.None);
                server.OpenAsync().Wait();
                break;
            case "kill": server.KillAsync().Wait(); break;
            case "silent": server.Dev.SetFault(LineFault.Silent); break;
            case "garbage": server.Dev.SetFault(LineFault.Garbage); break;
            default: throw new StepException($"The server can stop, start, kill, silent and garbage, but not '{what}'.");
        }
    }

    void CheckLog()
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

    void Until(string node, double seconds)
    {
        if (!Host.RunUntil(() => Finder.FindShown(node) != null, seconds))
            throw new StepException(Finder.Explain(node));
    }

    void Gone(string node, double seconds)
    {
        if (!Host.RunUntil(() => Finder.FindShown(node) == null, seconds))
            throw new StepException(Finder.Explain(node));
    }

    Node Seen(string name)
    {
        Until(name, Patience);
        return Finder.Find(name)!;
    }

    Node Reach(string name)
    {
        var node = Seen(name);
        var place = new Vector2(float.NaN);
        Host.RunUntil(() => Rests(node, ref place) && Hand.Obstacle(node) == null, Patience);
        return Hand.Obstacle(node) is { } obstacle ? throw new StepException(obstacle) : node;
    }

    /// <summary>What still slides in would slip away under the finger.</summary>
    static bool Rests(Node node, ref Vector2 place)
    {
        var before = place;
        place = Hand.Middle(node);
        return Vector2.Distance(before, place) < .01f;
    }

    void ExpectSame()
    {
        var now = Inventory.Of(Stage);
        inventory ??= now;
        if (now.Growth(inventory) is { } growth)
            throw new StepException(growth);
    }

    void Expect(string name, string text)
    {
        var label = Seen(name).GetBelow<Label>() ?? throw new StepException($"'{name}' has no text.");
        if (!Host.RunUntil(() => label.Text == text, Patience))
            throw new StepException($"'{label.Node.Path}' says \"{label.Text}\".");
    }

    void ExpectBalance()
    {
        var label = Seen("CoinObj/CoinTxt").Get<Label>()!;
        string Real() => Session.Server.Dev.Balance?.ToString("N0", System.Globalization.CultureInfo.InvariantCulture) ?? "nothing";
        if (!Host.RunUntil(() => label.Text == Real(), Patience))
            throw new StepException($"The game shows {label.Text} chips, the server has {Real()}.");
    }

    void PlayRounds(int count)
    {
        var rounds = new Rounds(Host, Finder, Hand);
        for (int i = 0; i < count; i++)
        {
            rounds.PlayOne();
            ExpectBalance();
        }
    }

    /// <summary>The player is thrown out again and again, in these ways in turn, and comes back each time.</summary>
    void PlayRounds(int count, string[] troubles)
    {
        var moments = new Random(1);
        int times = 0;
        string machine = Seen("SlotSceneView/MachineContext").Children[0].Name.Split('_')[1];
        for (int i = 0; i < count; i++)
        {
            new Rounds(Host, Finder, Hand).Begin();
            while (!new Rounds(Host, Finder, Hand).GoOn(1 + 6 * moments.NextDouble()))
            {
                ThrowOut(troubles[times++ % troubles.Length]);
                Enter(machine);
            }
            ExpectBalance();
        }
    }

    void ThrowOut(string trouble)
    {
        switch (trouble)
        {
            // A dialog of the machine covers the way out.
            case "leave" when Hand.Obstacle(Finder.Find("BackBtn")!) == null:
                Hand.Press(Finder.Find("BackBtn")!);
                Until("LobbyView", 10);
                break;
            case "leave": break;
            case "restart": Restart(); break;
            case "quit": Close(); break;
            case "cut":
                SetServer("kill");
                SetServer("start");
                Until("HighPriorityDialog", 30);
                Hand.Press(Reach("HighPriorityDialog/Confirm"));
                Gone("SlotSceneView", 10);
                break;
            default: throw new StepException($"A player can leave, restart, quit or be cut off, but not '{trouble}'.");
        }
    }

    /// <summary>From wherever the player is into a machine, through all that asks him something on the way.</summary>
    void Enter(string machine)
    {
        string tile = $"FlagStone_{machine}";
        string[] way = ["AgreeBtn", "guestBtn", "SelectBetDialog/BetBtn_4", tile];
        string[] panels = ["SlotSpinUI", "SlotSpinUIVertical"];
        double end = Host.Stage.Clock.Time + 60;
        while (panels.All(panel => Finder.FindShown(panel) == null))
        {
            if (Stage.Clock.Time > end)
                throw new StepException($"The player can't get into machine {machine}. {Finder.Explain(tile)}");
            if (way.Select(Finder.FindShown).FirstOrDefault(node => node != null && Hand.Obstacle(node) == null) is { } next)
                Hand.Press(next);
            else if (Finder.FindShown("LobbyScrollView") is { } tiles && Finder.FindShown(tile) == null && Hand.Obstacle(tiles) == null)
                Hand.Drag(tiles, new Vector2(-400, 0));
            Host.Run(.1);
        }
    }

    void Key(string key)
    {
        Stage.Keys.Press(key);
        Host.Step();
        Stage.Keys.Release(key);
        Host.Step();
    }

    void Type(string text)
    {
        Stage.Keys.Type(text);
        Host.Step();
    }

    void Resize(double width, double height) =>
        scale = (float)Math.Min(width / Stage.Screen.Width, height / Stage.Screen.Height);

    public void Shot(string file)
    {
        if (host != null)
            host.SavePicture(Path.Combine(output, file), scale);
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(folder, recursive: true);
    }
}
