using System.Text.Json;
using System.Text.Json.Nodes;
using Parlune.Server.Connections;
using Parlune.Server.Players;
using Parlune.Server.Slots;

namespace Parlune.Server.Features;

/// <summary>
/// All that one request does to a player. When it ends, its changes are stored in one commit, and only then answered
/// and pushed. When it throws, refusals included, nothing has happened.
/// </summary>
sealed class Request(Casino casino, Visit visit)
{
    const int countdownDelay = 10_000;

    readonly Dictionary<ISavedState, object> changed = [];
    List<string>? taken;
    List<object>? pushes;

    public Player Player { get; set; } = visit.Player;
    public Visit Visit => visit;

    /// <summary>Unix milliseconds. The time stands still during a request.</summary>
    public long Now { get; } = casino.Now;

    /// <summary>Chance for everything but the machines.</summary>
    public Chance Chance => visit.FeatureChance;

    /// <summary>The multiples of the player's VIP level.</summary>
    public VipLevel Vip => casino.Progress.Vip(Player.VipLevel);

    /// <summary>The answer's "featureResults", by feature type.</summary>
    public Dictionary<int, object>? Results { get; private set; }

    public IReadOnlyList<object> Pushes => pushes ?? (IReadOnlyList<object>)[];

    /// <summary>Milliseconds until a time, as the client wants all times; 0 when it has passed.</summary>
    public long TimeLeft(long end) => Math.Max(0, end - Now);

    /// <summary>The end of the running period. All have this length, and one of them ends at the given time, past or to come.</summary>
    public long PeriodEnd(long end, TimeSpan period)
    {
        long length = (long)period.TotalMilliseconds, left = (end - Now) % length;
        return Now + (left > 0 ? left : left + length);
    }

    /// <summary>
    /// Whether the game may still show a period that is over: its countdown runs up to nine seconds longer, and then it asks for
    /// the next one. Until then the player can collect what he sees.
    /// </summary>
    public bool IsStillShown(long end) => Now - end is >= 0 and < countdownDelay;

    /// <summary>
    /// When a stored wait ends that was so long. An end that lies further ahead was set before somebody corrected the clock,
    /// and would lock the player out: his wait begins anew.
    /// </summary>
    public long WaitEnd(long end, TimeSpan wait) => Math.Min(end, Now + (long)wait.TotalMilliseconds);

    /// <summary>Gives a reward of any type and returns its settlement. The client must apply settlements in the order of granting.</summary>
    public object Grant(Reward reward) =>
        reward.Type == ItemType.Chips ? GrantChips(reward.Delta) : casino.Features.Granting(reward.Type).Grant(this, reward);

    public object[] Grant(IEnumerable<Reward> rewards) => [.. rewards.Select(Grant)];

    public Settlement GrantChips(long chips)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(chips);
        Player = Player with { Chips = checked(Player.Chips + chips) };
        return new Settlement(ItemType.Chips, chips, Player.Chips);
    }

    /// <summary>Adds a change to the answer's "featureResults". The client applies those only in the answer to a spin.</summary>
    public void Report(FeatureType type, object result)
    {
        Results ??= [];
        if (Results.TryAdd((int)type, result))
            return;
        // There is room for one result per feature, but each result can carry further ones.
        string key = $"{(int)type}";
        var first = Results[(int)type] as JsonNode ?? ToJson(Results[(int)type]);
        var last = first;
        while (last["featureResults"]?[key] is { } nested)
            last = nested;
        (last["featureResults"] ??= new JsonObject())[key] = ToJson(result);
        Results[(int)type] = first;

        static JsonNode ToJson(object result) => JsonSerializer.SerializeToNode(result, Wire.Options)!;
    }

    /// <summary>Sends the client's feature a notice, after the commit and the answer.</summary>
    public void Push(FeatureType type, object info) =>
        (pushes ??= []).Add(new { type = "s2c_sync_features", featureInfoMap = new Dictionary<int, object> { [(int)type] = info } });

    /// <summary>Takes one of a limited supply that all players share, such as the uses of a reward key. False when none is left.</summary>
    public bool TryTake(string supply, long limit)
    {
        if (!casino.Supplies.TryTake(supply, limit))
            return false;
        (taken ??= []).Add(supply);
        return true;
    }

    public object Read(ISavedState saved) => changed.GetValueOrDefault(saved) ?? visit.StateOf(saved);

    public void Write(ISavedState saved, object state) => changed[saved] = state;

    /// <summary>The task ends when the changes are on the disk.</summary>
    public Task Commit()
    {
        var stored = visit.Commit(Player, changed, taken);
        return taken is null ? stored : PutBackUnlessAsync(stored);
    }

    async Task PutBackUnlessAsync(Task stored)
    {
        try
        {
            await stored;
        }
        catch
        {
            PutBack();
            throw;
        }
    }

    public void Discard()
    {
        PutBack();
        visit.ForgetStates();
    }

    void PutBack() => taken?.ForEach(casino.Supplies.PutBack);
}
