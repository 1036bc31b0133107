using System.Runtime.InteropServices;
using Parlune.App;
using Parlune.Engine;

if (PlayOptions.Parse(args) is not { } options)
{
    Console.Error.WriteLine(PlayOptions.Usage);
    return 2;
}
using var log = new LogFile(Path.Combine(options.DataFolder, "log.txt"));
try
{
    using var session = new GameSession(options, log.Log);
    using var host = new WindowHost(session.StageOptions, new WindowOptions
    {
        Title = "Zorvala Casino", Icon = ReadIcon(), Software = options.Software,
    });
    using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
    session.Begin(host.Stage);
    host.Run();
    return 0;
}
catch (Exception exception)
{
    log.Log.Error(exception);
    return 1;
}

static void Close(PosixSignalContext signal)
{
    signal.Cancel = true;
    WindowHost.Close();
}

static byte[] ReadIcon()
{
    using var file = typeof(PlayOptions).Assembly.GetManifestResourceStream("icon.png")!;
    var bytes = new byte[file.Length];
    file.ReadExactly(bytes);
    return bytes;
}
