using System.Numerics;
using Parlune.Engine;

namespace Parlune.Scenarios;

/// <summary>One run of a scenario, step by step.</summary>
sealed class Play(string output, TextWriter console) : IDisposable
{
    // A step waits so long for what it needs: things move and fade in.
    const double Patience = 3;

    readonly Game game = new();
    float scale = 1;
    Inventory? inventory;

    HeadlessHost Host => game.Host;
    Stage Stage => Host.Stage;
    Finder Finder => new(Stage);
    Hand Hand => new(Host);

    public void Do(Step step)
    {
        switch (step.Words)
        {
            case ["player", "new"]: game.NewPlayer(); break;
            case ["player", ..] or ["force", _] or ["notice", _, ..] or ["offer", _, ..]: game.Command(step.ToString()); break;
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
            case ["show", "upright", var template, .. var states]: Showcase.Show(template, states, output, upright: true); break;
            case ["show", var template, .. var states]: Showcase.Show(template, states, output); break;
            case ["tree", .. var node]: console.Write(Finder.Tree(node is [var name] ? Seen(name) : Stage.Root)); break;
            case ["size", var width, var height]: Resize(Step.Number(width), Step.Number(height)); break;
            case ["wheel", var sector]: game.TurnWheel((int)Step.Number(sector)); break;
            case ["restart"]: game.Restart(); break;
            case ["quit"]: game.Close(); break;
            case ["server", var what]: game.SetServer(what); break;
            default: throw new StepException($"There is no step '{step}'.");
        }
        game.CheckLog();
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
        if (!Host.RunUntil(() => label.Text == game.Balance, Patience))
            throw new StepException($"The game shows {label.Text} chips, the server has {game.Balance}.");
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
            case "restart": game.Restart(); break;
            case "quit": game.Close(); break;
            case "cut":
                game.SetServer("kill");
                game.SetServer("start");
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
        if (game.Runs)
            Host.SavePicture(Path.Combine(output, file), scale);
    }

    public void Dispose() => game.Dispose();
}
