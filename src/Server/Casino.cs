using Parlune.Server.Connections;
using Parlune.Server.Features;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server;

/// <summary>What all players of a server share.</summary>
sealed class Casino : IDisposable
{
    const string clockCounter = "clock offset";

    readonly Dictionary<long, Session> present = [];
    long clockOffset;

    public Casino(ServerOptions options)
    {
        Options = options;
        Store = new PlayerStore(options.DataFolder, flush: !options.DataIsTemporary);
        Tokens = new SignedTokens(options.TrustedKeys);
        Supplies = new Supplies(Store);
        clockOffset = options.Dev ? Store.FindCounter(clockCounter) : 0;
        ActionFaults = new ActionFaults(options.Clock);
        Features = new FeatureSet(this);
        Commands = new DevCommands(this);
    }

    public ServerOptions Options { get; }
    public TimeProvider Clock => Options.Clock;
    public PlayerStore Store { get; }
    public SignedTokens Tokens { get; }
    public Supplies Supplies { get; }
    public MachineHall Machines { get; } = new();
    public Progress Progress { get; } = new();
    public Lobby Lobby { get; } = JsonTable.Load<Lobby>("Lobby.json");
    public FeatureSet Features { get; }
    public bool GuidesPlayers { get; set; } = true;
    public ConnectionFaults Faults { get; } = new();
    public ActionFaults ActionFaults { get; }
    public ForcedOutcomes Forced { get; } = new();
    public DevCommands Commands { get; }

    /// <summary>The session that logged in last. Development commands act on its player.</summary>
    public Session? Latest { get; private set; }

    /// <summary>The time that features go by, in Unix milliseconds.</summary>
    public long Now => Clock.GetUtcNow().ToUnixTimeMilliseconds() + Interlocked.Read(ref clockOffset);

    /// <summary>
    /// Moves <see cref="Now"/> forward, also for later starts with development commands. Timeouts and the machines'
    /// jackpot tickers, which the client counts up by itself, stay on <see cref="Clock"/>.
    /// </summary>
    public void MoveClock(TimeSpan time)
    {
        Store.AddToCounter(clockCounter, (long)time.TotalMilliseconds);
        Interlocked.Add(ref clockOffset, (long)time.TotalMilliseconds);
    }

    public void Log(string line) => Options.Log(line);

    public void LogError(string line) => (Options.LogError ?? Options.Log)(line);

    public void LogError(string what, Exception error)
    {
        LogError($"{what}: {error}");
        if (StorageFault.Describe(error, Options.DataFolder) is { } cause)
            Options.StorageFailed?.Invoke(cause);
    }

    public Chance ChanceFor(Player player, long stream, int progress = 0) => Options.Seed is { } seed
        ? new SeededChance(seed ^ stream << 62 ^ player.Id << 40 ^ (long)progress << 20 ^ player.Spins)
        : new SecureChance();

    /// <summary>Makes a session the only one of its player. An earlier one is ended first, so nothing is played twice.</summary>
    public void Enter(Session session, long playerId)
    {
        while (true)
        {
            Session earlier;
            lock (present)
            {
                if (present.TryAdd(playerId, session))
                {
                    Latest = session;
                    return;
                }
                earlier = present[playerId];
            }
            // Outside the lock: a session that hangs must keep nobody out but its own player.
            if (!earlier.TrySendAway())
            {
                LogError($"player {playerId} can't log in: a request of the earlier session doesn't end");
                throw new RefusedException("still playing", Codes.LoginFailed);
            }
            Leave(earlier, playerId);
        }
    }

    public void Leave(Session session, long playerId)
    {
        lock (present)
            if (present.GetValueOrDefault(playerId) == session)
                present.Remove(playerId);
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
