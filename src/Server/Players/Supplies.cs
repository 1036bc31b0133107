namespace Parlune.Server.Players;

/// <summary>How much has been taken of each limited supply, including by requests that are not stored yet.</summary>
sealed class Supplies(PlayerStore store)
{
    readonly Dictionary<string, long> taken = [];

    public bool TryTake(string name, long limit)
    {
        lock (taken)
        {
            if (!taken.TryGetValue(name, out long count))
                taken[name] = count = store.FindCounter(name);
            if (count >= limit)
                return false;
            taken[name]++;
            return true;
        }
    }

    public void PutBack(string name)
    {
        lock (taken)
            taken[name]--;
    }
}
