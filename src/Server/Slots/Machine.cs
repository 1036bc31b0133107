using System.Text.Json.Nodes;
using Parlune.Server.Players;

namespace Parlune.Server.Slots;

/// <summary>Gives the rules of a machine their own type of state.</summary>
public abstract class Machine<TState> : IMachine where TState : class, new()
{
    StateFormat<TState> Format => field ??= new(Upgrades);

    public abstract int SubjectId { get; }
    public abstract Jackpot Jackpot { get; }
    public abstract long[] UnlockTotalBets { get; }
    public abstract IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    public abstract SpinKind Next(TState state);
    public abstract RoomEntry Enter(TState state);
    public abstract Turn Play(TState state, in Play play);

    /// <summary>Steps that turn older saves into the present state. Append one whenever a property is renamed or removed.</summary>
    protected virtual Action<JsonObject>[] Upgrades => [];

    public object Load(string? saved) => Format.Read(saved);
    public string Save(object state) => Format.Write((TState)state);
    public SpinKind Next(object state) => Next((TState)state);
    public RoomEntry Enter(object state) => Enter((TState)state);
    public Turn Play(object state, in Play play) => Play((TState)state, play);

    /// <summary>The highest jackpot level that a bet unlocks, -1 for none.</summary>
    protected int UnlockedLevel(long totalBet)
    {
        int level = UnlockTotalBets.Length - 1;
        while (level >= 0 && totalBet < UnlockTotalBets[level])
            level--;
        return level;
    }
}
