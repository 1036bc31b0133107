using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server;

/// <summary>
/// What a developer may do that no player can: choose outcomes, change a player, break the connection. As methods
/// for scenarios, and as text for a terminal or a client. Features add their own through <see cref="Feature.Commands"/>.
/// </summary>
public sealed class DevCommands
{
    const string commonHelp = """
        force OUTCOME [TIMES]          the next outcome, by name
        refuse [ACTION [CODE]]         the next request with this action number, or the next spin, gets an error answer
        delay ACTION SECONDS           the next request with this action number is answered late
        player [chips N] [level N] [vip N] [points N]
                                       the player who is here, or the next one to come; his game sees it after a login
        balance                        the player's chips
        notice TEXT                    a message to everyone
        offer DIALOG:WEIGHT ...        one of these dialogs, drawn by weight, waits in the lobby after the next logins
        clock +SECONDS                 moves the features' time forward
        activities on|off              whether the activities hear of spins; for measuring their cost
        connection silent|garbage|cut|none
                                       a fault of the connection
        """;

    readonly Casino casino;
    readonly Dictionary<string, DevCommand> ofFeatures;
    readonly string help;
    PlayerChange? next;

    internal DevCommands(Casino casino)
    {
        this.casino = casino;
        ofFeatures = casino.Features.All<Feature>().SelectMany(feature => feature.Commands).ToDictionary(command => command.Name);
        help = commonHelp + string.Concat(ofFeatures.Values.Select(command => $"\n{command.Usage,-30} {command.Help}"))
            + string.Concat(casino.Options.HostCommands.Select(command => $"\n{command.Name + " " + command.Argument,-30} {command.Help}"));
    }

    /// <summary>Chips of the player who logged in last.</summary>
    public long? Balance => casino.Latest?.Player?.Chips;

    /// <summary>The machines that can be played.</summary>
    public IReadOnlyCollection<IMachine> Machines => casino.Machines.Playable;

    /// <summary>A machine has answered a request. Scenarios hold what the game shows against it.</summary>
    public event Action<IMachine, Turn>? Played;

    internal void TellPlayed(IMachine machine, Turn turn) => Played?.Invoke(machine, turn);

    /// <summary>A feature has done what its player asked for.</summary>
    public event Action<object>? Answered;

    internal void TellAnswered(object answer) => Answered?.Invoke(answer);

    /// <summary>Switched off, every player is past the guide, so that nothing comes between a scenario and what it is about.</summary>
    public void SetGuide(bool on) => casino.GuidesPlayers = on;

    /// <summary>Makes an outcome happen in the next spin that it fits. An unknown name is refused with a list of the known ones.</summary>
    public void Force(string outcome, int times = 1) => casino.Forced.Add(outcome, times, casino.Machines);

    /// <summary>The forced outcomes that no spin has fitted yet.</summary>
    public IReadOnlyList<string> WaitingOutcomes => casino.Forced.Waiting;

    /// <summary>The next request with this action number gets an error answer and changes nothing.</summary>
    public void Refuse(int action, int code = Codes.Failed) => casino.ActionFaults.Refuse(action, code);

    /// <summary>The next request with this action number is carried out at once, and answered late.</summary>
    public void Delay(int action, TimeSpan time) => casino.ActionFaults.Delay(action, time);

    /// <summary>An answer is being kept back until the clock has moved on.</summary>
    public bool HoldsAnswer => casino.ActionFaults.HoldsAnswer;

    /// <summary>Changes the player who is here, or else the next one to log in. His game learns of it at its next login.</summary>
    public void SetPlayer(long? chips = null, long? level = null, int? vip = null, long? points = null)
    {
        var change = new PlayerChange(chips, level, vip, points);
        if (casino.Latest?.Change(request => request.Player = change.Apply(request.Player)) != true)
            next = change;
    }

