using System.Text.Json;

namespace Parlune.Server.Slots;

/// <summary>Gives the rules of a machine their own type of state.</summary>
public abstract class Machine<TState> : IMachine where TState : class, new()
{
    public abstract int SubjectId { get; }
    public abstract Jackpot Jackpot { get; }
    public abstract long[] UnlockTotalBets { get; }
    public abstract IReadOnlyDictionary<string, Force[]> Outcomes { get; }

    public abstract SpinKind Next(TState state);
    public abstract RoomEntry Enter(TState state);
    public abstract Turn Play(TState state, in Play play);

    public object Load(string? saved) => saved is null ? new TState() : JsonSerializer.Deserialize<TState>(saved)!;
    public string Save(object state) => JsonSerializer.Serialize((TState)state);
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
