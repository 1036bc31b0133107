namespace Parlune.Server.Slots;

/// <summary>Outcomes asked for while developing. Each waits for the first spin that it can happen in.</summary>
sealed class ForcedOutcomes
{
    const string levelUp = "level_up";

    readonly Lock access = new();
    readonly List<(string Name, int Step)> waiting = [];
    volatile bool any;

    public void Add(string name, MachineHall machines)
    {
        string[] known = [.. machines.Playable.SelectMany(machine => machine.Outcomes.Keys).Append(levelUp).Distinct()];
        if (!known.Contains(name))
            throw new ArgumentException($"No outcome is called {name}. There are: {string.Join(", ", known)}");
        lock (access)
        {
            waiting.Add((name, 0));
            any = true;
        }
    }

    public Force? Take(IMachine machine, SpinKind kind)
    {
        if (!any)
            return null;
        lock (access)
        {
            int index = waiting.FindIndex(wish => Step(machine, wish) is { } step && (step.When & kind) != 0);
            if (index < 0)
                return null;
            var (name, taken) = waiting[index];
            var force = Step(machine, waiting[index]);
            if (machine.Outcomes[name].Length > taken + 1)
                waiting[index] = (name, taken + 1);
            else
                Remove(index);
            return force;
        }
    }

    public bool TakeLevelUp()
    {
        if (!any)
            return false;
        lock (access)
        {
            int index = waiting.FindIndex(wish => wish.Name == levelUp);
            if (index >= 0)
                Remove(index);
            return index >= 0;
        }
    }

    static Force? Step(IMachine machine, (string Name, int Step) wish) =>
        machine.Outcomes.TryGetValue(wish.Name, out var steps) ? steps[wish.Step] : null;

    void Remove(int index)
    {
        waiting.RemoveAt(index);
        any = waiting.Count > 0;
    }
}
