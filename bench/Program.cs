using Parlune.Bench;

// The same frames through the stage and as bare Skia calls, on a surface in memory; then the server's spins. Ends with 1 where
// a budget is missed.
Frame[] frames = [Frames.Lobby(), Frames.SpinningReels(), Frames.BigWin()];
bool good = true;
Console.WriteLine($"{"",-16}{"stage ms",10}{"bare ms",10}{"ratio",8}{"bytes a frame",16}");
foreach (var frame in frames)
{
    var cost = Measurement.Of(frame);
    string? excess = cost.Excess(frame);
    good &= excess == null;
    Console.WriteLine($"{frame.Name,-16}{cost.Stage,10:f2}{cost.Bare,10:f2}{cost.Ratio,8:f2}{cost.Bytes,16}  {excess}");
}
good &= await ServerSpins.RunAsync();
return good ? 0 : 1;
