using Parlune.Server.Features;
using Parlune.Server.Slots;

namespace Parlune.Server.Players;

/// <summary>A player from login to logout: what is stored of him, kept in memory so that a request needs no reading.</summary>
sealed class Visit(Casino casino, Player player)
{
    readonly Dictionary<ISavedState, (object State, string? Text)> states = [];
    Chance? machineChance;

    public Player Player { get; private set; } = player;

    // Two sources, so that with a fixed seed the machines play the same whatever the features draw.
    public Chance FeatureChance { get; } = casino.ChanceFor(player, stream: 1);

    /// <summary>
    /// A fixed seed takes in how far the running feature has got. Otherwise each return into it would draw the same spin again,
    /// and one that wins more spins would never let it end.
    /// </summary>
    public Chance MachineChance(MachineState state) =>
        machineChance ??= casino.ChanceFor(Player, stream: 0, Progress(state.FreeSpins) << 10 ^ Progress(state.Bonus));

    static int Progress(FeatureRun? run) => run is null ? 0 : 1 + run.Total - run.Left + 8 * (run.Locked?.Length ?? 0);

    public object StateOf(ISavedState saved)
    {
        if (states.TryGetValue(saved, out var known))
            return known.State;
        string? text = casino.Store.FindState(Player.Id, saved.Name);
        try
        {
            return (states[saved] = (saved.Load(text), text)).State;
        }
        catch (Exception e)
        {
            throw new InvalidDataException($"The state \"{saved.Name}\" of player {Player.Id} can't be read and is left as it is.", e);
        }
    }

    /// <summary>Stores what differs from the last commit.</summary>
    public Task Commit(Player changedPlayer, Dictionary<ISavedState, object> changedStates, List<string>? taken)
    {
        var rows = new List<(string Name, string Text)>(changedStates.Count);
        foreach (var (saved, state) in changedStates)
        {
            string text = saved.Save(state);
            if (text != states.GetValueOrDefault(saved).Text)
                rows.Add((saved.Name, text));
            states[saved] = (state, text);
        }
        if (rows.Count == 0 && taken is null && changedPlayer == Player)
            return Task.CompletedTask;
        Player = changedPlayer;
        return casino.Store.SaveAsync(changedPlayer, rows, taken);
    }

    /// <summary>A request that failed may have changed a list inside a state: the store has the true one.</summary>
    public void ForgetStates() => states.Clear();
}
