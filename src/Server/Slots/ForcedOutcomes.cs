/*
 * Queues outcomes by name and hands them out to requests. Add checks the name and appends an
 * entry; Take gives out the next step of the first entry that is due, while TakeLevelUp uses up a
 * level-up whole. Both leave it to CountDown to drop an entry whose repetitions are spent.
 */
namespace Parlune.Server.Slots;

/// <summary>Outcomes asked for while developing. Each waits for the first spin that it can happen in.</summary>
sealed class ForcedOutcomes
{
    const string levelUp = "level_up";

    readonly Lock access = new();
    readonly List<Wanted> waiting = [];
    /// <summary>
    /// Read outside the lock, so that requests need not take it while nothing waits; written only
    /// inside it.
    /// </summary>
    volatile bool any;

    public void Add(string name, int times, MachineHall machines)
    {
        string[] known = [.. machines.Playable.SelectMany(machine => machine.Outcomes.Keys).Append(levelUp).Distinct()];
        if (!known.Contains(name))
            throw new ArgumentException($"No outcome is called {name}. There are: {string.Join(", ", known)}");
        lock (access)
        {
            waiting.Add(new Wanted(name, times));
            any = true;
        }
    }

    /// <summary>Those that have not come to their end yet.</summary>
    public string[] Waiting
    {
        get
        {
            lock (access)
                return [.. waiting.Select(wanted => wanted.Name)];
        }
    }

    public Force? Take(IMachine machine, SpinKind kind, MachineState state)
    {
        if (!any)
            return null;
        lock (access)
        {
            // An entry whose outcome this machine lacks has a null step, so it is passed over and
            // keeps its place.
            int index = waiting.FindIndex(wanted => wanted.NextStep(machine)?.IsDue(kind, state) == true);
            if (index < 0)
                return null;
            var force = waiting[index].NextStep(machine);
            // With three steps and two times, the third take counts down and the sixth removes the
            // entry.
            if (++waiting[index].Step == machine.Outcomes[waiting[index].Name].Length)
                CountDown(index);
            return force;
        }
    }

    public bool TakeLevelUp()
    {
        if (!any)
            return false;
        lock (access)
        {
            int index = waiting.FindIndex(wanted => wanted.Name == levelUp);
            if (index >= 0)
                CountDown(index);
            return index >= 0;
        }
    }

    /// <summary>
    /// Call only with the lock held. Zero times still play once, since the count is checked after
    /// use.
    /// </summary>
    void CountDown(int index)
    {
        waiting[index].Step = 0;
        if (--waiting[index].Times <= 0)
            waiting.RemoveAt(index);
        any = waiting.Count > 0;
    }

    sealed class Wanted(string name, int times)
    {
        public string Name => name;
        public int Times { get; set; } = times;
        public int Step { get; set; }

        public Force? NextStep(IMachine machine) =>
            machine.Outcomes.TryGetValue(name, out var steps) ? steps.ElementAtOrDefault(Step) : null;
    }
}
