using Parlune.Bench;
using Parlune.Scenarios;

// Ends with 1 where a budget is missed.
try
{
    switch (args)
    {
        case []:
            return Tour.Run() & MeasureEngine() & await ServerSpins.RunAsync() & MachineBench.Run(null, []) ? 0 : 1;
        case ["tour"]:
            return Tour.Run() ? 0 : 1;
        case ["engine"]:
            return MeasureEngine() ? 0 : 1;
        case ["server"]:
            return await ServerSpins.RunAsync() ? 0 : 1;
        case ["machines"]:
            return MachineBench.Run(null, []) ? 0 : 1;
        case [var id, .. var outcomes] when int.TryParse(id, out int machine):
            return MachineBench.Run(machine, outcomes) ? 0 : 1;
        default:
            Console.Error.WriteLine("Bench [tour | engine | server | machines | MACHINE [OUTCOME...]]");
            return 2;
    }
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
