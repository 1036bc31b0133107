/*
 * Chooses what to measure from the arguments and turns the result into an exit code: 0 when all
 * budgets are kept, 1 when one is missed or a step fails, 2 for an unknown name. A machine's
 * number measures that machine in this process; names, or no arguments, run parts of the table.
 */
using Parlune.Bench;
using Parlune.Scenarios;

// The tour comes first, as it measures from the start of the process.
(string Name, Func<bool> KeepsBudgets)[] parts =
[
    ("tour", Tour.Run),
    ("engine", MeasureEngine),
    ("server", () => ServerSpins.RunAsync().GetAwaiter().GetResult()),
    ("build", FirstBuild.Run),
    ("screens", Screens.Run),
    ("ready", EveryMachine.MeasureReadyTimes),
    ("frames", EveryMachine.MeasureFrames),
];

// Ends with 1 where a budget is missed.
try
{
    // EveryMachine starts this program again with "ready" or "frames" and a number, which ends up
    // here. Without a number the same words name parts of the table.
    switch (args)
    {
        case ["ready", var id] when int.TryParse(id, out int machine):
            return ReadyTime.Run(machine) ? 0 : 1;
        case ["frames", var id, .. var outcomes] when int.TryParse(id, out int machine):
            return MachineBench.Run(machine, outcomes) ? 0 : 1;
        // The single & measures the frames even when the first budget is missed. ReadyTime has to
        // go first, while the machine's code is not yet compiled.
        case [var id, .. var outcomes] when int.TryParse(id, out int machine):
            return ReadyTime.Run(machine) & MachineBench.Run(machine, outcomes) ? 0 : 1;
    }
    // Without Distinct, "machines ready" would make three names for two parts and be refused
    // below.
    string[] names = [.. args.SelectMany(name => name == "machines" ? ["ready", "frames"] : new[] { name }).Distinct()];
    var chosen = Array.FindAll(parts, part => names.Length == 0 || names.Contains(part.Name));
    if (chosen.Length < names.Length)
    {
        Console.Error.WriteLine($"Bench [{string.Join(" | ", parts.Select(part => part.Name))} | machines]...\n"
            + "Bench [frames] MACHINE [OUTCOME...]\nBench ready MACHINE");
        return 2;
    }
    // Each chosen part runs, in the order of the table, even after one has missed.
    string[] missed = [.. chosen.Where(part => !part.KeepsBudgets()).Select(part => part.Name)];
    Console.WriteLine(missed.Length == 0 ? "\nAll budgets are kept." : $"\nBudgets are missed in: {string.Join(", ", missed)}.");
    return missed.Length == 0 ? 0 : 1;
}
catch (StepException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}

// The same frames through the stage and as bare Skia calls, on a surface in memory.
static bool MeasureEngine()
{
    bool good = true;
    Console.WriteLine($"{"",-16}{"stage ms",10}{"bare ms",10}{"ratio",8}{"bytes a frame",16}");
    foreach (var frame in (Frame[])[Frames.Lobby(), Frames.SpinningReels(), Frames.BigWin()])
    {
        var cost = Measurement.Of(frame);
        string? excess = cost.Excess(frame);
        good &= excess == null;
        Console.WriteLine($"{frame.Name,-16}{cost.Stage,10:f2}{cost.Bare,10:f2}{cost.Ratio,8:f2}{cost.Bytes,16}  {excess}");
    }
    return good;
}
