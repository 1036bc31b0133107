namespace Parlune.Server.Slots;

/// <summary>The machines in the lobby, and the rules of those that can be played.</summary>
sealed class MachineHall
{
    /// <summary>The lines that a base bet buys on every machine: total bet = base bet x lines.</summary>
    public const int VirtualLines = Paylines.BetUnits;

    static readonly Dictionary<string, Type> types = typeof(IMachine).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IMachine))).ToDictionary(type => type.Name);

    readonly HallTable table = JsonTable.Load<HallTable>("Machines.json");
    readonly Dictionary<int, IMachine> rules = [];

    public MachineHall()
    {
        foreach (var place in table.Machines)
            if (Create(place.SubjectId) is { } machine)
                rules[place.SubjectId] = machine;
    }

    public IReadOnlyList<MachinePlace> Places => table.Machines;
    public IReadOnlyCollection<IMachine> Playable => rules.Values;

    public IMachine? Find(int subjectId) => rules.GetValueOrDefault(subjectId);

    /// <summary>All that a player of this level can enter by their tiles, in the lobby's order.</summary>
    public IMachine[] OpenTo(long level) =>
        [.. table.Machines.Where(place => place.UnlockLevel <= level).Select(place => Find(place.SubjectId)).OfType<IMachine>()];

    public int[] OpenedAt(long level) =>
        [.. table.Machines.Where(place => place.UnlockLevel == level).Select(place => place.SubjectId).Where(rules.ContainsKey)];

    /// <summary>The level that opens the next machine; 0 when all are open.</summary>
    public long NextOpening(long level) => table.Machines
        .Where(place => place.UnlockLevel > level && rules.ContainsKey(place.SubjectId))
        .Select(place => place.UnlockLevel).DefaultIfEmpty().Min();

    public static IMachine? Create(int subjectId) =>
        types.TryGetValue($"Machine{subjectId}", out var type) ? (IMachine)Activator.CreateInstance(type)! : null;

    sealed record HallTable(MachinePlace[] Machines);
}

sealed record MachinePlace(int SubjectId, int UnlockLevel, string Title, string Tag = "");