    /// <summary>Moves the time of bonuses, missions and offers forward. The game's countdowns follow when it next asks.</summary>
    public void MoveClock(TimeSpan time)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(time, TimeSpan.Zero);
        casino.MoveClock(time);
    }

    /// <summary>The dialogs that pop up, in place of those that the lobby's table names.</summary>
    internal object? DialogConfig { get; private set; }

    /// <summary>One of these dialogs, drawn by weight, waits for whoever comes into the lobby after a login.</summary>
    public void Offer(params IEnumerable<(int Dialog, int Weight)> dialogs) => DialogConfig = new
    {
        triggers = new Dictionary<string, int[]> { ["EnterLobby"] = [1] },
        pools = new[] { new { id = 1, dialogs = dialogs.Select(item => new { id = item.Dialog, weight = item.Weight }).ToArray() } },
    };

    /// <summary>Every answer from now on has this fault, or the next one, as the fault says.</summary>
    public void SetFault(ConnectionFault fault) => casino.Faults.Current = fault;

    /// <summary>Shows a notice to everyone who is here.</summary>
    public Task NotifyAsync(string text) => Task.WhenAll(casino.Sessions.Select(session => session.PushAsync(new
    {
        type = "s2c_system_message",
        systemMessageMap = new Dictionary<string, object> { ["1"] = new { messageId = 1, messageType = 1, message = text } },
    })));

    /// <summary>From now on runs every line that is typed in the terminal.</summary>
    public void ReadFromTerminal() => new Thread(() =>
    {
        Console.WriteLine("Type a command, or \"help\" for a list.");
        while (Console.ReadLine() is { } line)
        {
            string answer = Run(line);
            // A game reads its player only at the login, and would play on with the old numbers.
            if (answer == "ok" && line.TrimStart().StartsWith("player", StringComparison.Ordinal) && casino.Latest?.TrySendAway() == true)
                answer = "ok; the game shows it once it has reconnected";
            Console.WriteLine(answer);
        }
    }) { IsBackground = true, Name = "Commands" }.Start();

    /// <summary>Runs one command and says what came of it.</summary>
    public string Run(string line)
    {
        string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        try
        {
            switch (words)
            {
                case ["force", var outcome]:
                    Force(outcome);
                    return "ok";
                case ["force", var outcome, var count] when int.TryParse(count, out int times):
                    Force(outcome, times);
                    return "ok";
                case ["refuse"]:
                    Refuse(SlotsFeature.SpinAction);
                    return "ok";
                case ["refuse", var action]:
                    Refuse(int.Parse(action));
                    return "ok";
                case ["refuse", var action, var code]:
                    Refuse(int.Parse(action), int.Parse(code));
                    return "ok";
                case ["delay", var action, var seconds]:
                    Delay(int.Parse(action), TimeSpan.FromSeconds(int.Parse(seconds)));
                    return "ok";
                case ["player", .. var values] when PlayerChange.Parse(values) is { } change:
                    SetPlayer(change.Chips, change.Level, change.Vip, change.Points);
                    return "ok";
                case ["balance"]:
                    return Balance?.ToString() ?? "nobody is here";
                case ["notice", ..]:
                    _ = NotifyAsync(line.TrimStart()["notice".Length..].Trim());
                    return "ok";
                case ["offer", .. var dialogs]:
                    Offer(dialogs.Select(item => item.Split(':')).Select(item => (int.Parse(item[0]), int.Parse(item[1]))).ToArray());
                    return "ok";
                case ["connection", var fault] when Enum.TryParse<ConnectionFault>(fault, ignoreCase: true, out var parsed):
                    SetFault(parsed);
                    return "ok";
                case ["activities", ("on" or "off") and var state]:
                    casino.Features.LetActivitiesListen(state == "on");
                    return "ok";
                case ["clock", ['+', .. var seconds]]:
                    MoveClock(TimeSpan.FromSeconds(int.Parse(seconds)));
                    return "ok";
                case [var name, var argument] when casino.Options.HostCommands.FirstOrDefault(host => host.Name == name) is { } ofHost:
                    ofHost.Run(argument);
                    return "ok";
                case [var name, .. var arguments] when ofFeatures.TryGetValue(name, out var command):
                    return casino.Latest?.Change(request => command.Run(request, arguments)) == true ? "ok" : "nobody is here";
                default:
                    return help;
            }
        }
        catch (Exception wrong) when (wrong is ArgumentException or RefusedException)
        {
            return wrong.Message;
        }
        catch (Exception wrong) when (wrong is FormatException or OverflowException or IndexOutOfRangeException)
        {
            return help;
        }
    }

    /// <summary>Gives a player who comes in what was set for him.</summary>
    internal Player Change(Player player) => Interlocked.Exchange(ref next, null)?.Apply(player) ?? player;

    sealed record PlayerChange(long? Chips, long? Level, int? Vip, long? Points)
    {
        public Player Apply(Player player) => player with
        {
            Chips = Math.Max(0, Chips ?? player.Chips),
            Level = Math.Max(1, Level ?? player.Level),
            Experience = Level is null ? player.Experience : 0,
            VipLevel = Math.Max(1, Vip ?? player.VipLevel),
            VipPoints = Math.Max(0, Points ?? (Vip is null ? player.VipPoints : 0)),
        };

        public static PlayerChange? Parse(string[] words)
        {
            var change = new PlayerChange(null, null, null, null);
            for (int i = 0; i + 1 < words.Length; i += 2)
            {
                if (!long.TryParse(words[i + 1], out long value))
                    return null;
                switch (words[i])
                {
                    case "chips": change = change with { Chips = value }; break;
                    case "level": change = change with { Level = value }; break;
                    case "vip": change = change with { Vip = (int)value }; break;
                    case "points": change = change with { Points = value }; break;
                    default: return null;
                }
            }
            return words.Length % 2 == 0 ? change : null;
        }
    }
}
