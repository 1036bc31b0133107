using Parlune.Server.Features;
using Parlune.Server.Connections;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server;

/// <summary>What all players of a server share.</summary>
sealed class Casino : IDisposable
{
    readonly Dictionary<long, Session> present = [];

    public Casino(ServerOptions options)
    {
        Options = options;
        Commands = new DevCommands(this);
        Store = new PlayerStore(options.DataFolder);
        Features = new IFeature[]
        {
            new LevelFeature(Progress),
            new VipFeature(Progress),
            new SlotsFeature(this),
            new GuideFeature(),
        }.Concat(ClosedFeature.All).ToDictionary(feature => feature.Type);
    }

    public ServerOptions Options { get; }
    public TimeProvider Clock => Options.Clock;
    public PlayerStore Store { get; }
    public MachineHall Machines { get; } = new();
    public Progress Progress { get; } = new();
    public Lobby Lobby { get; } = JsonTable.Load<Lobby>("Lobby.json");
    public IReadOnlyDictionary<int, IFeature> Features { get; }
    public ConnectionFaults Faults { get; } = new();
    public ForcedOutcomes Forced { get; } = new();
    public DevCommands Commands { get; }

    /// <summary>The session that began last: the one that development commands mean.</summary>
    public Session? Latest { get; private set; }

    public long Now => Clock.GetUtcNow().ToUnixTimeMilliseconds();

    public void Log(string line) => Options.Log(line);

    public Chance ChanceFor(Player player) => Options.Seed is { } seed
        ? new SeededChance(seed ^ player.Id << 40 ^ player.Spins)
        : new SecureChance();

    /// <summary>Gives a player to a session. Where he is already playing he is sent away first, so nothing is played twice.</summary>
    public Player Enter(Session session, byte[] account)
    {
        lock (present)
        {
            long now = Now;
            var player = Store.Find(account);
            if (player is not null && present.Remove(player.Id, out var earlier))
            {
                earlier.SendAway();
                player = Store.Find(account)!;
            }
            player = player is null
                ? Store.Add(account, Commands.Change(Progress.NewPlayer(now)))
                : Commands.Change(player with { LastLogin = now });
            present[player.Id] = session;
            Latest = session;
            return player;
        }
    }

    public void Leave(Session session, Player player)
    {
        lock (present)
            if (present.TryGetValue(player.Id, out var here) && here == session)
                present.Remove(player.Id);
    }

    public Session[] Sessions
    {
        get
        {
            lock (present)
                return [.. present.Values];
        }
    }

    public void Dispose() => Store.Dispose();
}
